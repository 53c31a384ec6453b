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
const afterFiftyPages = await measureVisits()

await browser.close()
rmSync(folder, { recursive: true })

const times = (a, b) => `${(a / b).toFixed(2)} ×`
console.table({
  'compressed KB until it stands': row(client.bytes / 1000, bare.bytes / 1000),
  'ms until it stands (processor 4 × slower)': row(client.time, bare.time),
  'MB of memory then': row(client.memory / 1e6, bare.memory / 1e6),
  'MB of memory after fifty pages': row(afterFiftyPages / 1e6, client.memory / 1e6, 'home tab before'),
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
  const memory = await usedMemory(session)
  await page.context().close()
  return { bytes, time, memory }
}

async function measureVisits() {
  const server = await servePreview(0, join(folder, 'client'))
  const { page, session } = await newPhone()
  await page.goto(server.address)
  await page.waitForSelector('[data-testid="home-design"]')
  const paths = ['/search/pop', '/about', '/search', '/login', '/empty']
  for (let visit = 0; visit < 50; visit++) {
    await page.evaluate(path => window.openPath(path), paths[visit % paths.length])
    await page.waitForTimeout(150)
    await page.goBack()
    await page.waitForTimeout(50)
  }
  const memory = await usedMemory(session)
  await page.context().close()
  server.close()
  return memory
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
