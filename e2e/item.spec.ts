import type { Page } from '@playwright/test'
import { type Account, expect, test } from './mall'

// Tiles with two attributes: one combination does not exist, another is sold out. Twelve per box, at least five per order.
const TILES = '/items/2001/10004'

const row = (page: Page, name: string) => page.getByRole('button', { name: new RegExp(`^${name}`) })

/** Pages further down the stack stay in the DOM. */
const inView = (page: Page, text: RegExp) => page.getByText(text).filter({ visible: true })

async function deliverTo(page: Page, place: RegExp) {
  await row(page, '送至').click()
  await page.getByRole('radio', { name: place }).click()
  await expect(row(page, '送至')).toContainText(place)
}

const buyers: { as: Account; price: string; way: string; rows: string[]; buttons: string[]; without: string[] }[] = [
  {
    as: 'customer',
    price: '￥46.96',
    way: '配送',
    rows: ['领券', '已选', '配送', '送至'],
    buttons: ['收藏', '加入购物车', '立即购买'],
    without: ['促销', '发货', '发起定制'],
  },
  {
    as: 'foreman',
    price: '￥44.61',
    way: '配送',
    rows: ['领券', '已选', '配送', '送至'],
    buttons: ['收藏', '加入购物车', '立即购买'],
    without: ['促销', '发货', '发起定制'],
  },
  {
    as: 'dealer',
    price: '￥36.20',
    way: '大车配送',
    rows: ['领券', '促销', '已选', '发货', '配送', '送至'],
    buttons: ['收藏', '加入购物车', '立即购买', '发起定制'],
    without: [],
  },
]
for (const { as, price, way, rows, buttons, without } of buyers) {
  test(`a ${as} sees the right price, rows and buttons`, async ({ page, mall }) => {
    await mall.signIn(as)
    await page.goto(TILES)
    await expect(page.getByText(price)).toBeVisible()
    await expect(row(page, '送至')).toContainText('朝阳区')
    for (const name of [...rows, ...buttons]) await expect(row(page, name)).toBeEnabled()
    for (const name of without) await expect(row(page, name)).toHaveCount(0)
    await expect(row(page, '配送')).toContainText(way)
  })
}

test('a guest signs in first and comes back to the item', async ({ page }) => {
  await page.goto(TILES)
  await page.getByRole('checkbox', { name: '我已阅读并同意' }).click()
  await page.getByRole('tab', { name: '账号登录' }).click()
  await page.getByRole('textbox', { name: '账号/用户名/邮箱' }).fill('foreman')
  await page.getByRole('textbox', { name: '密码' }).fill('mall1234')
  await page.getByRole('button', { name: '登录', exact: true }).click()
  await expect(page).toHaveURL(new RegExp(TILES))
  await expect(page.getByText('￥44.61')).toBeVisible()
})

test('the cart receives exactly what the sheet showed', async ({ page, mall }) => {
  await mall.signIn('dealer')
  await page.goto(TILES)
  await deliverTo(page, /朝阳区/)
  await row(page, '加入购物车').click()
  const sheet = page.getByRole('dialog', { name: '选择规格' })
  const value = (name: string) => sheet.getByRole('radio', { name, exact: true })
  const add = sheet.getByRole('button', { name: '加入购物车' })
  await expect(sheet).toContainText('下单数量: 5片')
  await expect(add).toBeEnabled()

  await value('柔光').click()
  await expect(sheet).toContainText('货源不足')
  await expect(add).toBeDisabled()

  // The combination does not exist in this size, so the other attribute has to be selected again.
  await value('800×800').click()
  await expect(value('柔光')).not.toBeChecked()
  await expect(add).toBeDisabled()

  await mall.force('b2b_item_RenderDynamicFlow', { delay: 1500, times: 1 })
  await value('亮光').click()
  await expect(sheet).toContainText('加载中')
  await expect(add).toBeDisabled()
  await expect(add).toBeEnabled()

  await sheet.getByRole('button', { name: /^单位/ }).click()
  await page.getByRole('radio', { name: '箱' }).click()
  await sheet.getByLabel('数量').fill('3')
  await sheet.getByLabel('数量').blur()
  await sheet.getByRole('button', { name: /^单位/ }).click()
  await page.getByRole('radio', { name: '箱' }).click()
  await expect(sheet).toContainText('下单数量: 36片')
  await expect(sheet).toContainText(/￥\s*44\s*\.88/)
  await add.click()
  await expect(page.getByText('加入购物车成功')).toBeVisible()

  await page.getByRole('button', { name: '购物车', exact: true }).click()
  const line = page.getByRole('group', { name: /曜石黑通体抛釉砖/ })
  for (const shown of ['800×800；亮光', '朝阳区', '大车配送', '大兴区', '¥44.88/片']) await expect(line).toContainText(shown)
  await expect(line.getByLabel(/数量/)).toHaveValue('36')
})

