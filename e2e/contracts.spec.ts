import type { Page } from '@playwright/test'
import { expect, test } from './mall'

async function orderFirstLine(page: Page) {
  const line = page.getByRole('checkbox').first()
  await line.click()
  await page
    .getByRole('button', { name: /发货区域/ })
    .first()
    .click()
  await page.getByRole('radio').first().click()
}

test('ordering reduces the remaining quantity of a contract', async ({ page, mall }) => {
  await mall.signIn('bigConsumer')
  await page.goto('/user/contract?tab=EXECUTING')
  await page.getByRole('button', { name: '下单' }).first().click()
  await page.getByRole('button', { name: '确定' }).click()
  await expect(page.getByText('请至少勾选一行产品')).toBeVisible()
  const most = page.getByText(/^剩余可下单数量/).first()
  await orderFirstLine(page)
  const before = Number((await most.textContent())?.replace(/\D+/, ''))
  expect(before).toBeGreaterThan(0)
  await page.getByRole('button', { name: '确定' }).click()
  await page.getByRole('button', { name: /提交订单|去支付/ }).click()
  await expect(page).toHaveURL(/cashier/)

  await page.goto('/user/contract?tab=EXECUTING')
  await page.getByRole('button', { name: '下单' }).first().click()
  await expect(most).not.toHaveText(`剩余可下单数量: ${before}`)
})
