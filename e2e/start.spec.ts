import { readdirSync, readFileSync } from 'node:fs'
import { parse } from 'acorn'
import { expect, test } from './mall'

test('the code is written in the language of browsers from 2020 on, and calls nothing that they do not have', async ({
  page,
  mall,
}) => {
  const scripts = readdirSync('dist/test/assets').filter(file => file.endsWith('.js'))
  expect(scripts.length).toBeGreaterThan(50)
  // Browsers keep a file for a year: what is new needs another name.
  for (const file of scripts) expect(file).toMatch(/(^|-)[\w-]{7,8}\.js$/)
  for (const file of scripts)
    expect(
      () => parse(readFileSync(`dist/test/assets/${file}`, 'utf8'), { ecmaVersion: 2021, sourceType: 'module' }),
      file,
    ).not.toThrow()

  await page.addInitScript(takeAwayNewFunctions)
  const faults: string[] = []
  page.on('pageerror', error => faults.push(error.message))
  await mall.signIn('dealer')
  await page.goto('/')
  await page.getByRole('link', { name: '瓷砖石材' }).click()
  await page.getByRole('link', { name: '马赛克' }).first().click()
  await page.getByRole('button', { name: '加入购物车' }).click()
  await page.goto('/buyer/cart')
  await expect(page.getByText('去结算').first()).toBeVisible()
  expect(faults).toEqual([])
})

test('where the code does not come, the first screen says so and offers another try', async ({ page, mall }) => {
  await mall.signIn('customer')
  await page.route('**/assets/*.js', route => route.abort())
  const session = await page.context().newCDPSession(page)
  await session.send('Animation.enable')
  await session.send('Animation.setPlaybackRate', { playbackRate: 20 })
  await page.goto('/buyer/orders?tab=all')
  await expect(page.getByText('商城还没有打开')).toBeVisible()
  await page.unroute('**/assets/*.js')
  await page.getByRole('link', { name: '重新加载' }).click()
  await expect(page.getByText('我的订单')).toBeVisible()
  await expect(page).toHaveURL(/tab=all/)
  await expect(page.getByText('商城还没有打开')).toHaveCount(0)
})

test('files that are gone are not found; any other address is a page', async ({ page, address }) => {
  const gone = await page.request.get(`${address}/assets/index-gone.js`)
  expect(gone.status()).toBe(404)
  const some = await page.request.get(`${address}/no/such/page`)
  expect(await some.text()).toContain('id="root"')
  expect(some.headers()['cache-control']).toBe('no-cache')
  // What works here, a public server has to be told as well.
  const readme = readFileSync('README.md', 'utf8')
  for (const name of ['content-security-policy', 'referrer-policy']) expect(readme).toContain(some.headers()[name])
})

test('a release holds no setting of the workshop', async () => {
  const { resolveConfig } = await import('vite')
  const { define = {} } = await resolveConfig({ configFile: 'vite.config.mjs', logLevel: 'error' }, 'build', 'production')
  const settings = readFileSync('.env.development', 'utf8').match(/(?<=^EXPO_PUBLIC_\w+=).+/gm) ?? []
  expect(settings.length).toBeGreaterThan(0)
  for (const setting of settings) expect(Object.values(define)).not.toContain(JSON.stringify(setting))
})

function takeAwayNewFunctions() {
  const newer: [object, string[]][] = [
    [Array.prototype, ['at', 'findLast', 'findLastIndex', 'toSorted', 'toReversed', 'toSpliced', 'with']],
    [Array, ['fromAsync']],
    [String.prototype, ['at', 'isWellFormed', 'toWellFormed']],
    [Object, ['hasOwn', 'groupBy']],
    [Map, ['groupBy']],
    [Promise, ['withResolvers', 'try']],
    [Set.prototype, ['union', 'intersection', 'difference', 'isSubsetOf']],
    [AbortSignal, ['any', 'timeout']],
    [AbortSignal.prototype, ['throwIfAborted']],
    [Crypto.prototype, ['randomUUID']],
    [Element.prototype, ['checkVisibility']],
    [window, ['structuredClone', 'Iterator', 'reportError']],
  ]
  for (const [from, names] of newer) for (const name of names) Reflect.deleteProperty(from, name)
}
