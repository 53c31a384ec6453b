import type { View } from 'react-native'
import { standStill } from './standStill.web'

test('what slides in a row stands still while its list moves, and is free once a finger has stopped that', () => {
  jest.useFakeTimers({ now: 1000 })
  const list = document.body.appendChild(document.createElement('div'))
  const row = list.appendChild(document.createElement('div'))
  const strip = row.appendChild(document.createElement('div'))
  strip.style.overflowX = 'auto'
  standStill(row as unknown as View)
  const after = (time: number, event?: string) => {
    jest.advanceTimersByTime(time)
    if (event) list.dispatchEvent(new Event(event, { bubbles: true }))
    return strip.style.overflowX
  }
  expect(after(1000, 'scroll')).toBe('hidden')
  expect(after(10, 'touchstart')).toBe('auto')
  // The list's last step is told late.
  expect(after(20, 'scroll')).toBe('auto')
  expect(after(200, 'scroll')).toBe('hidden')
  expect(after(200)).toBe('auto')
})
