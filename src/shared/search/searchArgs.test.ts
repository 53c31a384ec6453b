import { fromRoute, type SearchArgs, toRoute, toServiceArgs } from './searchArgs'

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
    pageNo: 1,
    pageSize: 20,
  })
})

test('a link that somebody has written by hand is a search all the same', () => {
  const byHand = { brandIds: '12', specAttributes: '1', attributes: '{"厚度":"9mm"}' }
  expect(fromRoute(byHand)).toMatchObject({ brandIds: [12], specAttributes: [], attributes: { 厚度: ['9mm'] } })
})
