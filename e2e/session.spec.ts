import type { Page } from '@playwright/test'
import { expect, loseResponse, test } from './mall'

const submit = (page: Page) => page.getByRole('button', { name: '提交订单' })
const remark = (page: Page) => page.getByRole('textbox', { name: '备注' })
const endSession = (page: Page) => page.request.post('/api/user/web/login/logout')

/** A pending request of the page may open the sign-in page before the press does. */
async function submitWithoutSession(page: Page) {
  await endSession(page)
  await expect(async () => {
    if (await submit(page).isVisible()) await submit(page).click({ timeout: 1000 })
    await expect(page.getByRole('tab', { name: '账号登录' })).toBeVisible({ timeout: 1000 })
  }).toPass()
}

async function signIn(page: Page, mobile: string) {
  await page.getByRole('tab', { name: '账号登录' }).click()
  await page.getByRole('textbox', { name: '账号/用户名/邮箱' }).fill(mobile)
  await page.getByRole('textbox', { name: '密码' }).fill('mall1234')
  await page.getByRole('checkbox').click()
  await page.getByRole('button', { name: '登录', exact: true }).click()
}

async function openConfirmation(page: Page) {
  await page.goto('/items/2002/10035')
  await page.getByRole('button', { name: '立即购买' }).click()
  await page.getByRole('dialog', { name: '选择规格' }).getByRole('button', { name: '立即购买' }).click()
  await expect(submit(page)).toBeVisible()
}

test('after signing in again the order is unchanged, but another user does not see it', async ({ page, mall }) => {
  await mall.signIn('dealer')
  await openConfirmation(page)
  await remark(page).fill('请送到工地三号门')
  await submitWithoutSession(page)
  await signIn(page, '13800000002')
  await expect(remark(page)).toHaveValue('请送到工地三号门')

  await submitWithoutSession(page)
  await signIn(page, '13800000001')
  await expect(page).toHaveURL(/index$/)
  await openConfirmation(page)
  await expect(remark(page)).toHaveValue('')
})

test('an order whose response was lost before the session ended is not placed again', async ({ page, mall }) => {
  await mall.signIn('dealer')
  await openConfirmation(page)
  const created: string[] = []
  await page.route('**/*CreateTradeOrder*', route => {
    created.push(route.request().url())
    return loseResponse(route)
  })
  const lookup = '**/domain_trade2b_PageTradeOrderWebFunc'
  await page.route(lookup, route => route.abort())
  await submit(page).click()
  await expect(page.getByText('暂时无法确认是否已提交订单')).toBeVisible()
  await page.unroute(lookup)
  await submitWithoutSession(page)
  await signIn(page, '13800000002')
  await submit(page).click()
  await expect(page).toHaveURL(/cashier/)
  expect(created).toHaveLength(1)
})

test('after another user has signed in elsewhere, nothing is ordered for them and the old data disappears', async ({
  page,
  mall,
  context,
}) => {
  await mall.signIn('dealer')
  await openConfirmation(page)
  const created: string[] = []
  page.on('request', request => request.url().includes('CreateTradeOrder') && created.push(request.url()))
  // The change happens in another client of the same browser, which sends no notification.
  await mall.signIn('subAccount')
  await submit(page).click()
  await expect(page.getByText('登录账号已切换')).toBeVisible()
  await expect(page).toHaveURL(/index$/)

  await openConfirmation(page)
  const other = await context.newPage()
  await other.goto('/login')
  await signIn(other, '13800000001')
  await expect(page).toHaveURL(/index$/)
  expect(created).toEqual([])
})

test('a half-filled form is restored after signing in again', async ({ page, mall }) => {
  await mall.signIn('customer')
  await page.goto('/address/manage')
  await page.getByRole('button', { name: '编辑' }).first().click()
  const street = page.getByRole('textbox', { name: '详细地址' })
  await street.fill('光华路9号世贸天阶2层')
  await endSession(page)
  await page.getByRole('button', { name: '保存' }).click()
  await signIn(page, '13800000001')
  await expect(street).toHaveValue('光华路9号世贸天阶2层')
  await page.goBack()
  await page.getByRole('button', { name: '编辑' }).first().click()
  await expect(street).not.toHaveValue('光华路9号世贸天阶2层')
})

