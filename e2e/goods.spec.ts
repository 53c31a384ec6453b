import { expect, test } from './mall'

const SEARCH = 'b2b_item_ItemPrimaryAggSearchFlow'

test('the feed of the home page loads more while scrolling, even after a failed page', async ({ page, mall }) => {
  await mall.signIn('dealer')
  const pages: number[] = []
  page.on('request', request => {
    const [query] = request.url().endsWith(SEARCH) ? request.postDataJSON() : []
    if (query?.pageNo) pages.push(query.pageNo)
  })
  await page.goto('/index')
  await page.getByText('热销榜单').hover()
  await page.mouse.wheel(0, 300)
  await expect(page.getByText('为你推荐')).toBeVisible()
  await expect(page.getByText('上拉加载更多')).toBeAttached()
  expect(pages).toEqual([1])

  await mall.force(SEARCH, { status: 500, message: '系统繁忙', times: 1 })
  await page.getByText('上拉加载更多').scrollIntoViewIfNeeded()
  // Playwright's click would scroll first, which also triggers a request.
  await page.getByText('加载失败，点击重试').dispatchEvent('click')
  await expect.poll(() => pages).toEqual([1, 2, 2])
})

test('a guest sees products without prices, and signs in to open one', async ({ page }) => {
  await page.goto('/promo/water')
  const product = page.getByRole('link', { name: /电缆/ }).first()
  await expect(product).toContainText('登入可见')
  await expect(page.getByText('￥')).toHaveCount(0)
  await product.click()
  await expect(page).toHaveURL(/\/login$/)

  for (const path of ['/search', '/shops/2001/index?selectKey=item', '/index']) {
    await page.goto(path)
    await expect(page.getByText('登入可见').nth(5)).toBeAttached()
    await expect(page.getByText(/[￥¥]\s*\d/), path).toHaveCount(0)
  }
})

test('a recommended product can be disliked', async ({ page }) => {
  await page.goto('/promo/renew')
  await page.getByText('爆款直降').hover()
  await page.mouse.wheel(0, 300)
  await page.getByText('猜你喜欢').scrollIntoViewIfNeeded()
  // Only recommendations have this menu. On other cards a long press opens the item.
  await page.getByRole('link', { name: /暖白纸面石膏板/ }).click({ delay: 800 })
  await page.getByRole('button', { name: '不喜欢' }).click()
  await expect(page.getByText('点击不喜欢')).toBeVisible()
  await expect(page).toHaveURL(/renew/)
})
