import type { Page } from '@playwright/test'
import { expect, test, waitOutDoubleTap } from './mall'

test('going back through ten pages restores each scroll position', async ({ page, mall }) => {
  test.slow()
  await mall.signIn('dealer')
  await page.goto('/')
  const left: { address: string; place: number }[] = []
  const scrollDown = async () => {
    await page.mouse.move(195, 500)
    await expect(async () => {
      await page.mouse.wheel(0, 900)
      await page.waitForTimeout(100)
      expect(await placeOf(page)).toBeGreaterThan(600)
    }).toPass({ intervals: [50] })
    // Waits until the page stands still: scrolling has momentum, and content that loads above moves the page, too.
    await expect(async () => {
      const place = await placeOf(page)
      await page.waitForTimeout(100)
      expect(await placeOf(page)).toBe(place)
    }).toPass({ intervals: [50] })
  }
  const remember = async () => void left.push({ address: page.url(), place: await placeOf(page) })
  for (let round = 0; round < 5; round++) {
    await scrollDown()
    const { x, y } = await productInView(page)
    await remember()
    await page.mouse.click(x + 40, y + 40)
    await expect(page.getByText('图文详情').last()).toBeVisible()
    await scrollDown()
    await remember()
    await page.getByRole('button', { name: '更多' }).click()
    // By role: before the menu opens, the text would match the hidden tab of the page below.
    await page.getByRole('link', { name: '首页', exact: true }).click()
    await expect(page.getByRole('tab', { name: '首页' })).toBeVisible()
  }
  for (const { address, place } of left.reverse()) {
    await page.goBack()
    await expect(page).toHaveURL(address)
    await expect.poll(() => placeOf(page), { intervals: [50] }).toBe(place)
  }
})

test('pages that were left do not stay in memory, even without mouse movements', async ({ page }) => {
  await page.goto('/')
  const devtools = await page.context().newCDPSession(page)
  await devtools.send('Performance.enable')
  const elements = async () => {
    await devtools.send('HeapProfiler.collectGarbage')
    const { metrics } = await devtools.send('Performance.getMetrics')
    return metrics.find(({ name }) => name === 'Nodes')?.value ?? 0
  }
  const visitAndLeave = async () => {
    for (let round = 0; round < 3; round++) {
      await page.getByRole('link', { name: '水电隐蔽工程专场' }).tap()
      await expect(page).toHaveURL(/promo/)
      await waitOutDoubleTap(page)
      await page.goBack()
      await expect(page).not.toHaveURL(/promo/)
      await waitOutDoubleTap(page)
    }
  }
  await visitAndLeave()
  const before = await elements()
  await visitAndLeave()
  await expect.poll(elements).toBeLessThan(before + 500)
})

test('going back two pages keeps selections and entered text', async ({ page, mall }) => {
  await mall.signIn('dealer')
  await page.goto('/buyer/orders')
  const orders = page.getByRole('article')
  await page.getByRole('tab', { name: '待收货' }).click()
  const code = (await orders.nth(1).getAttribute('aria-label')) ?? ''
  await page.getByRole('button', { name: '请输入订单编号' }).click()
  await page.getByRole('searchbox').fill(code)
  await page.getByRole('button', { name: '搜索' }).click()
  await expect(orders).toHaveCount(1)

  await orders.getByRole('link').first().click()
  await expect(page).toHaveURL(/order\/detail/)
  await page.getByRole('link', { name: '×' }).first().click()
  await expect(page).toHaveURL(/items/)
  await page.goBack()
  await page.goBack()
  await expect(page.getByRole('tab', { name: '待收货' })).toHaveAttribute('aria-selected', 'true')
  await expect(page.getByText(code).first()).toBeVisible()
  await expect(orders).toHaveCount(1)
})

test('the back arrow of a page opened by a link leads home, even after a sheet was open', async ({ page, mall }) => {
  await mall.signIn('dealer')
  await page.goto('/items/2002/10035')
  await page.getByRole('button', { name: /^已选/ }).click()
  await expect(page.getByRole('dialog')).toBeFocused()
  await page.keyboard.press('Escape')
  await page.getByRole('button', { name: '返回' }).click()
  await expect(page).toHaveURL(/index$/)
})

