import { commonDataItems } from '@/core/commonDataItems'
import { createBeforeSend } from '@/core/createBeforeSend'
import { getEnvAsync } from '@/core/environment'
import type { Paged } from '@/core/operations'
import { type Envelope, parseResponse } from '@/core/parseResponse'
import { type Call, prefetchResponse } from '@/core/request'
import { importChunk } from '@/platform/importChunk'
import { storage } from '@/platform/storage'
import { CHOSEN_ADDRESS_KEY, defaultFirst, enabledAddressesCall } from '@/shared/addresses/bookCalls'
import { aliasMainRoutes, authRoutes, businessRoutes, mainRoutes, matchPath } from '../routes'

// Sends the requests of the opened page first. Then loads the page's code in parallel with the app's.
const path = location.pathname === '/' ? '/index' : location.pathname
const routes = Object.values({ ...mainRoutes, ...authRoutes, ...businessRoutes, ...aliasMainRoutes })
const route = routes.find(candidate => matchPath(candidate, path))

type BookAnswer = Envelope<Paged<{ id: number; isDefault?: boolean }>> & { success?: boolean }
/** The address book is rejected for guests. */
let isGuest: Promise<boolean> | undefined

async function sendRequests() {
  const env = await getEnvAsync()
  const beforeSend = createBeforeSend(env)
  const send = async (calls: Call[]) => {
    const ready = await Promise.all(calls.map(call => beforeSend(...call)))
    return ready.map(({ url, options }) => prefetchResponse(url, options))
  }
  const params = (route && matchPath(route, path)) ?? {}
  const needed = commonDataItems.flatMap(({ url, options = {}, excludeRoute, canWait }): Call[] =>
    url && excludeRoute && !canWait ? [[url, options]] : [],
  )
  const [book] = await send([enabledAddressesCall, ...(route?.asks?.(params, env) ?? []), ...needed])

  // The app delivers to the first address of the address book, unless another one has been chosen.
  const hasChosen = await storage.get(CHOSEN_ADDRESS_KEY)
  const askFor = (answer: string) => {
    const { success, data } = parseResponse(answer) as BookAnswer
    const [address] = defaultFirst(data?.data)
    const query = Object.fromEntries(new URLSearchParams(location.search))
    if (!hasChosen) void send(route?.asksFor?.(Number(address?.id ?? 0), query) ?? [])
    if (!success && route?.isForBuyers) void send(authRoutes.Login.asks?.({}, env) ?? [])
    return !success
  }
  isGuest = book?.then(askFor).catch(() => false)
}

/**
 * On a slow connection, the app's script gets a head start for as long as this script took to load. It can then run while the
 * page's code loads. In parallel, both would arrive late.
 */
async function load() {
  const client = document.querySelector<HTMLScriptElement>('script[data-client]')?.dataset.client
  if (client) {
    void importChunk(() => import(/* @vite-ignore */ client), { isPage: true }).catch(() => {})
    const [{ duration = 0 } = {}] = performance.getEntriesByName(import.meta.url)
    if (duration > SLOW_DOWNLOAD) await new Promise(done => setTimeout(done, duration))
  }
  const page = route?.isForBuyers && (await isGuest) ? authRoutes.Login.page : route?.page
  if (page) page.loaded = (await page()).default
}

/** In milliseconds. */
const SLOW_DOWNLOAD = 100

sendRequests()
  .catch(() => {})
  .then(load)
  .catch(() => {})
