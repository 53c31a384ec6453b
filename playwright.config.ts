import { defineConfig } from '@playwright/test'
import type { MallOptions } from './e2e/mall'
import type { PhoneOptions } from './e2e/phone/test'
import { browserArguments, findBrowser } from './scripts/browser.mjs'

const phones = 'e2e/phone/**'

export default defineConfig<PhoneOptions, MallOptions>({
  testDir: 'e2e',
  // Apart from the phones': each run begins with empty folders of its own.
  outputDir: 'test-results/web',
  workers: 7,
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
  // The road from the sign-in to the order is walked with the answers of an unkind backend as well; all of it is by
  // `MALL_MOOD=rude npm test`.
  projects: [
    { name: 'client', testIgnore: phones },
    { name: 'rude mall', testIgnore: phones, grep: /@road/, use: { mood: 'rude' } },
    { name: 'Android', testDir: 'e2e/phone', outputDir: 'test-results/phone', use: { system: 'android' } },
    { name: 'iPhone', testDir: 'e2e/phone', outputDir: 'test-results/phone', use: { system: 'ios' } },
  ],
})