test('after a reload the back arrow leads to the previous page, even without the Navigation API', async ({ page, mall }) => {
  await page.addInitScript(() => Reflect.deleteProperty(window, 'navigation'))
  await mall.signIn('dealer')
  await page.goto('/search?keyword=砖')
  await page.getByRole('link', { name: '￥' }).first().click()
  await page.getByRole('button', { name: /^已选/ }).click()
  await expect(page.getByRole('dialog')).toBeVisible()
  await page.reload()
  await page.getByRole('button', { name: '返回' }).click()
  await expect(page).toHaveURL(/search/)
})

test('Back first closes overlays on a page opened from the home page, and then leaves it', async ({ page, mall }) => {
  await mall.signIn('dealer')
  await page.goto('/')
  await page.getByRole('link', { name: '瓷砖石材' }).click()
  for (const opener of ['更多', '筛选', '更多']) {
    await page.getByRole('button', { name: opener }).click()
    await expect(page.getByRole('dialog')).toBeVisible()
    await page.goBack()
    await expect(page.getByRole('dialog')).toHaveCount(0)
    await expect(page).toHaveURL(/search/)
  }
  await page.goBack()
  await expect(page).toHaveURL(/index$/)
})

/** Finds a product that is visible without scrolling, once there is one. */
async function productInView(page: Page) {
  for (;;) {
    for (const product of await page.getByRole('link', { name: '￥' }).all()) {
      const box = await product.boundingBox()
      if (box && box.y > 100 && box.y + 40 < 700) return box
    }
    await page.waitForTimeout(50)
  }
}

/** Scroll position of the visible page. */
const placeOf = (page: Page) =>
  page.evaluate(() =>
    Math.max(
      0,
      ...[...document.querySelectorAll('main *')].map(({ clientHeight, scrollTop }) => (clientHeight > 400 ? scrollTop : 0)),
    ),
  )

test('Back closes the price details, and cancels a sheet that is still loading', async ({ page, mall }) => {
  await mall.signIn('dealer')
  await page.goto('/')
  await page.getByRole('tab', { name: '购物车' }).click()
  const price = page.getByText('价格明细')
  await page.getByRole('button', { name: /^活动优惠/ }).click()
  await expect(price).toBeVisible()
  await page.goBack()
  await expect(price).toHaveCount(0)
  await expect(page).toHaveURL(/cart/)

  let send = () => {}
  const held = new Promise<void>(resolve => {
    send = resolve
  })
  await page.route(/assets\/SkuSheet-.*\.js/, async route => {
    await held
    await route.continue()
  })
  await page.goto('/items/2002/10036')
  const chosen = page.getByRole('button', { name: /^已选/ })
  await chosen.click()
  await expect(page.getByTestId('loading-overlay')).toBeVisible()
  await page.goBack()
  await expect(page.getByTestId('loading-overlay')).toHaveCount(0)
  await expect(page).toHaveURL(/items/)
  send()
  await chosen.click()
  await expect(page.getByRole('dialog')).toBeVisible()
})

test('a new page slides in, except with reduced motion', async ({ browser, baseURL }) => {
  for (const reducedMotion of ['no-preference', 'reduce'] as const) {
    const page = await browser.newPage({ baseURL, reducedMotion })
    await page.goto('/login')
    const below = page.getByRole('tab', { name: '账号登录' })
    await below.waitFor()
    /** Whether a page slides in the frame after the press, and whether the page below is still rendered. */
    const seen = await page.evaluate(async () => {
      const button = [...document.querySelectorAll('button')].find(({ textContent }) => textContent === '立即注册')
      button?.click()
      const isSliding = () => document.getAnimations().some(({ effect }) => effect?.getComputedTiming().duration === 200)
      for (let frame = 0; frame < 60 && !location.pathname.includes('signin'); frame++) await new Promise(requestAnimationFrame)
      return [isSliding(), !!document.querySelector('[role=tab]')?.getClientRects().length]
    })
    expect(seen).toEqual(reducedMotion === 'reduce' ? [false, false] : [true, true])
    await expect(below).toBeHidden()
    await page.close()
  }
})