test('the variant and the quantity chosen on an item page are still there after signing in again', async ({ page, mall }) => {
  await mall.signIn('dealer')
  await page.goto('/items/2002/10035')
  const sheet = page.getByRole('dialog', { name: '选择规格' })
  const add = page.getByRole('button', { name: '加入购物车' })
  await add.click()
  await sheet.getByRole('radio', { name: '12mm' }).click()
  await sheet.getByRole('radio', { name: '防潮' }).click()
  await sheet.getByLabel('数量').fill('120')
  await sheet.getByLabel('数量').blur()
  await expect(sheet).toContainText('下单数量: 120张')
  await endSession(page)
  await sheet.getByRole('button', { name: '加入购物车' }).click()
  await signIn(page, '13800000002')
  await add.click()
  await expect(sheet.getByRole('radio', { checked: true })).toHaveText(['12mm', '防潮'])
  await expect(sheet).toContainText('下单数量: 120张')
})

test('an order survives the reload caused by a missing chunk', async ({ page, mall }) => {
  await mall.signIn('dealer')
  let documents = 0
  page.on('request', request => request.isNavigationRequest() && documents++)
  await page.route(/assets\/PreOrder-/, route => (documents < 2 ? route.fulfill({ status: 404 }) : route.continue()))
  await openConfirmation(page)
  expect(documents).toBe(2)
  await submit(page).click()
  await expect(page).toHaveURL(/cashier/)
})

test('if the session expires in the cart or at the cashier, signing in returns there without losing data or paying twice', async ({
  page,
  mall,
}) => {
  await mall.signIn('dealer')
  await page.goto('/buyer/tab-cart')
  const toOrder = page.getByRole('button', { name: '去结算(3)' })
  await expect(toOrder).toBeVisible()
  // After this time the cart refetches before ordering, and finds the empty cart of a guest.
  await page.waitForTimeout(3000)
  await endSession(page)
  await toOrder.click()
  await signIn(page, '13800000002')
  await toOrder.click()
  await submit(page).click()

  const pay = page.getByRole('button', { name: '确定支付' })
  const deposit = page.getByRole('checkbox', { name: '定金预存款' })
  await deposit.click()
  await expect(deposit).not.toBeChecked()
  await endSession(page)
  await pay.click()
  await signIn(page, '13800000002')
  await expect(deposit).not.toBeChecked()
  await pay.click()
  await expect(page.getByRole('heading', { name: '支付成功' })).toBeVisible()
})

test('an order cannot be paid from the accounts of a user who has signed in elsewhere', async ({ page, mall }) => {
  await mall.signIn('dealer')
  await openConfirmation(page)
  await submit(page).click()
  const pay = page.getByRole('button', { name: '确定支付' })
  await expect(pay).toBeVisible()
  const paid: string[] = []
  page.on('request', request => request.url().includes('CommitCounter') && paid.push(request.url()))
  await mall.signIn('subAccount')
  await pay.click()
  await expect(page.getByText('登录账号已切换')).toBeVisible()
  await expect(page).toHaveURL(/index$/)
  expect(paid).toEqual([])
})

test('another user who signs in at the cashier can return to the item', async ({ page, mall }) => {
  await mall.signIn('dealer')
  await openConfirmation(page)
  await submit(page).click()
  const pay = page.getByRole('button', { name: '确定支付' })
  await expect(pay).toBeVisible()
  await endSession(page)
  await pay.click()
  await signIn(page, '13800000001')
  await expect(page).toHaveURL(/index$/)
  await page.goBack()
  await expect(page).toHaveURL(/items\/2002\/10035$/)
  await expect(page.getByRole('button', { name: '立即购买' })).toBeVisible()
})
