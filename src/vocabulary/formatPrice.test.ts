import { centFormat, formatPercent, formatPrice, money, priceFormat, round, splitFee, thousandFormat, yuan } from './formatPrice'

test.each([
  [{ price: 1234567.891 }, '1,234,567.89'],
  [{ price: '1500', decimal: 6 }, '1,500.00'],
  [{ price: 1.23456789, decimal: 6 }, '1.234568'],
  [{ price: 2.050001, decimal: 6 }, '2.050001'],
  [{ price: 1.5, decimal: 4, isSimple: false }, '1.5000'],
  [{ price: 12, decimal: 0 }, '12'],
  [{ price: -123456 }, '-123,456.00'],
  [{ price: -123.45 }, '-123.45'],
  [{ price: 12345, percent: 100 }, '123.45'],
  [{ price: 1234.5, needComma: false }, '1234.50'],
  [{ price: 0 }, '0.00'],
  [{ price: 0.125 }, '0.13'],
  // As a binary float it is slightly smaller.
  [{ price: 1.005 }, '1.00'],
  [{ price: 100, percent: 0 }, 0],
  [{ price: '1,000' }, '1,000'],
  [{ price: '01.5' }, '01.5'],
  [{ price: null }, null],
  [{}, undefined],
])('formatPrice(%j) gives %s', (options, text) => expect(formatPrice(options)).toBe(text))

test.each([
  [1.005, 2, 1.01],
  [2.5, undefined, 3],
  [-2.5, undefined, -2],
  [-2.6, undefined, -3],
  [0.1234565, 6, 0.123457],
  ['abc', 2, Number.NaN],
])('round(%s, %s) gives %s', (value, digits, rounded) => expect(round(value, digits)).toBe(rounded))

test.each([
  [12, 2, true, '12', '00'],
  [12, 2, false, '12', ''],
  ['1,234.5', 2, true, '1234', '50'],
  [1.234567, 6, true, '1', '234567'],
  [-12.5, 2, true, '-12', '50'],
  [0, 2, true, '0', '00'],
])('splits the fee %s', (fee, precision, pad, whole, decimals) =>
  expect(splitFee(fee, precision, pad)).toEqual({ whole, decimals }),
)

test('does not split a fee that is not a number', () => {
  for (const fee of [undefined, null, Number.NaN, '', '-']) expect(splitFee(fee, 2, true)).toBeUndefined()
})

test('formats and converts amounts', () => {
  expect([85, 80, 7].map(formatPercent)).toEqual(['8.5', '8', '0.7'])
  expect([999999, '1000000', '1,000,000', 1234567, undefined].map(thousandFormat)).toEqual([
    999999,
    '100W',
    '1,000,000',
    '123.45W',
    undefined,
  ])
  expect(['12.34', '12.5元', 0.29, ''].map(centFormat)).toEqual([1234, 1250, 29, ''])
  expect([money(1234.5), money({ value: '0' }), money({ value: 12 }, 6), money({}), money(null), money('')]).toEqual([
    '￥1234.50',
    '￥0.00',
    '￥12.00',
    '-',
    '-',
    '-',
  ])
  expect([yuan(1234.5), yuan('0.125', { decimal: 6 }), yuan(null), yuan(''), money(Number.NaN)]).toEqual([
    '¥1,234.50',
    '¥0.125',
    '-',
    '-',
    '-',
  ])
  expect([priceFormat(1234.5), priceFormat(12, 6), priceFormat(undefined)]).toEqual(['1234.50', '12.00', undefined])
})
