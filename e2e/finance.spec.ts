import { expect, loseResponse, test, waitOutDoubleTap } from './mall'

test('a dealer rejects a bill with a reason, and accepts another', async ({ page, mall }) => {
  await mall.signIn('dealer')
  await page.goto('/financial/management')
  const open = page.getByRole('button', { name: '确认', exact: true })
  await expect(open).toHaveCount(2)
  await open.first().click()
  await page.getByRole('radio', { name: '否' }).click()
  await page.getByRole('button', { name: '确定' }).click()
  await expect(page.getByText('请填写确认失败原因')).toBeVisible()

  const reason = page.getByRole('textbox', { name: '确认失败原因' })
  await reason.fill('少记了一笔收款')
  await mall.force('/api/orvane/func/credit_app_CustomerBillConfirmV2WebFunc', { status: 500, times: 1 })
  await page.getByRole('button', { name: '确定' }).click()
  await expect(reason).toHaveValue('少记了一笔收款')
  await waitOutDoubleTap(page)
  await page.getByRole('button', { name: '确定' }).dblclick()
  await expect(page.getByText('少记了一笔收款')).toBeVisible()

  await page.route('**/credit_app_CustomerBillConfirmV2WebFunc', loseResponse, { times: 1 })
  await open.first().click()
  await page.getByRole('button', { name: '确定' }).click()
  await expect(open).toHaveCount(0)
  await expect(page.getByRole('dialog')).toHaveCount(0)
})

test('a bill whose response was lost does not prevent another from being accepted', async ({ page, mall }) => {
  await mall.signIn('dealer')
  await page.goto('/financial/management')
  const open = page.getByRole('button', { name: '确认', exact: true })
  const accept = page.getByRole('button', { name: '确定' })
  await page.route('**/credit_app_CustomerBillConfirmV2WebFunc', loseResponse, { times: 1 })
  // The client repeats a failed reading request once.
  await page.route('**/credit_app_CustomerBillV2DetailPageWebFunc', route => route.abort(), { times: 2 })
  await open.first().click()
  await accept.click()
  await expect(page.getByText('暂时无法确认是否已处理账单')).toBeVisible()
  await page.getByRole('button', { name: '取消' }).click()
  await open.last().click()
  await accept.click()
  await expect(open).toHaveCount(0)
})

test('credit applications are limited', async ({ page, mall }) => {
  await mall.signIn('dealer')
  // A failed request for one plate does not hide the others.
  await mall.force('/api/orvane/func/credit_app_CreditPageQueryFunc', { status: 500, times: 1 })
  await page.goto('/credit/management')
  await expect(page.getByText('营业信息分享')).toBeInViewport()
  await page.getByRole('tab', { name: '促销授信' }).click()
  await page.getByRole('button', { name: '申请促销授信' }).click()
  await page.getByRole('button', { name: /授予区域公司/ }).click()
  await page.getByRole('radio', { name: '华北区域公司' }).click()
  await page.getByRole('textbox', { name: /申请额度/ }).fill('50000.01')
  await page.getByRole('button', { name: '提交' }).click()
  await expect(page.getByText('申请额度不能超过订单金额50000元')).toBeVisible()

  await page.getByRole('textbox', { name: /申请额度/ }).fill('50000')
  await page.getByRole('button', { name: /申请有效期/ }).click()
  await page.getByRole('button', { name: '确定' }).click()
  await page.getByRole('textbox', { name: /申请原因/ }).fill('旺季备货')
  // The result is unknown, so the dealer decides whether to try again.
  await page.route('**/credit_app_CreditAlterFunc', loseResponse, { times: 1 })
  await page.getByRole('button', { name: '提交' }).click()
  await expect(page.getByText('暂时无法确认是否已提交授信申请，请查看“授信管理”')).toBeVisible()
  await waitOutDoubleTap(page)
  await page.getByRole('button', { name: '提交' }).click()
  await page.getByRole('button', { name: '再试一次' }).click()
  await expect(page.getByText('申请成功')).toBeVisible()
  await expect(page).toHaveURL(/credit\/management/)

  // The link contains the totals of the account.
  await page.goto('/view/flow?isAssetsAccount=0&totalAmt=1234567&availableAmt=999999')
  for (const total of ['123.45W', '999999', '0']) await expect(page.getByText(total, { exact: true })).toBeVisible()
})
