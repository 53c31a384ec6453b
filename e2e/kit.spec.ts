import { expect, type Locator, type Page } from '@playwright/test'
import { test } from './mall'

test.beforeEach(({ page }) => page.goto('/gallery'))

const section = (page: Page, name: string) => page.getByRole('region', { name, exact: true })

/** Drags sideways with the mouse, from the middle of a box. */
async function drag(page: Page, box: Locator, distance: number) {
  await box.scrollIntoViewIfNeeded()
  const { x, y, width, height } = (await box.boundingBox()) ?? { x: 0, y: 0, width: 0, height: 0 }
  const [fromX, fromY] = [x + width / 2, y + height / 2]
  await page.mouse.move(fromX, fromY)
  await page.mouse.down()
  await page.mouse.move(fromX + distance, fromY, { steps: 8 })
  await page.mouse.up()
}

test('a carousel turns under the mouse and the arrow keys, and goes round', async ({ page }) => {
  const carousel = section(page, 'Carousel')
  const slides = carousel.getByRole('group', { name: '轮播' })
  await drag(page, slides, -200)
  await expect(carousel).toContainText('第 2 页，已按：无')

  await slides.focus()
  await page.keyboard.press('ArrowRight')
  await expect(carousel).toContainText('第 3 页')
  await page.keyboard.press('ArrowRight')
  await expect(carousel).toContainText('第 1 页')
  await drag(page, slides, 200)
  await expect(carousel).toContainText('第 3 页')

  await carousel.getByRole('button', { name: '涂料' }).click()
  await expect(carousel).toContainText('已按：涂料')
})

test('a carousel plays by itself, but not for those who want less motion', async ({ page }) => {
  const carousel = section(page, 'Carousel 自动播放')
  await expect(carousel).toContainText('第 3 页')

  await page.emulateMedia({ reducedMotion: 'reduce' })
  await page.reload()
  await expect(carousel).toContainText('第 1 页')
  await page.waitForTimeout(2500)
  await expect(carousel).toContainText('第 1 页')
})

test('tabs change by press, key and swipe', async ({ page }) => {
  const tabs = section(page, 'Tabs')
  await tabs.getByRole('tab', { name: '待付款' }).click()
  await expect(tabs.getByText('待付款订单')).toBeInViewport({ ratio: 1 })
  await tabs.getByRole('tab', { name: '全部' }).press('Space')
  await expect(tabs).toContainText('已选：全部')
  await drag(page, tabs.getByText('全部订单'), -200)
  await expect(tabs.getByRole('tab', { name: '待付款' })).toHaveAttribute('aria-selected', 'true')
  await expect(tabs).toContainText('已选：待付款')
})

test('more than ten tabs can be chosen from a panel', async ({ page }) => {
  const tabs = section(page, 'Tabs 多标签')
  await tabs.scrollIntoViewIfNeeded()
  await expect(tabs.getByRole('tab', { name: '6月账单' })).toBeInViewport({ ratio: 1 })
  await tabs.getByRole('button', { name: '全部标签' }).click()
  await page.getByRole('dialog').getByRole('checkbox', { name: '12月账单' }).click()
  await expect(tabs.getByRole('tab', { name: '12月账单' })).toHaveAttribute('aria-selected', 'true')
  await expect(tabs.getByRole('tab', { name: '12月账单' })).toBeInViewport({ ratio: 1 })
})

test('a row slides open under the mouse and shows its button to the keyboard', async ({ page }) => {
  const rows = section(page, 'SwipeAction')
  const remove = rows.getByRole('button', { name: '删除' })
  await expect(remove.first()).not.toBeInViewport()
  await drag(page, rows.getByText('瓷砖'), -80)
  await remove.first().click()
  await expect(rows.getByText('瓷砖')).toHaveCount(0)

  await remove.first().focus()
  await expect(remove.first()).toBeInViewport({ ratio: 1 })
  await page.keyboard.press('Enter')
  await expect(remove).toHaveCount(1)
})

test('boxes, radios and switches answer to the space bar', async ({ page }) => {
  const box = page.getByRole('checkbox', { name: '设为默认' }).first()
  await box.press('Space')
  await expect(box).toBeChecked()
  await page.getByRole('radio', { name: '送货' }).press('Space')
  await expect(section(page, 'Radio')).toContainText('已选：送货')
  await expect(page.getByRole('radio', { name: '自提' })).not.toBeChecked()
  await page.getByRole('switch', { name: '使用返利' }).press('Space')
  await expect(page.getByRole('switch', { name: '使用返利' })).toBeChecked()
})

test('a letter brings its section to the top', async ({ page }) => {
  const list = section(page, 'IndexList')
  await list.getByRole('button', { name: 'D', exact: true }).click()
  await expect(list.getByText('丹麦')).toBeInViewport({ ratio: 1 })
  await expect(list.getByText('澳大利亚')).not.toBeInViewport()
})
