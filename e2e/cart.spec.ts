import type { Page } from '@playwright/test'
import { doubleTap, expect, test } from './mall'

const quantityFlow = '/api/orvane/flow/domain_trade2b_UpdateCartLineQuantityFlow'
const tile = '澄岩 雪山白通体抛釉砖'
const board = '森屿 原木纸面石膏板'
/** Fifty pieces include a gift. */
const brick = '筑友优选 暖沙棕木纹砖'
const pattern = '澄岩 雪山白手工花砖'

const line = (page: Page, name: string) => page.getByRole('group', { name })
const quantity = (page: Page, name: string) => line(page, name).getByLabel(`${name}数量`)
const plus = (page: Page, name: string) => line(page, name).getByRole('button', { name: '增加' })
const submit = (page: Page) => page.getByRole('button', { name: /^去结算/ })
const toCents = (text: string | null) => Math.round(Number(text?.replace(/[^\d.]/g, '')) * 100)

const totalOf = async (page: Page) =>
  toCents(
    await page
      .getByText(/^¥[\d,.]+$/)
      .last()
      .textContent(),
  )

/** The total has to match the sum of the ticked lines. */
async function expectTotalToFit(page: Page) {
  await expect(async () => {
    const lines = page.getByRole('group').filter({ has: page.getByRole('checkbox', { checked: true }) })
    const amounts = (await lines.allTextContents()).join().match(/￥[\d.]+/g) ?? []
    const total = await totalOf(page)
    expect(total).toBeGreaterThan(0)
    expect(amounts.reduce((sum, amount) => sum + toCents(amount), 0)).toBe(total)
  }).toPass({ timeout: 10_000 })
}

test.beforeEach(async ({ page, mall }) => {
  await mall.signIn('dealer')
  // Makes the whole cart visible, since lists only render what is in view.
  await page.setViewportSize({ width: 390, height: 2600 })
})

test('the total matches the lines after each change, and order confirmation shows the same total', async ({ page }) => {
  await page.goto('/buyer/tab-cart')
  await expectTotalToFit(page)
  await expect(line(page, brick)).toContainText('x2')
  await quantity(page, brick).fill('150')
  await quantity(page, brick).press('Enter')
  await expect(line(page, brick)).toContainText('x3')
  await expectTotalToFit(page)
  await line(page, tile).getByRole('checkbox').click()
  await expect(submit(page)).toHaveText('去结算(2)')
  await expectTotalToFit(page)
  await page.getByRole('checkbox', { name: '全选森屿板材门窗馆' }).click()
  await expect(submit(page)).toHaveText('去结算(3)')
  await plus(page, board).click()
  await expect(line(page, board)).toContainText('×70张')
  await expectTotalToFit(page)
  // Unavailable goods are ignored.
  await page.getByRole('checkbox', { name: '全选', exact: true }).click()
  await expect(submit(page)).toHaveText('去结算(4)')
  await expectTotalToFit(page)

  await page.getByRole('checkbox', { name: '全选森屿板材门窗馆' }).click()
  await expect(submit(page)).toHaveText('去结算(3)')
  await expectTotalToFit(page)
  const total = await totalOf(page)
  await submit(page).click()
  await expect.poll(async () => toCents(await page.getByText('应付').locator('..').textContent())).toBe(total)
})

test('quick changes on a slow network end in the state shown last', async ({ page, mall }) => {
  await page.goto('/buyer/tab-cart')
  await mall.force(quantityFlow, { delay: 4000, times: 1 })
  const sent: number[] = []
  page.on('request', request => {
    if (request.url().endsWith(quantityFlow)) sent.push(request.postDataJSON()[0].cartLineList[0].skuQty)
  })
  await plus(page, tile).dblclick()
  await expect.poll(() => sent).toEqual([26])
  // The first response is still pending.
  await plus(page, tile).click()
  await line(page, board).getByRole('checkbox').click()
  await expect(line(page, tile)).toContainText('×24片(27片)', { timeout: 500 })
  await expect(submit(page)).toHaveText('去结算(4)')
  await expect(line(page, tile)).toContainText('×27片(27片)')
  expect(sent).toEqual([26, 27])
  await page.reload()
  await expect(quantity(page, tile)).toHaveValue('27')
  await expect(submit(page)).toHaveText('去结算(4)')
})

