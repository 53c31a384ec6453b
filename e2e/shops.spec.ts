import { expect, test } from './mall'

test('a shop shows its page, its own goods and its location', async ({ page, mall }) => {
  await mall.signIn('dealer')
  await page.goto('/shops/2002/index')
  await expect(page.getByTestId('shop-home-container').getByRole('link').first()).toBeVisible()
  await page.getByRole('tab', { name: '商品' }).click()
  await page.getByRole('button', { name: '价格' }).click()
  await expect(page).toHaveURL(/\/shops\/2002\/index\?.*selectKey=item/)
  const goods = page.getByRole('link', { name: /￥/ })
  await expect(goods.nth(3)).toContainText('森屿板材门窗馆')

  await page.getByRole('search').click()
  await page.getByRole('searchbox').fill('欧松板')
  // If the shop's record fails to load, its goods and categories still appear.
  await mall.force('b2b_item_QueryMerchantShopByIdFlow', { status: 500 })
  await page.getByRole('searchbox').press('Enter')
  await expect(page).toHaveURL(/\/shops\/2002\/index/)
  await expect(goods.first()).toContainText('欧松板')

  await page.getByRole('tab', { name: '分类' }).click()
  await page.getByTestId('shop-categories-container').getByRole('link').first().click()
  await expect(page).toHaveURL(/frontCategoryId=\d+/)
  await expect(goods.first()).toBeVisible()

  await page.getByRole('link', { name: '森屿板材门窗馆', exact: true }).click()
  await expect(page.getByText('010-88882002（周一至周六 8:30–18:00）')).toBeVisible()
  await page.getByRole('link', { name: '在地图上查看' }).click()
  await expect(page.getByLabel('森屿板材门窗馆的位置').locator('img').first()).toBeVisible()
  await expect(page.getByText('张家湾工业园6号').last()).toBeVisible()
})

test.describe('the delivery region', () => {
  test.use({ geolocation: { longitude: 114.51, latitude: 38.04 }, permissions: ['geolocation'] })

  test('can be selected by region, search or position, and updates prices and stock', async ({ page, mall }) => {
    await mall.signIn('customer')
    await page.goto('/promo/bulk')
    const way = page.getByText('选好收货地点')
    const first = page.getByRole('link', { name: /￥/ }).first()
    let price = (await first.textContent()) ?? ''
    /** Prices differ between regions. */
    const waitForNewPrice = async () => {
      await expect(way).toBeVisible()
      await expect(first).not.toHaveText(price)
      price = (await first.textContent()) ?? ''
    }
    const openPicker = () => way.click()

    await openPicker()
    await page.getByRole('searchbox').fill('珠江新城')
    await page.getByRole('button', { name: /华夏路10号/ }).click()
    await waitForNewPrice()

    await openPicker()
    await expect(page.getByText('珠江新城')).toBeVisible()
    await page.getByRole('button', { name: '重新定位' }).click()
    await waitForNewPrice()

    await openPicker()
    await page.getByRole('button', { name: '选择地区' }).click()
    for (const name of ['上海', '上海市', '浦东新区']) await page.getByRole('radio', { name, exact: true }).click()
    await waitForNewPrice()

    await page.reload()
    await expect(first).toHaveText(price)
    await first.click()
    await expect(page.getByRole('button', { name: /^送至 .*浦东新区/ })).toBeVisible()

    // An account that signs in while the client is closed has not selected a region.
    await mall.signIn('dealer')
    await page.reload()
    await expect(page.getByRole('button', { name: /^送至 .*朝阳区/ })).toBeVisible()
  })
})
