import type { View } from 'react-native'
import { lockWhileScrolling } from './lockWhileScrolling.web'

test('a row cannot scroll sideways while its list scrolls, and can do so soon after', () => {
  jest.useFakeTimers({ now: 1000 })
  const list = document.body.appendChild(document.createElement('div'))
  const row = list.appendChild(document.createElement('div'))
  const strip = row.appendChild(document.createElement('div'))
  strip.style.overflowX = 'auto'
  lockWhileScrolling(row as unknown as View)
  const after = (time: number) => {
    jest.advanceTimersByTime(time)
    return strip.style.overflowX
  }
  list.dispatchEvent(new Event('scroll'))
  expect(after(100)).toBe('hidden')
  list.dispatchEvent(new Event('scroll'))
  expect(after(100)).toBe('hidden')
  expect(after(100)).toBe('auto')
})
