import { mkdtempSync, rmSync } from 'node:fs'
import { tmpdir } from 'node:os'
import { join } from 'node:path'
import { requireBrowser } from './browser.mjs'
import { install } from './install.mjs'

install()
const executablePath = requireBrowser()
const { chromium } = await import('@playwright/test')
const { exportClient } = await import('./exportClient.mjs')
const { servePreview } = await import('./servePreview.mjs')

const RUNS = 9
const folder = mkdtempSync(join(tmpdir(), 'bench-'))
const browser = await chromium.launch({ executablePath, args: ['--js-flags=--expose-gc'] })

/** What stands when a page can be used: the bare page's only text, or the first product on the home tab. */
const client = await measure('.', '[data-testid="home-design"]')
const bare = await measure('scripts/bare', '[data-testid="bare"]')
const visits = await measureVisits()

await browser.close()
rmSync(folder, { recursive: true })

const times = (a, b) => `${(a / b).toFixed(2)} ×`
console.table({
  'compressed KB until it stands': row(client.bytes / 1000, bare.bytes / 1000),
  'ms until it stands (processor 4 × slower)': row(client.time, bare.time),
  'MB of memory then': row(client.memory / 1e6, bare.memory / 1e6),
  'MB of memory after fifty pages': row(visits.after / 1e6, visits.before / 1e6, 'the same visit before'),
})

function row(value, reference, of = 'bare page') {
  return {
    'home tab': Math.round(value * 10) / 10,
    reference: Math.round(reference * 10) / 10,
    ratio: times(value, reference),
    of,
  }
}

async function measure(project, standing) {
  const output = join(folder, project === '.' ? 'client' : 'bare')
  await exportClient('web', output, { project })
  const server = await servePreview(0, output)
  const runs = []
  for (let run = 0; run < RUNS; run++) runs.push(await open(server.address, standing))
  server.close()
  const median = key => runs.map(run => run[key]).sort((a, b) => a - b)[RUNS >> 1]
  return { bytes: median('bytes'), time: median('time'), memory: median('memory') }
}

async function open(address, standing) {
  const { page, session } = await newPhone()
  // Pictures belong to the mall's goods, not to the client.
  const counted = new Set()
  let bytes = 0
  session.on('Network.responseReceived', ({ requestId, type }) => type !== 'Image' && counted.add(requestId))
  session.on('Network.loadingFinished', ({ requestId, encodedDataLength }) => {
    if (counted.has(requestId)) bytes += encodedDataLength
  })
  await session.send('Emulation.setCPUThrottlingRate', { rate: 4 })
  await page.addInitScript(selector => {
    const look = () => {
      if (document.querySelector(selector)) window.stoodAt = performance.now()
      else requestAnimationFrame(look)
    }
    look()
  }, standing)
  await page.goto(address)
  const time = await page.waitForFunction(() => window.stoodAt).then(handle => handle.jsonValue())
  const measured = { bytes, time, memory: await usedMemory(session) }
  await page.context().close()
  return measured
}

/** A dealer looks at categories and products, and comes back to the home tab each time. */
async function measureVisits() {
  const server = await servePreview(0, join(folder, 'client'))
  const { page, session } = await newPhone()
  await page.request.post(`${server.address}/__mall/sign-in`, { data: { as: 'dealer' } })
  await page.goto(server.address)
  const links = page.getByRole('link', { name: /^(瓷砖石材|板材基材|涂料油漆|筑友优选 暖白欧松板)$/ })
  await links.nth(3).waitFor()
  const before = await usedMemory(session)
  for (let visit = 0; visit < 50; visit++) {
    await links.nth(visit % 4).click()
    await page.waitForURL(address => !address.pathname.endsWith('/index'))
    await page.waitForTimeout(200)
    await page.goBack()
    await page.waitForURL('**/index')
  }
  const after = await usedMemory(session)
  await page.context().close()
  server.close()
  return { before, after }
}

async function newPhone() {
  const context = await browser.newContext({
    viewport: { width: 390, height: 844 },
    hasTouch: true,
    isMobile: true,
    locale: 'zh-CN',
  })
  const page = await context.newPage()
  const session = await context.newCDPSession(page)
  await session.send('Network.enable')
  await session.send('Performance.enable')
  return { page, session }
}

async function usedMemory(session) {
  await session.send('HeapProfiler.collectGarbage')
  const { metrics } = await session.send('Performance.getMetrics')
  return metrics.find(metric => metric.name === 'JSHeapUsedSize').value
}

// The stand-in malls would keep the process alive.
process.exit()
