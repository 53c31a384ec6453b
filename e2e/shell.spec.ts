import { readFileSync } from 'node:fs'
import type { Page } from '@playwright/test'
import { type AxeResults, source as axe } from 'axe-core'
import { expect, test } from './mall'

const tabs = ['首页', '分类', '购物车', '我的']

async function expectTabs(page: Page) {
  for (const tab of tabs) await expect(page.getByRole('tab', { name: tab })).toBeVisible()
}

/** Each page reloads the client, so the test is split between several workers. */
for (const quarter of [1, 2, 3, 4]) {
  test(`every URL of the client opens a page, ${quarter} of 4`, async ({ page, mall }) => {
    test.setTimeout(120_000)
    mall.forgive()
    await mall.signIn('dealer')
    const faults: string[] = []
    page.on('pageerror', error => faults.push(`${page.url()}: ${error.message}`))

    const table = readFileSync('src/app/routes.ts', 'utf8')
    const paths = [...table.matchAll(/path: '([^'/][^']+)'/g)].map(([, path]) => `/${path?.replace(/:\w+/g, '10001')}`)
    expect(paths.length).toBeGreaterThan(150)
    for (const path of paths.filter((_, index) => index % 4 === quarter - 1)) {
      await page.goto(path)
      await expect.poll(() => page.locator('#root').innerText(), { message: path }).toMatch(/\S/)
      await expect(page.getByText('页面出错了'), path).toHaveCount(0)
    }
    expect(faults).toEqual([])
  })
}

test('an unknown URL opens a page with a way back, even after a reload', async ({ page, mall }) => {
  mall.forgive()
  const faults: string[] = []
  page.on('pageerror', error => faults.push(error.message))
  await page.goto('/about')
  await page.goto('/no/such/page')
  await page.reload()
  await expect(page.locator('#root')).toContainText(/\S/)
  await page.goBack()
  await expect(page).toHaveURL(/\/about$/)
  expect(faults).toEqual([])
})

test('all controls and the main pages are accessible', async ({ page, mall }) => {
  await mall.signIn('dealer')
  const options = {
    runOnly: ['wcag2a', 'wcag21a', 'wcag2aa', 'wcag21aa', 'wcag22aa'],
    // Slow, and it cannot determine what is behind a text.
    rules: { 'color-contrast': { enabled: false } },
    resultTypes: ['violations'],
  }
  const faultsOf = async (path: string) => {
    const tab = await page.context().newPage()
    await tab.goto(path, { waitUntil: 'networkidle' })
    await tab.evaluate(axe)
    const { violations } = await tab.evaluate<AxeResults>(`axe.run(${JSON.stringify(options)})`)
    return violations.flatMap(({ help, nodes }) => nodes.map(({ html }) => `${path}: ${help}: ${html}`))
  }
  const paths = ['/gallery', '/buyer/cart', '/buyer/index', '/shops/2001/index', '/member-center/points-running-account']
  expect((await Promise.all(paths.map(faultsOf))).flat()).toEqual([])
})

test('the client shows its tabs even if the backend fails or is unreachable', async ({ page }) => {
  await page.route('**/api/**', route => route.fulfill({ status: 500, body: 'Internal Server Error' }))
  await page.goto('/')
  await expectTabs(page)
  await page.route('**/api/**', route => route.abort())
  await page.goto('/')
  await expectTabs(page)
  await page.getByRole('tab', { name: '分类' }).click()
  await expectTabs(page)
})

test('after the session has expired, signing in returns to the same page', async ({ page, mall }) => {
  await mall.signIn('dealer')
  await page.goto('/buyer/index')
  await expect(page.getByText('王建国')).toBeVisible()
  await page.waitForLoadState('networkidle')
  await page.context().clearCookies()
  await page.getByText('更多订单').click()

  await page.getByRole('tab', { name: '账号登录' }).click()
  await page.getByRole('textbox', { name: '账号/用户名/邮箱' }).fill('13800000002')
  await page.getByRole('textbox', { name: '密码' }).fill('mall1234')
  await page.getByRole('checkbox').click()
  await page.getByRole('button', { name: '登录', exact: true }).click()
  await expect(page).toHaveURL(/buyer\/orders/)
  await expect(page.getByText('×30片').first()).toBeVisible()
})

