import { useSyncExternalStore } from 'react'
import { fetchDue, sessionNumber, useCommonData } from '@/core/commonData'
import { getEnvAsync } from '@/core/environment'
import { NavigationService } from '@/core/navigation'
import { RequestError } from '@/core/request'
import { placeKey } from '@/shared/addresses/deliveryPlace'
import { useOnFocus } from '@/shared/reading/useOnFocus'
import { useOnReturn } from '@/shared/reading/useOnReturn'
import { type DesignPageRecord, getDesignData, getDesignPages, queryFor } from './designData'
import type { DesignPageData } from './designTypes'

/** `scope` is a business type; each may have its own site. */
export type DesignAddress = { scope: string; path: string; search?: string; preview?: boolean }
/** `missing`: the page does not exist. `failed`: it could not be loaded. */
type Answer = { data?: DesignPageData; problem?: 'missing' | 'failed' }
/** What a design depends on. */
type Terms = { session?: number; place?: string; readAt?: number }
type Entry = Answer & Terms & { address: DesignAddress }

/** Loads a designed page when it is shown. Refetches it for another user or address, and when it has expired. */
export function useDesignPage(address: DesignAddress) {
  const { session, deliveryAddress } = useCommonData()
  const key = keyOf(address)
  const entry = useSyncExternalStore(subscribe, () => entries.get(key))
  const readDue = () => {
    if (isDue(address)) loadDesignPage(address)
  }
  useOnFocus(readDue, `${key} ${session} ${deliveryAddress?.id}`)
  useOnReturn(readDue)
  const reload = () => {
    // Also reload common data that may have failed, such as the user.
    void fetchDue(NavigationService.getCurrentNav()?.name)
    return loadDesignPage(address)
  }
  return { data: entry?.data, problem: entry?.problem, reload }
}

/** Loads or preloads a page. Ignores all responses but the latest. */
export async function loadDesignPage(address: DesignAddress) {
  const key = keyOf(address)
  const terms: Terms = { session: sessionNumber(), place: placeKey(), readAt: Date.now() }
  const held = address.preview ? undefined : entries.get(key)
  if (!held?.data) store(key, { address })
  tasks.set(key, terms)
  const answer = await fetchPage(address).catch((): Answer => ({ problem: 'failed' }))
  if (tasks.get(key) !== terms) return
  tasks.delete(key)
  store(key, held?.data && !answer.data ? held : { ...answer, address, ...terms })
  // The data loaded by its widgets is as old as the previous design.
  if (held?.data && answer.data)
    void import('@/shared/reading/queryClient').then(({ refetchOlderThan }) => refetchOlderThan(LIFETIME))
}

/** Switches a business type to another site and reloads its pages. */
export function changeSite({ scope, host }: { scope: string; host: string }) {
  if (hosts.get(scope) === host) return
  hosts.set(scope, host)
  for (const [key, { address }] of [...entries]) {
    if (address.scope !== scope) continue
    entries.delete(key)
    loadDesignPage(address)
  }
}

async function fetchPage({ scope, path, search = '', preview }: DesignAddress): Promise<Answer> {
  const host = hosts.get(scope) ?? (await getEnvAsync()).b2bDesignHost
  const queryAmong = (pages: DesignPageRecord[]) => queryFor(path, search, { host, pages }, preview)

  // Most pages exist at the requested path, so load the first one without waiting for the list of pages.
  const known = sites.get(host)
  const guess = known ? undefined : (queryAmong([]) ?? queryAmong([{ path }]))
  const early = guess && getDesignData(guess)
  early?.catch(() => {})
  const readPages = async () => {
    const pages = await getDesignPages(host)
    sites.set(host, pages)
    return pages
  }
  // The page may have been published after the list was loaded.
  const query = (known && queryAmong(known)) ?? queryAmong(await readPages())
  if (!query) return { problem: 'missing' }
  try {
    const isGuessed = early && query.path === guess.path && query.owner === guess.owner
    return { data: await (isGuessed ? early : getDesignData(query)) }
  } catch (error) {
    return { problem: error instanceof RequestError && error.status === 404 ? 'missing' : 'failed' }
  }
}

function isDue(address: DesignAddress) {
  const key = keyOf(address)
  const entry = entries.get(key)
  const terms = tasks.get(key) ?? (entry?.data && !address.preview ? entry : undefined)
  if (!terms) return true
  // Designs include the user's prices. Those loaded before the address was known are for the default address.
  const place = placeKey()
  terms.place ||= place
  const { session, readAt = 0 } = terms
  return session !== sessionNumber() || (!!place && terms.place !== place) || Date.now() - readAt > LIFETIME
}

/** In milliseconds. Campaigns and prices change, and phones may keep the client open for days. */
const LIFETIME = 10 * 60_000

const keyOf = ({ scope, path, search = '', preview }: DesignAddress) => `${scope}@${path}@${search}${preview ? '@preview' : ''}`

const entries = new Map<string, Entry>()
/** The terms of pending requests. */
const tasks = new Map<string, Terms>()
/** Sites that differ from the environment's default, by business type. */
const hosts = new Map<string, string>()
/** The list of pages by host. */
const sites = new Map<string, DesignPageRecord[]>()
const listeners = new Set<() => void>()

function store(key: string, entry: Entry) {
  entries.set(key, entry)
  for (const listener of [...listeners]) listener()
}

function subscribe(listener: () => void) {
  listeners.add(listener)
  return () => listeners.delete(listener)
}
