import { createMall } from './app'
import { visitor } from './testBuyer'

const addressBook = '/api/orvane/logicController/b2b_partner_MallAddressController'

test('a guest signs in by SMS code, sees who it is, and is a guest again after signing out', async () => {
  const mall = createMall()
  const fetch = mall.visit()
  const call = visitor({ ...mall, visit: () => fetch })
  expect(await call('/api/user/web/current-user')).toMatchObject({ status: 200, success: true, data: null })

  const { data } = await (await fetch('/api/user/web/get-captcha')).json()
  const captcha = /> *(\w{5})<\/text>/.exec(await (await fetch(data.imageUrl)).text())?.[1]
  const form = { mobile: '13800000002', captcha, token: data.token, prefix: 86 }
  expect(await call('/api/user/web/login/login-send-sms-code', { ...form, captcha: 'wrong' })).toMatchObject({ success: false })
  expect(await call('/api/user/web/login/login-send-sms-code', form)).toMatchObject({ data: true })
  expect(await call('/api/user/web/login/login-by-sms-code', { ...form, smsCode: '123456' })).toMatchObject({ success: false })
  expect(await call('/api/user/web/login/login-by-sms-code', { ...form, smsCode: '000002' })).toMatchObject({ success: true })
  expect(await call('/api/user/web/current-user')).toMatchObject({ data: { mobile: '13800000002' } })
  expect(await call('/api/orvane/flow/partner2b_QueryUserIdentityFlow', [{}])).toMatchObject({ data: { roleType: ['DEALER'] } })

  await call('/api/user/web/login/logout', {})
  expect(await call('/api/user/web/current-user')).toMatchObject({ data: null })
})

test('refusals come in the envelope, in Chinese', async () => {
  const call = visitor()
  expect(await call('/api/user/web/login/buyer/identify', { identify: '13800000001', password: 'x' })).toMatchObject({
    success: false,
    message: '用户名或密码不正确',
  })
  expect(await call(`${addressBook}/paging`, [{}])).toMatchObject({ status: 401, success: false, message: '请先登录' })
  const warn = jest.spyOn(console, 'warn').mockImplementation()
  expect(await call('/api/orvane/flow/nowhere', [{}])).toMatchObject({ status: 404, success: false })
  expect(warn).toHaveBeenCalledWith(expect.stringContaining('/api/orvane/flow/nowhere'))
  warn.mockRestore()
})

test('what one person of a company changes its colleague sees, and nobody else', async () => {
  const mall = createMall()
  const [dealer, colleague, customer] = [visitor(mall, 'dealer'), visitor(mall, 'subAccount'), visitor(mall, 'customer')]
  const districtList = [{ id: 110000, districtLevel: 1, districtName: '北京', districtCode: 'CODE110000' }]
  const form = { personName: '张三', personPhone: '13900000000', detailAddress: '新仓库', districtList }
  const { data: id } = await dealer(`${addressBook}/create`, [form])
  const findIt = [{ id: { type: 'One', value: id } }]
  expect(await colleague(`${addressBook}/paging`, findIt)).toMatchObject({
    data: { total: 1, data: [{ detailAddress: '新仓库' }] },
  })
  expect(await customer(`${addressBook}/paging`, findIt)).toMatchObject({ data: { total: 0 } })
  expect(await customer(`${addressBook}/delete`, [{ id }])).toMatchObject({ success: false, message: '收货地址不存在' })
})

test('search, item page and cart tell the same story', async () => {
  const mall = createMall()
  const call = visitor(mall, 'dealer')
  const query = { keyword: '瓷砖 雪山白', itemSearchSortDict: 'PRICE_DESC', brandIds: ['澄岩'], pageNo: 1, pageSize: 1 }
  const found = await call('/api/orvane/flow/b2b_item_ItemPrimaryAggSearchFlow', [query])
  const row = { itemName: '澄岩 雪山白通体抛釉砖', lowPrc: { value: 32.64 } }
  expect(found).toMatchObject({ data: { entities: { total: 2, data: [row] } } })

  const shown = await call('/api/orvane/flow/b2b_item_RenderDynamicFlow', [{ id: 1000101, address: {} }])
  expect(shown).toMatchObject({ data: { skuPrc: { salePrc: row.lowPrc, bigCarPrc: { value: 30.68 } } } })
  const add = (skuQty: number) =>
    call('/api/orvane/flow/domain_trade2b_BatchCreateCartLinesFlow', [{ shopSku: { id: 8000101 }, skuQty, storeHouseId: 801 }])
  const count = () => call('/api/orvane/flow/domain_trade2b_QueryCartLineCountFlow', [])
  const { data: before } = await count()
  expect(await add(60)).toMatchObject({ success: true })
  expect(await add(1)).toMatchObject({ success: false, message: '库存不足，当前仅剩60片' })
  expect(before).toEqual({ value: 6 })
  expect(await count()).toMatchObject({ data: { value: 7 } })
})

test('every picture and link of the decorated pages leads somewhere', async () => {
  const mall = createMall()
  const fetch = mall.visit()
  const { data: pages } = await (await fetch('/api/design/page/list')).json()
  const texts = await Promise.all(
    pages.map(async ({ path }: { path: string }) => (await fetch(`/api/design/page/design-data?path=${path}`)).text()),
  )
  const pictures = new Set(texts.join().match(/http:\/\/mall\.test\/pictures\/[^"\\]+/g))
  expect(pictures.size).toBeGreaterThan(50)
  const answers = await Promise.all([...pictures].map(async url => [url, (await fetch(url)).status]))
  expect(answers.filter(([, status]) => status !== 200)).toEqual([])
  const links = new Set(texts.join().match(/(?<=\\")\/promo\/\w+/g))
  expect([...links].filter(link => !pages.some(({ path }: { path: string }) => path === link))).toEqual([])
})

test('a test forces an answer once', async () => {
  const mall = createMall()
  const call = visitor(mall)
  mall.force('current-user', { status: 503, code: 'system.upgrade', message: '系统维护中' })
  expect(await call('/api/user/web/current-user')).toMatchObject({ status: 503, code: 'system.upgrade', message: '系统维护中' })
  expect(await call('/api/user/web/current-user')).toMatchObject({ status: 200, success: true })
})

test('districts go down to the streets', async () => {
  const call = visitor()
  const query = (level: number, parent?: number) => [
    {
      queryParams: { page: { no: 1, size: 999 } },
      districtLevel: { value: level },
      ...(parent && { parentDistrict: { id: { value: parent } } }),
    },
  ]
  const path = '/api/orvane/func/md2b_PagingDistrictBOBuiltInFunc'
  const provinces = await call(path, query(1))
  expect(provinces).toMatchObject({
    data: { data: expect.arrayContaining([expect.objectContaining({ id: 110000, districtName: '北京' })]) },
  })
  const streets = await call(path, query(4, 110105))
  const expected = { id: 11010500100, districtCode: 'CODE11010500100', districtName: '建外街道', districtAlias: 'JWJD', level: 4 }
  expect(streets).toMatchObject({ data: { data: expect.arrayContaining([expect.objectContaining(expected)]) } })
})
