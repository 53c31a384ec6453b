import { timeLeftText } from './CountdownText'

test.each([
  [-5000, '0 秒'],
  [59_999, '59 秒'],
  [60_000, '1 分 0 秒'],
  [3_600_000, '1 时 0 分 0 秒'],
  [86_700_000, '1 天 0 时 5 分 0 秒'],
])('%i ms are left: %s', (milliseconds, text) => {
  expect(timeLeftText(milliseconds)).toBe(text)
})
