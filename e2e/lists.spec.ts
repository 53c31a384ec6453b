import type { Page } from '@playwright/test'
import { expect, test } from './mall'

const SEARCH = 'b2b_item_ItemPrimaryAggSearchFlow'

/** Scrolls towards the end of the list, with each type of input. */
const movements: Record<string, (page: Page) => Promise<unknown>> = {
  'the mouse wheel': page => page.mouse.wheel(0, 700),
  'a finger': async page => {
    const devtools = await page.context().newCDPSession(page)
    for (const y of [700, 600, 500, 400, 300, 200]) {
      const type = y === 700 ? 'touchStart' : 'touchMove'
      await devtools.send('Input.dispatchTouchEvent', { type, touchPoints: [{ x: 200, y }] })
    }
    await devtools.send('Input.dispatchTouchEvent', { type: 'touchEnd', touchPoints: [] })
  },
  'the End key': page => page.keyboard.press('End'),
}

for (const [name, move] of Object.entries(movements)) {
  for (const isFailing of [false, true]) {
    test(`${name} loads page after page${isFailing ? ', even after a failure' : ''}`, async ({ page, mall }) => {
      const list = await openList(page)
      if (isFailing) await mall.force(SEARCH, { status: 500, message: '系统繁忙' })
      await page.mouse.move(200, 500)
      await expect(async () => {
        await move(page)
        await list.look()
        expect([...list.seen]).toHaveLength(45)
      }).toPass({ intervals: [300] })
      expect(list.asked).toEqual(isFailing ? [1, 2, 2, 3] : [1, 2, 3])
      expect(list.doubles).toEqual([])
    })
  }
}

test('in a wide window, the mouse wheel also scrolls the page from the empty area beside it', async ({ page }) => {
  await page.setViewportSize({ width: 1200, height: 800 })
  const list = await openList(page)
  await page.mouse.move(100, 400)
  await page.mouse.wheel(0, 3000)
  await expect.poll(() => list.asked).toContain(2)
})

test('a tall window is filled without scrolling', async ({ page }) => {
  await page.setViewportSize({ width: 390, height: 3600 })
  const list = await openList(page)
  await expect.poll(() => list.asked).toContain(2)
  await page.mouse.move(200, 500)
  await expect(async () => {
    await page.mouse.wheel(0, 1500)
    await list.look()
    expect([...list.seen]).toHaveLength(45)
  }).toPass({ intervals: [300] })
  expect(list.asked).toEqual([1, 2, 3])
  expect(list.doubles).toEqual([])
})

test('rows scrolled back into view keep their position', async ({ page }) => {
  const list = await openList(page)
  await page.mouse.move(200, 500)
  await scrollTo(page, 1500)
  await expect.poll(() => page.evaluate(textInView)).toBeTruthy()
  const card = cardsOn(page).filter({ hasText: (await page.evaluate(textInView)) ?? '' })
  const before = await card.boundingBox()
  await expect(async () => {
    await page.mouse.wheel(0, 3000)
    expect(list.asked).toContain(3)
    expect(await card.count()).toBe(0)
  }).toPass()
  await scrollTo(page, 1500)
  await expect.poll(() => card.boundingBox()).toEqual(before)
})

/** Repeats the movement, because a list that is still rendering ignores it. */
const scrollTo = (page: Page, place: number) =>
  expect(async () => {
    await page.mouse.wheel(0, place - (await page.evaluate(offset)))
    expect(await page.evaluate(offset)).toBe(place)
  }).toPass()

/** Without the link of the splash screen. */
const cardsOn = (page: Page) => page.getByRole('main').getByRole('link')
const textInView = () => document.elementFromPoint(150, 500)?.closest('[role=link]')?.textContent
/** The names of the products whose cards are rendered. The rest of a card's text changes while the price loads. */
const firstTexts = (cards: Element[]) =>
  cards.map(card => document.createTreeWalker(card, NodeFilter.SHOW_TEXT).nextNode()?.nodeValue ?? '').filter(Boolean)
const offset = () => Math.max(...[...document.querySelectorAll('*')].map(({ scrollTop }) => scrollTop))

/** A search with 45 results, 20 per page. Only visible rows are rendered, so `look` has to be called repeatedly. */
async function openList(page: Page) {
  const list = {
    asked: [] as number[],
    seen: new Set<string>(),
    doubles: [] as string[],
    async look() {
      const names = await cardsOn(page).evaluateAll(firstTexts)
      list.doubles.push(...names.filter((name, index) => names.indexOf(name) !== index))
      for (const name of names) list.seen.add(name)
    },
  }
  page.on('request', request => {
    if (request.url().endsWith(SEARCH)) list.asked.push(request.postDataJSON()[0].pageNo)
  })
  await page.goto('/search?keyword=门')
  await expect(cardsOn(page).first()).toBeVisible()
  await list.look()
  return list
}