test('a quantity typed while the checkout is loading is never ordered as it was before', async ({ page, mall }) => {
  await page.goto('/buyer/tab-cart')
  await expect(quantity(page, tile)).toHaveValue('24')
  // After three seconds the checkout loads the cart again.
  await page.waitForTimeout(3000)
  await mall.force('domain_trade2b_RenderCartFlow', { delay: 3000, times: 1 })
  await submit(page).click()
  await quantity(page, tile).fill('50')
  await expect(page.getByRole('dialog')).toContainText('数量变为50片')
  expect(page.url()).toContain('tab-cart')
})

test('a failed change restores the state of the backend, and nothing is ordered', async ({ page, mall }) => {
  await page.goto('/buyer/tab-cart')
  await mall.force(quantityFlow, { status: 500, message: '系统繁忙', times: 1 })
  let send = () => {}
  const held = new Promise<void>(resolve => {
    send = resolve
  })
  await page.route(`**${quantityFlow}`, async route => {
    await held
    await route.continue()
  })
  await plus(page, tile).click()
  await expect(quantity(page, tile)).toHaveValue('25')
  await submit(page).click()
  send()
  await expect(page.getByText('系统繁忙')).toBeVisible()
  await expect(quantity(page, tile)).toHaveValue('24')
  expect(page.url()).toContain('tab-cart')
})

test('a quantity changed just before a reload is saved', async ({ page }) => {
  await page.goto('/buyer/tab-cart')
  await plus(page, tile).click()
  await page.reload()
  await expect(quantity(page, tile)).toHaveValue('25')
  await quantity(page, tile).fill('40')
  await page.reload()
  await expect(quantity(page, tile)).toHaveValue('40')

  // A second cart is opened above the item, and left immediately.
  await line(page, tile).getByRole('link').first().click()
  await page.getByRole('button', { name: /^购物车/ }).click()
  await plus(page, tile).filter({ visible: true }).click()
  await page.goBack()
  await page.goBack()
  await expect(page).toHaveURL(/tab-cart/)
  await expect(quantity(page, tile)).toHaveValue('41')
})

test('a selection is shown immediately, and reverted if the backend rejects it', async ({ page, mall }) => {
  await page.goto('/buyer/tab-cart')
  const box = line(page, tile).getByRole('checkbox')
  const shop = page.getByRole('checkbox', { name: '全选筑友建材自营店' })
  await expect(shop).toBeChecked()
  await mall.force('domain_trade2b_BatchUpdateCartLinesSelectedFlow', { delay: 1500, status: 500, message: '系统繁忙' })
  await box.click()
  await expect(box).not.toBeChecked({ timeout: 300 })
  await expect(shop).not.toBeChecked({ timeout: 300 })
  await expect(page.getByText('系统繁忙')).toBeVisible()
  await expect(box).toBeChecked()
})

test('changes from another tab are shown before anything is ordered', async ({ page, mall, context }) => {
  await page.goto('/buyer/tab-cart')
  await expect(submit(page)).toHaveText('去结算(3)')
  const other = await context.newPage()
  await other.setViewportSize({ width: 390, height: 2600 })
  await other.goto('/buyer/tab-cart')
  await plus(other, tile).click()
  await line(other, pattern).getByRole('checkbox').click()
  await expect(submit(other)).toHaveText('去结算(2)')
  await expect(line(other, tile)).toContainText('×25片')
  await page.waitForTimeout(3000)

  await submit(page).click()
  const notice = page.getByRole('dialog', { name: '购物车有变动' })
  await expect(notice).toContainText(`【${tile}】数量变为25片`)
  await expect(notice).toContainText(`【${pattern}】已取消勾选`)
  await notice.getByRole('button', { name: '确定' }).click()
  await expect(submit(page)).toHaveText('去结算(2)')

  // The response to the buyer's own change may also contain changes from elsewhere.
  await line(other, pattern).getByRole('checkbox').click()
  await expect(submit(other)).toHaveText('去结算(3)')
  await mall.force(quantityFlow, { delay: 1500, times: 1 })
  await plus(page, tile).click()
  await submit(page).click({ force: true })
  await expect(notice).toContainText(`【${pattern}】已勾选`)
  await expect(notice).not.toContainText(tile)
  await notice.getByRole('button', { name: '确定' }).click()
  await submit(page).click()
  await expect(page.getByRole('button', { name: '提交订单' })).toBeVisible()
})

