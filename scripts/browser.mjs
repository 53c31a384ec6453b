import { spawnSync } from 'node:child_process'
import { existsSync } from 'node:fs'
import { createRequire } from 'node:module'
import { resolve } from 'node:path'

/** Runs without windows, which saves a third of the work. Not every distribution includes it. */
const headlessShell = 'chromium-headless-shell'

/** The browser for tests and benchmarks: MALL_BROWSER, an installed browser, or Playwright's own. */
export function findBrowser() {
  const onMacs = '/Applications/Google Chrome.app/Contents/MacOS/Google Chrome'
  const names = [process.env.MALL_BROWSER, headlessShell, 'chromium', 'chromium-browser', 'google-chrome', onMacs].filter(Boolean)
  const found = names.map(name => spawnSync('which', [name], { encoding: 'utf8' }).stdout?.trim()).find(Boolean)
  if (found) return found
  const own = createRequire(resolve('package.json'))('@playwright/test').chromium.executablePath()
  return existsSync(own) ? own : undefined
}

const disabledFeatures = [
  // The suggestions below the address bar. Each new window would load them, which takes as long as loading the app.
  ...['WebUIOmniboxPopup', 'WebUIOmniboxAimPopup', 'WebUIOmniboxFullPopup', 'AimEnabled'],
  // The features that Playwright disables as well. Its own list is ignored if there is a second one.
  ...['AvoidUnnecessaryBeforeUnloadCheckSync', 'DestroyProfileOnBrowserClose', 'HttpsUpgrades', 'LensOverlay', 'MediaRouter'],
  ...['NetworkTimeServiceQuerying', 'OptimizationHints', 'PaintHolding', 'PreconnectToSearch', 'ThirdPartyStoragePartitioning'],
]
export const browserArguments = [`--disable-features=${disabledFeatures}`]

/** Installs a browser and a Chinese font if possible. Returns what is still missing. */
export function installBrowser() {
  const missing = findMissing()
  if (!missing.length || process.getuid?.() !== 0 || !spawnSync('which', ['apt-get']).stdout?.length) return missing
  console.log(`Installing ${missing.join(', ')} …`)
  const options = { stdio: 'ignore', env: { ...process.env, DEBIAN_FRONTEND: 'noninteractive' } }
  const add = packages => spawnSync('apt-get', ['install', '-y', '--no-install-recommends', ...packages], options).status === 0
  spawnSync('apt-get', ['update'], options)
  if (!add(missing.map(name => (name === 'chromium' ? headlessShell : name)))) add(missing)
  return findMissing()
}

export function requireBrowser() {
  const missing = installBrowser()
  if (missing.length) {
    console.error(`This needs ${missing.join(' and ')}. ${advice}`)
    process.exit(1)
  }
  return findBrowser()
}

export const advice = "Install that with your system's package manager, or a browser by `npx playwright install chromium`."

const findMissing = () => [!findBrowser() && 'chromium', !hasChineseFont() && 'fonts-noto-cjk'].filter(Boolean)

/** Systems other than Linux include one. */
function hasChineseFont() {
  if (process.platform !== 'linux') return true
  const { stdout, error } = spawnSync('fc-list', [':lang=zh'], { encoding: 'utf8' })
  return !error && stdout.trim() !== ''
}
