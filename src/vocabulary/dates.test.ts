import { calculateTimeDiff, FORMAT, formatDate, fromChinaTime, getTimestamp } from './dates'

const moment = new Date(2024, 2, 5, 7, 8, 9).getTime()

test.each([
  [moment, undefined, undefined, '2024-03-05 07:08:09'],
  [String(moment), undefined, undefined, '2024-03-05 07:08:09'],
  [moment, 'time', FORMAT.dDate, '2024-03-05 07:08:09'],
  [moment, 'day', undefined, '2024-03-05'],
  [moment, '', FORMAT.tTime, '2024.03.05 07:08:09'],
  [moment, 'month', null, '2024-03-05 07:08:09'],
  [0, undefined, undefined, ''],
  [undefined, undefined, undefined, ''],
  ['2024-03-05', 'day', undefined, ''],
  [9e15, undefined, undefined, ''],
])('formatDate(%s, %s, %s) gives "%s"', (value, mode, pattern, text) => expect(formatDate(value, mode, pattern)).toBe(text))

test('a day in China is the same day in every time zone', () => {
  expect(fromChinaTime(Date.parse('2024-03-05T00:00:00+08:00'))).toBe(new Date(2024, 2, 5).getTime())
  expect(fromChinaTime(undefined)).toBeUndefined()
})

test.each([
  ['20240305070809', moment],
  ['20231305000000', new Date(2024, 0, 5).getTime()],
  ['2024-03-05', Number.NaN],
])('the timestamp of %s is %s', (digits, time) => {
  expect(getTimestamp(digits)).toBe(time)
  expect(getTimestamp([...digits])).toBe(time)
})

test.each([
  [90_061_000, { days: 1, hours: 1, minutes: 1, seconds: 1 }],
  [-1000, { days: -1, hours: -1, minutes: -1, seconds: -1 }],
])('splits a distance of %s ms', (distance, parts) => {
  jest.useFakeTimers({ now: moment })
  expect(calculateTimeDiff(moment + distance)).toEqual(parts)
  expect(calculateTimeDiff(new Date(moment + distance).toISOString())).toEqual(parts)
  jest.useRealTimers()
})
