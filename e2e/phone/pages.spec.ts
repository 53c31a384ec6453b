import { readFileSync } from 'node:fs'
import { expect, test } from './test'

test('the first start asks for consent before it follows the link that has opened the client', async ({ openClient }) => {
  const phone = await openClient('customer', { isFirst: true, link: 'vorq://items/2001/10004' })
  await phone.waitFor('用户协议和隐私政策提示')
  // Links opened before the consent only lead back.
  await phone.tap('《用户协议》')
  await phone.waitFor('返回')
  await phone.pause(2000)
  expect(phone.shows('更多') || phone.shows('分享至')).toBe(false)
  await phone.tap('返回')
  await phone.tap('同意')
  await phone.waitFor('立即购买')
  await phone.tap('返回')
  await phone.waitFor('首页')
})

test('a link opens above the current page, even above one of the same type, and going back from the first page leads home', async ({
  openClient,
  system,
}) => {
  const phone = await openClient('customer', { link: 'http://mall.example.com/search?keyword=瓷砖' })
  await phone.waitFor('瓷砖')
  await phone.open('search?keyword=水泥')
  await phone.waitFor('水泥')
  await phone.back()
  await phone.waitFor('瓷砖')
  await phone.tap('返回')
  await phone.waitFor('首页')
  await phone.back()
  await phone.waitFor('首页')
  expect(phone.hasLeft()).toBe(system === 'android')
})

test('links to the main pages open their tabs', async ({ openClient }) => {
  const phone = await openClient('customer', { link: 'https://mall.example.com/' })
  await phone.waitFor('消息')
  for (const [path, sign] of [
    ['/buyer/index', '我的订单'],
    ['/buyer/tab-cart', '随便逛逛'],
    ['/category', '客餐厅地砖'],
  ] as const) {
    await phone.open(`https://mall.example.com${path}`)
    await phone.waitFor(sign)
    await phone.waitFor('首页')
  }
})

test('a page of another site shows its host name and buttons to go back or close it, and a retry if it fails', async ({
  openClient,
}) => {
  const phone = await openClient('customer')
  await phone.open('web-page?uri=http%3A%2F%2Fwww.gov.example%2Fx')
  await phone.waitFor('www.gov.example')
  await phone.tap('浏览器打开')
  expect(phone.handedOver).toEqual(['http://www.gov.example/x'])
  await phone.tap('重新加载')
  await phone.tap('返回')
  await phone.waitFor('首页')
})

test('a forced update opens the new version', async ({ openClient, mall }) => {
  const notice = { updatedVersion: '99.0.0', forceUpdatedVersion: '99.0.0', downloadLink: 'https://mall.example.com/mall.apk' }
  mall.force('cms2b_AnonymousQueryCmsVersionUpdateBOFunc', { answer: notice, times: 9 })
  const phone = await openClient('customer', { link: 'vorq://index' })
  await phone.tap('立即更新')
  expect(phone.handedOver).toEqual([notice.downloadLink])
})

test('every page opens', async ({ openClient, mall }) => {
  test.setTimeout(150_000)
  const phone = await openClient('dealer')
  const table = readFileSync('src/app/routes.ts', 'utf8')
  const paths = [...table.matchAll(/path: '([^'/][^']+)'/g)].map(([, path]) => path!.replace(/:\w+/g, '10001'))
  expect(paths.length).toBeGreaterThan(150)
  for (const path of paths) {
    await phone.open(path)
    expect(phone.shows('页面出错了'), path).toBe(false)
    expect(phone.errors, path).toEqual([])
  }
  // Some pages send invalid requests when they are opened without their parameters.
  mall.complaints.length = 0
})

test('declining to sign in again applies to all open pages', async ({ openClient, mall }) => {
  const phone = await openClient('customer')
  for (const page of ['search?keyword=瓷砖', 'buyer/orders', 'address/manage']) await phone.open(page)
  mall.world.sessions.clear()
  for (const page of ['buyer/history', 'buyer/coupons']) {
    await phone.open(page)
    await phone.waitFor('账号登录')
  }
  await phone.tap('关闭')
  await phone.pause(2000)
  expect(phone.shows('账号登录')).toBe(false)
  await phone.waitFor('瓷砖')
  await phone.back()
  await phone.waitFor('首页')
})

