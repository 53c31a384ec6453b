import { keepEqual } from './keepEqual'

test('records that have not changed keep their identity', () => {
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

test('detects removed fields and rows, renamed fields, and changes in cyclic records', () => {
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
