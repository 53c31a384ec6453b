import type { Page } from '@playwright/test'
import { type Account, expect, test } from './mall'

const links = (page: Page) =>
  page
    .getByRole('link')
    .evaluateAll(found => found.map(link => (link.getAttribute('aria-label') ?? link.textContent)?.split('，')[0]))

const orders = ['更多订单', '已创建', '已提交', '待收货', '驳回', '退款/售后']
const money = ['预存款管理', '授信管理', '账务管理']
const news = ['我的收藏', '优惠券', '礼品卡', '装修课堂', '平台公告', '最新发行']
const cells: [Account, string[]][] = [
  ['customer', [...orders, '个人信息', ...news]],
  ['dealer', [...orders, '合同管理', '提货清单', ...money, '返利账户', '车辆管理', '企业信息', '定制申请单', ...news]],
  ['subAccount', [...orders, '合同管理', '提货清单', ...money, '车辆管理', '企业信息', '定制申请单', ...news]],
  ['foreman', [...orders, '工长信息', ...news]],
  ['bigConsumer', [...orders, '合同管理', '企业信息', ...news]],
  ['bigConsumerX', [...orders, '合同管理', '提货清单', ...money, '返利账户', '车辆管理', '企业信息', ...news]],
  ['purchaser', []],
  ['supplier', []],
]

test('我的 shows what each type of buyer may see', async ({ page, mall }) => {
  for (const [as, names] of cells) {
    await mall.signIn(as)
    await page.goto('/buyer/index')
    await expect.poll(() => links(page), as).toEqual(['设置', '消息', ...names])
    await expect(page.getByText('数据概览')).toHaveCount(as === 'dealer' ? 1 : 0)
  }
})

test('after quick changes on a slow network, the figures match the selected period', async ({ page, mall }) => {
  await mall.signIn('dealer')
  await mall.force('domain_trade2b_QueryTradeAmtAndCountFunc', { delay: 1500 })
  const firstRequest = page.waitForRequest(/QueryTradeAmtAndCount/)
  await page.goto('/buyer/index')
  await page.getByRole('radio', { name: '年统计' }).click()
  const mortar = page.getByRole('button', { name: /^粉料砂浆.*元$/ })
  await expect(mortar).toBeVisible()
  const year = await mortar.innerText()
  // The response for the previous period arrives late.
  await (await firstRequest).response()
  await expect(mortar).toHaveText(year.replace(/\n/g, ''))

  // The listed order lines add up to the figure.
  await mortar.click()
  const sheet = page.getByRole('dialog')
  await expect(sheet.getByText('加载完成')).toBeVisible()
  const paid = await sheet.getByText('实付金额(元)：').locator('xpath=following-sibling::*').allInnerTexts()
  const total = paid.reduce((sum, amount) => sum + Number(amount.replaceAll(',', '')), 0)
  expect(total.toFixed(2)).toBe(Number(/[\d.]+/.exec(year.split('\n').at(-1) ?? '')?.[0]).toFixed(2))
})

test('the avatar is limited in size, and a change that failed to save is not shown', async ({ page, mall }) => {
  await mall.signIn('customer')
  await page.goto('/buyer/profile')
  const avatar = page.getByRole('button', { name: '更换头像' })
  const shown = () => avatar.locator('img').last().getAttribute('src')
  const before = await shown()
  const choose = async (file: string | { name: string; mimeType: string; buffer: Buffer }) => {
    const chooser = page.waitForEvent('filechooser')
    await avatar.click()
    await (await chooser).setFiles(file)
  }
  const refusals = [
    ['大图.png', 'image/png', 5_000_000, '图片应小于2M,请重新上传'],
    ['视频.mp4', 'video/mp4', 1000, '上传图片类型错误'],
    ['说明.txt', 'text/plain', 1000, '上传图片类型错误'],
  ] as const
  for (const [name, mimeType, size, words] of refusals) {
    await choose({ name, mimeType, buffer: Buffer.alloc(size) })
    await expect(page.getByText(words)).toBeVisible()
    await page.getByRole('button', { name: '确定' }).click()
    expect(await shown()).toBe(before)
  }
  await mall.force('files/upload', { answer: { 'default-avatar.png': null } })
  await choose('assets/default-avatar.png')
  await expect(page.getByText('上传失败，请重试')).toBeVisible()
  expect(await shown()).toBe(before)
  await choose('assets/default-avatar.png')
  await expect(page.getByText('更新成功')).toBeVisible()
  expect(await shown()).toContain('/pictures/uploads/')

  await mall.force('user-info', { status: 500, message: '系统繁忙' })
  const gender = page.getByRole('button', { name: /^性别/ })
  await gender.click()
  await page.getByRole('dialog').getByText('女').click()
  await page.getByRole('dialog').getByText('确定').click()
  await expect(page.getByText('系统繁忙')).toBeVisible()
  await expect(gender).toContainText('男')

  await page.goto('/buyer/index')
  await expect(page.locator('img[src*="/pictures/uploads/"]')).toBeVisible()
})

