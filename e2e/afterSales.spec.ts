import type { Page } from '@playwright/test'
import { expect, test } from './mall'

const confirm = (page: Page) => page.getByRole('button', { name: '确定' }).last().click()

test('received goods go back: asked for, sent with a carrier, and refunded', async ({ page, mall }) => {
  await mall.signIn('dealer')
  await page.goto('/buyer/orders?tab=all')
  const order = page.getByRole('article').filter({ hasText: '已完成' }).first()
  await order.getByRole('button', { name: '申请售后' }).first().click()
  await page.getByRole('checkbox').first().click()
  await confirm(page)
  await page.getByRole('button', { name: '确定' }).click()
  await expect(page.getByText('请输入问题描述').last()).toBeVisible()
  await page.getByRole('textbox', { name: '问题描述' }).fill('两箱破损')
  await page.getByRole('button', { name: '确定' }).dblclick()

  const request = page.getByRole('article').first()
  await expect(request).toContainText('等待商家审核')
  const code = (await request.getAttribute('aria-label')) ?? ''
  await mall.moveOrder(code, 'agree')
  await page.reload()
  await request.getByRole('button', { name: '退回商品' }).click()
  await page.getByRole('button', { name: /物流公司/ }).click()
  await page.getByRole('radio', { name: '德邦快递' }).click()
  await page.getByRole('textbox', { name: '物流单号' }).fill('DB-1')
  await page.getByRole('button', { name: '提交' }).click()
  await expect(page.getByText('请输入正确的快递单号')).toBeVisible()
  await page.getByRole('textbox', { name: '物流单号' }).fill('DB20261223')
  await page.getByRole('button', { name: '提交' }).click()
  await expect(request).toContainText('待商家验货')

  for (const action of ['receive', 'refund']) await mall.moveOrder(code, action)
  await page.reload()
  await request.getByRole('link').first().click()
  await expect(page.getByText('您的售后已完成')).toBeVisible()
  await expect(page.getByText('两箱破损')).toBeVisible()
})
