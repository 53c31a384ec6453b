import { expect, test } from './mall'

test('a rule can be opened from the list down to its goods, even after a reload', async ({ page, mall }) => {
  await mall.signIn('dealer')
  await page.goto('/promotion-list')
  await page.getByText('请输入名称').click()
  await page.getByRole('searchbox').fill('阶梯')
  await page.getByRole('searchbox').press('Enter')
  await page.getByRole('button', { name: '筛选' }).click()
  await page.getByText('买赠', { exact: true }).last().click()
  await page.getByRole('button', { name: '确认' }).click()
  const found = page.getByRole('link')
  await expect(found).toHaveCount(6)
  await found.filter({ hasText: '第二期瓷砖阶梯买赠' }).click()
  await page.getByRole('link', { name: /按客户类型/ }).click()
  await expect(page.getByRole('tab', { name: '指定商品' })).toBeVisible()
  await page.goBack()
  await page.getByRole('link', { name: /按标签/ }).click()

  await page.reload()
  await expect(page.getByText('按类目指定规则')).toBeVisible()
  await page.getByRole('tab', { name: '标签商品' }).click()
  await expect(page.getByText('工程热销')).toBeVisible()
  await page.getByRole('tab', { name: '满500件' }).click()
  await expect(page.getByText('赠品数量:').first()).toBeVisible()
  await page.getByText('详情', { exact: true }).last().click()
  await expect(page.getByRole('dialog')).toContainText('（赠品装）')
})

test('all goods of a rebate rule can be searched', async ({ page, mall }) => {
  await mall.signIn('dealer')
  await page.goto('/rebateDetailLine?id=4508')
  await page
    .getByRole('button', { name: /^查看全部/ })
    .first()
    .click()
  const all = page.getByRole('dialog')
  await expect(all.getByText(/^商品编码/)).toHaveCount(9)
  const [code = ''] = (await all.getByText(/^\d+$/).first().textContent())?.split(' ') ?? []
  await all.getByRole('searchbox').fill(code)
  await expect(all.getByText(/^商品编码/)).toHaveCount(1)
})

test('a dealer tracks the rebate, and decides who may use it', async ({ page, mall }) => {
  await mall.signIn('dealer')
  await page.goto('/rebateAccount')
  await page
    .getByRole('link', { name: /瓷砖达量返利/ })
    .first()
    .click()
  await expect(page.getByText('京城宏达建材经营部3号店')).toBeVisible()
  await page.getByRole('button', { name: '查看使用明细' }).click()
  await page
    .getByRole('link', { name: /查看明细/ })
    .first()
    .click()
  await expect(page.getByRole('main').getByText('筑友建材自营店')).toBeVisible()
  // The URL does not contain the used amount.
  await page.reload()
  await expect(page.getByText('产品信息')).toHaveCount(5)
  await expect(page.getByText('基本信息')).toHaveCount(0)
  await page.mouse.move(200, 500)
  await expect(async () => {
    await page.mouse.wheel(0, 1500)
    await expect(page.getByText('产品信息')).toHaveCount(7, { timeout: 300 })
  }).toPass()
  await page.goBack()

  await page.getByRole('tab', { name: '授权单位' }).click()
  const release = page.getByRole('button', { name: '解除授权' })
  await expect(page.getByText('已解除')).toHaveCount(3)
  await mall.force('/api/orvane/func/domain_rebate2b_PCRebateRuleAuthorizedRelationAuthFunc', { status: 500, times: 1 })
  for (const released of [3, 4]) {
    await release.first().click()
    await page.getByRole('button', { name: '继续' }).dblclick()
    await expect(page.getByText('已解除')).toHaveCount(released)
  }
})
