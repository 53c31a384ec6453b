import { useState, useSyncExternalStore } from 'react'
import type { PageName } from './pages'
import { refJson } from './refJson'
import { isDefiniteFailure, type RequestOptions, request } from './request'

/**
 * State that the pages share, by name: responses from the backend, and slots that pass a value from one page to the next.
 * The module that owns an entry declares its type by extending this interface.
 */
export interface CommonDataEntries {
  /** The current user. A guest has no id. See also `session.ts`. */
  user: User
  /** Number of the current session. It changes with every user, including guests. */
  session: number
}
export type User = {
  id?: number
  nickname?: string
  username?: string
  avatar?: string
  mobile?: string
  extra?: {
    /** 0: not specified, 1: male, 2: female. */
    gender?: number
    birthday?: string
  }
}
export type EntryName = keyof CommonDataEntries
type State = Partial<CommonDataEntries>

export type CommonDataItem<Name extends EntryName = EntryName> = {
  name: Name
  /** Where to fetch the entry. An entry without a URL is only written by pages. */
  url?: string
  options?: RequestOptions
  /** The entry is fetched when one of these routes is shown, if it is missing. */
  includeRoute?: PageName[]
  /** The entry is fetched at startup and when any other route is shown, if it is missing. */
  excludeRoute?: PageName[]
  /** The entry is not fetched at startup, but after the first screen is shown. */
  canWait?: boolean
  initialData?: CommonDataEntries[Name]
  handleData?: (payload: never) => CommonDataEntries[Name] | undefined
  /** The value after the backend has rejected the request. Without it, the entry does not change. */
  onError?: () => CommonDataEntries[Name] | undefined
  /** The entry belongs to a signed-in user. Guests get the value of `onError` without a request. */
  isPersonal?: boolean
  /** Derives the entry from the others, instead of fetching or writing it. */
  from?: (entries: Readonly<State>) => CommonDataEntries[Name] | undefined
}

type Update<Name extends EntryName> = CommonDataEntries[Name] | ((current: CommonDataEntries[Name]) => CommonDataEntries[Name])

/** Sets an entry to a value, or to the result of a function of its current value. */
export function refresh<Name extends EntryName>(name: Name, value: Update<Name> & {}): Promise<undefined>
/** Refetches entries. Resolves to the new values, except for entries that were already being fetched. */
export function refresh(names: EntryName | EntryName[]): Promise<State[]>
export async function refresh(target: EntryName | EntryName[], value?: unknown): Promise<State[] | undefined> {
  if (typeof target === 'string' && value) {
    store({ [target]: typeof value === 'function' ? value(state[target]) : value })
    return
  }
  const names = [target].flat().filter(name => !fetching.has(name))
  return Promise.all(names.map(fetchEntry))
}

/** Refetches entries at once, as is necessary after a change. Pending responses are ignored, because they may lack the change. */
export function refetch(names: EntryName[]) {
  for (const name of names) fetching.delete(name)
  return refresh(names)
}

/** Waits until an entry is available. Resolves to undefined if the backend could not provide it. */
export async function waitForEntry<Name extends EntryName>(name: Name) {
  if (state[name] === undefined) await (fetching.get(name) ?? fetchEntry(name))
  return state[name]
}

/** Clears entries until they are fetched or written again. */
export function clearEntries(names: EntryName[]) {
  for (const name of names) fetching.delete(name)
  store(Object.fromEntries(names.map(name => [name, undefined])))
}

export const personalEntries = () => items.filter(({ isPersonal }) => isPersonal).map(({ name }) => name)

/** Entries that pages have stored without a row in the table: passed values, choices and typed text. */
export const pageEntries = () => (Object.keys(state) as EntryName[]).filter(name => !items.some(item => item.name === name))

/** Serializes these entries, and restores them. */
export const serializePageEntries = () => refJson.stringify(Object.fromEntries(pageEntries().map(name => [name, state[name]])))
export const restorePageEntries = (text: string) => store(refJson.parse(text))

/** Calls `run` when the value that `read` takes from the entries has changed. */
export function watch<T>(read: () => T, run: (now: T, before: T) => void) {
  let last = read()
  return subscribe(() => {
    const before = last
    last = read()
    if (last !== before) run(last, before)
  })
}

/** The current entries, for code outside components. */
export const commonData = (): Readonly<State> => state

export const isGuest = () => !!state.user && !state.user.id

/** Responses to requests from another session must be ignored. */
export const sessionNumber = () => state.session ?? 0

/**
 * The shared entries for a component. It re-renders when an entry changes that it has read. Reading always returns the latest
 * value, even in a handler after an `await`.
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

/** Fetches the entries that a route needs and that are missing. Without a route, fetches what every start needs. */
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
  const answer: Promise<State> = load(name).then(record => {
    const latest = fetching.get(name)
    // The entry was cleared or refetched in the meantime: only the latest response counts.
    if (latest !== answer) return latest ?? {}
    fetching.delete(name)
    store(record)
    return record
  })
  fetching.set(name, answer)
  return answer
}

/** An empty result leaves the entry unchanged, so that it is fetched again. */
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
    // Only an explicit rejection changes the entry. If the backend is unreachable or its response is invalid, the entry stays as
    // it is, and the next page fetches it again.
    return isDefiniteFailure(error) ? refused() : {}
  }
}

const entryOf = (name: EntryName, value: unknown): State => (value === undefined ? {} : { [name]: value })

function createReader() {
  /** The entries that the component has read. */
  const read = new Set<EntryName>()
  let seen = state
  let view = createView(read)
  /** Returns a new object when one of them has changed, so that memoized values are computed again. */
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
