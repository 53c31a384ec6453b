import type { View } from 'react-native'
import { watchView } from './watchView'

const HALF_SECOND = 500

test('onSeen is called once, when the top edge of the view has entered the window, and then the measuring stops', () => {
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
