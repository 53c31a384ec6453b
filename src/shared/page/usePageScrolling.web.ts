import { type RefObject, useEffect } from 'react'
import type { View } from 'react-native'

/**
 * Makes Home, End, PageUp and PageDown scroll the page, and the mouse wheel beside it. Browsers only scroll the focused element or
 * the one below the pointer, and a new page has no focus yet.
 */
export function usePageScrolling(page: RefObject<View | null>) {
  useEffect(() => {
    const findScrollers = () =>
      page.current instanceof HTMLElement ? [...page.current.querySelectorAll('div')].filter(canScroll) : []
    const onWheel = ({ target, deltaY }: WheelEvent) => {
      if (target !== document.body || document.activeElement?.closest('[role="dialog"]')) return
      largestOf(findScrollers())?.scrollBy({ top: deltaY })
    }
    const onKeyDown = (event: KeyboardEvent) => {
      const move = moves[event.key]
      const focused = document.activeElement
      if (!move || event.defaultPrevented || event.ctrlKey || event.metaKey || event.altKey) return
      if (focused?.closest('[role="dialog"], input, textarea, select')) return
      const scrollers = findScrollers()
      const largest = largestOf(scrollers)
      if (!largest || scrollers.some(scroller => scroller.contains(focused))) return
      event.preventDefault()
      largest.scrollTop = move(largest)
      // At the end of a list no scroll event is fired. A wheel event makes the list load more.
      largest.dispatchEvent(new WheelEvent('wheel', { bubbles: true }))
    }
    document.addEventListener('wheel', onWheel)
    document.addEventListener('keydown', onKeyDown)
    return () => {
      document.removeEventListener('wheel', onWheel)
      document.removeEventListener('keydown', onKeyDown)
    }
  }, [page])
}

const moves: Record<string, (scroller: Element) => number> = {
  Home: () => 0,
  End: scroller => scroller.scrollHeight,
  PageUp: scroller => scroller.scrollTop - scroller.clientHeight * 0.9,
  PageDown: scroller => scroller.scrollTop + scroller.clientHeight * 0.9,
}

const largestOf = (elements: readonly Element[]) => [...elements].sort((a, b) => areaOf(b) - areaOf(a))[0]
const areaOf = (element: Element) => element.clientWidth * element.clientHeight

const canScroll = (element: Element) =>
  element.scrollHeight > element.clientHeight && ['auto', 'scroll'].includes(getComputedStyle(element).overflowY)
