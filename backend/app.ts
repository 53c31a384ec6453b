import './account'
import './addresses'
import './affiliates'
import './afterSales'
import './approvals'
import './articles'
import './auctions'
import './cart'
import './cashier'
import './checkout'
import './contracts'
import './coupons'
import './customItems'
import './deliveries'
import './enquiries'
import './favourites'
import './files'
import './finance'
import './giftCards'
import './groupBuying'
import './invoices'
import './item'
import './letters'
import './membership'
import './merchants'
import './models'
import './orders/orders'
import './packages'
import './partners'
import './pictures'
import './places'
import './posters'
import './promotions'
import './rebates'
import './repurchase'
import './reviews'
import './search'
import './shell'
import './storefront'
import './userCenter'
import './vehicles'
import { type Context, Hono } from 'hono'
import { compress } from 'hono/compress'
import type { ContentfulStatusCode } from 'hono/utils/http-status'
import { z } from 'zod/v4'
import { parseReferences } from '../src/core/references'
import { type Caller, type Operation, operations, pick, Refusal, refuse, type Selection } from './mall'
import { writeRudely } from './rudeness'
import { createSlowLine } from './slowness'
import { playMerchant } from './tester'
import type { AccountKey } from './world/accounts'
import { createWorld, type Session } from './world/world'

/** Overrides the response of an operation, or delays it. */
export type Intervention = {
  status?: ContentfulStatusCode
  code?: string
  message?: string
  /** Delay in milliseconds. */
  delay?: number
  /** Delays the response until this resolves. More reliable in tests than a delay in milliseconds. */
  until?: Promise<unknown>
  /** The payload of the response. */
  answer?: unknown
  /** Number of affected requests, 1 by default. */
  times?: number
}

const cookieName = 'mall_session'
/**
 * Operations whose responses contain more fields than requested, which the client relies on: after-sales requests, pick-up orders
 * and their goods.
 */
const returnsExtraFields =
  /(PagingB2BSaleReverseOrderForMallFrontFunc|FrontDeliveryOrderController\/(paging|details)|paging4SaveDeliveryOrderOnMobile)$/
/** `MALL_MOOD=rude npm start` formats responses as badly as some real backends do. Tests can opt out with a header. */
const isRude = ({ req }: Context) => process.env.MALL_MOOD === 'rude' && req.header('mood') !== 'polite'
/** `MALL_MOOD=slow npm start` delays each response. */
const isSlow = ({ req }: Context) => process.env.MALL_MOOD === 'slow' && req.header('mood') !== 'polite'

