import type { Page } from '@playwright/test'
import { expect, hesitate, test } from './mall'

test('an advertised coupon and a gift card lower what an order costs, and come back when it is cancelled', async ({
  page,
  mall,
}) => {
  await mall.signIn('dealer')
  await page.goto('/buyer/tab-cart')
  await page.getByText('领券').first().click()
  await page.getByRole('dialog', { name: '优惠券' }).getByRole('button', { name: '立即领取' }).click()
  await expect(page.getByText('领取成功')).toBeVisible()
  await page.getByRole('button', { name: '关闭' }).click()
  await page.getByRole('button', { name: /^去结算/ }).click()

  const coupon = page.getByRole('button', { name: '平台优惠券' })
  await expect(coupon).toContainText('-¥150.00')
  const payable = await payableOn(page)
  const chooser = page.getByRole('dialog', { name: '选择优惠券' })
  await coupon.click()
  await chooser.getByRole('checkbox', { name: '建材焕新季' }).click()
  await expect(coupon).toContainText('1张可用')
  await expect.poll(() => payableOn(page)).toBe(payable + 15000)
  await coupon.click()
  await chooser.getByRole('textbox').fill('KAIYE20YUAN0000')
  await chooser.getByRole('button', { name: '兑换' }).click()
  await expect(page.getByText('请输入长度为16的兑换码')).toBeVisible()
  await chooser.getByRole('checkbox', { name: '建材焕新季' }).click()
  await expect.poll(() => payableOn(page)).toBe(payable)

  await page.getByRole('button', { name: '礼品卡' }).click()
  await page
    .getByRole('checkbox', { name: /^礼品卡/ })
    .first()
    .click()
  await expect(page.getByText('本次使用：¥196.70')).toBeVisible()
  await page.getByRole('button', { name: '确定' }).click()
  await expect.poll(() => payableOn(page)).toBe(payable - 19670)

  await page.getByRole('button', { name: '提交订单' }).click()
  await page.getByRole('button', { name: '确定支付' }).click()
  await page.getByRole('button', { name: '查看订单' }).click()
  await expect(page.getByText('-¥150.00')).toBeVisible()
  await expect(page.getByText('-¥196.70')).toBeVisible()
  await expect(page.getByText('实付款').locator('..')).toContainText(String((payable - 19670) / 100))
  await page.goto('/buyer/coupons')
  await expect(page.getByRole('tab', { name: '已使用(2)' })).toBeVisible()
  await page.goBack()
  await page.getByRole('button', { name: '取消订单' }).click()
  await page.getByRole('dialog').getByRole('button', { name: '确定' }).click()
  await expect(page.getByRole('heading', { name: '已取消' })).toBeVisible()

  await page.goto('/buyer/coupons')
  await expect(page.getByRole('tab', { name: '已领取(3)' })).toBeVisible()
  await expect(page.getByText('建材焕新季')).toBeVisible()
  await page.goto('/buyer/cards')
  await expect(page.getByText('余额 ¥196.70')).toBeVisible()
  await page.getByRole('button', { name: '查看使用详情' }).first().click()
  await expect(page.getByText('+¥196.70(退还)')).toBeVisible()
})

test('a guest is asked to sign in for a giveaway; a buyer claims, exchanges and binds', async ({ page, mall }) => {
  await mall.force('marketing_PagingBenefitCampaignLinkBOFlow', { status: 401, times: 1 })
  await page.goto('/apply/coupons?campaignId=6001')
  await expect(page.getByText('暂无优惠券')).toBeVisible()
  await page.goto('/apply/coupons?campaignId=6001')
  await page.getByRole('button', { name: '立即领取' }).first().click()
  await expect(page).toHaveURL(/login/)
  await mall.signIn('customer')
  await page.goto('/apply/coupons?campaignId=6001')
  await page.getByRole('button', { name: '立即领取' }).first().click()
  await expect(page.getByText('领取成功')).toBeVisible()

  await page.goto('/coupons/exchange')
  const code = page.getByRole('textbox')
  const exchange = page.getByRole('button', { name: '兑换', exact: true })
  await code.fill('KAIYE20YUAN00002')
  await exchange.click()
  await expect(page.getByText('该兑换码已被使用')).toBeVisible()
  await hesitate(page)
  await code.fill('KAIYE20YUAN00001')
  await exchange.click()
  await page.getByRole('dialog').getByRole('button', { name: '取消' }).click()
  await page.goto('/buyer/coupons')
  await expect(page.getByRole('tab', { name: '已领取(4)' })).toBeVisible()

  await page.goto('/buyer/cards')
  for (const answer of ['绑定成功', '您已绑定过该礼品卡']) {
    await page.getByRole('textbox').fill('CARD 0000 0000 0200')
    await page.getByRole('button', { name: '绑定' }).click()
    await page.getByRole('dialog').getByRole('button', { name: '确定' }).click()
    await expect(page.getByText(answer)).toBeVisible()
  }
  await expect(page.getByRole('tab', { name: '可使用(3)', exact: true })).toBeVisible()
})

test('a dealer picks the gift that the cart has earned, and buys the same again', async ({ page, mall }) => {
  await mall.signIn('dealer')
  await page.goto('/buyer/tab-cart')
  await page.getByRole('link', { name: '选择', exact: true }).click()
  await page.getByRole('checkbox', { name: '固石 低碱型内墙腻子粉' }).click()
  await page.getByRole('checkbox', { name: '通渠 加厚90°弯头' }).click()
  await expect(page.getByText('最多只能选择1件赠品哦~')).toBeVisible()
  await page.getByRole('button', { name: '确定(1/1)' }).click()
  await expect(page.getByText(/已选1件/)).toBeVisible()
  await page.getByRole('button', { name: /^去结算/ }).click()
  await page.getByRole('button', { name: '提交订单' }).click()
  await page.getByRole('button', { name: '确定支付' }).click()
  await page.getByRole('button', { name: '查看订单' }).click()
  await expect(page.getByRole('link', { name: /固石 低碱型内墙腻子粉/ })).toBeVisible()

  await page.getByRole('button', { name: '复购' }).click()
  const tile = page.getByRole('group', { name: '澄岩 雪山白通体抛釉砖' })
  await tile.getByRole('button', { name: '增加' }).click()
  await page.getByRole('checkbox', { name: '选择澄岩 雪山白手工花砖' }).click()
  await expect(page.getByRole('button', { name: '去结算(2)' })).toBeVisible()
  await expect(tile).toContainText('×25片')
  await page.getByRole('button', { name: '去结算(2)' }).click()
  await expect(page.getByText('×25片(25片)').filter({ visible: true })).toBeVisible()
  await page.getByRole('button', { name: '提交订单' }).click()
  await expect(page).toHaveURL(/cashier/)
})

/** In cents. */
async function payableOn(page: Page) {
  const text = await page.getByText('应付').locator('..').innerText()
  return Math.round(Number(text.replace(/[^\d.]/g, '')) * 100)
}
