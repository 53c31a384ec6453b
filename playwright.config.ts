import { defineConfig } from '@playwright/test'
import type { MallOptions } from './e2e/mall'
import type { PhoneOptions } from './e2e/phone/test'
import { browserArguments, findBrowser } from './scripts/browser.mjs'

const phones = 'e2e/phone/**'
const phone = { testDir: 'e2e/phone', outputDir: 'test-results/phone', dependencies: ['phones'] }
/** A server that is already running serves its own build. */
const web = process.env.MALL_ADDRESS ? [] : ['web']

export default defineConfig<PhoneOptions, MallOptions>({
  testDir: 'e2e',
  // Separate from the phone tests, because each run clears its output folder.
  outputDir: 'test-results/web',
  // Of the number of processors: a test spends half of its time waiting.
  workers: '125%',
  fullyParallel: true,
  retries: process.env.CI ? 2 : 0,
  reporter: 'list',
  // Long enough for a busy machine.
  timeout: 90_000,
  expect: { timeout: 20_000 },
  use: {
    viewport: { width: 390, height: 844 },
    hasTouch: true,
    locale: 'zh-CN',
    launchOptions: { executablePath: findBrowser(), args: browserArguments },
    screenshot: process.env.PICTURES ? 'on' : 'only-on-failure',
  },
  // The first two projects build the apps that the others test, if the code has changed.
  // The tests from sign-in to order (@road) also run against a misbehaving backend and on a slow network. `MALL_MOOD=rude npm test`
  // runs all tests that way.
  projects: [
    { name: 'web', testMatch: 'build.ts' },
    { name: 'phones', testMatch: 'build.ts', outputDir: phone.outputDir },
    // Takes longest, so it starts first.
    { name: 'slow mall', testIgnore: phones, dependencies: web, grep: /@road/, timeout: 300_000, use: { mood: 'slow' } },
    { name: 'client', testIgnore: phones, dependencies: web },
    { name: 'rude mall', testIgnore: phones, dependencies: web, grep: /@road/, use: { mood: 'rude' } },
    { name: 'Android', ...phone, use: { system: 'android' } },
    { name: 'iPhone', ...phone, use: { system: 'ios' } },
  ],
})
