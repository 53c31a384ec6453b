import type { Page } from '@playwright/test'
import { expect, test, waitOutDoubleTap } from './mall'

const SEARCH = 'b2b_item_ItemPrimaryAggSearchFlow'
const SUGGEST = 'item2b_PagingSearchItemSuggestSOFunc'

const field = (page: Page) => page.getByRole('searchbox')
const products = (page: Page) => page.getByRole('link')

test('a buyer finds all 45 doors and windows, and returns from one to the same place in the list', async ({ page, mall }) => {
  await mall.signIn('dealer')
  await page.goto('/index')
  await page.getByRole('search').click()
  await field(page).fill('门')
  await expect(page.getByRole('button', { name: /门/ })).toHaveCount(10)
  await field(page).press('Enter')
  await expect(page).toHaveURL(/\/search\?keyword=/)

  await expect(products(page).first()).toContainText('门')

  const seen = new Set<string>()
  await expect(async () => {
    for (const text of await products(page).allInnerTexts()) {
      const [name = '', ...details] = text.split('\n')
      // The text of rows that the list has just removed has no line breaks.
      if (details.length) seen.add(name)
    }
    await page.mouse.move(200, 500)
    await page.mouse.wheel(0, 700)
    expect(seen.size).toBe(45)
  }).toPass({ intervals: [150] })
  await page.keyboard.press('End')
  await expect(page.getByText('没有更多啦！')).toBeInViewport()

  await page.mouse.wheel(0, -1500)
  await page.waitForTimeout(300)
  const product = products(page).nth(-8)
  await product.scrollIntoViewIfNeeded()
  const name = await product.innerText()
  const place = await product.boundingBox()
  await product.click()
  await expect(page).toHaveURL(/\/items\/\d+\/\d+$/)
  await page.goBack()
  const found = products(page).filter({ hasText: name.split('\n')[0] })
  await expect(found).toBeInViewport()
  await expect.poll(() => found.boundingBox()).toEqual(place)
})

test('recent searches are kept until they are cleared or the client is closed', async ({ page }) => {
  await page.goto('/search/pop')
  const search = async (word: string) => {
    await field(page).fill(word)
    await field(page).press('Enter')
    await expect(page.getByRole('search')).toHaveText(word)
    await page.getByRole('search').click()
  }
  for (const word of ['瓷砖', '乳胶漆', '瓷砖']) await search(word)
  await expect(page.getByRole('button', { name: /^(瓷砖|乳胶漆)$/ })).toHaveText(['瓷砖', '乳胶漆'])
  await page.getByRole('button', { name: '清除最近搜索' }).click()
  await page.getByRole('button', { name: '确定' }).click()
  await expect(page.getByText('最近搜索')).toBeHidden()

  await search('瓷砖')
  await expect(page.getByText('最近搜索')).toBeVisible()
  await page.reload()
  await expect(field(page)).toBeVisible()
  await expect(page.getByText('最近搜索')).toBeHidden()
})

test('late suggestions for "瓷" do not replace those for "瓷砖"', async ({ page, mall }) => {
  await page.goto('/search/pop')
  await mall.force(SUGGEST, { delay: 1500, answer: { data: [{ id: 1, itemName: '瓷器清洁剂' }] } })
  const late = page.waitForResponse(response => response.request().postData()?.includes('"瓷"') ?? false)
  const asked = page.waitForRequest(request => request.postData()?.includes('"瓷"') ?? false)
  await field(page).fill('瓷')
  await asked
  await mall.force(SUGGEST, { answer: { data: [{ id: 2, itemName: '瓷砖专用胶' }] } })
  await field(page).fill('瓷砖')
  await expect(page.getByRole('button', { name: '瓷砖专用胶' })).toBeVisible()
  await late
  await page.waitForTimeout(100)
  await expect(page.getByRole('button', { name: '瓷器清洁剂' })).toBeHidden()
  await page.getByRole('button', { name: '瓷砖专用胶' }).click()
  await expect(page.getByRole('search')).toHaveText('瓷砖专用胶')
})

