import type { Page } from '@playwright/test'
import { doubleTap, expect, loseResponse, test, waitOutDoubleTap } from './mall'

/** Reads the text of the captcha image. */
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

/** An error below a field, not only in a temporary notice. */
const fieldError = (page: Page, text: string) =>
  page.locator(`xpath=//*[text()="${text}" and not(ancestor::*[@role="alert" or @role="dialog"])]`).filter({ visible: true })

async function getCode(page: Page) {
  await page
    .getByRole('textbox', { name: /^图[形片]验证码$/ })
    .filter({ visible: true })
    .fill(await readCaptcha(page))
  await press(page, '获取验证码')
  await expect(page.getByRole('button', { name: /后重新发送/ })).toBeVisible()
}

async function signIn(page: Page, identify: string, password: string) {
  await page.getByRole('tab', { name: '账号登录' }).click()
  await field(page, '账号/用户名/邮箱').fill(identify)
  await field(page, '密码').fill(password)
  const box = page.getByRole('checkbox', { name: '我已阅读并同意' })
  if (!(await box.isChecked())) await box.click()
  await press(page, '登录')
}

async function signOut(page: Page) {
  await page.goto('/account/setting')
  await press(page, '退出登录')
  await press(page, '确定')
  await expect(page).toHaveURL(/index$/)
}

test('an account can be created, signed out of, and recovered with a forgotten password', async ({ page, mall }) => {
  await page.goto('/login')
  await press(page, '立即注册')
  await field(page, '手机号').fill('13800000001')
  await press(page, '取消')
  await expect(fieldError(page, '账号已注册，可直接登录')).toBeVisible()
  await field(page, '手机号').fill('13912345678')
  await expect(fieldError(page, '账号已注册，可直接登录')).toHaveCount(0)

  await getCode(page)
  await field(page, '短信验证码').fill('111111')
  await field(page, '密码为6-16位数字或字母组合').fill('short')
  await field(page, '确认新密码').fill('other1')
  await press(page, '注册')
  await expect(fieldError(page, '请使用6-16位密码')).toBeVisible()
  await expect(fieldError(page, '密码和确认密码不一致，请重新输入')).toBeVisible()
  await expect(page.getByText('请同意用户注册协议')).toBeVisible()
  await page.getByRole('checkbox', { name: '我已阅读并同意' }).click()
  await field(page, '密码为6-16位数字或字母组合').fill('secret1')
  await field(page, '确认新密码').fill('secret1')
  await press(page, '注册')
  await expect(fieldError(page, '短信验证码不正确')).toBeVisible()
  await waitOutDoubleTap(page)

  await mall.force('register-by-sms-code', { status: 400, message: '短信验证码已过期，请重新获取' })
  await field(page, '短信验证码').fill('345678')
  await press(page, '注册')
  await expect(fieldError(page, '短信验证码已过期，请重新获取')).toBeVisible()
  await waitOutDoubleTap(page)
  await expect(field(page, '确认新密码')).toHaveValue('secret1')
  await press(page, '注册')
  await expect(page).toHaveURL(/login$/)
  await signIn(page, '13912345678', 'secret1')
  await expect(page).toHaveURL(/index$/)
  await signOut(page)

  await page.goto('/login')
  await page.getByRole('tab', { name: '账号登录' }).click()
  await page.getByRole('link', { name: '忘记密码' }).click()
  await field(page, '手机号').fill('13912345678')
  await getCode(page)
  await field(page, '短信验证码').fill('345678')
  await press(page, '下一步')
  await field(page, '密码为6-16位数字或字母组合').fill('secret2')
  await field(page, '确认新密码').fill('secret2')
  await press(page, '完成')
  await signIn(page, '13912345678', 'secret1')
  await expect(page.getByText('用户名或密码不正确')).toBeVisible()
  await signIn(page, '13912345678', 'secret2')
  await expect(page).toHaveURL(/index$/)
})