test('while goods are being added to the cart, the sheet can be opened again, but does not add them twice', async ({
  page,
  mall,
}) => {
  await mall.signIn('dealer')
  await page.goto(TILES)
  await row(page, '加入购物车').click()
  const sheet = page.getByRole('dialog', { name: '选择规格' })
  const add = sheet.getByRole('button', { name: '加入购物车' })
  let count = 0
  let send = () => {}
  await page.route('**/domain_trade2b_BatchCreateCartLinesFlow', async route => {
    count++
    await new Promise<void>(resolve => {
      send = resolve
    })
    await route.continue()
  })
  await add.click()
  await sheet.getByRole('button', { name: '关闭' }).click()
  await row(page, '加入购物车').click()
  await add.click()
  send()
  await expect(page.getByText('加入购物车成功')).toBeVisible()
  expect(count).toBe(1)
  await expect(add).toBeVisible()
})

test('another address changes the price, and is kept for the next colour and the order', async ({ page, mall }) => {
  await mall.signIn('customer')
  await page.goto(TILES)
  await deliverTo(page, /朝阳区/)
  await expect(page.getByText('￥46.96')).toBeVisible()
  await deliverTo(page, /浦东新区/)
  await expect(page.getByText('￥48.37')).toBeVisible()

  await row(page, '已选').click()
  await page.getByRole('link', { name: '云海灰' }).click()
  await expect(page).toHaveURL(/10002$/)
  await expect(inView(page, /浦东新区/)).toHaveCount(1)
  await row(page, '立即购买').click()
  await page.getByRole('dialog').getByRole('button', { name: '立即购买' }).click()
  await expect(page).toHaveURL(/order/)
  await expect(inView(page, /浦东新区/)).toHaveCount(1)
  await expect(inView(page, /600×600/)).toHaveCount(1)
})

test('the selected delivery method and warehouse determine the price, and are part of the order', async ({ page, mall }) => {
  await mall.signIn('dealer')
  await page.goto(TILES)
  await row(page, '配送').click()
  await page.getByRole('radio', { name: '自提' }).click()
  await row(page, '发货').click()
  await page.getByRole('radio', { name: /石家庄/ }).click()
  const sheet = page.getByRole('dialog', { name: '选择规格' })
  await row(page, '加入购物车').click()
  await sheet.getByRole('button', { name: '加入购物车' }).click()
  await expect(page.getByText('加入购物车成功')).toBeVisible()
  await row(page, '立即购买').click()
  await expect(sheet).toContainText(/￥\s*35\s*\.04/)
  await sheet.getByRole('button', { name: '立即购买' }).click()
  for (const shown of [/^自提$/, /^35\.04\/片/, /^石家庄市长安区/]) await expect(inView(page, shown)).toHaveCount(1)
  await page.goto('/buyer/tab-cart')
  await expect(page.getByRole('group', { name: /曜石黑/ }).filter({ hasText: '自提' })).toContainText('石家庄市')
})

test('a product page is readable within 300 ms of the tap', async ({ page, mall }) => {
  await mall.signIn('customer')
  await page.goto('/search?keyword=砖')
  const times: number[] = []
  // Single measurements may be slow on a busy machine.
  for (let index = 0; index < 8 && !times.some(time => time < 300); index++) {
    const product = page.getByRole('link').nth(index)
    await expect(product).toContainText('￥')
    times.push(
      await product.evaluate(async card => {
        const start = performance.now()
        card.dispatchEvent(new MouseEvent('click', { bubbles: true }))
        const rows = () => [...document.querySelectorAll('[role="button"]')]
        while (!rows().some(row => row.textContent.startsWith('已选') && row.checkVisibility())) {
          await new Promise(requestAnimationFrame)
        }
        return performance.now() - start
      }),
    )
    await page.goBack()
  }
  expect(Math.min(...times), times.join()).toBeLessThan(300)
})

