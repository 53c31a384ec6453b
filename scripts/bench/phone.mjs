import { chromium } from '@playwright/test'
import { browserArguments, requireBrowser } from '../browser.mjs'

const launch = (...args) => chromium.launch({ executablePath: requireBrowser(), args: [...browserArguments, ...args] })
const browser = await launch()
/** For measuring memory: compiled machine code keeps growing for minutes, whatever the pages contain. */
const interpreter = await launch('--js-flags=--jitless')
export const closeBrowser = () => Promise.all([browser.close(), interpreter.close()])

const networks = { fast: undefined, slow4G: { offline: false, latency: 150, downloadThroughput: 2e5, uploadThroughput: 1e5 } }

/** A new phone with an empty cache and a processor slowed down four times, signed in as a dealer. */
export async function takePhone(address, { network = 'fast', slowdown = 4, isInterpreted = false } = {}) {
  const context = await (isInterpreted ? interpreter : browser).newContext({
    viewport: { width: 390, height: 844 },
    hasTouch: true,
    isMobile: true,
    locale: 'zh-CN',
  })
  await context.request.post(`${address}/__mall/sign-in`, { data: { as: 'dealer' } })
  const page = await context.newPage()
  await page.addInitScript(sumShifts)
  const session = await context.newCDPSession(page)
  await session.send('Network.enable')
  await session.send('Performance.enable')
  await session.send('Emulation.setCPUThrottlingRate', { rate: slowdown })
  if (networks[network]) await session.send('Network.emulateNetworkConditions', networks[network])
  return {
    page,
    session,
    /** Megabytes that are still in use after a garbage collection. */
    async memory() {
      // Pages finish loading, and unused responses stay cached for a second.
      await page.waitForTimeout(1500)
      await session.send('HeapProfiler.collectGarbage')
      const { metrics } = await session.send('Performance.getMetrics')
      return metrics.find(({ name }) => name === 'JSHeapUsedSize').value / 1e6
    },
    shift: () => page.evaluate(() => window.shift),
    putAway: () => context.close(),
  }
}

/**
 * Opens a page and measures when something was visible, when `text` was visible, and how much was loaded until then, without
 * images.
 */
export async function open(address, path, text, network) {
  const phone = await takePhone(address, { network })
  const { page, session } = phone
  const counted = new Set()
  let bytes = 0
  session.on('Network.responseReceived', ({ requestId, type }) => type !== 'Image' && counted.add(requestId))
  session.on('Network.dataReceived', ({ requestId, encodedDataLength }) => {
    if (counted.has(requestId)) bytes += encodedDataLength
  })
  await page.addInitScript(watch, text)
  // The page reports this itself, because evaluating code in it would slow down the loading.
  const said = page.waitForEvent('console', message => message.text().startsWith('stood '))
  await page.goto(address + path, { waitUntil: 'commit' })
  const stood = Number((await said).text().slice(6))
  const kilobytes = bytes / 1000
  const first = await page.evaluate(() => performance.getEntriesByName('first-contentful-paint')[0]?.startTime)
  await phone.putAway()
  return { stood, first, kilobytes }
}

// These functions run in the page.

function sumShifts() {
  window.shift = 0
  new PerformanceObserver(list => {
    for (const { value, hadRecentInput } of list.getEntries()) if (!hadRecentInput) window.shift += value
  }).observe({ type: 'layout-shift', buffered: true })
}

function watch(text) {
  const look = () => {
    const found = document.evaluate(`//*[text()[contains(., '${text}')]]`, document, null, XPathResult.ANY_UNORDERED_NODE_TYPE)
    if (found.singleNodeValue?.closest('#root') && !document.getElementById('splash')) console.log('stood', performance.now())
    else requestAnimationFrame(look)
  }
  look()
}
