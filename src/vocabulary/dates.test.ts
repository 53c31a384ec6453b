import { FORMAT, formatDate } from './dates'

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
