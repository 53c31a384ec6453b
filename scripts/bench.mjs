import { mkdtempSync, rmSync } from 'node:fs'
import { tmpdir } from 'node:os'
import { join } from 'node:path'
import { install } from './install.mjs'

install()
const { exportClient } = await import('./exportClient.mjs')
const { servePreview } = await import('./servePreview.mjs')
const { closeBrowser, open, takePhone } = await import('./bench/phone.mjs')
const { tsImport } = await import('tsx/esm/api')
const { countViews } = await tsImport('./bench/phones.ts', import.meta.url)

/** How often each page is opened. The pages take turns, so that other load on the machine affects all of them alike. */
const ROUNDS = 9

const folder = mkdtempSync(join(tmpdir(), 'bench-'))
// Uses the mock backend even if .env.production names a real one.
await exportClient('web', join(folder, 'client'), { settings: { EXPO_PUBLIC_PRODUCTION_ORIGIN: '' } })
await exportClient('web', join(folder, 'shop'), { page: 'scripts/bench/shop' })
const { address } = await servePreview(0, join(folder, 'client'))
const { address: shopAddress } = await servePreview(0, join(folder, 'shop'))

const openings = {
  shop: () => open(shopAddress, '/', '瓷砖石材', 'fast'),
  home: () => open(address, '/', '瓷砖石材', 'fast'),
  homeSlow: () => open(address, '/', '瓷砖石材', 'slow4G'),
  itemSlow: () => open(address, '/items/2002/10036', '暖白欧松板', 'slow4G'),
  searchSlow: () => open(address, '/search?keyword=瓷砖', '马赛克', 'slow4G'),
}
const runs = []
for (let round = 0; round < ROUNDS; round++) {
  const run = {}
  for (const [name, measure] of Object.entries(openings)) run[name] = await measure()
  runs.push(run)
}
const median = (page, figure) => runs.map(run => run[page][figure]).sort((a, b) => a - b)[ROUNDS >> 1]

const visits = await visitProducts()
const waysHome = await goHomeByMenu()
const shifts = await scrollThrough(['/', '/search?keyword=瓷砖', '/items/2002/10036', '/buyer/cart', '/buyer/orders'])
const { client, shop, plus, home } = await countViews(folder)

const compared = (value, reference, goal) => ({ value, reference, ratio: value / reference, goal: `${goal} ×` })
const table = {
  'home: kB until it stands, against the smallest shop': compared(median('home', 'kilobytes'), median('shop', 'kilobytes'), 1.4),
  'home: ms until it stands, against the smallest shop': compared(median('home', 'stood'), median('shop', 'stood'), 1.3),
  'item by link on slow 4G: ms, against home': compared(median('itemSlow', 'stood'), median('homeSlow', 'stood'), 1.4),
  'search by link on slow 4G: ms, against home': compared(median('searchSlow', 'stood'), median('homeSlow', 'stood'), 1.4),
  'first sign of life on slow 4G: ms': { value: median('homeSlow', 'first'), goal: 300 },
  'fiftieth visit: MB, against the fourth': compared(visits.fiftieth, visits.fourth, 1.1),
  '12 ways home by the menu: MB, against the fourth': compared(waysHome.last, waysHome.fourth, 1.2),
  'phone: views until home stands, against the smallest shop': compared(client.stood, shop.stood, 3.2),
  'phone: views until nothing more happens, against the same': compared(client.all, shop.all, 8.2),
  'phone: views for ten products of a list, against the same': compared(client.list, shop.list, 3.6),
  'phone: views that a "+" in a cart of 30 lines makes or changes': { value: plus, goal: 160 },
  'phone: views held after 12 ways home, against the fourth': compared(home.last, home.fourth, 1.3),
  ...Object.fromEntries(Object.entries(shifts).map(([path, value]) => [`layout shift: ${path}`, { value, goal: 0.05 }])),
}
const round = value => (typeof value === 'number' ? Number(value.toPrecision(3)) : value)
for (const row of Object.values(table)) for (const [name, value] of Object.entries(row)) row[name] = round(value)
console.table(table)

await closeBrowser()
rmSync(folder, { recursive: true })
// The mock backends would keep the process running.
process.exit()

/** A dealer looks at products and returns to the home page each time. */
async function visitProducts() {
  const { page, memory, putAway } = await takePhone(address, { slowdown: 1, isInterpreted: true })
  await page.goto(address)
  const links = page.getByRole('link', { name: /^(瓷砖石材|板材基材|涂料油漆|水泥辅料)$/ })
  let fourth
  for (let visit = 0; visit < 50; visit++) {
    await links.nth(visit % 4).click()
    await page.waitForURL('**/search**')
    await page.waitForTimeout(150)
    await page.goBack()
    await page.waitForURL('**/index')
    if (visit === 3) fourth = await memory()
  }
  const fiftieth = await memory()
  await putAway()
  return { fourth, fiftieth }
}

/** The menu opens another home page above the existing ones. */
async function goHomeByMenu() {
  const { page, memory, putAway } = await takePhone(address, { slowdown: 1, isInterpreted: true })
  await page.goto(address)
  let fourth
  for (let way = 0; way < 12; way++) {
    await page.getByRole('link', { name: '瓷砖石材' }).last().click()
    await page.getByRole('button', { name: '更多' }).last().click()
    await page.getByRole('link', { name: '首页', exact: true }).click()
    await page.waitForURL('**/index')
    await page.waitForTimeout(300)
    if (way === 3) fourth = await memory()
  }
  const last = await memory()
  await putAway()
  return { fourth, last }
}

/** Measures the layout shifts while somebody scrolls through a page. */
async function scrollThrough(paths) {
  const found = {}
  for (const path of paths) {
    const { page, shift, putAway } = await takePhone(address, { slowdown: 1 })
    await page.goto(address + path)
    await page.waitForTimeout(1000)
    await page.mouse.move(195, 500)
    for (let stroke = 0; stroke < 40; stroke++) {
      await page.mouse.wheel(0, 400)
      await page.waitForTimeout(30)
    }
    found[path] = await shift()
    await putAway()
  }
  return found
}
