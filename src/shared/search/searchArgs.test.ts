import { fromRoute, type SearchArgs, toRoute, toServiceArgs } from './searchArgs'

test.each<[string, SearchArgs, object]>([
  ['an address id of 0 is sent, an empty keyword is omitted', { addressId: 0, keyword: '' }, { addressId: 0 }],
  ["the tab of a shop's page is omitted", { selectKey: 'item', shopId: '3' }, { shopId: '3' }],
  ['a campaign id from the URL becomes a number', { campaignId: '12' }, { campaignId: 12 }],
  ['a single category is sent', { frontCategoryId: [7] }, { frontCategoryId: 7 }],
  ['an empty list of categories is omitted', { frontCategoryId: [] }, {}],
  [
    'attributes are sent as pairs',
    { attributes: { 厚度: ['9mm', '12mm'], 颜色: [] } },
    { attributes: ['厚度:9mm', '厚度:12mm'] },
  ],
  ['empty attributes are sent as an empty list', { attributes: {} }, { attributes: [] }],
])('%s', (_, args, sent) => {
  expect(toServiceArgs(args)).toEqual({ pageNo: 1, pageSize: 20, ...sent })
})

test('a search can be restored from its address', () => {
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
    pageNo: 1,
    pageSize: 20,
  })
})

test('accepts links written by hand', () => {
  const byHand = { brandIds: '12', specAttributes: '1', attributes: '{"厚度":"9mm"}' }
  expect(fromRoute(byHand)).toMatchObject({ brandIds: [12], specAttributes: [], attributes: { 厚度: ['9mm'] } })
})
