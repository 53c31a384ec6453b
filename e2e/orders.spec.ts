import type { Page } from '@playwright/test'
import { doubleTap, expect, loseResponse, test, waitOutDoubleTap } from './mall'

const press = (page: Page, name: string) => page.getByRole('button', { name, exact: true }).click()
const openTab = (page: Page, name: string) => page.getByRole('tab', { name, exact: true }).click()
const cards = (page: Page) => page.getByRole('article')
/** The first order with this button, located by its number. */
async function orderWith(page: Page, button: string) {
  const card = cards(page).filter({ has: page.getByRole('button', { name: button, exact: true }) })
  return page.getByRole('article', { name: (await card.first().getAttribute('aria-label')) ?? '' })
}

test('an order is paid, shipped while the dealer is viewing it, and signed for', async ({ page, mall }) => {
  await mall.signIn('dealer')
  await page.goto('/buyer/index')
  await page.getByRole('link', { name: '已创建，2' }).click()
  const order = await orderWith(page, '立即支付')
  const code = (await order.getAttribute('aria-label')) ?? ''
  await order.getByRole('button', { name: '立即支付' }).click()
  await press(page, '确定支付')
  await expect(page).not.toHaveURL(/cashier/)

  await page.goto('/buyer/orders?tab=submitted')
  await expect(order.getByText('已提交')).toBeVisible()
  await mall.moveOrder(code, 'ship')
  // Too late: the backend rejects the cancellation, and the card shows the current status.
  await order.getByRole('button', { name: '取消订单' }).click()
  await press(page, '确定')
  await expect(order.getByText('待收货')).toBeVisible()
  await expect(order.getByRole('button', { name: '取消订单' })).toHaveCount(0)

  await openTab(page, '待收货')
  await order.getByRole('link').first().click()
  await expect(page.getByText('商品正在飞奔而来')).toBeVisible()
  await page.reload()
  await expect(page.getByText(code)).toBeVisible()

  await mall.moveOrder(code, 'sign')
  await page.goto('/buyer/orders?tab=shipped')
  await expect(cards(page)).not.toHaveCount(0)
  await expect(order).toHaveCount(0)
  await openTab(page, '已签收')
  await expect(order).toBeVisible()
})

test('a late response for one order neither replaces nor closes the dialog of another', async ({ page, mall }) => {
  await mall.signIn('customer')
  // All orders fit on the screen.
  await page.setViewportSize({ width: 390, height: 4000 })
  await page.goto('/buyer/orders')
  const open = (button: string, index = 0) => cards(page).getByRole('button', { name: button, exact: true }).nth(index).click()
  const dialog = page.getByRole('dialog')
  await mall.force('trade2b_QueryAndValidateTradeContractDetailByIdFunc', { delay: 2500 })
  const related = page.waitForResponse(/TradeContractDetailById/)
  await open('合并取消')
  await open('评价')
  await dialog.getByRole('textbox').fill('很好')
  await related
  await waitOutDoubleTap(page)
  await expect(dialog.getByRole('textbox')).toHaveValue('很好')

  await dialog.getByRole('radio', { name: '5星' }).click()
  await mall.force('domain_trade2b_EvaluateOrderFunc', { delay: 4000 })
  await press(page, '提交')
  await press(page, '取消')
  await open('评价', 1)
  await dialog.getByRole('textbox').fill('也很好')
  await expect(page.getByText('提交成功')).toBeVisible()
  await waitOutDoubleTap(page)
  await expect(dialog.getByRole('textbox')).toHaveValue('也很好')
})

test('a foreman confirms the receipt only once on a slow network, and rates the order', async ({ page, mall }) => {
  await mall.signIn('foreman')
  await page.goto('/buyer/orders?tab=shipped')
  await expect(page.getByRole('tab')).toHaveText([
    '全部',
    '已创建',
    '已提交',
    '待收货',
    '已签收',
    '已取消',
    '已关闭',
    '已拒绝',
    '取消确认中',
  ])
  const order = await orderWith(page, '确认收货')
  let confirmations = 0
  page.on('request', request => {
    if (request.url().endsWith('confirmMallSign')) confirmations++
  })
  await mall.force('confirmMallSign', { delay: 2500 })
  await order.getByRole('button', { name: '确认收货' }).click()
  await press(page, '确定')
  await order.getByRole('button', { name: '确认收货' }).click()
  await expect(page.getByText('确认收货成功')).toBeVisible()
  await expect(order.getByText('已签收')).toBeVisible()
  expect(confirmations).toBe(1)

  await order.getByRole('button', { name: '评价' }).click()
  const dialog = page.getByRole('dialog')
  await dialog.getByRole('textbox').fill('送货准时')
  await dialog.getByRole('button', { name: '提交' }).click()
  await expect(page.getByText('请选择评分星级')).toBeVisible()
  await dialog.getByRole('radio', { name: '4星' }).click()
  await page.route('**/domain_trade2b_EvaluateOrderFunc', loseResponse, { times: 1 })
  await dialog.getByRole('button', { name: '提交' }).click()
  await order.getByRole('button', { name: '查看评价' }).click()
  await expect(dialog.getByText('送货准时')).toBeVisible()
})

