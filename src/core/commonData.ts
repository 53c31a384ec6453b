import { useState, useSyncExternalStore } from 'react'
import type { PageName } from './pages'
import { refJson } from './refJson'
import { RequestError, type RequestOptions, request } from './request'

/**
 * What many pages share, by name: answers of the backend, and slots through which a page hands a value to the next.
 * Whoever owns an entry says its type here, by declaring this interface again for this module.
 */
export interface CommonDataEntries {
  /** Who is served: without an id a guest. `session.ts` has more to say about it. */
  user: User
  /** The number of the present session: each user has another one, and so has a guest. */
  session: number
}
export type User = {
  id?: number
  nickname?: string
  username?: string
  avatar?: string
  mobile?: string
  extra?: {
    /** 0 keeps it to himself, 1 is a man, 2 a woman. */
    gender?: number
    birthday?: string
  }
}
export type EntryName = keyof CommonDataEntries
type State = Partial<CommonDataEntries>

export type CommonDataItem<Name extends EntryName = EntryName> = {
  name: Name
  /** Where the entry is fetched; an entry without it is a slot that only pages write. */
  url?: string
  options?: RequestOptions
  /** Fetched when one of these routes is shown while the entry is absent. */
  includeRoute?: PageName[]
  /** Fetched at start, and when any other route is shown while the entry is absent. */
  excludeRoute?: PageName[]
  /** No first screen waits for it: it is fetched once that stands. */
  canWait?: boolean
  initialData?: CommonDataEntries[Name]
  handleData?: (payload: never) => CommonDataEntries[Name] | undefined
  /** What is kept when the mall refuses the request; without it nothing is. */
  onError?: () => CommonDataEntries[Name] | undefined
  /** The buyer's own: a guest has what a refusal leaves, and is not asked about. */
  isPersonal?: boolean
  /** Worked out from the other entries, in place of being fetched or written. */
  from?: (entries: Readonly<State>) => CommonDataEntries[Name] | undefined
}

type Update<Name extends EntryName> = CommonDataEntries[Name] | ((current: CommonDataEntries[Name]) => CommonDataEntries[Name])

/** Stores a value, or a function of the current one, in an entry. */
export function refresh<Name extends EntryName>(name: Name, value: Update<Name> & {}): Promise<undefined>
/** Fetches entries again; gives the fetched record of each one whose fetch was not under way already. */
export function refresh(names: EntryName | EntryName[]): Promise<State[]>
export async function refresh(target: EntryName | EntryName[], value?: unknown): Promise<State[] | undefined> {
  if (typeof target === 'string' && value) {
    store({ [target]: typeof value === 'function' ? value(state[target]) : value })
    return
  }
  const names = [target].flat().filter(name => !fetching.has(name))
  return Promise.all(names.map(fetchEntry))
}

/** Fetches entries again, and at once: an answer that is still under way no longer counts. */
export function refreshAnew(names: EntryName[]) {
  for (const name of names) fetching.delete(name)
  return refresh(names)
}

/** For what cannot go on without the entry: waits until it is there. Nothing when the mall could not say. */
export async function obtain<Name extends EntryName>(name: Name) {
  if (state[name] === undefined) await (fetching.get(name) ?? fetchEntry(name))
  return state[name]
}

/** The entries count as not known, until they are fetched or written again. */
export function forget(names: EntryName[]) {
  for (const name of names) fetching.delete(name)
  store(Object.fromEntries(names.map(name => [name, undefined])))
}

export const personalEntries = () => items.filter(({ isPersonal }) => isPersonal).map(({ name }) => name)

/** What pages have stored without a word about it in the table: hand-overs, choices, what was typed. */
export const keptByPages = () => (Object.keys(state) as EntryName[]).filter(name => !items.some(item => item.name === name))

/** The same as text, and back again. */
export const writeKept = () => refJson.stringify(Object.fromEntries(keptByPages().map(name => [name, state[name]])))
export const readKept = (text: string) => store(refJson.parse(text))