test('a changed password and phone number apply to the next sign-in, until the account is deleted', async ({ page, mall }) => {
  await mall.signIn('foreman')
  await page.goto('/account/setting')
  await press(page, '修改密码')
  await field(page, '原密码').fill('wrong1')
  await field(page, '新密码').fill('secret1')
  await field(page, '确认密码').fill('secret1')
  await press(page, '确认')
  await expect(fieldError(page, '原密码不正确')).toBeVisible()
  await waitOutDoubleTap(page)
  await field(page, '原密码').fill('mall1234')
  await press(page, '确认')

  await press(page, '修改手机')
  await expect(field(page, '旧手机号')).toHaveValue('13800000004')
  const unread = await readCaptcha(page)
  await press(page, '获取验证码')
  await expect(fieldError(page, '请输入图片验证码')).toBeVisible()
  await expect.poll(() => readCaptcha(page)).not.toBe(unread)
  await waitOutDoubleTap(page)
  await getCode(page)
  await field(page, '短信验证码').fill('000004')
  await press(page, '下一步')
  await page.getByRole('button', { name: '选择国家或地区，+86' }).click()
  await page.getByRole('radio', { name: '中国香港，+852' }).click()
  await field(page, '新手机号').fill('13800000001')
  await field(page, '图片验证码').fill(await readCaptcha(page))
  await press(page, '获取验证码')
  await expect(fieldError(page, '该手机号已被注册')).toBeVisible()
  await waitOutDoubleTap(page)
  await field(page, '新手机号').fill('13987654321')
  await getCode(page)
  await field(page, '短信验证码').fill('654321')
  await press(page, '完成')
  await expect(page).toHaveURL(/account\/setting$/)
  await signOut(page)

  await page.goto('/account/destroy')
  await signIn(page, '13987654321', 'secret1')
  await expect(page.getByText('将139****4321所绑定的账号注销')).toBeVisible()
  await page.getByRole('checkbox').click()
  await press(page, '下一步')
  await getCode(page)
  await field(page, '短信验证码').fill('654321')
  await page.route('**/user-destroy', loseResponse, { times: 1 })
  await press(page, '完成注销')
  await expect(page.getByText('感谢您的使用！若有需要请重新注册。')).toBeVisible()
  await press(page, '确定')
  await expect(page).toHaveURL(/index$/)
  await page.goto('/login')
  await signIn(page, '13987654321', 'secret1')
  await expect(page.getByText('用户名或密码不正确')).toBeVisible()
})

test.describe('inside WeChat', () => {
  test.use({ userAgent: 'Mozilla/5.0 (Linux; Android 14) AppleWebKit/537.36 Chrome/120.0 Mobile MicroMessenger/8.0' })

  test('a new user binds a phone number once, and is signed in directly from then on', async ({ page, mall }) => {
    // WeChat's own script is not needed here.
    await page.route('https://res.wx.qq.com/**', route => route.abort())
    await page.goto('/index')
    await mall.force('third-part/auth/wechat_mp', { status: 500 })
    await page.goto('/wechat_mp?code=1&state=mall')
    await expect(page.getByText('微信登录失败，请用其他方式登录')).toBeVisible()
    await expect(page.getByRole('button', { name: '登录', exact: true })).toBeVisible()

    await page.goto('/wechat_mp?code=1&state=mall')
    await field(page, '手机号').fill('13800000001')
    await getCode(page)
    await field(page, '短信验证码').fill('000001')
    await press(page, '确认')
    await expect(page).toHaveURL(/index$/)
    await signOut(page)
    await page.goto('/search?keyword=瓷砖')
    await page.getByRole('link', { name: '瓷砖' }).first().click()
    await expect(page).toHaveURL(/items/)
  })
})