test('a page whose chunk was removed by a release reloads once, and one that failed offline loads when the network is back', async ({
  page,
  context,
}) => {
  let documents = 0
  page.on('request', request => request.isNavigationRequest() && documents++)
  await page.route(/assets\/Category-/, route =>
    documents < 2 ? route.fulfill({ contentType: 'text/html', body: '<html>' }) : route.continue(),
  )
  await page.route(/assets\/SearchPop/, route => route.fulfill({ status: 404 }))
  await page.goto('/index')
  await page.getByRole('tab', { name: '分类' }).click()
  await expect(page.getByText('客餐厅地砖')).toBeVisible()
  expect(documents).toBe(2)

  await page.getByRole('search').click()
  await expect(page.getByText('页面出错了')).toBeVisible()
  expect(documents).toBe(3)

  await page.goto('/index')
  await expectTabs(page)
  await context.setOffline(true)
  await page.getByRole('tab', { name: '分类' }).click()
  await expect(page.getByText('网络连接不可用')).toBeVisible()
  await context.setOffline(false)
  await expect(page.getByText('客餐厅地砖')).toBeVisible()
})

test('after a release, the next page is loaded from it without losing entered text', async ({ page, mall }) => {
  await mall.signIn('dealer')
  let missingFile: RegExp | undefined
  page.on('request', request => {
    if (request.isNavigationRequest()) missingFile = undefined
  })
  await page.route('**/assets/*.js', route =>
    missingFile?.test(route.request().url()) ? route.fulfill({ status: 404 }) : route.continue(),
  )

  await page.goto('/items/2002/10035')
  await expect(page.getByText('图文详情').last()).toBeVisible()
  missingFile = /assets/
  await page.getByRole('button', { name: '返回' }).click()
  await expect.poll(() => missingFile).toBeUndefined()
  await expect(page.getByRole('link', { name: '￥' }).first()).toBeVisible()

  // Loaded in advance, once the page is idle.
  const sheet = page.waitForResponse('**/assets/RegionSheet*')
  await page.goto('/address/create')
  await sheet
  missingFile = /assets/
  const receiver = page.getByRole('textbox', { name: '收货人' })
  await receiver.fill('王小明')
  const region = page.getByRole('button', { name: /所在地区/ })
  await region.click()
  await expect(page.getByRole('dialog')).toBeVisible()

  // If it could not be loaded, the page reloads and keeps the entered text.
  await page.goto('/address/manage')
  missingFile = /RegionSheet/
  await page.getByRole('button', { name: '编辑' }).first().click()
  await receiver.fill('王小明')
  await region.click()
  await expect.poll(() => missingFile).toBeUndefined()
  await expect(receiver).toHaveValue('王小明')
  await region.click()
  await expect(page.getByRole('dialog')).toBeVisible()
})

test('WeChat shares the visible page, signed for its own URL', async ({ browser, context, mall, baseURL }) => {
  await mall.signIn('dealer')
  const storageState = await context.storageState()
  const page = await browser.newPage({ baseURL, storageState, userAgent: 'MicroMessenger' })
  const signed: unknown[] = []
  page.on('request', request => {
    if (request.url().endsWith('AssembleWechatSignInfoFlow')) signed.push(request.postDataJSON()[0].url)
  })
  await page.addInitScript(() => {
    const keep = (data: object) => Object.assign(globalThis, { shared: data })
    const names = ['onMenuShareAppMessage', 'onMenuShareTimeline', 'updateAppMessageShareData', 'updateTimelineShareData']
    const wx = { config() {}, ready: (then: () => void) => then(), ...Object.fromEntries(names.map(name => [name, keep])) }
    Object.assign(globalThis, { wx })
  })
  const shared = () => page.evaluate(() => Reflect.get(globalThis, 'shared'))
  await page.goto('/index#top')
  await expect.poll(shared).toMatchObject({ link: `${baseURL}/index`, desc: '赶快进入吧' })
  await page.getByRole('tab', { name: '分类' }).click()
  await expect.poll(shared).toMatchObject({ link: `${baseURL}/category` })
  await page.goto('/items/2002/10035?skuId=1003501')
  await expect.poll(shared).toMatchObject({ title: expect.stringContaining('石膏板') })
  expect(signed).toEqual([`${baseURL}/index`, `${baseURL}/category`, `${baseURL}/items/2002/10035?skuId=1003501`])
})
