import { execFileSync, spawnSync } from 'node:child_process'

/** Without windows, and so with a third less work; not every distribution has it. */
const shell = 'chromium-headless-shell'

/** The browser for tests and measurements: what MALL_BROWSER names, else a chromium on the PATH. */
export function findBrowser() {
  const names = [process.env.MALL_BROWSER, shell, 'chromium', 'chromium-browser', 'google-chrome'].filter(Boolean)
  return names.map(name => spawnSync('which', [name], { encoding: 'utf8' }).stdout.trim()).find(Boolean)
}

const unneeded = [
  // The suggestions under the address bar: each new window would load them, and take as long as the client does.
  ...['WebUIOmniboxPopup', 'WebUIOmniboxAimPopup', 'WebUIOmniboxFullPopup', 'AimEnabled'],
  // What Playwright leaves out as well: its own list does not count beside another.
  ...['AvoidUnnecessaryBeforeUnloadCheckSync', 'DestroyProfileOnBrowserClose', 'HttpsUpgrades', 'LensOverlay', 'MediaRouter'],
  ...['NetworkTimeServiceQuerying', 'OptimizationHints', 'PaintHolding', 'PreconnectToSearch', 'ThirdPartyStoragePartitioning'],
]
export const browserArguments = [`--disable-features=${unneeded}`]

/** Installs a browser and a Chinese font where that is possible, and says what to install where it is not. */
export function requireBrowser() {
  const missing = [!findBrowser() && 'chromium', !hasChineseFont() && 'fonts-noto-cjk'].filter(Boolean)
  if (missing.length) {
    if (process.getuid?.() !== 0 || !spawnSync('which', ['apt-get']).stdout.length) {
      console.error(`The browser tests need: ${missing.join(', ')}. Install them with your system's package manager.`)
      process.exit(1)
    }
    console.log(`Installing ${missing.join(', ')} …`)
    const options = { stdio: 'ignore', env: { ...process.env, DEBIAN_FRONTEND: 'noninteractive' } }
    execFileSync('apt-get', ['update'], options)
    const add = (...packages) => execFileSync('apt-get', ['install', '-y', '--no-install-recommends', ...packages], options)
    try {
      add(...missing.map(name => (name === 'chromium' ? shell : name)))
    } catch {
      add(...missing)
    }
  }
  return findBrowser()
}

function hasChineseFont() {
  const { stdout, error } = spawnSync('fc-list', [':lang=zh'], { encoding: 'utf8' })
  return !error && stdout.trim() !== ''
}
