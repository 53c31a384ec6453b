import { keepEqual } from './keepEqual'

test('what a newer answer repeats stays the same record', () => {
  const former = {
    lines: [
      { id: 1, sku: { name: '砖' } },
      { id: 2, sku: { name: '板' } },
    ],
    total: 3,
  }
  expect(keepEqual(former, structuredClone(former))).toBe(former)
  const newer = keepEqual(former, {
    lines: [
      { id: 1, sku: { name: '砖' } },
      { id: 5, sku: { name: '板' } },
    ],
    total: 3,
  })
  expect(newer).toEqual({
    lines: [
      { id: 1, sku: { name: '砖' } },
      { id: 5, sku: { name: '板' } },
    ],
    total: 3,
  })
  expect(newer.lines[0]).toBe(former.lines[0])
  expect(newer.lines[1]!.sku).toBe(former.lines[1]!.sku)
})

test('fewer fields or rows, other names, and records that run in circles are told apart', () => {
  const circle = (name: string) => {
    const shop: { name: string; lines: unknown[] } = { name, lines: [] }
    shop.lines.push({ shop })
    return shop
  }
  for (const [former, newer] of [
    [{ a: 1, b: 2 }, { a: 1 }],
    [[1, 2], [1]],
    [{ a: undefined }, { b: undefined }],
    [[], {}],
    [circle('甲'), circle('乙')],
  ])
    expect(keepEqual<unknown>(former, newer)).toBe(newer)
})