test('results can be sorted by price in both directions, and by other criteria', async ({ page, mall }) => {
  await mall.signIn('dealer')
  await page.goto('/search?keyword=门')
  const prices = async () => {
    const texts = await products(page).allInnerTexts()
    return texts.map(text => Number(text.replaceAll('\n', '').match(/￥([\d.]+)/)?.[1]))
  }
  const sortAscending = (values: number[]) => values.toSorted((a, b) => a - b)
  for (const [order, sorted] of [
    ['PRICE_ASC', sortAscending],
    ['PRICE_DESC', (values: number[]) => sortAscending(values).reverse()],
  ] as const) {
    await page.getByRole('button', { name: '价格' }).click()
    await expect(page).toHaveURL(new RegExp(order))
    await expect(products(page).nth(5)).toBeVisible()
    const shown = await prices()
    expect(shown).toEqual(sorted(shown))
    expect(new Set(shown).size).toBeGreaterThan(3)
  }
  await page.getByRole('button', { name: '综合排序' }).click()
  await page.getByRole('menuitem', { name: '新品优先' }).click()
  await expect(page).toHaveURL(/NEW_ITEM_DESC/)
  await expect(page.getByRole('button', { name: '新品优先' })).toBeVisible()
})

test('a search from a link is requested once, before the client has loaded', async ({ page, mall }) => {
  await mall.signIn('dealer')
  const asked: string[] = []
  page.on('request', request => request.url().includes(SEARCH) && asked.push(request.postData() ?? ''))
  await page.route('**/assets/index-*.js', async route => {
    await expect.poll(() => asked.length).toBe(1)
    await route.continue()
  })
  await page.goto('/search?keyword=瓷砖')
  await expect(page.getByText('马赛克').first()).toBeVisible()
  expect(asked).toHaveLength(1)
})

