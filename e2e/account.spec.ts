import type { Page } from '@playwright/test'
import { expect, test } from './mall'

/** What a person reads in the captcha picture. */
async function readCaptcha(page: Page) {
  const picture = page.getByRole('button', { name: '换一张图形验证码' }).locator('img').last()
  await expect(picture).toHaveAttribute('src', /captcha/)
  const drawing = await page.request.get((await picture.getAttribute('src')) ?? '')
  return /([A-Z0-9]{5})<\/text>/.exec(await drawing.text())?.[1] ?? ''
}

const field = (page: Page, name: string) => page.getByRole('textbox', { name, exact: true })
const press = (page: Page, name: string) => page.getByRole('button', { name, exact: true }).click()
const pressBeside = (page: Page, address: string, name: string) =>
  page.getByText(address).locator('xpath=ancestor::*[.//*[@role="checkbox"]][1]').getByRole('button', { name }).click()

test('signing in by text message leads back to the tab that asked for it', async ({ page, mall }) => {
  await page.goto('/index')
  await page.getByRole('tab', { name: '购物车' }).click()
  await press(page, '登录')
  await expect(page.getByText('请先阅读并同意隐私政策和用户协议')).toBeVisible()
  // The notice does not keep anybody waiting.
  await page.getByRole('checkbox', { name: '我已阅读并同意' }).click({ timeout: 1500 })

  await press(page, '获取验证码')
  await expect(page.getByText('请输入手机号')).toBeVisible()
  await field(page, '手机号').fill('13800000002')

  // A captcha serves once: after a refusal there is a new one.
  const first = await readCaptcha(page)
  await field(page, '图形验证码').fill('WRONG')
  await press(page, '获取验证码')
  await expect(page.getByText('图形验证码不正确')).toBeVisible()
  await expect.poll(() => readCaptcha(page)).not.toBe(first)
  await expect(field(page, '图形验证码')).toHaveValue('')

  await field(page, '图形验证码').fill(await readCaptcha(page))
  await mall.force('login-send-sms-code', { delay: 300 })
  await page.getByRole('button', { name: '获取验证码' }).dblclick()
  await expect(page.getByRole('button', { name: /\d+s后重新发送/ })).toBeDisabled()
  await field(page, '短信验证码').fill('000002')
  await press(page, '登录')
  await expect(page).toHaveURL(/tab-cart$/)

  await page.goBack()
  await expect(page).toHaveURL(/index$/)
})

test('a password that was wrong too often needs a captcha', async ({ page, mall }) => {
  await page.goto('/login')
  await page.getByRole('checkbox', { name: '我已阅读并同意' }).click()
  await page.getByRole('tab', { name: '账号登录' }).click()
  await field(page, '账号/用户名/邮箱').fill('dealer')
  await field(page, '密码').fill('mall1234')

  // A failure of the line is not the buyer's.
  await mall.force('login/buyer/identify', { status: 500, message: '系统繁忙' })
  await press(page, '登录')
  await expect(page.getByText('系统繁忙')).toBeVisible()

  await field(page, '密码').fill('wrong')
  for (let time = 0; time < 3; time++) {
    const refused = page.waitForResponse(/buyer\/identify/)
    await press(page, '登录')
    await refused
  }
  await expect(page.getByText('用户名或密码不正确').first()).toBeVisible()
  await press(page, '登录')
  await field(page, '图形验证码').fill(await readCaptcha(page))
  await field(page, '密码').fill('mall1234')
  await field(page, '密码').press('Enter')
  await expect(page).toHaveURL(/index$/)
})

test("a dealer's address book: outside the sales area, edited, made default, deleted", async ({ page, mall }) => {
  await mall.signIn('dealer')
  await page.goto('/address/manage')
  await expect(page.getByText('审核中')).toHaveCount(1)

  await press(page, '新建地址')
  await press(page, '保存')
  await expect(page.getByText('请输入收货人姓名')).toBeVisible()
  await field(page, '收货人').fill('王建国')
  await field(page, '手机号').fill('13800000002')
  await field(page, '详细地址').fill('天府大道100%号')
  await page.getByRole('button', { name: /朝阳区/ }).click()
  const regions = page.getByRole('dialog')
  await regions.getByRole('button', { name: '北京', exact: true }).click()
  for (const name of ['四川省', '成都市', '武侯区']) await regions.getByRole('radio', { name }).click()
  await regions.getByRole('button', { name: '关闭' }).click()
  await expect(page.getByRole('button', { name: /四川省.成都市.武侯区/ })).toBeVisible()
  await press(page, '保存')
  await press(page, '取消')
  await expect(field(page, '详细地址')).toHaveValue('天府大道100%号')
  await press(page, '保存')
  await press(page, '确定')
  await expect(page.getByText('四川省成都市武侯区天府大道100%号')).toBeVisible()
  await expect(page.getByText('审核中')).toHaveCount(2)

  await pressBeside(page, '中山东路39号', '编辑')
  await field(page, '详细地址').fill('裕华路7号')
  await press(page, '保存')
  await expect(page.getByText('长安区裕华路7号')).toBeVisible()

  await page.getByText('裕华路7号').locator('xpath=ancestor::*[.//*[@role="checkbox"]][1]').getByRole('checkbox').click()
  await expect(page.getByRole('checkbox', { checked: true })).toHaveCount(1)
  await pressBeside(page, '建国路88号', '删除')
  await press(page, '确定')
  await expect(page.getByText('建国路88号')).toHaveCount(0)
  await expect(page.getByRole('button', { name: '删除' })).toHaveCount(0)
})

