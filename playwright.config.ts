import { defineConfig } from '@playwright/test'
import type { MallOptions } from './e2e/mall'
import { browserArguments, findBrowser } from './scripts/browser.mjs'

export default defineConfig<object, MallOptions>({
  testDir: 'e2e',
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
    screenshot: 'only-on-failure',
  },
  // The road from the sign-in to the order is walked with the answers of an unkind backend as well; all of it is by
  // `MALL_MOOD=rude npm test`.
  projects: [{ name: 'client' }, { name: 'rude mall', grep: /@road/, use: { mood: 'rude' } }],
})
