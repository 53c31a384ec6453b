import { readdirSync, readFileSync } from 'node:fs'
import { parse } from 'acorn'
import { expect, test } from './mall'

test('the code only uses syntax and functions that browsers from 2020 support', async ({ page, mall }) => {
  const scripts = readdirSync('dist/test/assets').filter(file => file.endsWith('.js'))
  expect(scripts.length).toBeGreaterThan(50)
  // Browsers cache files for a year, so their names must change with the content.
  for (const file of scripts) expect(file).toMatch(/(^|-)[\w-]{7,8}\.js$/)
  for (const file of scripts)
    expect(
      () => parse(readFileSync(`dist/test/assets/${file}`, 'utf8'), { ecmaVersion: 2021, sourceType: 'module' }),
      file,
    ).not.toThrow()

  await page.addInitScript(removeNewFunctions)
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

test('if the code fails to load, the first screen says so and offers a retry', async ({ page, mall }) => {
  await mall.signIn('customer')
  await page.route('**/assets/*.js', route => route.abort())
  const session = await page.context().newCDPSession(page)
  await session.send('Animation.enable')
  await session.send('Animation.setPlaybackRate', { playbackRate: 20 })
  await page.goto('/buyer/orders?tab=all')
  await expect(page.getByText('网络不太顺畅')).toBeVisible()
  await page.unroute('**/assets/*.js')
  await page.getByRole('link', { name: '重新加载' }).click()
  await expect(page.getByText('我的订单')).toBeVisible()
  await expect(page).toHaveURL(/tab=all/)
  await expect(page.getByText('网络不太顺畅')).toHaveCount(0)
})

test('missing files return 404, and any other URL returns the page', async ({ page, address }) => {
  const gone = await page.request.get(`${address}/assets/index-gone.js`)
  expect(gone.status()).toBe(404)
  const some = await page.request.get(`${address}/no/such/page`)
  expect(await some.text()).toContain('id="root"')
  expect(some.headers()['cache-control']).toBe('no-cache')
  // Public servers need the same headers, so the README must mention them.
  const readme = readFileSync('README.md', 'utf8')
  for (const name of ['content-security-policy', 'referrer-policy']) expect(readme).toContain(some.headers()[name])
})

test('a release contains no development settings', async () => {
  const { resolveConfig } = await import('vite')
  const { define = {} } = await resolveConfig({ configFile: 'vite.config.mjs', logLevel: 'error' }, 'build', 'production')
  const settings = readFileSync('.env.development', 'utf8').match(/(?<=^EXPO_PUBLIC_\w+=).+/gm) ?? []
  expect(settings.length).toBeGreaterThan(0)
  for (const setting of settings) expect(Object.values(define)).not.toContain(JSON.stringify(setting))
})

function removeNewFunctions() {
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
