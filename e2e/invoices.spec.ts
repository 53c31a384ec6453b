import { expect, test } from './mall'

test('a title is refused beside what is wrong, then serves at the next order', async ({ page, mall }) => {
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
  await field('纳税识别号').fill('123')
  await field('开户银行').fill('工商银行')
  await field('银行账号').fill('abc')
  await field('账户名称').fill('李师傅装饰')
  await field('接收邮箱').fill('nobody')
  await page.getByRole('button', { name: '提交' }).click()
  for (const fault of ['请输入正确的纳税识别号', '请输入正确的银行账号', '请输入正确的邮箱'])
    await expect(page.getByText(fault)).toBeVisible()

  await field('纳税识别号').fill('91110105MA001234X2')
  await field('银行账号').fill('6222020200112233445')
  await field('接收邮箱').fill('li@mall.test')
  await page.getByRole('button', { name: '提交' }).click()
  const card = page.getByRole('group', { name: '李师傅装饰工程有限公司' })
  await card.getByRole('checkbox').click()
  await expect(card.getByText('默认发票', { exact: true })).toBeVisible()
  await expect(card.getByRole('button', { name: '删除' })).toHaveCount(0)

  await page.goto('/items/2002/10035')
  await page.getByRole('button', { name: '立即购买' }).click()
  await page.getByRole('dialog').getByRole('button', { name: '立即购买' }).click()
  await page.getByRole('switch', { name: '是否开具发票' }).click()
  await page.getByRole('button', { name: /开票信息/ }).click()
  await expect(page.getByRole('radio', { name: /李师傅装饰工程有限公司/ })).toBeVisible()
})
