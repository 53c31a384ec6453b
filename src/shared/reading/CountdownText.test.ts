import { timeLeft } from './CountdownText'

test.each([
  [-5000, '0 秒'],
  [999, '0 秒'],
  [59_000, '59 秒'],
  [61_000, '1 分 1 秒'],
  [3_600_000, '1 时 0 分 0 秒'],
  [90_061_000, '1 天 1 时 1 分 1 秒'],
  [86_700_000, '1 天 0 时 5 分 0 秒'],
])('%i ms left reads %s', (left, text) => expect(timeLeft(left)).toBe(text))
