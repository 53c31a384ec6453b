import { controller, flow, selectFields } from '@/core/operations'
import { serializeBody } from '@/core/parseResponse'
import { request } from '@/core/request'
import * as account from '@/pages/account/service'
import { getContracts } from '@/pages/contracts/service'
import { getEnquiries } from '@/pages/enquiries/service'
import { creditPageQueryFunc } from '@/pages/finance/service'
import { getGrowth } from '@/pages/membership/service'
import { getOrderList } from '@/pages/orders/service'
import { getItemComments, queryCommentedList } from '@/pages/reviews/service'
import * as book from '@/shared/addresses/addressBook'
import { getDistricts } from '@/shared/addresses/districts'
import { postAddCart } from '@/shared/goods/cartLines'
import { getItemDynamicInfo } from '@/shared/goods/itemSkus'
import { getSearchResult } from '@/shared/search/service'
import { getProductsLike } from '@/storefront/goods/service'
import { DEFAULT_ADDRESS } from '@/vocabulary/addresses'
import { visitMall } from '../test/visitMall'

const currentUser = () => request<{ mobile?: string }>('/api/user/web/current-user')

test('a guest signs in by SMS code, can read the user, and is a guest again after signing out', async () => {
  await visitMall()
  expect(await currentUser()).toBeUndefined()
  const { imageUrl = '', token = '' } = (await request<Record<string, string>>('/api/user/web/get-captcha')) ?? {}
  const captcha = /> *(\w{5})<\/text>/.exec(await (await fetch(imageUrl)).text())?.[1] ?? ''
  const form = { mobile: '13800000002', captcha, prefix: 86 }
  await expect(account.sendSmsForQuickLogin({ ...form, captcha: 'wrong', token })).rejects.toThrow('图形验证码不正确')
  expect(await account.sendSmsForQuickLogin({ ...form, token })).toBe(true)
  await expect(account.loginBySms({ ...form, smsCode: '123456' })).rejects.toThrow('短信验证码不正确')
  await account.loginBySms({ ...form, smsCode: '000002' })
  expect(await currentUser()).toMatchObject({ mobile: '13800000002' })
  expect(await flow('partner2b_QueryUserIdentityFlow', {})).toMatchObject({ roleType: ['DEALER'] })
  await request('/api/user/web/login/logout', { method: 'POST' })
  expect(await currentUser()).toBeUndefined()
})

test('invalid requests, guests and wrong passwords are rejected', async () => {
  const { complaints } = await visitMall()
  const told = [jest.spyOn(console, 'error').mockImplementation(), jest.spyOn(console, 'warn').mockImplementation()]
  const password = { identify: '13800000001', password: 'x', token: '' }
  await expect(account.login(password)).rejects.toMatchObject({ message: '用户名或密码不正确' })
  await expect(book.getAddressList()).rejects.toMatchObject({ status: 401 })
  await expect(flow('nowhere', {})).rejects.toMatchObject({ status: 404 })
  expect(complaints).toEqual([expect.stringContaining('flow/nowhere')])
  const count = 'domain_trade2b_QueryCartLineCountFlow'
  const shop = 'b2b_item_QueryMerchantShopByIdFlow'
  expect(await flow(count)).toEqual({ value: 0 })
  expect(await flow(shop, { id: '2001' })).toMatchObject({ id: 2001 })
  const wrong = [
    () => flow(count, {}),
    () => flow(shop),
    () => flow(shop, { id: 2001, shopId: 2001 }),
    () => request(`/api/orvane/flow/${shop}`, { method: 'POST', data: { id: 2001 } }),
  ]
  for (const ask of wrong) await expect(ask()).rejects.toMatchObject({ status: 400 })
  expect(complaints).toHaveLength(1 + wrong.length)
  for (const spy of told) spy.mockRestore()
})

test('changes are visible to colleagues of the same company, but not to others', async () => {
  const mall = await visitMall('dealer')
  const form = { personName: '张三', personPhone: '13900000000', detailAddress: '新仓库', districtList: DEFAULT_ADDRESS }
  await book.createAddress(form)
  await visitMall('subAccount', mall)
  const added = (await book.getAddressList()).find(({ detailAddress }) => detailAddress === form.detailAddress)
  expect(added).toMatchObject({ personName: '张三' })
  await visitMall('customer', mall)
  expect(await book.getAddressList()).toHaveLength(3)
  await expect(book.deleteAddress(added?.id ?? 0)).rejects.toThrow('收货地址不存在')
})

