import type { Page } from '@playwright/test'
import { doubleTap, expect, loseResponse, type Mall, test, waitOutDoubleTap } from './mall'

const RENDER = 'domain_trade2b_RenderTradeOrderFunc'
const CREATE = 'domain_trade2b_CreateTradeOrderWebFunc'
const COUNTER = 'domain_trade2b_RenderCounterFunc'
const COMMIT = 'domain_trade2b_CommitCounterFunc'

const board = '森屿 红橡纸面石膏板'

test('a dealer signs in, finds goods, orders them, pays from deposit and credit, and receives them', { tag: '@road' }, async ({
  page,
  mall,
}) => {
  await page.goto('/login')
  await page.getByRole('tab', { name: '账号登录' }).click()
  await page.getByRole('textbox', { name: '账号/用户名/邮箱' }).fill('13800000002')
  await page.getByRole('textbox', { name: '密码' }).fill('mall1234')
  await page.getByRole('checkbox').click()
  await page.getByRole('button', { name: '登录', exact: true }).click()
  await page.getByRole('search').click()
  await page.getByRole('searchbox').fill('红橡纸面石膏板')
  await page.getByRole('searchbox').press('Enter')
  await page.getByRole('link', { name: board }).click()
  await page.getByRole('button', { name: '加入购物车' }).click()
  await page.getByRole('dialog', { name: '选择规格' }).getByRole('button', { name: '加入购物车' }).click()
  await expect(page.getByRole('dialog')).toHaveCount(0)
  await page.getByRole('button', { name: /^购物车/ }).click()
  await selectOnly(page, board)
  await page.getByRole('group', { name: board }).getByRole('button', { name: '增加' }).click()
  await page.getByRole('button', { name: '去结算(1)' }).click()
  await expect(page.getByText('×60张(60张)').filter({ visible: true })).toBeVisible()

  const payable = await amountAfter(page, '应付')
  await page.getByRole('switch', { name: '是否使用返利' }).click()
  await expect(page.getByText('返利金额')).toBeVisible()
  await expect.poll(() => amountAfter(page, '应付')).toBeLessThan(payable)
  const due = `￥${(await amountAfter(page, '应付')).toFixed(2)}`

  await page.getByRole('button', { name: '提交订单' }).click()
  await expect(page).toHaveURL(/cashier/)
  await expect(page.getByText(due).first()).toBeVisible()
  await page.getByRole('checkbox', { name: '定金预存款' }).click()
  const credit = page.getByRole('checkbox', { name: '营业授信' })
  await expect(credit).toBeVisible()
  const owed = /￥[\d.]+/.exec(await credit.innerText())?.[0] ?? ''
  await page.getByRole('button', { name: '确定支付' }).click()
  await expect(page.getByRole('heading', { name: '支付成功' })).toBeVisible()
  await expect(page.getByText('请及时线下还款')).toBeAttached()
  await expect(page.getByText('收款金额').locator('../..')).toContainText(owed)
  const code = await page.getByText(/^DD\d+$/).innerText()

  // The order and the payment are no longer in the history.
  await page.goBack()
  await expect(page).toHaveURL(/buyer\/(tab-)?cart/)
  await expect(page.getByRole('group', { name: board })).toHaveCount(0)

  await page.goto('/buyer/index')
  await page.getByRole('link', { name: /^已提交/ }).click()
  const order = page.getByRole('article', { name: code })
  await expect(order.getByText('×60张')).toBeVisible()
  await mall.moveOrder(code, 'ship')
  await page.getByRole('tab', { name: '待收货' }).click()
  await order.getByRole('link').first().click()
  await expect(page.getByText('商品正在飞奔而来')).toBeVisible()
  await expect(page.getByText('发票抬头')).toBeVisible()
  // The backend confirms the receipt of dealer orders.
  await mall.moveOrder(code, 'sign')
  await page.getByRole('button', { name: '返回' }).click()
  await page.getByRole('tab', { name: '已签收' }).click()
  await expect(order).toBeVisible()
})