test('a double tap on an item opens it, but nothing on its page', async ({ page }) => {
  await page.goto('/buyer/tab-cart')
  await doubleTap(page, line(page, pattern).getByRole('link').first(), 150)
  await expect(page.getByRole('button', { name: '立即购买' })).toBeVisible()
  await expect(page.getByRole('dialog')).toHaveCount(0)
})

test('a claimed coupon is marked as claimed, even after reopening the sheet', async ({ page }) => {
  await page.goto('/buyer/tab-cart')
  for (const isAgain of [false, true]) {
    await page.getByText('领券').first().click()
    const coupons = page.getByRole('dialog', { name: '优惠券' })
    if (!isAgain) await coupons.getByRole('button', { name: '立即领取' }).first().dblclick()
    await expect(coupons.getByText('已领取')).toBeVisible()
    await expect(page.getByText('您已领取过该优惠券')).toHaveCount(0)
    await coupons.getByRole('button', { name: '关闭' }).click()
  }
})

test('order confirmation uses a quantity changed just before it was opened', async ({ page }) => {
  await page.goto('/buyer/tab-cart')
  await line(page, board).getByRole('checkbox').click()
  await expect(submit(page)).toHaveText('去结算(4)')
  await submit(page).click()
  await expect(page.getByText('下单的产品不在同一店铺（同一收货地址、同一配送方式），请分开下单')).toBeVisible()
  await page.getByRole('button', { name: '确定' }).click()
  await line(page, board).getByRole('checkbox').click()
  await expect(submit(page)).toHaveText('去结算(3)')

  const rendered = page.waitForRequest(/RenderTradeOrderFunc/)
  await plus(page, tile).click()
  await submit(page).click()
  const [order] = (await rendered).postDataJSON()
  expect(order).toMatchObject({ orderCreatedFrom: 'CART', tradeSource: 'APPLET', deliveryWayDict: 'PS_BIG_CAR' })
  expect(order.tradeOrderLineList.map(({ skuQty }: { skuQty: number }) => skuQty)).toEqual([25, 12, 120])
})

test('the first reason that prevents an order is shown', async ({ page, mall }) => {
  let reasons: [text: string, modify: (lines: Line[], cart: Cart) => void][] = [
    ['下单的产品中存在没选发货地址的，请检查', ([line]) => delete line?.storeJson.storeHouseId],
    ['下单的产品中存在超出最大购买数量的，请检查', ([, line]) => Object.assign(line?.storeJson ?? {}, { canSaleQty: 1 })],
    [
      '下单的产品不在同一店铺（同一收货地址、同一配送方式），请分开下单',
      ([, , line]) => Object.assign(line ?? {}, { deliveryTypeDict: 'SELF' }),
    ],
    ['下单的产品中存在预付产品，请分开下单', ([line]) => Object.assign(line?.skuJson ?? {}, { isAdvance: true })],
    [
      `【${tile}】下单了24片, 最大库存数5片`,
      ([line]) => Object.assign(line?.storeJson ?? {}, { canSaleQty: 5, isCanOverSale: true }),
    ],
    [
      '赠品不足，请更换赠品或直接下单',
      (_, { cartSummary }) => Object.assign(cartSummary.extra, { hasSelectedGiftLineInventoryShortage: 'true' }),
    ],
  ]
  await mall.alter('domain_trade2b_RenderCartFlow', (cart: Cart) => {
    const lines = linesIn(cart.cartGroup).filter(({ isSelected }) => isSelected)
    for (const [, modify] of reasons) modify(lines, cart)
  })
  for (const [text] of reasons) {
    await page.goto('/buyer/tab-cart')
    await submit(page).click()
    await expect(page.getByRole('dialog')).toContainText(text)
    expect(page.url()).toContain('tab-cart')
    if (reasons.length > 1) reasons = reasons.slice(1)
  }
  await page.getByRole('button', { name: '立即下单' }).click()
  await expect(page.getByRole('button', { name: '提交订单' })).toBeVisible()
})