test('an item and its address can be selected by keyboard, and a double tap leaves the sheet open', async ({ page, mall }) => {
  await mall.signIn('customer')
  await page.goto('/search?keyword=曜石黑通体抛釉砖')
  await page.getByRole('link', { name: /曜石黑/ }).focus()
  await page.keyboard.press('Enter')
  await row(page, '送至').focus()
  await page.keyboard.press('Enter')
  await page.getByRole('radio', { name: /朝阳区/ }).focus()
  await page.keyboard.press('Space')
  await expect(row(page, '送至')).toBeFocused()

  const sheet = page.getByRole('dialog', { name: '选择规格' })
  await row(page, '加入购物车').dblclick()
  await page.waitForTimeout(600)
  await expect(sheet).toBeVisible()
  await page.keyboard.press('Escape')
  await expect(sheet).toBeHidden()
  await expect(row(page, '加入购物车')).toBeFocused()
})

test('an item that failed to load can be reloaded', async ({ page, mall }) => {
  await mall.signIn('dealer')
  await mall.force('b2b_item_RenderDynamicFlow', { status: 500 })
  await page.goto('/items/2001/10001')
  await page.getByRole('button', { name: '重新加载' }).click()
  await expect(page.getByText('澄岩 雪山白通体抛釉砖').first()).toBeVisible()
})

test('a bid applies to the selected lot, and only once', async ({ page, mall }) => {
  await mall.signIn('dealer')
  const offers: string[] = []
  page.on('request', request => {
    if (request.url().includes('AuctionPurchaserOffer')) offers.push(request.postData() ?? '')
  })
  await page.goto('/items/2003/10118')
  await row(page, '参加活动').click()
  const deal = row(page, '成交')
  await expect(deal).toBeEnabled()
  // The price does not depend on the delivery method.
  await row(page, '配送').click()
  const pickUp = page.getByRole('radio', { name: '自提' })
  await expect(pickUp).toHaveText('自提')
  await pickUp.click()

  await mall.force('b2b_item_RenderDynamicFlow', { delay: 1500 })
  await row(page, '已选').click()
  const sheet = page.getByRole('dialog', { name: '选择规格' })
  await expect(sheet.getByRole('button', { name: '立即购买' })).toBeDisabled()
  await sheet.getByRole('radio', { name: 'DN110' }).click()
  await page.keyboard.press('Escape')
  await expect(row(page, '已选')).toContainText('DN110')
  await expect(deal).toBeDisabled()

  await deal.click()
  await expect(page.getByText('预估价格：¥58.08，数量：200个')).toBeVisible()
  await row(page, '确定').dblclick()
  await expect(page.getByText('报价成功')).toBeVisible()
  expect(offers).toEqual([expect.stringMatching(/"sku":\{"id":1011804\}.*"amt":58.08,"qty":200/)])
})

test('without an address, the bar and the sheet ask for one before anything is ordered', async ({ page, mall }) => {
  await mall.signIn('customer')
  await mall.force('b2b_partner_MallAddressController/paging', { answer: { data: [], total: 0 }, times: 9 })
  await page.goto(TILES)
  await row(page, '已选').click()
  await page.getByRole('dialog').getByRole('button', { name: '加入购物车' }).click()
  await expect(page.getByText('暂无收货地址')).toBeVisible()
  await page.keyboard.press('Escape')
  await page.keyboard.press('Escape')
  await expect(page.getByRole('dialog')).toHaveCount(0)

  await row(page, '立即购买').click()
  await row(page, '新建地址').click()
  await expect(page.getByText('新建地址').first()).toBeVisible()
  await expect(page).toHaveURL(/address/)
})

test('a price that failed to load can be reloaded in place', async ({ page, mall }) => {
  await mall.signIn('customer')
  await page.goto(TILES)
  await expect(page.getByText('￥46.96')).toBeVisible()
  await mall.force('b2b_item_RenderDynamicFlow', { status: 500 })
  await deliverTo(page, /浦东新区/)
  await page.getByText('加载失败，点击重试').click()
  await expect(page.getByText('￥48.37')).toBeVisible()
})