test('a customer buys an item directly, submits an offline payment, and confirms the receipt', async ({ page, mall }) => {
  await mall.signIn('customer')
  await page.goto('/items/2002/10035')
  await page.getByRole('button', { name: /^送至/ }).click()
  await page.getByRole('radio', { name: /朝阳区/ }).click()
  await page.getByRole('button', { name: '立即购买' }).click()
  await page.getByRole('dialog', { name: '选择规格' }).getByRole('button', { name: '立即购买' }).click()
  await page.getByRole('switch', { name: '是否开具发票' }).click()
  await expect(page.getByRole('button', { name: /开票信息/ })).not.toContainText('请选择')
  await page.getByRole('textbox', { name: '备注' }).fill('送货前请打电话')
  await page.getByRole('button', { name: '提交订单' }).click()

  await page.getByRole('button', { name: '确定支付' }).click()
  await expect(page.getByRole('alert')).toHaveText('请选择付款方式')
  await mall.force('/api/vantle/files/upload', { status: 200, message: '文件已损坏' })
  await addVoucher(page)
  await expect(page.getByText('文件已损坏')).toBeVisible()
  await expect(page.getByText('请上传图片0/1')).toBeVisible()
  await payOffline(page)

  await page.getByRole('button', { name: '查看订单' }).click()
  const code = await page.getByText(/^DD\d+$/).innerText()
  await mall.moveOrder(code, 'ship')
  await mall.moveOrder(code, 'deliver')
  await page.goto('/buyer/orders')
  const order = page.getByRole('article', { name: code })
  await page.getByRole('tab', { name: '待收货' }).click()
  await order.getByRole('link').first().click()
  await expect(page.getByText('送货前请打电话')).toBeVisible()
  await page.getByRole('button', { name: '确认收货' }).click()
  await page.getByRole('dialog').getByRole('button', { name: '确定' }).click()
  await expect(page.getByText('确认收货成功')).toBeVisible()
  await page.getByRole('button', { name: '返回' }).click()
  await expect(order).toHaveCount(0)
  await page.getByRole('tab', { name: '已签收' }).click()
  await expect(order).toBeVisible()
})

for (const as of ['subAccount', 'foreman', 'bigConsumer', 'bigConsumerX'] as const) {
  test(`a ${as} can buy, too`, async ({ page, mall }) => {
    await mall.signIn(as)
    await openConfirmation(page, mall)
    await page.getByRole('button', { name: '提交订单' }).click()
    const isOffline = ['foreman', 'bigConsumer'].includes(as)
    if (isOffline) await payOffline(page)
    else await page.getByRole('button', { name: '确定支付' }).click()
    await expect(page.getByRole('heading', { name: isOffline ? '支付确认中' : '支付成功' })).toBeVisible()
    // Only buyers with pick-up orders can fetch the goods immediately.
    await expect(page.getByRole('button', { name: '即时提货' })).toHaveCount(isOffline ? 0 : 1)
  })
}

test('accounts that may not buy are told so', async ({ page, mall }) => {
  for (const as of ['purchaser', 'supplier'] as const) {
    await mall.signIn(as)
    await page.goto('/items/2002/10035')
    await expect(page.getByText('不支持购买操作')).toBeVisible()
    await expect(page.getByRole('button', { name: '立即购买' })).toBeDisabled()
  }
  await page.goto('/buyer/tab-cart')
  await expect(page.getByText('当前账号非采购商，不支持此操作')).toBeVisible()
})

