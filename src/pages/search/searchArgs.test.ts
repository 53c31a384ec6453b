import { fromRoute, parseAttrFromChosen, type SearchArgs, toRoute, toServiceArgs } from './searchArgs'

test.each<[string, SearchArgs, object]>([
  ['no address is sent as 0, an empty word not at all', { addressId: 0, keyword: '' }, { addressId: 0 }],
  ['the tab of a shop page is its own business', { selectKey: 'item', shopId: '3' }, { shopId: '3' }],
  ['a campaign from an address is a number', { campaignId: '12' }, { campaignId: 12 }],
  ['one category is sent, chosen or given', { frontCategoryId: [7] }, { frontCategoryId: 7 }],
  ['an empty choice of category is none', { frontCategoryId: [] }, {}],
  ['attributes go as pairs', { attributes: { 厚度: ['9mm', '12mm'], 颜色: [] } }, { attributes: ['厚度:9mm', '厚度:12mm'] }],
  ['an empty choice of attributes stays a list', { attributes: {} }, { attributes: [] }],
])('%s', (_, args, sent) => {
  expect(toServiceArgs(args)).toEqual({ pageNo: 1, pageSize: 20, ...sent })
})

test('a search survives its way through an address', () => {
  const args: SearchArgs = {
    keyword: '[砖]',
    addressId: 5,
    brandIds: ['澄岩'],
    attributes: { 厚度: ['9mm'] },
    pageNo: 1,
    pageSize: 20,
  }
  expect(fromRoute(toRoute(args))).toEqual(args)
  expect(fromRoute({ from: '首页', optionalParams: '{}', brandIds: '[broken' as never })).toEqual({
    addressId: 0,
    pageNo: 1,
    pageSize: 20,
  })
})

test('applied filters stay on offer when the answer names none', () => {
  const chosen = [
    { type: 1, key: '澄岩', name: '澄岩' },
    { type: 2, key: '厚度', name: '9mm' },
    { type: 2, key: '厚度', name: '12mm' },
    { type: 3, key: 101, name: '地砖' },
  ]
  expect(parseAttrFromChosen({ chosen, brands: [], frontCategories: [{ key: 1, name: '瓷砖' }] })).toEqual({
    chosen,
    brands: [{ key: '澄岩', name: '澄岩' }],
    frontCategories: [{ key: 1, name: '瓷砖' }],
    attributes: [{ group: '厚度', nameAndCounts: [{ name: '9mm' }, { name: '12mm' }] }],
  })
})
