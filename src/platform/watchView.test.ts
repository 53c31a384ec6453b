import type { View } from 'react-native'
import { watchView } from './watchView'

const HALF_SECOND = 500

test('a view is told about once, when its top edge has come into the window; then nothing is measured any more', () => {
  jest.useFakeTimers()
  let top = 5000
  const view = { measureInWindow: (tell: (x: number, y: number) => void) => tell(0, top) } as View
  const seen = jest.fn()
  const left = jest.fn()
  watchView(view, seen)
  const stop = watchView(view, left)

  jest.advanceTimersByTime(HALF_SECOND)
  stop()
  expect(seen).not.toHaveBeenCalled()
  top = 300
  jest.advanceTimersByTime(4 * HALF_SECOND)
  expect(seen).toHaveBeenCalledTimes(1)
  expect(left).not.toHaveBeenCalled()
  expect(jest.getTimerCount()).toBe(0)
})