for (const [kind, delay] of [
  ['normal', 0],
  ['slow', 700],
] as const) {
  test(`on a ${kind} network, double taps on each button place one order, pay it once, and select nothing else`, async ({
    page,
    mall,
  }) => {
    await mall.signIn('customer')
    const sent = requestsOf(page)
    if (delay) {
      await page.route('**/api/orvane/**', async route => {
        await new Promise(resolve => setTimeout(resolve, delay))
        await route.continue().catch(() => {})
      })
    }
    await page.goto('/items/2002/10035')
    await doubleTap(page, page.getByRole('button', { name: '立即购买' }), 120)
    await doubleTap(page, page.getByRole('dialog', { name: '选择规格' }).getByRole('button', { name: '立即购买' }), 180)
    const submit = page.getByRole('button', { name: '提交订单' })
    await expect(submit).toBeVisible()
    await page.waitForTimeout(delay * 3)
    expect(sent(CREATE)).toBe(0)
    await doubleTap(page, submit, 250)

    // A double tap on a sheet's button must not reach the button below, which would pay.
    await page.getByRole('button', { name: /付款方式/ }).click()
    await doubleTap(page, page.getByRole('radio', { name: '银行卡' }), 150)
    await expect(page.getByRole('button', { name: '付款方式：银行卡' })).toBeVisible()
    await addVoucher(page)
    await expect(page.getByText('请上传图片1/1')).toBeVisible()
    await page.getByRole('button', { name: /付款方式/ }).click()
    await doubleTap(page, page.getByRole('dialog').getByRole('button', { name: '关闭' }).last(), 200)
    await page.waitForTimeout(500)
    expect(sent(COMMIT)).toBe(0)
    await doubleTap(page, page.getByRole('button', { name: '确定支付' }), 150)
    await expect(page.getByRole('heading', { name: '支付确认中，待审核' })).toBeVisible()
    expect([sent(CREATE), sent(COMMIT)]).toEqual([1, 1])
  })
}

test('failed steps can be repeated, and only confirmed changes are shown', async ({ page, mall }) => {
  await mall.signIn('dealer')
  await openConfirmation(page, mall)
  const failure = { status: 500, message: '系统繁忙' }

  const rebate = page.getByRole('switch', { name: '是否使用返利' })
  await mall.force(RENDER, failure)
  await rebate.click()
  await expect(page.getByText('系统繁忙')).toBeVisible()
  await expect(rebate).toHaveAttribute('aria-checked', 'false')

  const submit = page.getByRole('button', { name: '提交订单' })
  // The price has changed in the meantime.
  await mall.alter<object>(RENDER, order => Object.assign(order, { needPayAmt: { value: 9876 } }))
  await submit.click()
  const changes = page.getByRole('dialog', { name: '订单有变动，请确认后再提交' })
  await expect(changes).toContainText('应付金额变为：￥9876.00')
  await changes.getByRole('button', { name: '确定' }).click()
  await expect(page.getByText('应付')).toHaveCount(1)
  expect(await amountAfter(page, '应付')).toBe(9876)
  await mall.force(CREATE, failure)
  await submit.click()
  await expect(page.getByText('系统繁忙')).toBeVisible()
  await waitOutDoubleTap(page)
  await submit.click()

  const deposit = page.getByRole('checkbox', { name: '定金预存款' })
  await expect(deposit).toBeVisible()
  await mall.force(COUNTER, failure)
  await deposit.click()
  await expect(deposit).toHaveAttribute('aria-checked', 'true')

  await mall.force(COMMIT, failure)
  await page.getByRole('button', { name: '确定支付' }).click()
  await expect(page.getByRole('heading', { name: '支付失败' })).toBeVisible()
  await page.getByRole('button', { name: '重新支付' }).click()
  await page.getByRole('button', { name: '确定支付' }).click()
  await expect(page.getByRole('heading', { name: '支付成功' })).toBeVisible()
})

