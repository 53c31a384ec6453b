import { act, renderHook } from '@testing-library/react-native'
import { useCountDown } from './useCountDown'
import { useInterval } from './useInterval'

beforeEach(() => jest.useFakeTimers({ now: 0 }))
afterEach(() => jest.useRealTimers())

const pass = (seconds: number) => {
  for (let second = 0; second < seconds; second++) act(() => jest.advanceTimersByTime(1000))
}

test('a countdown ends once and follows a new target', () => {
  const onEnd = jest.fn()
  const { result, rerender } = renderHook(({ target }: { target: number | null }) => useCountDown(target, { onEnd }), {
    initialProps: { target: 90_000_000 },
  })
  expect(result.current.leftTimeFormat).toEqual({ h: '25', m: '00', s: '00' })
  rerender({ target: 2000 })
  pass(1)
  expect(result.current.leftTimeFormat.s).toBe('01')
  pass(5)
  expect(onEnd).toHaveBeenCalledTimes(1)
  rerender({ target: null })
  pass(5)
  expect(onEnd).toHaveBeenCalledTimes(1)
})

test.each([
  [3, 3],
  [0, 0],
  [null, 5],
])('at most %s ticks: %s in five seconds', (maxTimes, ticks) => {
  const callback = jest.fn()
  renderHook(() => useInterval(callback, 1000, maxTimes))
  pass(5)
  expect(callback).toHaveBeenCalledTimes(ticks)
})
