import type { Page } from '@playwright/test'
import { expect, test } from './mall'

test.beforeEach(async ({ mall, page }) => {
  await mall.signIn('dealer')
  await page.goto('/address/create')
})

const field = (page: Page) => page.getByRole('button', { name: /^所在地区/ })
const sheet = (page: Page) => page.getByRole('dialog', { name: '请选择所在地区' })

async function choose(page: Page, ...names: string[]) {
  for (const name of names) await sheet(page).getByRole('radio', { name, exact: true }).click()
}

/** Saves the address, and returns the names of the submitted region. */
async function sentRegion(page: Page) {
  await page.getByRole('textbox', { name: '收货人' }).fill('王建国')
  await page.getByRole('textbox', { name: '手机号' }).fill('13800000002')
  await page.getByRole('textbox', { name: '详细地址' }).fill('城南路8号')
  const saving = page.waitForRequest(request => /MallAddressController.*create/.test(request.url() + request.postData()))
  await page.getByRole('button', { name: '保存' }).click()
  return [...((await saving).postData() ?? '').matchAll(/"districtName":"([^"]*)"/g)].map(([, name]) => name).join(' ')
}

test('a region can be selected down to the street, and is shown and sent completely', async ({ page }) => {
  await field(page).click()
  await sheet(page).getByRole('button', { name: '北京', exact: true }).click()
  await choose(page, '河北省', '保定市', '莲池区')
  const street = sheet(page).getByRole('radio').first()
  const name = await street.getAttribute('aria-label')
  await street.click()
  await expect(sheet(page)).toHaveCount(0)
  await expect(field(page)).toHaveAccessibleName(`所在地区：河北省 保定市 莲池区 ${name}`)
  expect(await sentRegion(page)).toBe(`河北省 保定市 莲池区 ${name}`)
})

test('closing the picker before selecting a county keeps the region, and the street is optional', async ({ page }) => {
  await field(page).click()
  await sheet(page).getByRole('button', { name: '北京', exact: true }).click()
  await choose(page, '河北省', '保定市')
  await expect(sheet(page).getByRole('radio', { name: '莲池区' })).toBeVisible()
  await page.getByTestId('overlay-mask').click({ position: { x: 195, y: 40 } })
  await expect(sheet(page)).toHaveCount(0)
  await expect(field(page)).toHaveAccessibleName(/北京市 朝阳区/)

  await field(page).click()
  await sheet(page).getByRole('button', { name: '北京', exact: true }).click()
  await choose(page, '河北省', '保定市', '莲池区')
  await expect(sheet(page).getByRole('button', { name: '请选择街道' })).toBeVisible()
  await page.keyboard.press('Escape')
  await expect(sheet(page)).toHaveCount(0)
  await expect(field(page)).toHaveAccessibleName('所在地区：河北省 保定市 莲池区')
  expect(await sentRegion(page)).toBe('河北省 保定市 莲池区')
})

test('on a slow network, the picker never offers districts of another parent', async ({ mall, page }) => {
  await field(page).click()
  await sheet(page).getByRole('button', { name: '北京', exact: true }).click()
  await mall.force('md2b_PagingDistrictBOBuiltInFunc', { delay: 2000, times: 2 })
  await choose(page, '河北省')
  await expect(sheet(page).getByRole('radio')).toHaveCount(0)
  // Selects another province while the cities of the first are loading.
  await sheet(page).getByRole('button', { name: '河北省' }).click()
  await choose(page, '北京')
  await expect(sheet(page).getByRole('radio').first()).toHaveAccessibleName('北京市')
})

test('an address that is being saved accepts no changes, which would get lost', async ({ mall, page }) => {
  const detail = page.getByRole('textbox', { name: '详细地址' })
  await page.getByRole('textbox', { name: '收货人' }).fill('王建国')
  await page.getByRole('textbox', { name: '手机号' }).fill('13800000002')
  await detail.fill('城南路8号')
  await mall.force('b2b_partner_MallAddressController/validate', { delay: 3000 })
  await page.getByRole('button', { name: '保存' }).click()
  await detail.click({ force: true })
  await page.keyboard.type('楼')
  await expect(detail).toHaveValue('城南路8号')
  await expect(page.getByText('创建成功')).toBeVisible()
})