test('a lost response does not lead to a second order or payment', async ({ page, mall }) => {
  await mall.signIn('dealer')
  // The request for the existing orders fails while the page loads. It is repeated before the order is sent.
  await mall.force('domain_trade2b_PageTradeOrderWebFunc', { status: 500, times: 1 })
  await openConfirmation(page, mall)
  const sent = requestsOf(page)
  const submit = page.getByRole('button', { name: '提交订单' })
  // The order never reached the backend, which can tell so.
  await page.route(`**/${CREATE}`, route => route.fulfill({ status: 502, body: 'Bad Gateway' }), { times: 1 })
  await submit.click()
  await expect(page.getByText('提交订单失败，请重试')).toBeVisible()
  await waitOutDoubleTap(page)
  await page.route(`**/${CREATE}`, loseResponse, { times: 1 })
  await submit.click()
  await expect(page).toHaveURL(/cashier/)
  expect(sent(CREATE)).toBe(2)

  await page.route(`**/${COMMIT}`, loseResponse, { times: 1 })
  await page.getByRole('button', { name: '确定支付' }).click()
  await expect(page).toHaveURL(/buyer\/order/)
  await expect(page.getByText('请等待专属人员接单处理')).toBeVisible()
  expect(sent(COMMIT)).toBe(1)

  // A presale can still be paid after its deposit, since the balance is due.
  await page.goto('/items/2002/10166')
  await page.getByRole('button', { name: '立即购买' }).click()
  await page.getByRole('dialog', { name: '选择规格' }).getByRole('button', { name: '立即购买' }).click()
  await page.getByRole('checkbox', { name: '我已阅读并同意' }).click()
  await submit.click()
  await page.route(`**/${COMMIT}`, loseResponse, { times: 1 })
  await page.getByRole('button', { name: '确定支付' }).click()
  await expect(page).toHaveURL(/buyer\/order/)
  await expect(page.getByText('实付订金')).toBeVisible()
  expect(sent(COMMIT)).toBe(2)
  // The second tap of a double tap must not hit 确定支付, as nobody can have read the amount yet.
  await doubleTap(page, page.getByRole('button', { name: '立即支付' }), 800)
  await expect(page.getByText('定金已支付，请支付尾款')).toBeVisible()
  expect(sent(COMMIT)).toBe(2)
})

test('an order that was paid or cancelled elsewhere cannot be paid again', async ({ page, mall, context }) => {
  await mall.signIn('dealer')
  await openConfirmation(page, mall)
  await page.getByRole('button', { name: '提交订单' }).click()
  await expect(page.getByRole('button', { name: '确定支付' })).toBeVisible()
  const other = await context.newPage()
  await other.goto(page.url())
  await other.getByRole('button', { name: '确定支付' }).click()
  await expect(other.getByRole('heading', { name: '支付成功' })).toBeVisible()

  await page.getByRole('button', { name: '确定支付' }).click()
  await expect(page.getByText('订单已支付', { exact: true })).toBeVisible()
  await expect(page.getByText('订单失效倒计时')).toHaveCount(0)
  await expect(page.getByRole('checkbox')).toHaveCount(0)
  await page.getByRole('button', { name: '查看订单' }).click()
  await expect(page.getByText('请等待专属人员接单处理')).toBeVisible()
})

test('going back while the order is being placed still opens the cashier, and updates the cart', async ({ page, mall }) => {
  await mall.signIn('dealer')
  await openConfirmation(page, mall)
  await mall.force(CREATE, { delay: 1500 })
  await page.getByRole('button', { name: '提交订单' }).click()
  await page.goBack()
  await expect(page).toHaveURL(/cashier/)
  await page.goBack()
  await expect(page).toHaveURL(/tab-cart/)
  await expect(page.getByRole('group', { name: board })).toHaveCount(0)
})

test('every page of the checkout survives a reload', async ({ page, mall }) => {
  await mall.signIn('dealer')
  await openConfirmation(page, mall)
  await page.reload()
  await page.getByRole('button', { name: '去购物车' }).click()
  await expect(page).toHaveURL(/tab-cart/)
  // Goods bought directly are not in the cart.
  await page.goto('/buyer/preorder?from=itemDetail')
  await page.getByRole('button', { name: '继续购物' }).click()
  await expect(page.getByRole('search')).toBeVisible()

  await openConfirmation(page, mall)
  await page.getByRole('button', { name: '提交订单' }).click()
  await expect(page).toHaveURL(/cashier/)
  await page.reload()
  await page.getByRole('button', { name: '确定支付' }).click()
  await expect(page.getByRole('heading', { name: '支付成功' })).toBeVisible()
  // The page does not trust payment results in the URL.
  await page.reload()
  await page.getByRole('button', { name: '查看订单' }).click()
  await expect(page.getByText('请等待专属人员接单处理')).toBeVisible()
})