test('search filters can be added and removed, and are kept in the URL, even after a reload', async ({ page, mall }) => {
  await mall.signIn('dealer')
  await page.goto('/search?keyword=瓷砖')
  const filter = page.getByRole('dialog', { name: '筛选' })
  const open = () => page.getByRole('button', { name: '筛选' }).click()
  const filterOption = (group: string, option: string) =>
    filter.getByRole('group', { name: group }).getByRole('checkbox', { name: option })
  const names = async () => (await products(page).allInnerTexts()).map(text => text.split('\n')[0] ?? '')

  await open()
  await filterOption('品牌', '澄岩').click()
  await filterOption('规格', '800×800').click()
  await filter.getByLabel('价格区间：最低价').pressSequentially('5.9')
  await filter.getByLabel('价格区间：最高价').fill('100')
  await expect(filter.getByLabel('价格区间：最低价')).toHaveValue('5')
  const narrowed = page.waitForRequest(request => request.url().includes(SEARCH))
  await filter.getByRole('button', { name: '确定' }).click()
  expect((await narrowed).postDataJSON()).toMatchObject([
    { brandIds: ['澄岩'], attributes: ['规格:800×800'], lowPrc: 5, highPrc: 100 },
  ])
  await expect.poll(async () => (await names()).every(name => name.includes('澄岩'))).toBe(true)
  const few = await names()
  expect(few.length).toBeGreaterThan(0)

  await open()
  await filterOption('规格', '800×800').click()
  await filter.getByRole('button', { name: '确定' }).click()
  await expect.poll(names).toHaveLength(10)
  const more = await names()
  expect(more.length).toBeGreaterThan(few.length)
  expect(more.every(name => name.includes('澄岩'))).toBe(true)
  const { searchParams } = new URL(page.url())
  expect(Object.fromEntries(searchParams)).toEqual({ keyword: '瓷砖', brandIds: '["澄岩"]', lowPrc: '5', highPrc: '100' })

  await products(page).first().click()
  await expect(page).toHaveURL(/\/items\//)
  await page.goBack()
  await expect.poll(names).toEqual(more)
  await page.reload()
  await expect.poll(names).toEqual(more)
  await open()
  await expect(filterOption('品牌', '澄岩')).toBeChecked()
  await expect(filterOption('规格', '800×800')).not.toBeChecked()
  await expect(filter.getByLabel('价格区间：最高价')).toHaveValue('100')
})

test('a failed search can be repeated, and is not shown as an empty result', async ({ page, mall }) => {
  await mall.force(SEARCH, { status: 500, message: '系统繁忙' })
  await page.goto('/search?keyword=没有这个')
  await expect(page.getByRole('main').getByText('系统繁忙')).toBeVisible()
  await expect(page.getByText('抱歉')).toBeHidden()
  await page.getByRole('button', { name: '重新加载' }).click()
  await expect(page.getByText('抱歉，该商品已经找不到了~')).toBeVisible()
  await waitOutDoubleTap(page)
  await page.getByRole('button', { name: '返回首页' }).click()
  await expect(page).toHaveURL(/\/index/)
})

test('on a wide screen the client remains a column, and a menu opens next to its button', async ({ page }) => {
  await page.setViewportSize({ width: 1280, height: 800 })
  await page.goto('/search?keyword=门')
  const sorting = page.getByRole('button', { name: '综合排序' })
  await sorting.click()
  const choice = page.getByRole('menuitem', { name: '新品优先' })
  await expect(choice).toBeInViewport()
  const [button, item] = [await sorting.boundingBox(), await choice.boundingBox()]
  expect(Math.abs((button?.x ?? 0) - (item?.x ?? 1000))).toBeLessThan(100)
  expect((await products(page).first().boundingBox())?.width).toBeLessThan(240)
})

test('within a campaign, one tap adds the minimum order shown in the sheet to the cart', async ({ page, mall }) => {
  await page.goto('/search?campaignId=3001&keyword=暖白多层实木板')
  const quickAdd = page.getByRole('button', { name: '加入购物车' }).first()
  await quickAdd.click()
  await expect(page).toHaveURL(/login/)

  await mall.signIn('customer')
  await page.goto('/search?campaignId=3001&keyword=暖白多层实木板')
  await quickAdd.click()
  const sheet = page.getByRole('dialog', { name: '选择规格' })
  await expect(sheet).toContainText('50张起订，合计￥5,900.00')
  await sheet.getByRole('button', { name: '加入购物车' }).dblclick()
  await expect(page.getByText('加入购物车成功')).toBeVisible()
  await expect(page.getByText('总价：').locator('..')).toHaveText('总价：￥5800.00')
  await page.getByRole('button', { name: '查看购物车' }).click()
  await expect(page.getByRole('group', { name: /多层实木板/ }).getByLabel(/数量/)).toHaveValue('50')
  await page.goBack()
  await expect(page).toHaveURL(/search\?campaignId=3001/)
})

test("a campaign's total and text follow the cart, even if the user returns from there at once", async ({ page, mall }) => {
  await mall.signIn('dealer')
  await page.goto('/buyer/tab-cart')
  await page.getByText('去逛逛').first().click()
  await expect(page.getByRole('main').getByText(/再加购/)).toBeVisible()
  const total = page.getByText('总价：').locator('..')
  await expect(total).toContainText('￥')
  const before = await total.innerText()
  await page.getByRole('button', { name: '查看购物车' }).click()
  await page.getByRole('button', { name: '增加' }).first().click()
  await page.goBack()
  await expect(total).not.toHaveText(before)
  await expect(page.getByText('以下商品均符合该优惠券要求')).toBeVisible()
})

test('selecting text inside a card does not open it, but the next press does', async ({ page, mall }) => {
  // Guests would be redirected from the item to the sign-in page.
  await mall.signIn('dealer')
  await page.goto('/search?keyword=砖')
  const name = await page.getByRole('link').first().getByText(/ /).first().boundingBox()
  if (!name) throw new Error('The card shows no name')
  const y = name.y + name.height / 2
  await page.mouse.move(name.x + 4, y)
  await page.mouse.down()
  await page.mouse.move(name.x + name.width - 20, y, { steps: 5 })
  await page.mouse.up()
  expect(await page.evaluate(() => String(getSelection()))).not.toBe('')
  await expect(page).toHaveURL(/search/)
  await page.mouse.click(name.x + 40, name.y - 60)
  await expect(page).toHaveURL(/items/)
})
