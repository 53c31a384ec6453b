import { NavigationService } from '@/core/navigation'
import { createPathRouter } from './pathRouter'
import { pathFromState, stateFromLink } from './paths'

/** The innermost route that a link opens, with the group that contains it. */
function opened(link: string) {
  const [route] = stateFromLink(link).routes
  const inner = route?.state?.routes[0]
  return {
    name: route?.name,
    params: { ...route?.params },
    ...(inner && { inner: { name: inner.name, params: { ...inner.params } } }),
  }
}

test.each([
  ['items/12/345?skuId=9', { name: 'ItemDetail', params: { shopId: '12', itemId: '345', skuId: '9' } }],
  ['?from=sms', { name: 'Main', params: {}, inner: { name: 'Home', params: { from: 'sms' } } }],
  ['buyer/index', { name: 'Main', params: {}, inner: { name: 'UserCenter', params: {} } }],
  ['o2o/buyer/tab-cart', { name: 'AliasMain', params: {}, inner: { name: 'AliasTabCart', params: { businessType: 'o2o' } } }],
  ['login', { name: 'Auth', params: {}, inner: { name: 'Login', params: {} } }],
  ['items/12', { name: 'Activity', params: { path: '/items/12' } }],
  ['rebatedetail', { name: 'Activity', params: { path: '/rebatedetail' } }],
  ['rebateDetail', { name: 'RebateDetail', params: {} }],
  ['app-download', { name: 'AppDownload', params: {} }],
  ['about#top', { name: 'About', params: {} }],
  ['buyer/orders?tab=a&tab=b', { name: 'Orders', params: { tab: 'a' } }],
])('the deep link "%s" on a phone', (link, expected) => {
  expect(opened(link)).toEqual(expected)
})

test('values that were passed in memory are not part of the URL', () => {
  const state = { routes: [{ name: 'WebPage', params: { title: '物流信息', options: {}, handleUrlChange: () => {} } }] }
  expect(decodeURI(pathFromState(state))).toBe('/web-page?title=物流信息')
})

test.each([
  ['navigate', 'Home', { p: 1 }, ['navigate', 'Main', { screen: 'Home', params: { p: 1 } }]],
  ['replace', 'Login', undefined, ['replace', 'Auth', { screen: 'Login', params: undefined }]],
  ['push', 'AliasTabCart', undefined, ['navigate', 'AliasMain', { screen: 'AliasTabCart', params: undefined }]],
  ['navigate', { path: '/shops/12/index' }, { p: 1 }, ['push', 'ShopHome', { shopId: '12' }]],
  ['navigate', { path: '/category' }, undefined, ['push', 'Activity', { path: '/category' }]],
  ['push', { path: '/buyer/index' }, undefined, ['navigate', 'Main', expect.objectContaining({ screen: 'UserCenter' })]],
  ['replace', { path: 'https://mall.test/shops/12/index' }, undefined, ['replace', 'ShopHome', { shopId: '12' }]],
  ['navigate', { path: 'https://other.test/about' }, undefined, ['push', 'Activity', { path: 'https://other.test/about' }]],
  [
    'navigate',
    { path: 'https://other.test/?from=mall.test' },
    undefined,
    ['push', 'Activity', { path: 'https://other.test/?from=mall.test' }],
  ],
  ['navigate', { path: '/no/such/page' }, { from: 'x' }, ['push', 'Activity', { from: 'x', path: '/no/such/page' }]],
  ['push', 'OrderDetail', undefined, undefined],
] as const)('%s %j', (method, target, params, expected) => {
  const calls: unknown[] = []
  jest.spyOn(NavigationService, 'open').mockImplementation((...given) => void calls.push(given))
  const isDealtWith = createPathRouter('mall.test')(target, params, method)
  expect(isDealtWith).toBe(!!expected)
  expect(calls).toEqual(expected ? [expected] : [])
})
