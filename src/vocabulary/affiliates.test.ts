import { maskedName, type RankingPeriod, rankingRange } from './affiliates'
import { formatDate } from './dates'

test.each<[RankingPeriod, string, string, string]>([
  ['DAY', '2024-01-01', '2023-12-31', '2023-12-31'],
  ['WEEK', '2024-03-13', '2024-03-04', '2024-03-10'],
  ['WEEK', '2024-03-17', '2024-03-04', '2024-03-10'],
  ['WEEK', '2024-01-01', '2023-12-25', '2023-12-31'],
  ['MONTH', '2024-03-13', '2024-02-01', '2024-02-29'],
  ['MONTH', '2024-01-01', '2023-12-01', '2023-12-31'],
])('the previous %s before %s', (period, today, first, last) => {
  const { from, to } = rankingRange(period, new Date(`${today}T12:00:00`))
  expect([formatDate(from), formatDate(to)]).toEqual([`${first} 00:00:00`, `${last} 23:59:59`])
})

test.each([
  ['张三', '张***'],
  ['𠮷田', '𠮷***'],
  ['13800000001', '1***'],
  [undefined, undefined],
])('%s is masked as %s', (name, masked) => expect(maskedName(name)).toBe(masked))
