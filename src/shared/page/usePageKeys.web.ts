import { type RefObject, useEffect } from 'react'
import type { View } from 'react-native'

/**
 * Makes Home, End, PageUp and PageDown scroll the page. Browsers only scroll the focused element, and a new page has no
 * focus yet.
 */
export function usePageKeys(page: RefObject<View | null>) {
  useEffect(() => {
    const onKeyDown = (event: KeyboardEvent) => {
      const move = moves[event.key]
      const focused = document.activeElement
      if (!move || event.defaultPrevented || event.ctrlKey || event.metaKey || event.altKey) return
      if (!(page.current instanceof HTMLElement) || focused?.closest('[role="dialog"], input, textarea, select')) return
      const scrollers = [...page.current.querySelectorAll('div')].filter(canScroll)
      if (scrollers.some(scroller => scroller.contains(focused))) return
      const [largest] = scrollers.sort((a, b) => areaOf(b) - areaOf(a))
      if (!largest) return
      event.preventDefault()
      largest.scrollTop = move(largest)
      // At the end of a list no scroll event is fired. A wheel event makes the list load more.
      largest.dispatchEvent(new WheelEvent('wheel', { bubbles: true }))
    }
    document.addEventListener('keydown', onKeyDown)
    return () => document.removeEventListener('keydown', onKeyDown)
  }, [page])
}

const moves: Record<string, (scroller: Element) => number> = {
  Home: () => 0,
  End: scroller => scroller.scrollHeight,
  PageUp: scroller => scroller.scrollTop - scroller.clientHeight * 0.9,
  PageDown: scroller => scroller.scrollTop + scroller.clientHeight * 0.9,
}

const areaOf = (element: Element) => element.clientWidth * element.clientHeight

const canScroll = (element: Element) =>
  element.scrollHeight > element.clientHeight && ['auto', 'scroll'].includes(getComputedStyle(element).overflowY)
