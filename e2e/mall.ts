import { type ChildProcess, spawn } from 'node:child_process'
import { test as base, expect, type Locator, type Page, type Route } from '@playwright/test'

type Intervention = { status?: number; code?: string; message?: string; delay?: number; answer?: unknown; times?: number }
export type Account = 'customer' | 'dealer' | 'subAccount' | 'foreman' | 'bigConsumer' | 'bigConsumerX' | 'purchaser' | 'supplier'

/** Makes the backend answer carelessly, or with long delays. */
export type MallOptions = { mood?: 'rude' | 'slow' }

/** Runs the built client with its own mock backend, which is reset for every test. */
export const test = base.extend<{ mall: Mall }, MallOptions & { address: string }>({
  mood: [undefined, { option: true, scope: 'worker' }],
  address: [
    async ({ mood }, use) => {
      // Also works with a running development server, one test at a time.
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
    await context.addInitScript(disablePageAnimation)
    await use(context)
  },
  page: async ({ page }, use) => {
    waitBetweenPresses(page)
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
    if (isStrict) expect(await complaints.json(), 'requests that a real backend would reject').toEqual([])
  },
})

export { expect }

export type Mall = {
  /** Signs in without the sign-in page. */
  signIn(as: Account): Promise<void>
  /** Overrides the next responses of an operation with an error, a delay or a payload. */
  force(path: string, intervention: Intervention): Promise<void>
  /** Plays the merchant for an order or an after-sales request, like `backend/play.ts`. */
  moveOrder(code: string, action: string, ...details: string[]): Promise<void>
  /** Calls a platform operation as the signed-in user, e.g. "func/…". */
  ask<Payload>(path: string, data: object): Promise<Payload>
  /** Changes the responses of an operation before the client receives them. */
  alter<Payload>(operation: string, change: (payload: Payload) => void): Promise<unknown>
  /** Ignores invalid requests, which otherwise fail the test. For pages that are opened without their parameters. */
  forgive(): void
}

/** Disables the slide-in animation of pages, during which tests would still find the page below. */
function disablePageAnimation() {
  const { animate } = Element.prototype
  Element.prototype.animate = function (frames, options) {
    const isPage = Array.isArray(frames) && frames[0]?.transform === 'translateX(100%)'
    const over = { addEventListener: (_: string, hear: () => void) => hear(), cancel() {} }
    return isPage ? (over as unknown as Animation) : animate.call(this, frames, options)
  }
}

/** Whether this element was the last one pressed. A question that follows another one has a new button with the same text. */
function rememberPressed(element: Element) {
  const memory = window as { pressed?: Element }
  const isSame = memory.pressed === element
  memory.pressed = element
  return isSame
}

/**
 * Waits between presses in the same place, as a user does who first looks at the result. Otherwise the client would ignore the
 * second one as part of a double tap. Waits longer before a different button, since it may answer a question, order or pay.
 */
function waitBetweenPresses(page: Page) {
  const locator: Locator & { looks?: boolean } = Object.getPrototypeOf(page.locator('body'))
  if (locator.looks) return
  locator.looks = true
  let last = { x: 0, y: 0 }
  for (const name of ['click', 'dblclick', 'tap'] as const) {
    const press = locator[name]
    locator[name] = async function (this: Locator, options) {
      const { position, force, timeout, trial } = options ?? {}
      // Hovers instead of a trial click, which would trigger events on the page. Not for taps: hovering closes rows that were
      // slid open.
      if (name !== 'tap') await this.hover({ position, force, timeout, trial: true })
      if (trial) return
      const { x = 0, y = 0, width = 0, height = 0 } = (await this.boundingBox({ timeout })) ?? {}
      const place = { x: x + (position?.x ?? width / 2), y: y + (position?.y ?? height / 2) }
      const isSameButton = await this.evaluate(rememberPressed, undefined, { timeout })
      if (Math.hypot(place.x - last.x, place.y - last.y) < 50) await this.page().waitForTimeout(isSameButton ? 450 : 1200)
      last = place
      return press.call(this, options)
    }
  }
}

/** A quick double tap, as by a user who is not sure about the first one. */
export async function doubleTap(page: Page, target: Locator, pause: number) {
  // Waits until sheets and pages have slid in.
  await target.click({ trial: true })
  const { x = 0, y = 0, width = 0, height = 0 } = (await target.boundingBox()) ?? {}
  const tap = () => page.touchscreen.tap(x + width / 2, y + height / 2)
  // The second tap does not wait until the page has processed the first one.
  const first = tap()
  await page.waitForTimeout(pause)
  await Promise.all([first, tap()])
}

/** Waits long enough that the next press does not count as the second tap of a double tap. */
export const waitOutDoubleTap = (page: Page) => page.waitForTimeout(500)

/** The backend processes the request, but the client never receives the response. */
export async function loseResponse(route: Route) {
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