test('prices follow the chosen address, also when it is deleted', async ({ page, mall }) => {
  await mall.signIn('customer')
  await page.goto('/index')
  const prices = () => page.getByText(/^￥\d/).allTextContents()
  const openBook = (address: string) => page.getByRole('button', { name: address }).click()
  await expect.poll(async () => (await prices()).length).toBeGreaterThan(3)
  await page.waitForLoadState('networkidle')
  const nearby = await prices()

  await openBook('北京北京市朝阳区')
  await expect(page.getByRole('radio', { checked: true })).toContainText('建国路88号')
  await page.getByText('世纪大道1000号').click()
  await expect(page).toHaveURL(/index$/)
  await expect.poll(prices).not.toEqual(nearby)

  await openBook('上海上海市浦东新区')
  await press(page, '管理')
  await pressBeside(page, '世纪大道1000号', '删除')
  await press(page, '确定')
  await expect(page.getByText('世纪大道1000号')).toHaveCount(0)
  await press(page, '返回')
  await press(page, '返回')
  await expect(page.getByRole('button', { name: '北京北京市朝阳区' })).toBeVisible()
  await expect.poll(prices).toEqual(nearby)
})

test('another address changes price and stock in the search and on the item, and so does an edited one', async ({
  page,
  mall,
}) => {
  await mall.signIn('customer')
  await page.goto('/index')
  const listed = page.getByRole('link', { name: /雪山白通体抛釉砖/ })
  const sendTo = page.getByRole('button', { name: /^送至/ })
  const look = async () => {
    await page.getByRole('search').click()
    await page.getByRole('searchbox').fill('雪山白通体抛釉砖')
    await page.getByRole('searchbox').press('Enter')
    await expect(listed).toContainText('￥')
    const inList = await listed.innerText()
    await listed.click()
    await expect(sendTo).toBeVisible()
    const price = await page.getByText(/^￥/).filter({ visible: true }).first().locator('..').innerText()
    const seen = { inList, price, stock: await sendTo.innerText() }
    await page.getByRole('button', { name: '更多' }).click()
    await page.getByRole('link', { name: '首页' }).click()
    await expect(page).toHaveURL(/index$/)
    return seen
  }
  await expect(page.getByRole('button', { name: '北京北京市朝阳区' })).toBeVisible()
  const near = await look()
  expect(near.stock).toMatch(/朝阳区\s+库存: 60/)

  await page.getByRole('button', { name: '北京北京市朝阳区' }).click()
  await page.getByText('世纪大道1000号').click()
  const far = await look()
  expect(far.stock).toMatch(/浦东新区\s+有货/)
  expect(far.price).not.toBe(near.price)
  expect(far.inList).not.toBe(near.inList)

  // The address that goods are sent to moves back to where the first one is.
  await page.getByRole('button', { name: '上海上海市浦东新区' }).click()
  await press(page, '管理')
  await pressBeside(page, '世纪大道1000号', '编辑')
  await page
    .getByRole('button', { name: /浦东新区/ })
    .filter({ visible: true })
    .click()
  const regions = page.getByRole('dialog')
  await regions.getByRole('button', { name: '上海', exact: true }).click()
  for (const name of ['北京', '北京市', '朝阳区', '建外街道']) await regions.getByRole('radio', { name, exact: true }).click()
  await expect(regions).toBeHidden()
  await press(page, '保存')
  await expect(
    page.getByText('北京北京市朝阳区建外街道世纪大道1000号').or(page.getByText('北京北京市朝阳区世纪大道1000号')),
  ).toBeVisible()
  await press(page, '返回')
  await press(page, '返回')
  expect(await look()).toEqual(near)
})

test('after a reload a saved address leads back to the address book', async ({ page, mall }) => {
  await mall.signIn('customer')
  await page.goto('/address/manage')
  await page.getByRole('button', { name: '编辑' }).first().click()
  await expect(page.getByRole('textbox', { name: '手机号' })).toHaveValue('13800000001')
  await page.reload()
  await page.getByRole('button', { name: '保存' }).click()
  await expect(page).toHaveURL(/address\/manage/)
  await expect(page.getByRole('button', { name: '新建地址' })).toBeVisible()
})