test('search, item page and cart agree on prices and stock', async () => {
  await visitMall('dealer')
  const query = { keyword: '瓷砖 雪山白', itemSearchSortDict: 'PRICE_DESC' as const, brandIds: ['澄岩'], pageNo: 1, pageSize: 1 }
  const { entities } = (await getSearchResult(query)) ?? {}
  expect(entities).toMatchObject({ total: 2, data: [{ itemName: '澄岩 雪山白通体抛釉砖', lowPrc: { value: 30.68 } }] })
  const { skuPrc } = await getItemDynamicInfo(1000101, {})
  expect(skuPrc).toMatchObject({ salePrc: { value: 32.64 }, bigCarPrc: { value: 30.68 } })
  const sku = { shop: { id: 2001 }, shopSku: { id: 8000101 }, snapshotPrc: {}, saleUnit: {}, salePrcUnit: {}, storeHouseId: 801 }
  const count = () => flow('domain_trade2b_QueryCartLineCountFlow')
  expect(await count()).toEqual({ value: 6 })
  await postAddCart([{ ...sku, skuQty: 60 }])
  // If the first warehouse has too little, the next one ships the whole quantity.
  await postAddCart([{ ...sku, skuQty: 1 }])
  await expect(postAddCart([{ ...sku, storeHouseId: 802, skuQty: 911 }])).rejects.toThrow('库存不足，当前仅剩971片')
  expect(await count()).toEqual({ value: 7 })
})

test('a request with a list of fields returns only these', async () => {
  await visitMall('dealer')
  const [enquiry] = (await getEnquiries({ pageSize: 1 }))?.data ?? []
  const query = selectFields(['id', { name: 'shop', fields: ['siteName'] }], { id: enquiry?.id })
  const { siteName } = enquiry?.shop ?? {}
  const asked = controller('b2b_campaign_InquiryOfferController', 'findOneInquiryDetail', query)
  expect(await asked).toEqual({ id: enquiry?.id, shop: { siteName } })
})

test('the credit page includes purchases from the separate quota', async () => {
  await visitMall('dealer')
  const ways = (await getOrderList({ pageSize: 100 }))?.data?.flatMap(({ tradePayWayList = [] }) => tradePayWayList) ?? []
  const drawn = ways.reduce((sum, { isUsedGreat, payAmt }) => sum + (isUsedGreat ? Number(payAmt?.value) : 0), 0)
  const [credit] = (await creditPageQueryFunc({ creditType: 'BUSINESS', authorizationFromId: 3101 }))?.data ?? []
  expect(drawn).toBeGreaterThan(0)
  expect(credit?.greatUsedAmt?.value).toBeCloseTo(drawn)
})

test('an agreement between a shop and a buyer becomes a contract or an order', async () => {
  const { handleOrder } = await visitMall('dealer')
  const count = async () => [(await getContracts({ kind: 'direct' }))?.total, (await getOrderList({}))?.total]
  const [contracts = 0, orders = 0] = await count()
  for (const code of ['XJ5002001', 'XJ5002002']) for (const action of ['agree', 'finish']) handleOrder(code, action)
  expect(await count()).toEqual([contracts + 1, orders + 1])
})

test('reviews, similar items and the progress of a member are available', async () => {
  const { world } = await visitMall('customer')
  const [own] = (await queryCommentedList({}))?.data ?? []
  const itemId = own?.tradeOrderLine?.sku?.item?.id ?? 0
  expect((await getItemComments({ itemId }))?.data).toContainEqual(own)
  const categoryId = world.items.find(({ id }) => id === itemId)?.categoryId
  const alike = (await getProductsLike({ categoryId, itemId })).map(item => item.itemId)
  expect(alike.length).toBeGreaterThan(0)
  expect(alike).not.toContain(itemId)
  expect(await getGrowth(1001)).toMatchObject({ currentExp: expect.any(Number), nextLevel: { levelName: expect.any(String) } })
})

test('every picture and link of the designed pages works', async () => {
  await visitMall()
  const host = 'mall.test'
  const pages = await request<{ path: string }[]>('/api/design/page/list', { data: { host } })
  const designs = (pages ?? []).map(({ path }) => {
    const data = { host, path, appType: 'mobile', release: 1, parts: '' }
    return request('/api/design/page/design-data', { data })
  })
  const texts = serializeBody(await Promise.all(designs))
  const pictures = [...new Set(texts.match(/http:\/\/[^"\\]+\/pictures\/[^"\\]+/g))]
  expect(pictures.length).toBeGreaterThan(50)
  const answers = await Promise.all(pictures.map(async url => [url, (await fetch(url)).status]))
  expect(answers.filter(([, status]) => status !== 200)).toEqual([])
  const links = [...new Set(texts.match(/(?<=\\")\/promo\/\w+/g))]
  expect(links.filter(link => !pages?.some(({ path }) => path === link))).toEqual([])
})

test('a forced response applies once', async () => {
  const mall = await visitMall()
  mall.force('current-user', { status: 503, code: 'system.upgrade', message: '系统维护中' })
  await expect(request('/api/user/web/current-user', { quiet: true })).rejects.toMatchObject({
    status: 503,
    code: 'system.upgrade',
  })
  expect(await currentUser()).toBeUndefined()
})

test('districts include the streets', async () => {
  await visitMall()
  expect(await getDistricts(1)).toContainEqual(expect.objectContaining({ id: 110000, districtName: '北京' }))
  const street = { id: 11010500100, districtCode: 'CODE11010500100', districtName: '建外街道', districtLevel: 4 }
  expect(await getDistricts(4, 110105)).toContainEqual(expect.objectContaining(street))
})
