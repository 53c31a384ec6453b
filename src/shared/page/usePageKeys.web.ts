import { type RefObject, useEffect } from 'react'
import type { View } from 'react-native'

/**
 * Home, End, PageUp and PageDown scroll the page at once. By itself a browser heeds them only where the focus is, and a
 * page that has just opened has none.
 */
export function usePageKeys(page: RefObject<View | null>) {
  useEffect(() => {
    const press = (event: KeyboardEvent) => {
      if (!/^(Home|End|Page(Up|Down))$/.test(event.key) || event.ctrlKey || event.metaKey || event.altKey) return
      // Phones have no such keys: the code comes with the first press.
      import('./scrollByKey').then(({ scrollByKey }) => scrollByKey(page.current, event)).catch(() => {})
    }
    document.addEventListener('keydown', press)
    return () => document.removeEventListener('keydown', press)
  }, [page])
}
