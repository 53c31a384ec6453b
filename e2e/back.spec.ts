import type { Page } from '@playwright/test'
import { expect, hesitate, test } from './mall'

test('ten pages back every page is where it was left', async ({ page, mall }) => {
  test.slow()
  await mall.signIn('dealer')
  await page.goto('/')
  const left: { address: string; place: number }[] = []
  const readOn = async () => {
    await page.mouse.move(195, 500)
    await expect(async () => {
      await page.mouse.wheel(0, 900)
      await page.waitForTimeout(100)
      expect(await placeOf(page)).toBeGreaterThan(600)
    }).toPass({ intervals: [50] })
    // The wheel moves the page on for a moment, and what comes above moves it as well.
    await expect(async () => {
      const place = await placeOf(page)
      await page.waitForTimeout(100)
      expect(await placeOf(page)).toBe(place)
    }).toPass({ intervals: [50] })
  }
  const remember = async () => void left.push({ address: page.url(), place: await placeOf(page) })
  for (let round = 0; round < 5; round++) {
    await readOn()
    const { x, y } = await productInView(page)
    await remember()
    await page.mouse.click(x + 40, y + 40)
    await expect(page.getByText('图文详情').last()).toBeVisible()
    await readOn()
    await remember()
    await page.getByRole('button', { name: '更多' }).click()
    // By role: until the menu is there, the only 首页 in the page is the hidden tab below.
    await page.getByRole('link', { name: '首页', exact: true }).click()
    await expect(page.getByRole('tab', { name: '首页' })).toBeVisible()
  }
  for (const { address, place } of left.reverse()) {
    await page.goBack()
    await expect(page).toHaveURL(address)
    await expect.poll(() => placeOf(page), { intervals: [50] }).toBe(place)
  }
})

test('of a page that was left nothing stays, also where no mouse ever moves', async ({ page }) => {
  await page.goto('/')
  const devtools = await page.context().newCDPSession(page)
  await devtools.send('Performance.enable')
  const elements = async () => {
    await devtools.send('HeapProfiler.collectGarbage')
    const { metrics } = await devtools.send('Performance.getMetrics')
    return metrics.find(({ name }) => name === 'Nodes')?.value ?? 0
  }
  const lookAround = async () => {
    for (let round = 0; round < 3; round++) {
      await page.getByRole('link', { name: '水电隐蔽工程专场' }).tap()
      await expect(page).toHaveURL(/promo/)
      await hesitate(page)
      await page.goBack()
      await expect(page).not.toHaveURL(/promo/)
      await hesitate(page)
    }
  }
  await lookAround()
  const before = await elements()
  await lookAround()
  await expect.poll(elements).toBeLessThan(before + 500)
})

test('what was chosen and typed two pages ago is still there', async ({ page, mall }) => {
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

test('the arrow of a page opened by a link leads home, also after a sheet was open', async ({ page, mall }) => {
  await mall.signIn('dealer')
  await page.goto('/items/2002/10035')
  await page.getByRole('button', { name: /^已选/ }).click()
  await expect(page.getByRole('dialog')).toBeFocused()
  await page.keyboard.press('Escape')
  await page.getByRole('button', { name: '返回' }).click()
  await expect(page).toHaveURL(/index$/)
})

test('after a reload the arrow leads to the page before, also where the browser does not count its pages', async ({
  page,
  mall,
}) => {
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

test('Back closes what is open on a page that the home page has led to, and only then leaves it', async ({ page, mall }) => {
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

/** A product that can be seen without moving the page, as soon as there is one. */
async function productInView(page: Page) {
  for (;;) {
    for (const product of await page.getByRole('link', { name: '￥' }).all()) {
      const box = await product.boundingBox()
      if (box && box.y > 100 && box.y + 40 < 700) return box
    }
    await page.waitForTimeout(50)
  }
}

/** How far the page in view has been scrolled. */
const placeOf = (page: Page) =>
  page.evaluate(() =>
    Math.max(
      0,
      ...[...document.querySelectorAll('main *')].map(({ clientHeight, scrollTop }) => (clientHeight > 400 ? scrollTop : 0)),
    ),
  )

test('Back closes the price in detail, and calls off a sheet that is still on its way', async ({ page, mall }) => {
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

test('a new page slides in over the one below, but not for who wants less motion', async ({ browser, baseURL }) => {
  for (const reducedMotion of ['no-preference', 'reduce'] as const) {
    const page = await browser.newPage({ baseURL, reducedMotion })
    await page.goto('/login')
    const below = page.getByRole('tab', { name: '账号登录' })
    await below.waitFor()
    /** What moves in the picture that follows the press, and whether the page below is still there. */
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
