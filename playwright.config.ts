import { defineConfig } from '@playwright/test'
import type { MallOptions } from './e2e/mall'
import type { PhoneOptions } from './e2e/phone/test'
import { browserArguments, findBrowser } from './scripts/browser.mjs'

const phones = 'e2e/phone/**'
const phone = { testDir: 'e2e/phone', outputDir: 'test-results/phone', dependencies: ['phones'] }
/** A server that runs already brings its own client. */
const web = process.env.MALL_ADDRESS ? [] : ['web']

export default defineConfig<PhoneOptions, MallOptions>({
  testDir: 'e2e',
  // Apart from the phones': each run begins with empty folders of its own.
  outputDir: 'test-results/web',
  // Of the processors: a test waits half of its time.
  workers: '125%',
  fullyParallel: true,
  retries: process.env.CI ? 2 : 0,
  reporter: 'list',
  timeout: 45_000,
  expect: { timeout: 8_000 },
  use: {
    viewport: { width: 390, height: 844 },
    hasTouch: true,
    locale: 'zh-CN',
    launchOptions: { executablePath: findBrowser(), args: browserArguments },
    screenshot: process.env.PICTURES ? 'on' : 'only-on-failure',
  },
  // The first two build the clients that the others drive, where their code has changed since the last time.
  // The road from the sign-in to the order is walked with the answers of an unkind backend as well; all of it is by
  // `MALL_MOOD=rude npm test`.
  projects: [
    { name: 'web', testMatch: 'build.ts' },
    { name: 'phones', testMatch: 'build.ts', outputDir: phone.outputDir },
    { name: 'client', testIgnore: phones, dependencies: web },
    { name: 'rude mall', testIgnore: phones, dependencies: web, grep: /@road/, use: { mood: 'rude' } },
    { name: 'Android', ...phone, use: { system: 'android' } },
    { name: 'iPhone', ...phone, use: { system: 'ios' } },
  ],
})