test('signing in by text message returns to the tab that required it', async ({ page, mall }) => {
  await page.goto('/index')
  await page.getByRole('tab', { name: '购物车' }).click()
  await press(page, '登录')
  await expect(page.getByText('请先阅读并同意隐私政策和用户协议')).toBeVisible()
  // The notice must not block the page.
  await page.getByRole('checkbox', { name: '我已阅读并同意' }).click({ timeout: 1500 })

  await press(page, '获取验证码')
  await expect(page.getByText('请输入手机号')).toBeVisible()
  await field(page, '手机号').fill('13800000002')

  // A captcha can only be used once, so an error loads a new one.
  const first = await readCaptcha(page)
  await field(page, '图形验证码').fill('WRONG')
  await press(page, '获取验证码')
  await expect(page.getByText('图形验证码不正确')).toBeVisible()
  await waitOutDoubleTap(page)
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

test('repeated wrong passwords require a captcha', async ({ page, mall }) => {
  await page.goto('/login')
  await page.getByRole('checkbox', { name: '我已阅读并同意' }).click()
  await page.getByRole('tab', { name: '账号登录' }).click()
  await field(page, '账号/用户名/邮箱').fill('dealer')
  await field(page, '密码').fill('mall1234')

  // Network failures do not count as wrong passwords.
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
  await field(page, '密码').fill('mall1234')
  // Text entered before the new captcha has loaded is cleared.
  await readCaptcha(page)
  await field(page, '图形验证码').fill('XXXXX')
  await press(page, '登录')
  await expect(page.getByText('图形验证码不正确')).toBeVisible()
  // Each captcha can only be used once.
  await expect(field(page, '图形验证码')).toHaveValue('')
  await field(page, '图形验证码').fill(await readCaptcha(page))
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

test('only the addresses of dealers are audited', async ({ page, mall }) => {
  await mall.signIn('customer')
  await mall.alter<{ data: { auditStatus: string }[] }>('b2b_partner_MallAddressController/paging', ({ data }) => {
    for (const address of data) address.auditStatus = 'TO_AUTH'
  })
  await page.goto('/index')
  await page.getByRole('button', { name: '北京北京市朝阳区' }).click()
  await expect(page.getByRole('radio')).toHaveCount(3)
  await expect(page.getByText('未审核')).toHaveCount(0)

  await mall.signIn('dealer')
  await page.goto('/address/select')
  await expect(page.getByText('您暂未添加地址信息~')).toBeVisible()
})

test('prices follow the selected address, even when it is deleted', async ({ page, mall }) => {
  await mall.signIn('customer')
  await page.goto('/index')
  // Only the first ones, since the infinite list below may have grown.
  const prices = async () => (await page.getByText(/^￥\d/).allTextContents()).slice(0, 4)
  const openBook = (address: string) => page.getByRole('button', { name: address }).click()
  await expect.poll(async () => (await prices()).length).toBeGreaterThan(3)
  await page.waitForLoadState('networkidle')
  const nearby = await prices()

  await openBook('北京北京市朝阳区')
  await expect(page.getByRole('radio', { checked: true })).toContainText('建国路88号')
  // The second tap hits the home page, and must not open anything there.
  await doubleTap(page, page.getByText('世纪大道1000号'), 250)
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

test('selecting or editing an address updates prices and stock in the search and on the item', async ({ page, mall }) => {
  await mall.signIn('customer')
  await page.goto('/index')
  const listed = page.getByRole('link', { name: /雪山白通体抛釉砖/ })
  const sendTo = page.getByRole('button', { name: /^送至/ })
  const readPriceAndStock = async () => {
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
  const near = await readPriceAndStock()
  expect(near.stock).toMatch(/朝阳区\s+有货/)

  await page.getByRole('button', { name: '北京北京市朝阳区' }).click()
  await page.getByText('世纪大道1000号').click()
  const far = await readPriceAndStock()
  expect(far.stock).toMatch(/浦东新区\s+有货/)
  expect(far.price).not.toBe(near.price)
  expect(far.inList).not.toBe(near.inList)

  // The delivery address is moved back to the region of the first one.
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
  expect(await readPriceAndStock()).toEqual(near)
})

test('saving an address after a reload returns to the address book', async ({ page, mall }) => {
  await mall.signIn('customer')
  await page.goto('/address/manage')
  await page.getByRole('button', { name: '编辑' }).first().click()
  await expect(page.getByRole('textbox', { name: '手机号' })).toHaveValue('13800000001')
  await page.reload()
  await page.getByRole('button', { name: '保存' }).click()
  await expect(page).toHaveURL(/address\/manage/)
  await expect(page.getByRole('button', { name: '新建地址' })).toBeVisible()
})
