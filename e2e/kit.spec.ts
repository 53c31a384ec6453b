import { expect, type Locator, type Page } from '@playwright/test'
import { test, waitOutDoubleTap } from './mall'

test.beforeEach(async ({ page }) => {
  await page.goto('/gallery')
  await section(page, 'Stepper').waitFor()
  await waitOutDoubleTap(page)
})

const section = (page: Page, name: string) => page.getByRole('region', { name, exact: true })

/** Drags horizontally with the mouse, starting in the centre of an element. */
async function drag(page: Page, box: Locator, distance: number) {
  await box.scrollIntoViewIfNeeded()
  const { x, y, width, height } = (await box.boundingBox()) ?? { x: 0, y: 0, width: 0, height: 0 }
  const [fromX, fromY] = [x + width / 2, y + height / 2]
  await page.mouse.move(fromX, fromY)
  await page.mouse.down()
  await page.mouse.move(fromX + distance, fromY, { steps: 8 })
  await page.mouse.up()
}

test('a carousel can be controlled by mouse and arrow keys, and loops', async ({ page }) => {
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

test('a carousel plays automatically, except with reduced motion', async ({ page }) => {
  const carousel = section(page, 'Carousel 自动播放')
  await carousel.scrollIntoViewIfNeeded()
  await expect(carousel).toContainText('第 3 页')

  await page.emulateMedia({ reducedMotion: 'reduce' })
  await page.reload()
  await carousel.scrollIntoViewIfNeeded()
  await expect(carousel).toContainText('第 1 页')
  await page.waitForTimeout(2500)
  await expect(carousel).toContainText('第 1 页')
})

test('tabs can be switched by press, key and swipe', async ({ page }) => {
  const tabs = section(page, 'Tabs')
  await tabs.getByRole('tab', { name: '待付款' }).click()
  await expect(tabs.getByText('待付款订单')).toBeInViewport({ ratio: 1 })
  await tabs.getByRole('tab', { name: '全部' }).press('Space')
  await expect(tabs).toContainText('已选：全部')
  await drag(page, tabs.getByText('全部订单'), -200)
  await expect(tabs.getByRole('tab', { name: '待付款' })).toHaveAttribute('aria-selected', 'true')
  await expect(tabs).toContainText('已选：待付款')
})

test('more than ten tabs can be selected from a panel', async ({ page }) => {
  const tabs = section(page, 'Tabs 多标签')
  await tabs.scrollIntoViewIfNeeded()
  await expect(tabs.getByRole('tab', { name: '6月账单' })).toBeInViewport({ ratio: 1 })
  await tabs.getByRole('button', { name: '全部标签' }).click()
  await page.getByRole('dialog').getByRole('checkbox', { name: '12月账单' }).click()
  await expect(tabs.getByRole('tab', { name: '12月账单' })).toHaveAttribute('aria-selected', 'true')
  await expect(tabs.getByRole('tab', { name: '12月账单' })).toBeInViewport({ ratio: 1 })
})

test('a row can be opened by mouse, and its button is reachable by keyboard', async ({ page }) => {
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

test('checkboxes, radio buttons and switches react to the space bar', async ({ page }) => {
  const box = page.getByRole('checkbox', { name: '设为默认' }).first()
  await box.press('Space')
  await expect(box).toBeChecked()
  await page.getByRole('radio', { name: '送货' }).press('Space')
  await expect(section(page, 'Radio')).toContainText('已选：送货')
  await expect(page.getByRole('radio', { name: '自提' })).not.toBeChecked()
  await page.getByRole('switch', { name: '使用返利' }).press('Space')
  await expect(page.getByRole('switch', { name: '使用返利' })).toBeChecked()
})

test('pressing a letter scrolls to its section', async ({ page }) => {
  const list = section(page, 'IndexList')
  await list.getByRole('button', { name: 'D', exact: true }).click()
  await expect(list.getByText('丹麦')).toBeInViewport({ ratio: 1 })
  await expect(list.getByText('澳大利亚')).not.toBeInViewport()
})

/** Drags with a finger, and pauses before the release. */
async function swipe(page: Page, box: Locator, distance: { x?: number; y?: number }) {
  // Waits until a sheet has slid in and accepts presses.
  await box.click({ trial: true })
  // The click may have scrolled the page, and rows only slide open after a pause.
  await page.waitForTimeout(250)
  const { x, y, width, height } = (await box.boundingBox()) ?? { x: 0, y: 0, width: 0, height: 0 }
  const finger = await page.context().newCDPSession(page)
  const move = (type: 'touchStart' | 'touchMove', part: number) =>
    finger.send('Input.dispatchTouchEvent', {
      type,
      touchPoints: [{ x: x + width / 2 + part * (distance.x ?? 0), y: y + height / 2 + part * (distance.y ?? 0) }],
    })
  await move('touchStart', 0)
  for (let step = 1; step <= 10; step++) await move('touchMove', step / 10)
  await page.waitForTimeout(100)
  await finger.send('Input.dispatchTouchEvent', { type: 'touchEnd', touchPoints: [] })
  await finger.detach()
}

test('a wheel picker can be controlled by finger, mouse and keys, and discards cancelled changes', async ({ page }) => {
  const row = section(page, 'Picker').getByText('门店')
  const wheel = page.getByRole('dialog', { name: '选择门店' }).getByRole('slider')
  const expectValue = (text: string) => expect(wheel).toHaveAttribute('aria-valuetext', text)

  // Releasing the mouse outside of the row cancels the press.
  await row.hover()
  await page.mouse.down()
  await page.mouse.move(8, 8)
  await page.mouse.up()
  await page.waitForTimeout(300)
  await expect(wheel).toHaveCount(0)

  await row.click()
  await swipe(page, wheel, { y: -88 })
  await expectValue('城西店')
  await page.getByRole('button', { name: '取消' }).click()
  await expect(wheel).toHaveCount(0)
  await row.click()
  await expectValue('城南店')

  await wheel.press('ArrowDown')
  await page.getByRole('button', { name: '确定' }).click()
  await expect(section(page, 'Picker')).toContainText('城北店')
  await expect(wheel).toHaveCount(0)

  await row.click()
  await expectValue('城北店')
  await wheel.hover()
  await page.mouse.wheel(0, 44)
  await expectValue('城西店')
  await page.keyboard.press('Escape')
  await expect(wheel).toHaveCount(0)
  await expect(section(page, 'Picker')).toContainText('城北店')
})

test('the last day of a long month becomes the last day of a short one', async ({ page }) => {
  await section(page, 'Picker').getByText('日期').click()
  const [year, month, day] = await page.getByRole('dialog', { name: '选择日期' }).getByRole('slider').all()
  if (!year || !month || !day) throw new Error('A date picker has three wheels')
  await month.press('End')
  await day.press('End')
  await expect(day).toHaveAttribute('aria-valuetext', '31日')
  await swipe(page, month, { y: 44 })
  await expect(month).toHaveAttribute('aria-valuetext', '11月')
  await expect(day).toHaveAttribute('aria-valuetext', '30日')
  await page.getByRole('button', { name: '确定' }).click()
  await expect(section(page, 'Picker')).toContainText(/\d{4}-11-30/)
})

test('a row can be opened by swiping', async ({ page }) => {
  const rows = section(page, 'SwipeAction')
  const remove = rows.getByRole('button', { name: '删除' }).nth(1)
  const open = async () => {
    await swipe(page, rows.getByText('水泥'), { x: -100 })
    // The tap may have scrolled the page.
    await rows.evaluate(section => section.scrollIntoView({ block: 'center' }))
    await expect(remove).toBeInViewport({ ratio: 1 })
  }
  await open()
  // The first tap closes an open row, whether it hits the row or something else.
  const cover = (await rows.getByRole('button', { name: '收起' }).boundingBox()) ?? { x: 0, y: 0, width: 0, height: 0 }
  // Playwright's own tap would scroll the whole row into view, and thereby close it.
  await page.touchscreen.tap(cover.x + cover.width / 2, cover.y + cover.height / 2)
  await expect(remove).not.toBeInViewport()
  await open()
  await rows.getByText('涂料').tap()
  await expect(remove).not.toBeInViewport()
  await open()
  await remove.tap()
  await expect(rows.getByText('水泥')).toHaveCount(0)
  await expect(rows.getByText('瓷砖')).toBeVisible()
})

test('overlays close by a press outside or by Escape, and restore the focus', async ({ page }) => {
  const openers = [
    section(page, 'Modal').getByRole('button', { name: '抽屉' }),
    section(page, 'Modal').getByRole('button', { name: '底部弹层' }),
    section(page, 'Popover').getByRole('button', { name: '更多' }),
    section(page, 'Picker').getByText('日期'),
  ]
  const dialog = page.getByRole('dialog')
  for (const [index, opener] of openers.entries()) {
    const isWheel = index === 3
    await opener.click()
    await expect(dialog).toHaveCount(1)
    await page.keyboard.press('Tab')
    expect(await dialog.evaluate(box => box.contains(document.activeElement))).toBe(true)
    await page.keyboard.press('Escape')
    await expect(dialog).toHaveCount(0)
    // A press outside does not close pickers with a wheel.
    if (isWheel) continue
    await expect(opener).toBeFocused()

    await opener.click()
    await expect(dialog).toHaveCount(1)
    // An earlier press would count as the second tap of a double tap.
    await page.waitForTimeout(500)
    await page.mouse.click(8, 8)
    await expect(dialog).toHaveCount(0)
    await opener.tap()
    await expect(dialog).toHaveCount(1)
    await page.waitForTimeout(500)
    await page.touchscreen.tap(8, 8)
    await expect(dialog).toHaveCount(0)
    // The next opener may be in the same position.
    await waitOutDoubleTap(page)
  }
})

test('two consecutive prompts do not share their text', async ({ page }) => {
  const modal = section(page, 'Modal')
  await modal.getByRole('button', { name: '改名' }).click()
  await page.getByRole('textbox', { name: '请输入' }).last().fill('城南店')
  await page.getByRole('dialog', { name: '改名' }).getByRole('button', { name: '确定' }).click()
  await expect(modal).toContainText('回答：改名 城南店')

  await modal.getByRole('button', { name: '备注' }).click()
  const remark = page.getByRole('dialog', { name: '备注' })
  await expect(remark.getByRole('textbox')).toHaveValue('')
  await remark.getByRole('button', { name: '确定' }).click()
  await expect(modal).toContainText('回答：备注 无')
})

test('Back closes one overlay after the other without leaving the page, and Enter confirms a prompt', async ({ page }) => {
  const layers = section(page, '弹层中的弹层')
  const dialog = (name: string) => page.getByRole('dialog', { name, exact: true })
  await layers.getByRole('button', { name: '多层' }).click()
  await expect(dialog('多层').getByRole('radio', { name: '送货' })).toBeChecked()
  await dialog('多层').getByText('门店').click()
  await expect(dialog('选择门店')).toBeVisible()
  await page.goBack()
  await expect(dialog('选择门店')).toHaveCount(0)
  await expect(dialog('多层')).toBeVisible()
  await page.goBack()
  await expect(page.getByRole('dialog')).toHaveCount(0)
  await expect(page).toHaveURL(/gallery$/)

  await layers.getByRole('button', { name: '出错' }).click()
  await page.getByRole('button', { name: '内容加载失败，点击关闭' }).click()
  await expect(page.getByRole('dialog')).toHaveCount(0)

  await layers.getByRole('button', { name: '长协议' }).click()
  await expect(dialog('服务协议').getByRole('button', { name: '确定' })).toBeInViewport({ ratio: 1 })
  await page.goBack()

  await section(page, 'Modal').getByRole('button', { name: '改名' }).click()
  await page.getByRole('textbox', { name: '请输入', exact: true }).fill('城北店')
  await page.keyboard.press('Enter')
  await expect(section(page, 'Modal')).toContainText('回答：改名 城北店')
})

test('every control has a large enough hit area that does not overlap others', async ({ page }) => {
  const missed = await page.evaluate(finger => {
    const kinds = 'a, button, [role=button], [role=link], [role=checkbox], [role=radio], [role=switch], [role=tab], input'
    const controls = [...document.querySelectorAll(kinds)].filter(
      control => control.checkVisibility() && !control.closest('[aria-hidden=true], [inert], [disabled]'),
    )
    return controls.flatMap(control => {
      control.scrollIntoView({ block: 'center', inline: 'center', behavior: 'instant' })
      const { left, top, right, bottom, width, height } = control.getBoundingClientRect()
      const [x, y] = [(left + right) / 2, (top + bottom) / 2]
      const controlAt = (x: number, y: number) => document.elementFromPoint(x, y)?.closest(kinds)
      /** How far the control reacts along one axis. Counts as sufficient where a neighbouring control limits it. */
      const reach = (dx: number, dy: number) => {
        let sum = 0
        for (const direction of [1, -1]) {
          let step = 0
          while (step <= finger && controlAt(x + dx * direction * step, y + dy * direction * step) === control) step += 3
          sum += controlAt(x + dx * direction * step, y + dy * direction * step) ? finger : step
        }
        return sum
      }
      const isItself = [
        [left + 2, y],
        [right - 2, y],
        [x, top + 2],
        [x, bottom - 2],
      ].every(([x = 0, y = 0]) => controlAt(x, y) === control)
      // Inputs also react to a press on their row.
      const isFound = isItself && (control.matches('input') || (reach(1, 0) >= finger && reach(0, 1) >= finger))
      const name = control.getAttribute('aria-label') ?? control.textContent
      return isFound ? [] : [`${name}: ${width} x ${height}`]
    })
    // Hit areas have 40 pixels, but the next row may cover the last ones.
  }, 35)
  expect(missed).toEqual([])
})

test('a form shows its errors first, and submits the values once they are valid', async ({ page }) => {
  const form = section(page, 'Form')
  await form.getByRole('button', { name: '提交' }).click()
  await expect(page.getByText(/联系人.+/).last()).toBeVisible()
  await expect(form).toContainText('已提交：无')

  await form.getByRole('textbox', { name: '联系人' }).fill('李师傅')
  await form.getByRole('textbox', { name: '手机号' }).fill('13800000001')
  await form.getByRole('button', { name: '提交' }).click()
  await expect(form).toContainText('已提交：{"name":"李师傅","phone":"13800000001","kind":["单位"]}')
})

test('a picture above the size limit is rejected with a message, and a smaller one is uploaded and can be viewed', async ({
  page,
}) => {
  const pictures = section(page, 'ImagePicker')
  const pick = async (megabytes: number) => {
    const choosing = page.waitForEvent('filechooser')
    await pictures.getByRole('button', { name: '添加图片' }).click()
    const buffer = Buffer.alloc(megabytes * 1024 * 1024)
    await (await choosing).setFiles({ name: '瓷砖.png', mimeType: 'image/png', buffer })
  }
  await pick(2.5)
  await expect(page.getByRole('dialog')).toContainText('图片应小于2M')
  // Time to read the message. Until then, another press in the same place is ignored.
  await page.waitForTimeout(1000)
  await page.keyboard.press('Escape')
  await expect(page.getByRole('dialog')).toHaveCount(0)
  await expect(pictures.getByRole('button', { name: /^查看图片/ })).toHaveCount(2)
  await pick(2)
  await expect(pictures.getByRole('button', { name: /^查看图片/ })).toHaveCount(3)
  await pictures
    .getByRole('button', { name: /^查看图片/ })
    .first()
    .click()
  await expect(page.getByRole('dialog')).toContainText('1 / 3')
  await expect(page.getByRole('dialog').getByRole('group')).toBeFocused()
  await page.keyboard.press('ArrowRight')
  await expect(page.getByRole('dialog')).toContainText('2 / 3')
})

test('nothing is clipped or overflows on narrow and wide phones', async ({ page }) => {
  for (const width of [320, 390, 430]) {
    await page.setViewportSize({ width, height: 844 })
    const findOverflows = () =>
      page
        .getByRole('region')
        .evaluateAll(regions =>
          regions.filter(region => region.scrollWidth > region.clientWidth + 1).map(region => region.getAttribute('aria-label')),
        )
    await expect.poll(findOverflows, `${width}`).toEqual([])
    const [first, second] = await section(page, 'ImagePicker')
      .getByRole('button', { name: /^查看图片/ })
      .all()
    const [left, right] = [await first?.boundingBox(), await second?.boundingBox()]
    expect((left?.x ?? 0) + (left?.width ?? 0)).toBeLessThanOrEqual(right?.x ?? 0)
  }
})

test('full-width digits from an input method are entered once', async ({ page }) => {
  const keyboard = await page.context().newCDPSession(page)
  const field = page.getByRole('textbox', { name: '瓷砖数量' })
  await field.click()
  await field.selectText()
  for (const text of '１２') {
    await keyboard.send('Input.imeSetComposition', { text, selectionStart: 1, selectionEnd: 1 })
    await keyboard.send('Input.insertText', { text })
  }
  await expect(field).toHaveValue('12')
})