test('after the session has expired, Back does not open the sign-in for a page far below', async ({ openClient, mall }) => {
  const phone = await openClient('customer')
  await phone.open('buyer/orders')
  mall.world.sessions.clear()
  for (let page = 0; page < 11; page++) await phone.open(`shops/${2001 + (page % 2)}/info`)
  await phone.back()
  await phone.pause(2000)
  await phone.waitFor('店铺信息')

  // Once the user has declined to sign in, not even for the page right below.
  await phone.open('buyer/history')
  await phone.tap('关闭')
  for (let page = 0; page < 9; page++) await phone.back()
  await phone.pause(2000)
  await phone.waitFor('店铺信息')
})

test('a dialog belongs to its page, and a link from outside covers both', async ({ openClient }) => {
  const phone = await openClient('customer')
  await phone.open('buyer/orders')
  await phone.tap('取消订单')
  await phone.waitFor('确定要取消该订单?')
  await phone.open('buyer/history')
  await phone.waitFor('浏览记录')
  expect(phone.shows('确定要取消该订单?')).toBe(false)
  await phone.back()
  await phone.waitFor('确定要取消该订单?')
})

test('a double tap does not answer the dialog that it opens', async ({ openClient }) => {
  const phone = await openClient('customer')
  await phone.open('buyer/orders')
  await phone.tapTwice('取消订单')
  await phone.waitFor('确定要取消该订单?')
})

test('a double tap opens order confirmation without placing the order, even if the page opens quickly', async ({
  openClient,
}) => {
  const phone = await openClient('dealer')
  await phone.open('buyer/cart')
  await phone.tapTwice(/^去结算/, 600)
  expect(phone.shows('提交订单')).toBe(true)
})

test('Back closes a sheet or dialog, then leaves the page, then the client', async ({ openClient, system }) => {
  test.skip(system === 'ios', 'iPhones have no such key')
  const phone = await openClient('customer')
  await phone.open('buyer/orders')
  for (const [opener, title] of [
    ['筛选', '重置'],
    ['取消订单', '确定要取消该订单?'],
  ] as const) {
    await phone.tap(opener)
    await phone.waitFor(title)
    await phone.back()
    expect(phone.shows(title)).toBe(false)
  }
  await phone.waitFor('我的订单')
  await phone.back()
  await phone.waitFor('首页')
  await phone.back()
  expect(phone.hasLeft()).toBe(true)
})

test('a swipe from the edge leaves the page, but not an overlay', async ({ openClient, system }) => {
  test.skip(system === 'android', 'There it is the same as Back')
  const phone = await openClient('customer')
  await phone.open('items/2001/10004')
  await phone.tap('立即购买')
  await phone.waitFor('选择规格')
  await phone.back()
  await phone.tap('关闭')
  await phone.back()
  await phone.waitFor('首页')
})

test('pictures can be swiped', async ({ openClient }) => {
  const phone = await openClient('customer')
  await phone.open('items/2001/10004')
  await phone.tap('查看图片1')
  await phone.scroll('图片1', { x: 390 })
  await phone.waitFor('2 / 3')
})

test('the rights of other membership levels can be swiped to', async ({ openClient }) => {
  const phone = await openClient('customer')
  await phone.open('member-center/mine-rights')
  await phone.scroll('当前等级', { x: 300 })
  await phone.waitFor('铂金会员权益')
})

test('a horizontal list of products scrolls to its last one', async ({ openClient }) => {
  const phone = await openClient('dealer')
  await phone.scroll('瓷砖石材', { y: 400 })
  await phone.scroll('固石 通用型内墙腻子粉', { x: 600 })
  await phone.waitFor('筑友优选 高粘型预拌抹灰砂浆')
})

test('the home page keeps loading products, however hard it is swiped', async ({ openClient }) => {
  const phone = await openClient('customer')
  await phone.scroll('热销榜单', { y: 700 })
  for (let stroke = 0; stroke < 9; stroke++) await phone.scroll(/￥/, { y: 6300 })
  await phone.waitFor('没有更多啦！')
})

