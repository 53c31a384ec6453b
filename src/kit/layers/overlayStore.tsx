import { Fragment, type ReactNode, useSyncExternalStore } from 'react'

type Entry = readonly [key: string, element: ReactNode]

/** A store for elements that are added from code, in the order in which they were added. */
export function createOverlayStore() {
  let entries: readonly Entry[] = []
  const listeners = new Set<() => void>()
  const change = (next: readonly Entry[]) => {
    entries = next
    for (const listener of listeners) listener()
  }
  return {
    entries: () => entries,
    subscribe(listener: () => void) {
      listeners.add(listener)
      return () => {
        listeners.delete(listener)
      }
    },
    /** Adds an element, or replaces the one that has this key. */
    put(element: ReactNode, key = `added-${++count}`) {
      const isThere = entries.some(([name]) => name === key)
      change(isThere ? entries.map(entry => (entry[0] === key ? [key, element] : entry)) : [...entries, [key, element]])
      return key
    },
    remove(key: string) {
      if (entries.some(([name]) => name === key)) change(entries.filter(([name]) => name !== key))
    },
  }
}

export type OverlayStore = ReturnType<typeof createOverlayStore>

let count = 0

/** The overlays above all pages. */
export const windowOverlays = createOverlayStore()

export function OverlayList({ store }: { store: OverlayStore }) {
  const entries = useSyncExternalStore(store.subscribe, store.entries, store.entries)
  return entries.map(([key, element]) => <Fragment key={key}>{element}</Fragment>)
}
