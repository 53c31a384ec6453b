import { clampParts, dateOf, formatDate, rangesFor } from './dateWheels'

const range = { minDate: new Date(2024, 5, 15), maxDate: new Date(2026, 1, 10) }
const at = (year: number, month: number, day: number) => ({ year, month, day, hour: 9, minute: 5 })

test.each([
  ['31 February', at(2025, 2, 31), at(2025, 2, 28)],
  ['a month before the first', at(2024, 3, 20), at(2024, 6, 20)],
  ['a day before the first', at(2024, 6, 1), at(2024, 6, 15)],
  ['after the last', at(2027, 9, 9), at(2026, 2, 9)],
  ['inside', at(2025, 7, 31), at(2025, 7, 31)],
])('%s moves to the nearest day on the wheels', (_, parts, fitted) => {
  expect(clampParts(parts, range)).toEqual(fitted)
})

test('the wheels only offer dates that exist and are in range', () => {
  expect(rangesFor(at(2024, 6, 20), range)).toMatchObject({ year: [2024, 2026], month: [6, 12], day: [15, 30] })
  expect(rangesFor(at(2026, 2, 1), range)).toMatchObject({ month: [1, 2], day: [1, 10] })
})

test('units that a mode does not show have their lowest value', () => {
  expect(dateOf(at(2025, 7, 31), 'date')).toEqual(new Date(2025, 6, 31))
  expect(dateOf(at(2025, 7, 31), 'month')).toEqual(new Date(2025, 6, 1))
  expect(dateOf(at(2025, 7, 31), 'year')).toEqual(new Date(2025, 0, 1))
  expect(dateOf(at(2025, 7, 31), 'datetime')).toEqual(new Date(2025, 6, 31, 9, 5))
  expect(dateOf(at(2025, 7, 31), 'time')).toEqual(new Date(new Date().setHours(9, 5, 0, 0)))
})

test('a pattern may contain other text', () => {
  expect(formatDate(new Date(2025, 2, 5, 7, 8, 9), 'YYYY-MM-DD HH:mm:ss 起')).toBe('2025-03-05 07:08:09 起')
})
