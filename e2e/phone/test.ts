import { existsSync, readdirSync } from 'node:fs'
import { test as base, expect } from '@playwright/test'
import { expo } from '../../app.json'
import { createMall, type Mall } from '../../backend/app'
import { type Look, type Phone, type System, startPhone } from './phone'
import { takePicture } from './picture'

type Account = Parameters<Mall['visit']>[0]
type Opening = Look & {
  /** First start: the user has not accepted the terms yet. */
  isFirst?: boolean
  /** Link that opens the client, instead of its icon. */
  link?: string
  /** The user has permanently denied all permissions. */
  refusesAll?: boolean
}
export type PhoneOptions = { system: System }

/** Runs the phone client with its own mock backend. Both run in the process of the test, without a phone or a browser. */
export const test = base.extend<PhoneOptions & { mall: Mall; openClient: (as?: Account, opening?: Opening) => Promise<Phone> }>({
  system: ['android', { option: true }],
  mall: async ({}, use) => {
    const mall = createMall()
    await use(mall)
    expect(mall.complaints, 'invalid requests').toEqual([])
  },
  openClient: async ({ system, mall, playwright, launchOptions, screenshot }, use, info) => {
    let phone: Phone | undefined
    await use(async (as, { isFirst, link, ...look } = {}) => {
      const stored: Record<string, string> = isFirst ? {} : { agreePrivacy: '1', [`version${expo.version}isEnter`]: '1' }
      phone = await startPhone({ system, bundle: bundleOf(system), fetch: mall.visit(as), link, stored, ...look })
      if (!isFirst && !link) await phone.waitFor('首页')
      return phone
    })
    if (phone && (screenshot === 'on' || info.status !== info.expectedStatus || phone.errors.length)) {
      const browser = await playwright.chromium.launch(launchOptions)
      const path = info.outputPath('screenshot.png')
      await takePicture(await browser.newPage(), phone, mall, path)
      await browser.close()
      info.attachments.push({ name: 'screenshot', path, contentType: 'image/png' })
    }
    phone?.end()
    expect(phone?.errors ?? []).toEqual([])
  },
})

export { expect }

function bundleOf(system: System) {
  const folder = `dist/phones/_expo/static/js/${system}`
  if (!existsSync(folder)) throw new Error('Build the client first: node scripts/buildForTests.mjs phones')
  return `${folder}/${readdirSync(folder)[0]}`
}