test('the street of an address can be corrected before the order is placed', async ({ page, mall }) => {
  await mall.signIn('customer')
  await openConfirmation(page, mall)
  await page.getByRole('button', { name: /李想/ }).click()
  const sheet = page.getByRole('dialog', { name: '修改详细地址' })
  // The region stays visible above the input.
  await expect(sheet.getByText('建外街道现代城')).toBeVisible()
  await sheet.getByRole('button', { name: '提交' }).click()
  await expect(page.getByText('地址为5-120个字符')).toBeVisible()
  await sheet.getByRole('textbox').fill('光华路9号世贸天阶2层')
  await sheet.getByRole('button', { name: '提交' }).click()
  await expect(sheet).toHaveCount(0)
  const card = page.getByRole('button', { name: /李想/ })
  await expect(card).toContainText('光华路9号世贸天阶2层')

  // The address is saved although the buyer sees an error.
  await page.route('**/b2b_partner_DealerShippingAddressEditFlow', loseResponse, { times: 1 })
  await card.click()
  await sheet.getByRole('textbox').fill('光华路9号世贸天阶3层')
  await sheet.getByRole('button', { name: '提交' }).click()
  await sheet.getByRole('button', { name: '关闭' }).click()
  await expect(card).toContainText('光华路9号世贸天阶3层')
})

/** Adds an item to the cart, and checks out with nothing else. */
async function openConfirmation(page: Page, mall: Mall) {
  const book = 'logicController/b2b_partner_MallAddressController/paging'
  const { data: addresses } = await mall.ask<{ data: { id: number }[] }>(book, [{ queryParams: {} }])
  const goods = { shop: { id: 2002 }, shopSku: { id: 1003501 }, skuQty: 60, snapshotPrc: {}, saleUnit: {}, salePrcUnit: {} }
  const line = { ...goods, deliveryTypeDict: 'PS', address: { id: addresses[0]?.id } }
  await mall.ask('flow/domain_trade2b_BatchCreateCartLinesFlow', [line])

  await page.goto('/buyer/tab-cart')
  await selectOnly(page, board)
  await page.getByRole('button', { name: '去结算(1)' }).click()
  await expect(page.getByRole('button', { name: '提交订单' })).toBeVisible()
}

/** Submits an offline payment. */
async function payOffline(page: Page) {
  await page.getByRole('button', { name: /付款方式/ }).click()
  await page.getByRole('radio', { name: '银行卡' }).click()
  await addVoucher(page)
  await expect(page.getByText('请上传图片1/1')).toBeVisible()
  await page.getByRole('button', { name: '确定支付' }).click()
  await expect(page.getByRole('heading', { name: '支付确认中，待审核' })).toBeVisible()
}

async function addVoucher(page: Page) {
  const chooser = page.waitForEvent('filechooser')
  await page.getByRole('button', { name: '添加图片' }).click()
  await (await chooser).setFiles('assets/empty-item.png')
}

/** Everything added to the cart is selected. */
async function selectOnly(page: Page, name: string) {
  const all = page.getByRole('checkbox', { name: '全选', exact: true })
  if ((await all.getAttribute('aria-checked')) !== 'true') await all.click()
  await expect(all).toHaveAttribute('aria-checked', 'true')
  await all.click()
  await expect(page.getByRole('checkbox', { checked: true })).toHaveCount(0)
  await page.getByRole('group', { name }).getByRole('checkbox').click()
}

async function amountAfter(page: Page, label: string) {
  const text = await page.getByText(label).locator('..').innerText()
  return Number(text.replace(/[^\d.]/g, ''))
}

function requestsOf(page: Page) {
  const paths: string[] = []
  page.on('request', request => paths.push(request.url()))
  return (operation: string) => paths.filter(path => path.endsWith(operation)).length
}

test('the buyer can leave the page while an order is being computed or placed', async ({ page, mall }) => {
  await mall.signIn('dealer')
  await page.goto('/buyer/tab-cart')
  for (const [operation, control] of [
    [RENDER, page.getByRole('switch', { name: '是否使用返利' })],
    [CREATE, page.getByRole('button', { name: '提交订单' })],
  ] as const) {
    await page.getByRole('button', { name: /去结算\(/ }).click()
    await control.waitFor()
    await mall.force(operation, { delay: 5000 })
    await control.click()
    await page.getByRole('button', { name: '返回' }).last().click({ timeout: 4000 })
    await expect(page).toHaveURL(/tab-cart/, { timeout: 1000 })
  }
})
