import { expect, test } from './mall'

test('a campaign opens from the home page, and the back arrow returns there', async ({ page }) => {
  await page.goto('/')
  await page.getByRole('link', { name: '新品首发' }).click()
  await expect(page.getByRole('heading', { name: '新品首发' })).toBeVisible()
  await page.getByRole('button', { name: '返回' }).click()
  await expect(page.getByRole('link', { name: '新品首发' })).toBeVisible()
})

test('a home page that failed to load can be reloaded', async ({ page }) => {
  const designs = '**/design-data?*'
  await page.route(designs, route => route.fulfill({ status: 500 }))
  await page.goto('/')
  const retry = page.getByRole('button', { name: '重新加载' })
  await expect(retry).toBeVisible()
  // The page is requested again once the user is known.
  await page.waitForLoadState('networkidle')
  await page.unroute(designs)
  await retry.click()
  await expect(page.getByTestId('home-design')).toBeVisible()
})

test('a path without a page offers a link to the home page', async ({ page }) => {
  await page.goto('/promo/gone')
  await expect(page.getByText('抱歉，您访问的页面不存在')).toBeVisible()
  await page.getByRole('button', { name: '随便逛逛' }).click()
  await expect(page.getByTestId('home-design')).toBeVisible()
})

test('after signing in, the home page shows prices and the delivery address', async ({ page }) => {
  await page.goto('/')
  const bestSeller = page
    .getByTestId('home-design')
    .getByRole('link', { name: /欧松板/ })
    .first()
  await expect(bestSeller).toContainText('登入可见')
  await page.getByRole('button', { name: '北京市东城区' }).click()

  await page.getByRole('checkbox', { name: '我已阅读并同意' }).click()
  await page.getByRole('tab', { name: '账号登录' }).click()
  await page.getByRole('textbox', { name: '账号/用户名/邮箱' }).fill('dealer')
  await page.getByRole('textbox', { name: '密码' }).fill('mall1234')
  await page.getByRole('button', { name: '登录', exact: true }).click()
  await expect(bestSeller).toContainText('￥')
  await expect(page.getByRole('button', { name: '朝阳区' })).toBeVisible()
})

test('a category opens its products', async ({ page, mall }) => {
  await mall.force('b2b_item_QueryPlatformFrontCategoryTreeFlow', { status: 500 })
  await page.goto('/category')
  await page.getByRole('button', { name: '重新加载' }).click()
  await page.getByRole('tab', { name: '涂料油漆' }).click()
  await page.getByRole('link', { name: '内墙乳胶漆' }).click()
  await expect(page).toHaveURL(/search\?frontCategoryId=\d+/)
})

test('the goods of all promotions can be filtered by shop', async ({ page, mall }) => {
  await mall.signIn('dealer')
  await page.goto('/promo/offers')
  await expect(page.getByText('筑友建材自营店').first()).toBeVisible()
  await page.getByRole('button', { name: '筛选' }).click()
  await page.getByRole('group', { name: '店铺' }).getByRole('button').click()
  await page.getByRole('radio', { name: '森屿板材门窗馆' }).click()
  await page.getByRole('button', { name: '确认' }).click()
  await expect(page.getByText('森屿板材门窗馆').first()).toBeVisible()
  await expect(page.getByText('筑友建材自营店')).toHaveCount(0)
})

test('tabs of a designed page can contain other designed pages', async ({ page }) => {
  await page.goto('/promo/topics')
  await expect(page.getByText('到底了')).toBeAttached()
  await page.getByRole('tab', { name: '水电' }).click()
  await expect(page.getByText('电线电缆')).toBeAttached()
  await expect(page.getByText('到底了')).toHaveCount(0)
})