test('orders can be cancelled, searched and filtered, and a rejected one shows the reason', async ({ page, mall }) => {
  await mall.signIn('customer')
  await page.goto('/buyer/index')
  await page.getByRole('link', { name: '已创建，4' }).click()
  const order = await orderWith(page, '取消订单')
  const code = (await order.getAttribute('aria-label')) ?? ''
  await order.getByRole('button', { name: '取消订单' }).click()
  await press(page, '取消')
  await order.getByRole('button', { name: '取消订单' }).click()
  await press(page, '确定')
  await expect(page.getByText('订单取消成功')).toBeVisible()
  await expect(order.getByText('已取消')).toBeVisible()

  // Orders placed together are cancelled together.
  const related = await orderWith(page, '合并取消')
  await related.getByRole('button', { name: '合并取消' }).click()
  await expect(page.getByText('确定要取消这2个订单吗？')).toBeVisible()
  await page.getByRole('dialog').getByRole('button', { name: '合并取消' }).click()
  await expect(page.getByRole('button', { name: '合并取消' })).toHaveCount(0)
  await press(page, '返回')
  await page.getByRole('link', { name: '已创建，1' }).click()

  await openTab(page, '全部')
  await page.getByRole('button', { name: '请输入订单编号' }).click()
  await page.getByRole('searchbox').fill(code)
  await press(page, '关闭')
  await page.getByRole('button', { name: '请输入订单编号' }).click()
  await expect(page.getByRole('searchbox')).toHaveValue(code)
  await page.keyboard.press('Enter')
  await expect(page.getByRole('button', { name: code })).toBeFocused()
  await expect(page.locator(':focus-visible')).toHaveCount(0)
  await expect(cards(page)).toHaveCount(1)
  await press(page, '筛选')
  await expect(page.getByText('订单类型')).toHaveCount(0)
  await page.getByRole('checkbox', { name: '自提' }).click()
  await press(page, '确认')
  await expect(page.getByText('没有符合条件的订单')).toBeVisible()
  await press(page, '筛选')
  await expect(page.getByRole('checkbox', { name: '自提' })).toBeChecked()
  await press(page, '重置')
  await expect.poll(() => cards(page).count()).toBeGreaterThan(3)

  // A late response for the previous tab is ignored.
  await mall.force('domain_trade2b_PageTradeOrderWebFunc', { delay: 1000 })
  await openTab(page, '已关闭')
  await openTab(page, '已拒绝')
  await expect(cards(page).getByText('已驳回')).toBeVisible()
  await page.waitForTimeout(1100)
  await expect(cards(page)).toHaveCount(1)
  await press(page, '拒绝原因')
  await expect(page.getByRole('dialog')).toContainText('商家/平台拒绝原因')
})

test('an after-sales request for a partly shipped order asks which part is meant', async ({ page, mall }) => {
  await mall.signIn('dealer')
  await page.goto('/buyer/orders?tab=shipped')
  // The last one, since each line has its own button.
  const apply = (goods: string) => cards(page).filter({ hasText: goods }).getByRole('button', { name: '申请售后' }).last().click()
  await expect(cards(page).filter({ hasText: '内墙腻子粉' })).toContainText('实发8')
  await apply('内墙腻子粉')
  await page.getByRole('button', { name: '已发货商品' }).click()
  await expect(page).toHaveURL(/select-as-item.*asType=CANCEL_AFTER_DELIVERY/)
  await page.goBack()
  await expect(page.getByRole('tab', { name: '待收货' })).toHaveAttribute('aria-selected', 'true')
  await apply('轻钢龙骨')
  await expect(page).toHaveURL(/select-as-item.*asType=CANCEL_AFTER_DELIVERY/)
})

test('a presale order shows the stage that is due, and when the first one was paid', async ({ page, mall }) => {
  await mall.signIn('customer')
  await page.goto('/buyer/orders?tab=unpaid')
  const order = cards(page).filter({ hasText: '极简白长虹玻璃门' })
  await order.getByRole('link').first().click()
  await expect(page.getByText('支付信息(订金)')).toBeVisible()
  await expect(page.getByText('-¥336.00')).toBeVisible()
  await expect(page.getByText(/后开始支付尾款/)).toBeVisible()
})