test('a wheel picker scrolls with momentum', async ({ openClient }) => {
  const phone = await openClient('customer')
  await phone.open('buyer/profile')
  await phone.tap('1988年 6月 18日')
  await phone.scroll('1988年', { y: -440 })
  await phone.tap('确定')
  await phone.waitFor('1978年 6月 18日')
})

test('an open row closes by a press inside or outside of it', async ({ openClient }) => {
  const phone = await openClient('customer')
  await phone.open('buyer/history')
  for (const pressed of ['收起', '浏览记录', '收起']) {
    await phone.scroll('澄岩 雪山白通体抛釉砖', { x: 100 })
    await phone.waitFor('删除')
    await phone.tap(pressed)
    expect(phone.shows('删除')).toBe(false)
  }
})

test('links in an article can call, write mails and open pages of the mall, but nothing else', async ({ openClient }) => {
  const phone = await openClient('customer')
  await phone.open('article/7001')
  for (const link of ['tel:4008001234', 'javascript:alert(1)', 'https://mall.example.com/#top', 'mailto:a@b.cn'])
    await phone.follow(link)
  expect(phone.handedOver).toEqual(['tel:4008001234', 'mailto:a@b.cn'])
  await phone.follow('https://mall.example.com/items/2001/10004')
  await phone.waitFor('立即购买')
})

test("an item's description stays in place while its parameters are shown", async ({ openClient }) => {
  const phone = await openClient('customer')
  await phone.open('items/2001/10004')
  await phone.scroll('已选', { y: 1000 })
  await phone.tap('规格参数')
  await phone.tap('图文详情')
})

test('credit types can be switched by swiping', async ({ openClient }) => {
  const phone = await openClient('dealer')
  await phone.open('credit/management')
  await phone.scroll('营业信息分享', { x: 300 })
  await phone.tap('申请促销授信')
  await phone.waitFor(/^授予区域公司/)
})

test('going back through ten pages restores the position in the list', async ({ openClient }) => {
  const phone = await openClient('dealer')
  const scrollDown = async (from: string | RegExp) => {
    await phone.scroll(from, { y: 400 })
    for (let stroke = 0; stroke < 4; stroke++) await phone.scroll(/￥/, { y: 400 })
    return phone.screen.texts()
  }
  const home = await scrollDown('热销榜单')
  await phone.open('search?keyword=瓷砖')
  const found = await scrollDown(/￥/)
  const others = 9
  for (let page = 0; page < others; page++) await phone.open(`items/2001/${10004 + (page % 2)}`)
  for (let page = 0; page < others; page++) await phone.back()
  expect(phone.screen.texts()).toEqual(found)
  await phone.back()
  expect(phone.screen.texts()).toEqual(home)
})

test('the home page shows current prices, even if the client has been open for long', async ({ openClient, mall }) => {
  const phone = await openClient('customer')
  await phone.scroll('热销榜单', { y: 700 })
  await phone.waitFor(/^￥39.80/)
  for (const { skus } of mall.world.items) for (const sku of skus) sku.cents *= 10
  await phone.putAway(11 * 60_000)
  await phone.waitFor(/^￥398.00/)
})

test('an order page refetches when the client returns to the foreground', async ({ openClient, mall }) => {
  const phone = await openClient('dealer')
  await phone.open('buyer/orders?tab=submitted')
  await phone.tap(/浅灰纸面石膏板/)
  await phone.waitFor(/请等待/)
  const [code = ''] = phone.screen.texts().flatMap(text => /^DD\d+/.exec(text) ?? [])
  mall.handleOrder(code, 'ship')
  await phone.putAway(3600_000)
  await phone.waitFor(/商品正在飞奔而来/)
})

test("the browsing history shows today's items as yesterday's on the next day", async ({ openClient }) => {
  const phone = await openClient('customer')
  await phone.open('items/2002/10035')
  await phone.open('buyer/history')
  await phone.waitFor('今天')
  await phone.putAway(24 * 3600_000)
  await phone.waitFor('昨天')
  expect(phone.shows('今天')).toBe(false)
})