/** Creates an independent backend. Its data is kept in memory only. */
export function createMall() {
  const world = createWorld()
  const interventions: (Intervention & { path: string; times: number })[] = []
  const app = new Hono()

  /**
   * Overrides the next responses of an operation, given by its path or the end of it. The returned function removes the override.
   */
  const force = (path: string, intervention: Intervention) => {
    const forced = { times: 1, ...intervention, path }
    interventions.push(forced)
    return () => {
      forced.times = 0
    }
  }
  const openSession = (as: AccountKey) => {
    const session: Session = { id: crypto.randomUUID(), accountId: world.accounts.find(({ key }) => key === as)?.id }
    world.sessions.set(session.id, session)
    return session
  }

  const handleOrder = (code: string, action: string, ...details: string[]) => playMerchant(world, code, action, ...details)

  const waitForLine = createSlowLine(process.env.MALL_SEED ?? '1')

  app.use(compress())
  app.use('/api/*', async (context, next) => {
    await next()
    if (isSlow(context)) await waitForLine(context.req.path)
  })
  app.use('/api/*', async (context, next) => {
    const path = decodeURI(context.req.path)
    const forced = interventions.find(({ path: asked, times }) => times > 0 && (path === asked || path.endsWith(`/${asked}`)))
    if (!forced) return next()
    forced.times--
    if (forced.delay) await new Promise(resolve => setTimeout(resolve, forced.delay))
    await forced.until
    if ('answer' in forced) return reply({ success: true, data: forced.answer }, context)
    if (!forced.status && !forced.code) return next()
    const { status = 200, code = 'mall.forced', message = '服务暂时不可用，请稍后重试' } = forced
    return reply({ success: false, code, message }, context, status)
  })

  for (const operation of operations) {
    app.on(operation.method, operation.path, context => serve(context, operation))
  }

  /** For tests and testers only: overrides responses, and signs in without the sign-in page. */
  app.post('/__mall/force', async context => {
    const { path, ...intervention }: Intervention & { path: string } = await context.req.json()
    force(path, intervention)
    return context.json({ success: true })
  })
  app.post('/__mall/sign-in', async context => {
    const { as }: { as: AccountKey } = await context.req.json()
    context.header('Set-Cookie', cookieOf(openSession(as)))
    return context.json({ success: true })
  })

  app.post('/__mall/order', async context => {
    const { code, action, details = [] }: { code: string; action: string; details?: string[] } = await context.req.json()
    try {
      return context.json({ success: true, data: handleOrder(code, action, ...details) })
    } catch (error) {
      const { message } = toRefusal(error, '/__mall/order')
      return context.json({ success: false, message })
    }
  })

  /** Invalid requests, which a real backend would reject. */
  const complaints: string[] = []
  app.get('/__mall/complaints', context => context.json(complaints))

  app.notFound(context => {
    const operation = `${context.req.method} ${context.req.path}`
    complaints.push(`unknown operation: ${operation}`)
    console.warn(`[mall] unknown operation: ${operation}`)
    return reply({ success: false, code: 'mall.unknown', message: `接口不存在：${operation}` }, context, 404)
  })

  async function serve(context: Context, { takes, answer }: Operation) {
    const { req } = context
    const known = world.sessions.get(new RegExp(`${cookieName}=([\\w-]+)`).exec(req.header('cookie') ?? '')?.[1] ?? '')
    const session: Session = known ?? { id: crypto.randomUUID() }
    const visitor = world.accounts.find(account => account.id === session.accountId)
    const text = req.header('content-type')?.includes('json') ? await req.text() : ''
    /** Parses the argument with the schema of the operation. */
    const parseArgument = () => {
      const rawArgument = req.method === 'GET' ? { ...req.query(), ...req.param() } : text ? parseReferences(text) : undefined
      const { data, error } = takes.safeParse(rawArgument)
      if (!error) return data
      const complaint = `${req.path}: ${z.prettifyError(error)}`
      complaints.push(complaint)
      console.error(`[mall] refused ${complaint}`)
      return refuse('提交的信息有误，请核对后重试', 'mall.argument', 400)
    }
    const caller: Caller = {
      world,
      session,
      visitor,
      get user() {
        return visitor ?? refuse('请先登录', 'user.not.login', 401)
      },
      origin: new URL(req.url).origin,
      request: req.raw,
    }
    const data = await Promise.resolve()
      .then(async () => {
        const argument = parseArgument()
        const asked = argument as Selection | undefined
        const { select } = (asked?.search ?? asked)?.queryParams ?? {}
        return pick(await answer(argument as never, caller), returnsExtraFields.test(req.path) ? undefined : select?.fields)
      })
      .catch(error => toRefusal(error, req.path))
    // Guests get no cookie: a late response to a guest must not replace the session of a new sign-in.
    if (!known && (session.accountId || session.pendingSocialAccount)) {
      world.sessions.set(session.id, session)
      context.header('Set-Cookie', cookieOf(session))
    }
    if (data instanceof Response) return data
    if (!(data instanceof Refusal)) return reply({ success: true, data }, context)
    return reply({ success: false, code: data.code, message: data.message }, context, data.status)
  }

  return {
    app,
    world,
    force,
    handleOrder,
    complaints,
    /** Returns a `fetch` with its own cookie jar for tests, optionally signed in. */
    visit(as?: AccountKey) {
      let cookie = as ? cookieOf(openSession(as)) : ''
      return async (url: string | URL, init: RequestInit = {}) => {
        const headers = new Headers(init.headers)
        headers.set('cookie', cookie)
        const request = new Request(new URL(url, 'http://mall.test'), { ...init, headers })
        const response = await Promise.race([app.fetch(request), abortOf(init.signal)])
        cookie = response.headers.get('set-cookie') ?? cookie
        return response
      }
    },
  }
}

export type Mall = ReturnType<typeof createMall>

const cookieOf = ({ id }: Session) => `${cookieName}=${id}; Path=/; HttpOnly; SameSite=Lax; Max-Age=2592000`

/** Internal errors are only logged, not sent to the client. */
function toRefusal(error: unknown, path: string) {
  if (error instanceof Refusal) return error
  console.error(`[mall] ${path}`, error)
  return new Refusal('系统繁忙，请稍后重试', 'mall.failed', 500)
}

/** Rejects when the request is aborted, like a real `fetch`. */
const abortOf = (signal?: AbortSignal | null) =>
  new Promise<never>((_, reject) => signal?.addEventListener('abort', () => reject(signal.reason)))

type Envelope = { success: boolean; data?: unknown; code?: string; message?: string }

/** Picture paths are stored as `/pictures/…`, and sent as absolute URLs of the requested origin. */
function reply(envelope: Envelope, context: Context, status: ContentfulStatusCode = 200) {
  const { origin } = new URL(context.req.url)
  const body = isRude(context) ? { ...envelope, data: writeRudely(envelope.data) } : envelope
  const text = JSON.stringify(body).replace(/(["'(])\/pictures\//g, `$1${origin}/pictures/`)
  return context.body(text, status, { 'Content-Type': 'application/json; charset=utf-8' })
}