test('an order page immediately shows the amount due, before it has refetched', async ({ page, mall }) => {
  await mall.signIn('dealer')
  await mall.force('domain_trade2b_FindByTradeOrderWebFunc', { delay: 3000, times: 2 })
  await page.goto('/buyer/orders?tab=unpaid')
  const [unpaid, gift] = [cards(page).filter({ hasNotText: '赠品' }), cards(page).filter({ hasText: '赠品' })]
  await expect(unpaid).toContainText('共54件, 应付款￥1162.80')
  await unpaid.getByRole('link').first().click()
  await expect(page.getByText('订单失效倒计时')).toBeVisible({ timeout: 1500 })
  await page.goBack()

  // A gift costs nothing and has no payment deadline.
  await expect(gift).toContainText('实付款￥0.00')
  await gift.getByRole('link').first().click()
  await expect(page.getByText('关联订单号')).toBeVisible({ timeout: 1500 })
  await expect(page.getByText(/倒计时|尽快完成订单支付/)).toHaveCount(0)
  await page.goBack()

  // Without a deadline from the backend there is no countdown.
  await mall.force('getIsAutoCancelInfo', { answer: { isAutoCancel: true, autoCancelDelay: 30 } })
  await unpaid.getByRole('link').first().click()
  await expect(page.getByText('尽快完成订单支付')).toBeVisible()
  await page.waitForTimeout(1500)
  await expect(page.getByText('倒计时')).toHaveCount(0)
  await expect(page.getByRole('button', { name: '立即支付' }).last()).toBeEnabled()
})

test('the buyer selects the address of a gift order', async ({ page, mall }) => {
  await mall.signIn('dealer')
  await page.goto('/buyer/orders?tab=unpaid')
  const gift = await orderWith(page, '编辑')
  await mall.force('b2b_partner_MallAddressController/paging', { delay: 2000, times: 1 })
  await press(page, '编辑')
  // The order cannot be confirmed before its address is on the page.
  await expect(page.getByRole('button', { name: '确定' })).toBeEnabled()
  expect(await page.getByRole('button', { name: /收货地址/ }).textContent()).toContain('北京')
  await page.getByRole('button', { name: /收货地址/ }).click()
  await page.getByRole('radio', { name: /中山东路39号/ }).click()
  await page.route('**/domain_trade2b_GiftTradeOrderConfirmWebFunc', loseResponse, { times: 1 })
  await press(page, '确定')
  await openTab(page, '已提交')
  await expect(gift).toContainText('收: 河北省/石家庄市/长安区')
})

test('a failed user request does not turn the buyer into a guest, and can be repeated', async ({ page, mall }) => {
  await mall.signIn('dealer')
  await page.route('**/current-user', route => route.fulfill({ status: 500 }))
  await page.goto('/buyer/index')
  await expect(page.getByRole('button', { name: '重新加载' })).toBeVisible()
  await expect(page.getByText('登录/注册')).toHaveCount(0)
  await page.unrouteAll()
  await press(page, '重新加载')
  await expect(page.getByText('经销商')).toBeVisible()
})

test('Back closes an overlay before it leaves the page', async ({ page, mall }) => {
  await mall.signIn('dealer')
  await page.goto('/buyer/index')
  await page.getByRole('link', { name: /^已创建/ }).click()
  await page.getByRole('button', { name: '取消订单', exact: true }).first().click()
  await expect(page.getByRole('dialog')).toBeVisible()
  await page.goBack()
  await expect(page.getByRole('dialog')).toHaveCount(0)
  await expect(page).toHaveURL(/orders/)
  await page.goBack()
  await expect(page).toHaveURL(/buyer\/index/)
})

test('a double tap opens the cashier without paying, even if its button appears late', async ({ page, mall }) => {
  await mall.signIn('dealer')
  await page.goto('/buyer/orders?tab=unpaid')
  const code = await (await orderWith(page, '立即支付')).getAttribute('aria-label')
  await page.goto(`/buyer/order/detail/${code}`)
  await mall.force('domain_trade2b_RenderCounterFunc', { delay: 600 })
  await doubleTap(page, page.getByRole('button', { name: '立即支付' }), 1400)
  await waitOutDoubleTap(page)
  await expect(page.getByRole('button', { name: '确定支付' })).toBeEnabled()
})

test('a double tap that closes a sheet does not pay', async ({ page, mall }) => {
  await mall.signIn('customer')
  await page.goto('/buyer/orders?tab=unpaid')
  await page.getByRole('button', { name: '立即支付' }).first().click()
  await page.getByRole('button', { name: /付款方式/ }).click()
  const close = page.getByRole('dialog').getByRole('button', { name: '关闭' }).last()
  await close.click({ trial: true })
  const { x, y } = (await close.boundingBox()) ?? { x: 0, y: 0 }
  await page.touchscreen.tap(x + 50, y + 20)
  await page.waitForTimeout(100)
  await page.touchscreen.tap(x + 50, y + 20)
  await expect(page.getByRole('dialog')).toHaveCount(0)
  await expect(page.getByRole('alert')).toHaveCount(0)
})
