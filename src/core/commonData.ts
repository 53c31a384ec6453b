'use no memo'
import { useState, useSyncExternalStore } from 'react'
import { RequestError, type RequestOptions, request } from './request'

/**
 * What many pages share, by name: answers of the backend, and slots through which a page hands a value to the next.
 * Whoever owns an entry says its type here, by declaring this interface again for this module.
 */
export interface CommonDataEntries {
  loading: boolean
}
export type EntryName = keyof CommonDataEntries

export type CommonDataItem<Name extends EntryName = EntryName> = {
  name: Name
  /** Where the entry is fetched; an entry without it is a slot that only pages write. */
  url?: string
  options?: RequestOptions | (() => RequestOptions)
  /** Fetched when one of these routes is shown while the entry is absent. */
  includeRoute?: string[]
  /** Fetched at start, and when any other route is shown while the entry is absent. */
  excludeRoute?: string[]
  initialData?: CommonDataEntries[Name]
  handleData?: (payload: never) => CommonDataEntries[Name] | undefined
  /** What is kept when the mall refuses the request; without it nothing is. */
  onError?: () => CommonDataEntries[Name] | undefined
  /** Belongs to who is signed in, as does whatever pages store without naming it in the table. */
  isPersonal?: boolean
}

type State = Partial<CommonDataEntries>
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

/**
 * Waits for fetches of these entries that are under way, then fetches them anew: for a change of the signed-in user.
 * Forgotten entries count as not known until they are there.
 */
export async function refreshAfterRunning(names: EntryName[], { isForgotten = false } = {}) {
  const running = () => Promise.all(names.map(name => fetching.get(name)))
  await running()
  if (isForgotten) forget(names)
  await refresh(names)
  // Somebody else may have begun it just before.
  await running()
}

/** Another user gets personal entries of his own, and nothing that pages have kept; a guest has what a refusal leaves. */
export async function changeOwner({ isGuest, isAnother }: { isGuest: boolean; isAnother: boolean }) {
  const personal = items.filter(item => item.isPersonal && item.name in state)
  if (isGuest) return store(Object.fromEntries(personal.map(({ name, onError }) => [name, onError?.()])))
  const names = personal.map(({ name }) => name)
  const kept = Object.keys(state).filter(name => name !== 'loading' && !items.some(item => item.name === name))
  forget([...names, ...(isAnother ? (kept as EntryName[]) : [])])
  await refreshAfterRunning(names)
}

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

/**
 * The shared entries for a component: it draws again when one changes that it has read. Reading always gives the
 * newest value, also in a handler after an `await`.
 */
export function useCommonData(): Readonly<State> & { refresh: typeof refresh } {
  const [reader] = useState(createReader)
  useSyncExternalStore(subscribe, reader.changes, reader.changes)
  return reader.view()
}

export function initCommonData(table: CommonDataItem[]) {
  items = table
  state = Object.fromEntries(table.filter(item => 'initialData' in item).map(item => [item.name, item.initialData]))
  versions.clear()
  fetching.clear()
}

/** Fetches what is due on a route and not there yet; without a route, what every start needs. */
export function fetchDue(route?: string) {
  const due = items.filter(item => item.url && isDue(item, route) && !(item.name in state))
  return refresh(due.map(item => item.name))
}

function isDue({ includeRoute, excludeRoute }: CommonDataItem, route?: string) {
  if (excludeRoute) return !route || !excludeRoute.includes(route)
  return !!route && !!includeRoute?.includes(route)
}

let items: CommonDataItem[] = []
let state: State = {}
const fetching = new Map<EntryName, Promise<State>>()
const listeners = new Set<() => void>()
const versions = new Map<string, number>()

/** Whoever asks for them next finds them absent. */
export function forget(names: EntryName[]) {
  store(Object.fromEntries(names.map(name => [name, undefined])))
  for (const name of names) delete state[name]
}

function store(changes: State) {
  state = { ...state, ...changes }
  for (const name of Object.keys(changes)) versions.set(name, (versions.get(name) ?? 0) + 1)
  for (const listener of [...listeners]) listener()
}

function fetchEntry(name: EntryName) {
  const item = items.find(candidate => candidate.name === name)
  const running = item?.url ? load(item, item.url) : Promise.resolve({})
  fetching.set(name, running)
  store({ loading: true })
  return running.then(record => {
    // A newer table (another run of the client in the same process) has no use for an old answer.
    if (fetching.get(name) !== running) return {}
    fetching.delete(name)
    store({ ...record, loading: fetching.size > 0 })
    return record
  })
}

async function load(item: CommonDataItem, url: string): Promise<State> {
  try {
    const options = typeof item.options === 'function' ? item.options() : item.options
    const payload = await request<unknown>(url, { quiet: true, ...options })
    return entryOf(item.name, item.handleData ? item.handleData(payload as never) : payload)
  } catch (error) {
    // A mall that is out of reach says nothing: what was known stays, and the next page asks again.
    const isSilent = error instanceof RequestError && !(error.isRefusal && Number(error.status) < 500)
    return isSilent ? {} : entryOf(item.name, item.onError?.())
  }
}

/** Without a value the entry stays as it is, and is asked for again. */
const entryOf = (name: EntryName, value: unknown): State => (value === undefined ? {} : { [name]: value })

function subscribe(listener: () => void) {
  listeners.add(listener)
  return () => listeners.delete(listener)
}

function createReader() {
  /** Each entry read so far, with its version when it was read first. */
  const read = new Map<string, number>()
  const changes = () => {
    let count = 0
    for (const [name, first] of read) count += (versions.get(name) ?? 0) - first
    return count
  }
  const createView = () =>
    new Proxy({ refresh } as Readonly<State> & { refresh: typeof refresh }, {
      get(_, name: string) {
        if (name === 'refresh') return refresh
        if (!read.has(name)) read.set(name, versions.get(name) ?? 0)
        return state[name as EntryName]
      },
    })
  let view = createView()
  let shown = 0
  return {
    changes,
    /** A new object for each change, so that what is memoised by it is worked out again. */
    view() {
      if (shown !== changes()) {
        shown = changes()
        view = createView()
      }
      return view
    },
  }
}
