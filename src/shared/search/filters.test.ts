import { argsOf, choicesOf, filterFieldsOf, isFiltered } from './filters'
import type { SearchArgs } from './searchArgs'

const facets = {
  brands: [
    { key: 12, name: '澄岩' },
    { key: 12, name: '澄岩瓷砖' },
    { key: 13, name: '固石' },
  ],
  frontCategories: [{ key: 101, name: '瓷砖' }],
  attributes: [
    { group: '规格.mm', nameAndCounts: [{ name: '800×800' }] },
    { group: '__proto__', nameAndCounts: [{ name: '亮光' }] },
  ],
  spec: [{ name: '长度.mm' }, { name: '厚度' }],
}

test('converts the filters of a search to field values and back', () => {
  const args: SearchArgs = {
    pageNo: 1,
    lowPrc: 12,
    highPrc: undefined,
    brandIds: [12],
    frontCategoryId: 101,
    attributes: { '规格.mm': ['800×800'] },
    specAttributes: [
      { attrKey: '长度.mm', gte: undefined, lte: undefined },
      { attrKey: '厚度', gte: '9', lte: undefined },
    ],
  }
  expect(argsOf(choicesOf(args), facets)).toEqual(args)
  expect(isFiltered(args)).toBe(true)
})

test('keeps filters that the results no longer offer', () => {
  const args = { pageNo: 1, brandIds: [12, '森屿'], frontCategoryId: '102' }
  expect(argsOf(choicesOf(args), facets)).toMatchObject(args)
})

test('empty fields remove filters, except those that the results did not offer', () => {
  expect(filterFieldsOf(facets).find(({ key }) => key === 'brandIds')).toMatchObject({
    options: [{ value: '12' }, { value: '13' }],
  })
  const emptied = argsOf({}, facets)
  expect(emptied).toEqual({ pageNo: 1, brandIds: [], attributes: {}, specAttributes: [] })
  expect(Object.keys(emptied)).toContain('frontCategoryId')
  expect(Object.keys(argsOf({}, {}))).toEqual(['pageNo', 'lowPrc', 'highPrc'])
  expect(isFiltered(emptied)).toBe(false)
})

test.each([
  [{ from: '100', to: '20' }, 20, 100],
  [{ from: '5.9', to: '' }, 5, undefined],
  [{ to: '0' }, undefined, 0],
])('the price range %j is rounded down and sorted', (price, lowPrc, highPrc) =>
  expect(argsOf({ price }, {})).toMatchObject({ lowPrc, highPrc }),
)

test('ignores facets without a name', () => {
  const holes = JSON.parse(
    '{"brands":[{"key":1}],"attributes":[{"nameAndCounts":[{"name":"亮光"}]},{"group":"表面"}],"spec":[{}]}',
  )
  expect(filterFieldsOf(holes).map(({ key }) => key)).toEqual(['price'])
})
