import { expect, loseResponse, test } from './mall'

test('an invoice title is validated field by field, and then available for the next order', async ({ page, mall }) => {
  await mall.signIn('foreman')
  await page.goto('/invoice/manage')
  await page.getByRole('button', { name: '新建发票' }).click()
  const choose = async (field: string, option: string) => {
    await page.getByRole('button', { name: field }).click()
    await page.getByRole('radio', { name: option }).click()
  }
  await choose('发票类型', '增值税专用发票')
  await choose('抬头类型', '单位')
  const field = (name: string) => page.getByRole('textbox', { name })
  await field('发票抬头').fill('李师傅装饰工程有限公司')
  await field('开户银行').fill('工商银行')
  await field('账户名称').fill('李师傅装饰')
  await page.getByRole('button', { name: '提交' }).click()
  for (const fault of ['请输入纳税识别号', '请输入银行账号', '请输入邮箱']) await expect(page.getByText(fault)).toBeVisible()

  await field('纳税识别号').fill('91110105MA001234X2')
  await field('银行账号').fill('6222020200112233445')
  await field('接收邮箱').fill('li@mall.test')
  await field('联系方式').fill('010-65881234-8001')
  // The title is created only once, although the response is lost.
  await page.route('**/b2b_partner_MallBuyerInvoiceController/create', loseResponse, { times: 1 })
  await page.getByRole('button', { name: '提交' }).click()
  await expect(page.getByText('创建成功')).toBeVisible()
  const card = page.getByRole('group', { name: '李师傅装饰工程有限公司' })
  await card.getByRole('checkbox').click()
  await expect(card.getByText('默认发票', { exact: true })).toBeVisible()
  await expect(card.getByRole('button', { name: '删除' })).toHaveCount(0)

  // If the user leaves before the response arrives, the page must not navigate back again.
  await page.goto('/buyer/index')
  await page.goto('/invoice/manage')
  await card.getByRole('button', { name: '编辑' }).click()
  await expect(field('发票抬头')).toHaveValue('李师傅装饰工程有限公司')
  await expect(field('联系方式')).toHaveValue('010-65881234-8001')
  await mall.force('/api/orvane/logicController/b2b_partner_MallBuyerInvoiceController/edit', { delay: 800, times: 1 })
  await page.getByRole('button', { name: '提交' }).click()
  await page.goBack()
  await expect(page.getByText('编辑成功')).toBeVisible()
  await expect(page).toHaveURL(/invoice\/manage/)

  await page.goto('/items/2002/10035')
  await page.getByRole('button', { name: '立即购买' }).click()
  await page.getByRole('dialog').getByRole('button', { name: '立即购买' }).click()
  await page.getByRole('switch', { name: '是否开具发票' }).click()
  await page.getByRole('button', { name: /开票信息/ }).click()
  await expect(page.getByRole('radio', { name: /李师傅装饰工程有限公司/ })).toBeVisible()
  await page.getByRole('radio', { name: '赵师傅 增值税普通发票' }).click()
  await expect(page.getByRole('button', { name: /开票信息/ })).toContainText('赵师傅')
})
