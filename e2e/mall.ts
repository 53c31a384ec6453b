import { type ChildProcess, spawn } from 'node:child_process'
import { test as base, expect, type Locator, type Page, type Route } from '@playwright/test'

type Intervention = { status?: number; code?: string; message?: string; delay?: number; answer?: unknown; times?: number }
export type Account = 'customer' | 'dealer' | 'subAccount' | 'foreman' | 'bigConsumer' | 'bigConsumerX' | 'purchaser' | 'supplier'

/** How the mall writes its answers. */
export type MallOptions = { mood?: 'rude' }

/** The built client against a stand-in mall of its own, fresh for every test. */
export const test = base.extend<{ mall: Mall }, MallOptions & { address: string }>({
  mood: [undefined, { option: true, scope: 'worker' }],
  address: [
    async ({ mood }, use) => {
      // A running development server serves as well, one test at a time.
      if (process.env.MALL_ADDRESS) return use(process.env.MALL_ADDRESS)
      const env = { ...process.env, PORT: '0', ...(mood && { MALL_MOOD: mood }) }
      const server = spawn('node', ['scripts/preview.mjs', 'dist/test'], { env })
      await use(await addressOf(server))
      server.kill()
    },
    { scope: 'worker' },
  ],
  baseURL: ({ address }, use) => use(address),
  context: async ({ context }, use) => {
    await context.addInitScript(comeInAtOnce)
    await use(context)
  },
  page: async ({ page }, use) => {
    lookBeforePressing(page)
    await use(page)
  },
  mall: async ({ page, address }, use) => {
    const post = async (operation: string, data: object = {}) => {
      const answer = await page.request.post(`${address}/__mall/${operation}`, { data })
      expect(await answer.json(), operation).not.toMatchObject({ success: false })
    }
    await post('reset')
    let isStrict = true
    await use({
      signIn: as => post('sign-in', { as }),
      force: (path, intervention) => post('force', { path, ...intervention }),
      moveOrder: (code, action, ...details) => post('order', { code, action, details }),
      ask: async (path, data) => {
        const answer = await page.request.post(`${address}/api/orvane/${path}`, { data, headers: { mood: 'polite' } })
        return (await answer.json()).data
      },
      alter: (operation, change) =>
        page.route(`**/${operation}`, async route => {
          const response = await route.fetch({ headers: { ...route.request().headers(), mood: 'polite' } })
          const json = await response.json()
          change(json.data)
          await route.fulfill({ response, json })
        }),
      forgive: () => {
        isStrict = false
      },
    })
    const complaints = await page.request.get(`${address}/__mall/complaints`)
    if (isStrict) expect(await complaints.json(), 'requests that no mall would take').toEqual([])
  },
})

export { expect }

export type Mall = {
  /** Signs the browser in without the sign-in page. */
  signIn(as: Account): Promise<void>
  /** Decides the next answers of an operation: a failure, a delay, a payload. */
  force(path: string, intervention: Intervention): Promise<void>
  /** Lets the merchant do something with an order or an after-sales request, as `backend/play.ts` tells. */
  moveOrder(code: string, action: string, ...details: string[]): Promise<void>
  /** What the mall answers to the platform operation at this path, such as "func/…", for whoever is signed in. */
  ask<Payload>(path: string, data: object): Promise<Payload>
  /** Changes what the mall answers to an operation on its way to the client. */
  alter<Payload>(operation: string, change: (payload: Payload) => void): Promise<unknown>
  /** Pages that are opened without what they need may ask the mall for nonsense. Otherwise a test fails by such a request. */
  forgive(): void
}

/** While a page slides in, the one below can be seen as well: a test would find there what it looks for. */
function comeInAtOnce() {
  const { animate } = Element.prototype
  Element.prototype.animate = function (frames, options) {
    const isPage = Array.isArray(frames) && frames[0]?.transform === 'translateX(100%)'
    const over = { addEventListener: (_: string, hear: () => void) => hear(), cancel() {} }
    return isPage ? (over as unknown as Animation) : animate.call(this, frames, options)
  }
}

/**
 * Whoever presses again where he has just pressed sees first what is there now. Sooner, it would be the second tap of a double
 * one, and count for nothing. Another button may order or pay: he takes longer to read it.
 */
function lookBeforePressing(page: Page) {
  const locator: Locator & { looks?: boolean } = Object.getPrototypeOf(page.locator('body'))
  if (locator.looks) return
  locator.looks = true
  let last = { x: 0, y: 0, button: '' }
  for (const name of ['click', 'dblclick', 'tap'] as const) {
    const press = locator[name]
    locator[name] = async function (this: Locator, options) {
      const { position, force, timeout, trial } = options ?? {}
      // Not as a trial of a press, which the page would hear of. A finger does not hover: rows that were slid open close.
      if (name !== 'tap') await this.hover({ position, force, timeout, trial: true })
      if (trial) return
      const { x = 0, y = 0, width = 0, height = 0 } = (await this.boundingBox()) ?? {}
      const place = { x: x + (position?.x ?? width / 2), y: y + (position?.y ?? height / 2), button: String(this) }
      if (Math.hypot(place.x - last.x, place.y - last.y) < 50)
        await this.page().waitForTimeout(place.button === last.button ? 450 : 1000)
      last = place
      return press.call(this, options)
    }
  }
}

/** As fast as a finger that is not sure of the first tap. */
export async function tapTwice(page: Page, target: Locator, pause: number) {
  // Sheets and pages slide in.
  await target.click({ trial: true })
  const { x = 0, y = 0, width = 0, height = 0 } = (await target.boundingBox()) ?? {}
  const tap = () => page.touchscreen.tap(x + width / 2, y + height / 2)
  // A finger does not wait until the page has dealt with the first tap.
  const first = tap()
  await page.waitForTimeout(pause)
  await Promise.all([first, tap()])
}

/** Before another try, or on a new page: sooner, a press would be the second tap of a double one, and count for nothing. */
export const hesitate = (page: Page) => page.waitForTimeout(500)

/** The mall has done it, but the buyer's line broke before the answer came. */
export async function loseAnswer(route: Route) {
  await route.fetch()
  await route.abort()
}

function addressOf(server: ChildProcess) {
  return new Promise<string>((resolve, reject) => {
    server.stdout?.on('data', text => {
      const address = String(text).match(/http:\/\/\S+/)?.[0]
      if (address) resolve(address)
    })
    server.stderr?.on('data', text => console.error(String(text)))
    server.on('exit', () => reject(new Error('The preview server ended')))
  })
}
