import { expect, test } from './mall'

test('goods are made to a dealer’s wishes, and ordered once they are', async ({ page, mall }) => {
  await mall.signIn('dealer')
  await page.goto('/items/2002/10035')
  await page.getByRole('button', { name: '发起定制' }).click()
  await page.getByRole('button', { name: '提交' }).click()
  await expect(page.getByText('需求内容为1-200个字符')).toBeVisible()
  await page.getByRole('textbox', { name: '定制需求' }).fill('四边封边')
  await page.getByRole('textbox', { name: '数量' }).fill('60')
  await page.getByRole('button', { name: '提交' }).dblclick()
  await expect(page.getByRole('button', { name: '取消申请' }).first()).toBeVisible()

  await mall.moveOrder('custom-item', 'offer')
  await page.reload()
  await page.getByRole('button', { name: '下单' }).first().click()
  await page.getByRole('button', { name: '确定' }).click()
  await expect(page.getByText('请选择发货地址')).toBeVisible()
  await page.getByRole('button', { name: /发货区域/ }).click()
  await page.getByRole('radio').first().click()
  await page.getByRole('button', { name: '确定' }).click()
  await page.getByRole('button', { name: '提交订单' }).click()
  await expect(page).toHaveURL(/cashier/)
  // What was made is ordered once.
  await page.goBack()
  await expect(page.getByText('该申请单暂不能下单')).toBeVisible()
  await page.goto('/buyer/custom-apply/list?tab=HAS_TRADE')
  await expect(page.getByText(/^DD/).first()).toBeVisible()
})
