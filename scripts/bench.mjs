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
  'home: kB loaded until products are shown, compared with the minimal shop': compared(
    median('home', 'kilobytes'),
    median('shop', 'kilobytes'),
    1.4,
  ),
  'home: ms until products are shown, compared with the minimal shop': compared(
    median('home', 'stood'),
    median('shop', 'stood'),
    1.3,
  ),
  'item opened by a link on slow 4G: ms until it is shown, compared with home': compared(
    median('itemSlow', 'stood'),
    median('homeSlow', 'stood'),
    1.4,
  ),
  'search opened by a link on slow 4G: ms until results are shown, compared with home': compared(
    median('searchSlow', 'stood'),
    median('homeSlow', 'stood'),
    1.4,
  ),
  'home on slow 4G: ms until anything is shown': { value: median('homeSlow', 'first'), goal: 300 },
  'memory after 50 products: MB, compared with after 4': compared(visits.fiftieth, visits.fourth, 1.1),
  'memory after returning home 12 times: MB, compared with after 4 times': compared(waysHome.last, waysHome.fourth, 1.2),
  'phone: views created until home shows products, compared with the minimal shop': compared(client.stood, shop.stood, 3.2),
  'phone: views created until home has finished loading, compared with the minimal shop': compared(client.all, shop.all, 8.2),
  'phone: views created for ten products of a list, compared with the minimal shop': compared(client.list, shop.list, 3.6),
  'phone: views created or changed by one "+" in a cart of 30 lines': { value: plus, goal: 160 },
  'phone: views in memory after returning home 12 times, compared with after 4 times': compared(home.last, home.fourth, 1.3),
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
