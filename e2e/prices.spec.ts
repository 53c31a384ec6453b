import type { Locator } from '@playwright/test'
import { type Account, expect, test } from './mall'

const goods = {
  ordinary: [2001, 10075, '高粘型内墙腻子粉'],
  weighed: [2002, 10084, '曜黑断桥铝型材'],
  /** Exceeds the first threshold of the mall's campaign. */
  campaign: [2002, 10021, '暖白多层实木板'],
  /** Only a deposit is due at first. */
  presale: [2002, 10166, '极简白长虹玻璃门'],
  overSold: [2003, 10133, '国标六类网线'],
} as const

/** Buyer, goods, and optionally another delivery address than the default. */
const purchases: [who: Account, what: keyof typeof goods, where?: string][] = [
  ['customer', 'weighed', '中山东路39号'],
  ['customer', 'campaign'],
  ['foreman', 'presale', '世纪大道1000号'],
  ['dealer', 'ordinary', '中山东路39号'],
  ['dealer', 'weighed'],
  ['subAccount', 'overSold', '中山东路39号'],
  ['bigConsumer', 'campaign', '世纪大道1000号'],
  ['bigConsumerX', 'ordinary'],
  // These accounts cannot buy here, and are told so.
  ['purchaser', 'weighed'],
  ['supplier', 'ordinary', '中山东路39号'],
]

for (const [who, what, where] of purchases) {
  test(`${who}: same price for ${what} goods from the card to the order${where ? ', with another address' : ''}`, async ({
    page,
    mall,
  }) => {
    const [shopId, itemId, name] = goods[what]
    await mall.signIn(who)
    if (where) {
      await page.goto('/index')
      await page.getByRole('button', { name: '北京北京市朝阳区' }).click()
      await page.getByText(where).click()
      await expect(page).toHaveURL(/index$/)
    }
    await page.goto(`/search?campaignId=5001&keyword=${name}`)
    const card = page.getByRole('link', { name }).first()
    await expect(card).toContainText('￥')
    const price = amountIn(await card.innerText())

    await card.getByRole('button', { name: '加入购物车' }).click()
    const sheet = page.getByRole('dialog', { name: '选择规格' })
    const canBuy = !['purchaser', 'supplier'].includes(who)
    await expect(sheet).toContainText(canBuy ? '合计' : '不支持购买操作')
    expect(await amountOf(sheet)).toBe(price)
    if (!canBuy) return
    const sum = amountIn((await sheet.innerText()).split('合计')[1])
    await sheet.getByRole('button', { name: '加入购物车' }).click()
    await expect(page.getByText('加入购物车成功')).toBeVisible()
    await page.getByRole('button', { name: '查看购物车' }).click()
    const line = page.getByRole('group', { name })
    expect(await amountOf(line)).toBe(price)

    await page.goto(`/items/${shopId}/${itemId}`)
    const buy = page.getByRole('button', { name: '立即购买' })
    await expect(buy).toBeEnabled()
    await expect(page.getByText(`￥${price.toFixed(2)}`, { exact: true })).toBeVisible()
    await buy.click()
    await page.getByRole('dialog').getByRole('button', { name: '立即购买' }).click()

    const total = page.getByText('小计：').locator('..')
    await expect(total).toContainText('￥')
    expect(await amountOf(total)).toBe(sum)
    await expect(page.getByText(new RegExp(`^${price.toFixed(2)}/`))).toBeVisible()
    const due = await amountOf(page.getByText('应付').last().locator('..'))
    const off = amountIn((await page.locator('body').innerText()).split('活动优惠')[1] ?? '¥0')
    expect(due).toBeCloseTo((sum - off) / (what === 'presale' ? 5 : 1), 2)
    if (what === 'presale') await page.getByRole('checkbox', { name: '我已阅读并同意' }).click()
    await page.getByRole('button', { name: '提交订单' }).click()
    await expect(page.getByText(/^订单提交成功/)).toBeVisible()
    expect(await amountOf(page.locator('body'))).toBe(due)
    await page.goto(`/buyer/order/detail/${new URL(page.url()).searchParams.get('tradeOrderCode')}`)
    await expect(page.locator('#root')).toContainText(`￥${due.toFixed(2)}`)
  })
}

const amountOf = async (place: Locator) => amountIn(await place.innerText())
/** The first amount in a text. */
const amountIn = (text = '') => Number(/[￥¥]\s*([\d,]+(\.\d+)?)/.exec(text)?.[1]?.replaceAll(',', ''))
