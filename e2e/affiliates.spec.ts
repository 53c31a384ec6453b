import type { Page } from '@playwright/test'
import { expect, test, waitOutDoubleTap } from './mall'

const foreman = '8001'
const idNumber = '110105198806180014'

test('an invited affiliate is rejected, corrects the application, and gets a public shop', async ({
  page,
  mall,
  browser,
  baseURL,
}) => {
  await mall.signIn('customer')
  await page.goto(`/distribution/apply?distributorId=${foreman}`)
  const join = page.getByRole('button', { name: '立即加入' })
  const name = page.getByRole('textbox', { name: '姓名' })
  await name.fill('李 想')
  await join.click()
  await expect(page.getByText('请输入正确的姓名')).toBeVisible()
  await name.fill('李想')
  await page.getByRole('button', { name: /^性别/ }).click()
  await page.getByRole('radio', { name: '男' }).click()
  await page.getByRole('textbox', { name: '身份证号' }).fill(idNumber)
  await join.click()
  await expect(page.getByText('您尚未同意「分销员服务协议」')).toBeVisible()
  await page.getByRole('checkbox').click()
  // The application arrives, but its response is lost. The next press only checks for it.
  await mall.force('bbc_customer_QueryDistributorByUserIdFlow', { status: 500, times: 2 })
  await join.dblclick()
  await expect(page.getByText(/暂时无法确认是否已提交申请/)).toBeVisible()
  await waitOutDoubleTap(page)
  await join.click()
  await expect(page.getByText('审核中', { exact: true })).toBeVisible()

  await mall.moveOrder('affiliate', 'refuse', '姓名与身份证号不一致')
  await page.reload()
  await expect(page.getByText('姓名与身份证号不一致')).toBeVisible()
  await page.getByRole('button', { name: '重新申请' }).click()
  await expect(page.getByRole('textbox', { name: '身份证号' })).toHaveValue(idNumber)
  await page.getByRole('checkbox').click()
  await join.click()
  await expect(page.getByText('审核中', { exact: true })).toBeVisible()
  const kept = await page.evaluate(() => JSON.stringify([location.href, { ...localStorage }, { ...sessionStorage }]))
  expect(kept).not.toContain(idNumber)

  await mall.moveOrder('affiliate', 'accept')
  await page.reload()
  await page.getByRole('button', { name: '进入分销首页' }).click()
  await page.getByText('个人中心').click()
  await page.getByRole('button', { name: '编辑' }).click()
  await page.getByRole('textbox', { name: '店铺名称' }).fill('李想家的好材料铺子啊呀')
  await page.getByRole('button', { name: '确认更新' }).click()
  await expect(page.getByText('店铺名称不能超过10个字符')).toBeVisible()
  await page.getByRole('textbox', { name: '店铺名称' }).fill('李想家的好材料')
  await page.getByRole('button', { name: '确认更新' }).click()
  await expect(page.getByText('李想家的好材料')).toBeVisible()
  await page.getByRole('button', { name: '我的店铺' }).click()
  await page.getByRole('button', { name: '去选品' }).click()
  const add = page.getByRole('button', { name: '加入我的店铺' })
  await add.first().click()
  await expect(page.getByRole('button', { name: '移出我的店铺' })).toHaveCount(1)
  await page.getByRole('button', { name: '我的店铺', exact: true }).filter({ visible: true }).click()
  await expect(page.getByRole('button', { name: /预计赚/ }).filter({ visible: true })).toHaveCount(1)

  const guest = await browser.newPage({ baseURL })
  await guest.goto(new URL(page.url()).pathname + new URL(page.url()).search)
  await expect(guest.getByText('李想家的好材料')).toBeVisible()
  await expect(guest.getByRole('link')).toHaveCount(1)
  await expect(guest.getByRole('button', { name: /预计赚|分享赚收益|删除/ })).toHaveCount(0)
  await guest.close()

  await page.getByRole('button', { name: '删除' }).click()
  await page.getByRole('button', { name: '确定' }).click()
  await expect(page.getByText('店铺暂无商品').filter({ visible: true })).toBeVisible()

  await mall.signIn('foreman')
  await page.goto('/distribution/my-subordinate')
  await expect(page.getByText('李想')).toBeVisible()
})

test("buyers from an affiliate's link become customers of the affiliate, whose earnings are consistent", async ({
  page,
  mall,
}) => {
  await page.addInitScript(() => {
    Object.assign(navigator, { share: async ({ url }: { url: string }) => void sessionStorage.setItem('shared', url) })
  })
  await mall.signIn('foreman')
  await page.goto('/distribution/income?tab=1')
  const before = await sumOf(page)
  await page.goto('/distribution/search?keyword=乳胶漆')
  await page
    .getByRole('button', { name: /预计赚.*元/ })
    .first()
    .click()
  const link = () => page.evaluate(() => sessionStorage.getItem('shared') ?? '')
  await expect.poll(link).toMatch(new RegExp(`/items/\\d+/\\d+\\?dId=${foreman}$`))
  const shared = await link()

  await mall.signIn('customer')
  await page.goto(shared)
  await page.getByRole('button', { name: '立即购买' }).click()
  await page.getByRole('dialog', { name: '选择规格' }).getByRole('button', { name: '立即购买' }).click()
  await page.getByRole('button', { name: '提交订单' }).click()
  await expect(page).toHaveURL(/cashier/)
  const code = new URL(page.url()).searchParams.get('tradeOrderCode') ?? ''
  await mall.moveOrder(code, 'pay')

  await mall.signIn('foreman')
  await page.goto('/distribution/customer?tab=direct')
  await expect(page.getByText('客户: 李想')).toBeVisible()
  await page.goto('/distribution/orders')
  await expect(page.getByText('客户: 李***(一级)').first()).toBeVisible()
  await page.goto('/distribution/income?tab=1')
  expect(await sumOf(page)).toBeGreaterThan(before)

  // All pages show the same amounts.
  await page.getByRole('tab', { name: '昨天' }).click()
  const yesterday = await sumOf(page)
  await page.goto('/distribution/rank-list')
  await expect(page.getByText(`￥${yesterday.toFixed(2)}`).first()).toBeVisible()
  await page.goto('/distribution/profile')
  await expect(page.getByRole('link', { name: /已结算收益/ })).toContainText(/\d/)
  const settled = await page.getByRole('link', { name: /已结算收益/ }).innerText()
  const balance = Number(/账户余额\s*([\d.]+)/.exec(await page.locator('body').innerText())?.[1])
  await page.getByRole('link', { name: /已结算收益/ }).click()
  const earned = await sumOf(page)
  expect(settled).toContain(String(earned))
  await page.goto('/distribution/cash')
  await expect(page.getByText('账单日').first()).toBeVisible()
  const paid = await page.getByText(/预付合计: \+￥/).allInnerTexts()
  const total = paid.reduce((sum, text) => sum + Number(/￥([\d.]+)/.exec(text)?.[1]), 0)
  expect(total + balance).toBeCloseTo(earned, 2)
})

/** The total next to the periods, once the list has loaded. Shortly after midnight it is empty for today. */
async function sumOf(page: Page) {
  await expect(
    page
      .getByText(/^(订单号|暂无收益明细)/)
      .filter({ visible: true })
      .first(),
  ).toBeVisible()
  const shown = page
    .getByText(/^\+￥?[\d.]+$/)
    .filter({ visible: true })
    .first()
  return Number((await shown.innerText()).replace(/[^\d.]/g, ''))
}