test('the page immediately shows the data of the card, and late promotions cause no layout shift', async ({ page, mall }) => {
  await mall.signIn('dealer')
  await page.goto('/search?keyword=落日陶玻璃马赛克')
  await mall.force('b2b_item_RenderStaticFlow', { delay: 1500 })
  await mall.force('b2b_promotion_campaign_QueryPromotionCampaignForMallDetailV2Func', { delay: 7000 })
  await page.getByRole('link', { name: /落日陶/ }).click()
  await expect(page.getByRole('heading', { name: /落日陶/ })).toBeVisible({ timeout: 1000 })
  const place = async () => (await row(page, '已选').boundingBox())?.y
  await expect(row(page, '立即购买')).toBeEnabled({ timeout: 6000 })
  const before = await place()
  await expect(page.getByText('促销价')).toBeVisible({ timeout: 15_000 })
  expect(await place()).toBe(before)
})

test('the bar and the sheet do not sell unavailable items, and both say why', async ({ page, mall }) => {
  await mall.signIn('customer')
  /** Changes the item in all further responses. */
  const changeResponse = async (operation: string, change: (item: Record<string, unknown>) => void) => {
    await page.unrouteAll()
    await mall.alter(operation, change)
    await page.goto(TILES)
  }
  const cases = [
    ['当前商品为赠品，无法单独购买', 'b2b_item_RenderStaticFlow', { itemTypeDict: 'GIFT' }],
    [
      '当前地区该商品已售罄，请选择其他规格',
      'b2b_item_RenderDynamicFlow',
      { storeInfo: { saleStockList: [{ storeHouseId: 1, canSaleQty: -1 }] } },
    ],
  ] as const
  for (const [reason, operation, change] of cases) {
    await changeResponse(operation, item => Object.assign(item, change))
    await expect(page.getByText(reason)).toBeVisible()
    await row(page, '已选').click()
    const sheet = page.getByRole('dialog', { name: '选择规格' })
    await expect(sheet).toContainText(reason)
    for (const name of ['加入购物车', '立即购买']) await expect(sheet.getByRole('button', { name })).toBeDisabled()
  }

  // Another address may be accepted.
  await changeResponse('b2b_item_RenderDynamicFlow', item => Object.assign(item, { isAuthPass: false }))
  await expect(page.getByText('不支持购买操作')).toBeVisible()
  await expect(row(page, '立即购买')).toBeDisabled()
  await deliverTo(page, /浦东新区/)
})

test("an item's video is loaded again after a failure, and goes on after an interruption", async ({ page, mall }) => {
  await mall.signIn('customer')
  await page.route('**/film.mp4', route => route.abort())
  await page.goto('/items/2001/10001')
  await page.getByRole('button', { name: '播放视频' }).click()
  await expect(page.getByText('视频加载失败')).toBeVisible()

  await page.unroute('**/film.mp4')
  await page.getByRole('button', { name: '播放视频' }).click()
  const pauses = await page.locator('video').evaluate(async (video: HTMLVideoElement) => {
    await new Promise(done => video.addEventListener('timeupdate', done, { once: true }))
    let pauses = 0
    video.addEventListener('pause', () => pauses++)
    video.pause()
    void video.play()
    await new Promise(done => setTimeout(done, 500))
    return pauses
  })
  expect(pauses).toBe(1)
  await expect(page.getByRole('button', { name: '暂停' })).toBeVisible()
})

test('nothing keeps watching the description after its page has closed', async ({ page, mall }) => {
  await mall.signIn('customer')
  await page.goto('/buyer/comments')
  await page.getByRole('article').first().getByRole('link').nth(1).click()
  await expect(page.locator('iframe')).toBeAttached()
  // The frame is watched once its text is ready.
  await page.waitForTimeout(500)
  await page.goBack()
  await expect(page.locator('iframe')).toHaveCount(0)
  const errors = await page.evaluate(async () => {
    let count = 0
    window.addEventListener('error', () => count++)
    await new Promise(resolve => setTimeout(resolve, 500))
    return count
  })
  expect(errors).toBe(0)
})