/** Runs when what `read` takes from the entries has changed. */
export function watch<T>(read: () => T, run: (now: T, before: T) => void) {
  let last = read()
  return subscribe(() => {
    const before = last
    last = read()
    if (last !== before) run(last, before)
  })
}

/** The entries as they are now, for code that is not a component. */
export const commonData = (): Readonly<State> => state

export const isGuest = () => !!state.user && !state.user.id

/** What was asked for under another number is not for who is served now. */
export const sessionNumber = () => state.session ?? 0

/**
 * The shared entries for a component: it draws again when one changes that it has read. Reading always gives the
 * newest value, also in a handler after an `await`.
 */
export function useCommonData(): Readonly<State> & { refresh: typeof refresh } {
  const [read] = useState(createReader)
  return useSyncExternalStore(subscribe, read, read)
}

export function initCommonData(table: CommonDataItem[]) {
  items = table
  state = {}
  fetching.clear()
  store(Object.fromEntries(table.map(({ name, initialData }) => [name, initialData])))
}

/** Fetches what is due on a route and not there yet; without a route, what every start needs. */
export function fetchDue(route?: PageName) {
  const due = items.filter(item => item.url && isDue(item, route) && state[item.name] === undefined)
  return refresh(due.map(item => item.name))
}

function isDue({ includeRoute, excludeRoute, canWait }: CommonDataItem, route?: PageName) {
  if (excludeRoute) return route ? !excludeRoute.includes(route) : !canWait
  return !!route && !!includeRoute?.includes(route)
}

let items: CommonDataItem[] = []
let state: State = {}
const fetching = new Map<EntryName, Promise<State>>()
const listeners = new Set<() => void>()

function store(changes: State) {
  state = { ...state, ...changes }
  for (const { name, from } of items) if (from) state = { ...state, [name]: from(state) }
  for (const listener of [...listeners]) listener()
}

function subscribe(listener: () => void) {
  listeners.add(listener)
  return () => listeners.delete(listener)
}

function fetchEntry(name: EntryName): Promise<State> {
  const asked: Promise<State> = load(name).then(record => {
    const latest = fetching.get(name)
    // Forgotten or asked anew meanwhile: only the latest answer counts.
    if (latest !== asked) return latest ?? {}
    fetching.delete(name)
    store(record)
    return record
  })
  fetching.set(name, asked)
  return asked
}

/** Without a value the entry stays as it is, and is asked for again. */
async function load(name: EntryName): Promise<State> {
  const item = items.find(candidate => candidate.name === name)
  if (!item?.url) return {}
  const { url, options, handleData, onError, isPersonal } = item
  const refused = () => entryOf(name, onError?.())
  if (isPersonal && isGuest()) return refused()
  try {
    const payload = await request<unknown>(url, { quiet: true, ...options })
    return entryOf(name, handleData ? handleData(payload as never) : payload)
  } catch (error) {
    // A mall that is out of reach, or cannot be understood, says nothing: what was known stays, and the next page asks again.
    const isRefusal = error instanceof RequestError && error.isRefusal && Number(error.status) < 500
    return isRefusal ? refused() : {}
  }
}

const entryOf = (name: EntryName, value: unknown): State => (value === undefined ? {} : { [name]: value })

function createReader() {
  /** The entries read so far. */
  const read = new Set<EntryName>()
  let seen = state
  let view = createView(read)
  /** Another object once one of them has changed, so that what is memoised by it is worked out again. */
  return () => {
    if ([...read].some(name => state[name] !== seen[name])) view = createView(read)
    seen = state
    return view
  }
}

const createView = (read: Set<EntryName>) =>
  new Proxy({ refresh } as Readonly<State> & { refresh: typeof refresh }, {
    get(_, name: EntryName | 'refresh') {
      if (name === 'refresh') return refresh
      read.add(name)
      return state[name]
    },
  })