test('the warehouse, promotion and SKU of a line can be changed, and are saved', async ({ page, mall }) => {
  await page.goto('/buyer/tab-cart')
  const warehouse = line(page, pattern).getByRole('button', { name: /^发货区域/ })
  await warehouse.click()
  await page.getByRole('radio', { name: '河北省/石家庄市/长安区' }).click()
  await expect(warehouse).toHaveText('河北省/石家庄市/长安区')

  await line(page, pattern).getByRole('button', { name: '换促销' }).click()
  await page.getByRole('radio', { name: /^预促销/ }).click()
  await expect(line(page, pattern)).toContainText('出厂价再优惠3%')
  await expect(line(page, pattern)).not.toContainText('当期立减')
  await expectTotalToFit(page)

  await line(page, tile)
    .getByRole('button', { name: /^更换规格/ })
    .click()
  await page.getByRole('dialog').getByRole('radio', { name: '600×600' }).click()
  await page.getByRole('dialog').getByRole('button', { name: '确定' }).click()
  await expect(line(page, tile)).toContainText('600×600；亮光')

  // Warehouses that do not serve the address cannot be selected.
  const saleStockList = [{ storeHouseId: 802, canSaleQty: -1, address: { districtList: [{ districtName: '河北省' }] } }]
  await mall.force('b2b_item_QuerySkuStoreInfoFunc', { answer: { saleStockList } })
  await warehouse.click()
  await expect(page.getByRole('radio', { name: '河北省', exact: true })).toBeDisabled()
})

test('a line keeps its quantity while the stock is below the minimum order', async ({ page, mall }) => {
  await mall.alter('domain_trade2b_RenderCartFlow', (cart: Cart) => {
    for (const { storeJson } of linesIn(cart.cartGroup)) Object.assign(storeJson, { canSaleQty: 0 })
  })
  await page.goto('/buyer/tab-cart')
  await expect(line(page, tile)).toContainText('超过最大购买数量')
  await expect(line(page, tile).getByRole('button', { name: '减少' })).toBeDisabled()
  await expect(quantity(page, tile)).toHaveValue('24')
})

test('weighed goods are entered by weight, and ordered in whole pieces', async ({ page }) => {
  const profile = '恒型 曜黑断桥铝型材'
  await page.goto('/items/2002/10084')
  await page.getByRole('button', { name: '加入购物车' }).click()
  const sheet = page.getByRole('dialog', { name: '选择规格' })
  await sheet.getByLabel('数量').fill('7')
  await sheet.getByRole('button', { name: '加入购物车' }).click()
  await expect(sheet).toHaveCount(0)
  await page.goto('/buyer/tab-cart')
  await expect(quantity(page, profile)).toHaveValue('56')
  await plus(page, profile).click()
  await expect(line(page, profile)).toContainText('×64kg(8支)')
})

test('ticked lines can be deleted in edit mode, and unavailable goods can be cleared', async ({ page }) => {
  await page.goto('/buyer/tab-cart')
  await page.getByRole('button', { name: '编辑' }).click()
  await expect(page.getByRole('button', { name: '删除' })).toBeDisabled()
  await line(page, tile).getByRole('checkbox').click()
  await page.getByRole('button', { name: '删除' }).click()
  await page.getByRole('dialog').getByRole('button', { name: '取消' }).click()
  await expect(line(page, tile)).toBeVisible()
  await page.getByRole('button', { name: '删除' }).click()
  await page.getByRole('dialog').getByRole('button', { name: '确定' }).click()
  await expect(line(page, tile)).toHaveCount(0)

  await expect(page.getByText('已售罄')).toBeVisible()
  await page.getByRole('button', { name: '清除失效商品' }).click()
  await page.getByRole('dialog').getByRole('button', { name: '确定' }).click()
  await expect(page.getByText('失效商品', { exact: true })).toHaveCount(0)
  await page.getByRole('button', { name: '完成' }).click()
  await expect(submit(page)).toHaveText('去结算(2)')
})

type Line = { isSelected: boolean; deliveryTypeDict: string; skuJson: object; storeJson: { storeHouseId?: number } }
type Group = { cartLine?: Line; childGroupList?: Group[] }
type Cart = { cartGroup: Group; cartSummary: { extra: object } }

const linesIn = ({ cartLine, childGroupList = [] }: Group): Line[] => [
  ...(cartLine ? [cartLine] : []),
  ...childGroupList.flatMap(linesIn),
]
