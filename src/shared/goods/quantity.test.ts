import { boundsOf, settle } from './quantity'

test.each([
  { step: 5, min: 1, max: 23, bounds: [5, 20], typed: 7, settled: 10 },
  { step: 5, min: 1, max: 23, bounds: [5, 20], typed: 21, settled: 20 },
  { step: 0.1, min: 0.1, max: 1, bounds: [0.1, 1], typed: 0.25, settled: 0.3 },
  { step: 0.1, min: 0.1, max: 1, bounds: [0.1, 1], typed: 0.3, settled: 0.3 },
  { step: 0.1, min: 0, max: 1, bounds: [1, 1], typed: 1, settled: 1 },
  { step: 3, min: 0, max: 10, bounds: [3, 9], typed: 9, settled: 9 },
  { step: 3, min: 1, max: 2, bounds: [3, 0], typed: 0, settled: 0 },
])('steps of $step from $min to $max: $typed becomes $settled', ({ step, min, max, bounds, typed, settled }) => {
  const limits = boundsOf(step, min, max)
  expect([limits.lower, limits.upper]).toEqual(bounds)
  expect(settle(typed, step, limits)).toBe(settled)
})
