import { anyOf, between } from '@/core/operations'
import { closedDayRange, conditionsOf, type Days, dayRange, type FilterField, midnightRange, sortDays } from './filterFields'

test('converts values to query conditions and omits empty ones', () => {
  const fields: FilterField[] = [
    { key: 'status', label: '状态', options: [] },
    { key: 'shop', label: '店铺', kind: 'choice', options: [], as: id => ({ id: anyOf(id) }) },
    { key: 'createdAt', label: '创建时间', kind: 'days', as: closedDayRange },
  ]
  const choices = { status: '', shop: 7, createdAt: { first: new Date() } }
  expect(conditionsOf(fields, choices)).toEqual({ shop: { id: anyOf(7) } })
})

const [first, last] = [new Date(2026, 2, 18, 9), new Date(2026, 2, 20, 9)]
const [begin, midnight, end] = [new Date(2026, 2, 18), new Date(2026, 2, 20), new Date(2026, 2, 20, 23, 59, 59, 999)].map(Number)

test.each<[string, (days: Days) => unknown, Days, unknown]>([
  ['whole days', dayRange, { first, last }, between(begin, end)],
  ['until a day', dayRange, { last }, between(undefined, end)],
  ['a single day, which is ignored', closedDayRange, { first }, undefined],
  ['days in the wrong order', days => closedDayRange(sortDays(days)), { first: last, last: first }, between(begin, end)],
  ['from midnight to midnight', midnightRange, { first, last }, between(begin, midnight)],
  ['since a midnight', midnightRange, { first }, between(begin, undefined)],
])('a range of %s', (_, as, days, range) => expect(as(days)).toEqual(range))
