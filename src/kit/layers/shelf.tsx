import { Fragment, type ReactNode, useSyncExternalStore } from 'react'

type Entry = readonly [key: string, element: ReactNode]

/** Elements that are put up from code, in the order of their arrival. */
export function createShelf() {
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
    /** Takes the place of the element that has this key. */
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

export type Shelf = ReturnType<typeof createShelf>

let count = 0

/** Above every page. */
export const windowShelf = createShelf()

export function Shown({ shelf }: { shelf: Shelf }) {
  const entries = useSyncExternalStore(shelf.subscribe, shelf.entries, shelf.entries)
  return entries.map(([key, element]) => <Fragment key={key}>{element}</Fragment>)
}