test('messages can be marked as read one by one or all together', async ({ page, mall }) => {
  await mall.signIn('foreman')
  await page.goto('/buyer/index')
  await page.getByRole('link', { name: '消息，6' }).click()
  // The second message is opened before the first one is marked as read.
  await mall.force('notice2b_UpdateUserStationLetterReadFunc', { delay: 1500 })
  for (const [title, words] of [
    ['系统维护通知', /仓库照常发货/],
    ['您关注的瓷砖降价了', /库存有限/],
  ] as const) {
    await page.getByRole('article', { name: title }).getByRole('button').click()
    await expect(page.getByRole('dialog').getByText(words)).toBeVisible()
    await page.getByRole('button', { name: '关闭' }).click()
  }
  await expect(page.getByRole('article', { name: '系统维护通知' }).getByLabel('未读')).toHaveCount(0)
  await page.getByRole('button', { name: '返回' }).click()
  await page.getByRole('link', { name: '消息，4' }).click()
  await page.getByRole('button', { name: '全部标记已读' }).click()
  await page.getByRole('button', { name: '确定' }).click()
  await expect(page.getByLabel('未读')).toHaveCount(0)
  await page.getByRole('article', { name: '订单已发货' }).first().getByRole('link').click()
  await expect(page).toHaveURL(/buyer\/order\/detail/)
})

test('viewed items appear in the history, liked ones among the favourites', async ({ page, mall }) => {
  await mall.signIn('dealer')
  await page.goto('/items/2001/10005')
  await page.getByRole('button', { name: '收藏', exact: true }).click()
  await expect(page.getByText('收藏成功')).toBeVisible()
  const item = page.getByRole('link', { name: /落日陶通体抛釉砖/ })

  await page.goto('/buyer/collection')
  await expect(page.getByRole('link').first()).toHaveText(/落日陶通体抛釉砖/)
  await page.getByRole('button', { name: '取消收藏' }).first().click()
  await page.getByRole('button', { name: '确定' }).click()
  await expect(page.getByText('取消收藏成功')).toBeVisible()
  await expect(item).toHaveCount(0)

  await page.goto('/buyer/history')
  await expect(page.getByRole('link').first()).toHaveText(/落日陶通体抛釉砖/)
  await page.getByRole('button', { name: '编辑' }).click()
  await item.click()
  await page.getByRole('button', { name: '删除(1)' }).click()
  await expect(page.getByText('删除成功')).toBeVisible()
  await expect(item).toHaveCount(0)
  await expect(page.getByRole('button', { name: '删除(0)' })).toBeDisabled()
})

test('a member can swipe through the levels and their benefits', async ({ page, mall }) => {
  await mall.signIn('customer')
  await page.goto('/index')
  // A failed request does not affect the rest of the page.
  await mall.force('marketing_QueryBenefitByLevelFunc', { status: 500 })
  await page.getByRole('link', { name: '会员中心' }).click()
  await expect(page.getByText('当前成长值  3345/10000')).toBeVisible()
  await page.getByRole('button', { name: '重新加载' }).click()
  await expect(page.getByText('会员价')).toBeVisible()
  await page.getByRole('link', { name: '金卡会员' }).click()
  await expect(page.getByText('金卡会员权益')).toBeVisible()
  // The benefits of the previous level arrive last.
  await mall.force('marketing_QueryBenefitByLevelFunc', { delay: 1500 })
  const cards = page.getByRole('group', { name: '轮播' })
  await cards.focus()
  const compared = page.waitForResponse(/QueryLevelUpDifference/)
  await cards.press('ArrowRight')
  await expect(page.getByText('铂金会员权益')).toBeVisible()
  await compared
  await mall.force('customer_QueryLevelUpDifferenceFlow', { status: 500 })
  await cards.press('ArrowRight')
  await expect(page.getByText('钻石会员权益')).toBeVisible()
  // Missing data must not look like missing conditions.
  await page.getByRole('button', { name: '达成条件' }).click()
  await page.getByRole('dialog').getByRole('button', { name: '重新加载' }).click()
  await expect(page.getByText('累计消费金额200000')).toBeVisible()
  await page.getByRole('button', { name: '我知道了' }).click()
  await expect(page.getByRole('link', { name: '新品试用' })).toBeVisible()
  await page.getByRole('link', { name: '专属顾问' }).click()
  await expect(page.getByText(/一对一采购顾问/)).toBeVisible()
})
