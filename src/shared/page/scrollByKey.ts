/** Scrolls the largest list of a page as the key says, unless the focus is where the browser does so itself. */
export function scrollByKey(page: unknown, { key, defaultPrevented }: KeyboardEvent) {
  const focused = document.activeElement
  if (!(page instanceof HTMLElement) || defaultPrevented || focused?.closest('[role="dialog"], input, textarea, select')) return
  const scrollers = [...page.querySelectorAll('div')].filter(canScroll)
  if (scrollers.some(scroller => scroller.contains(focused))) return
  const [largest] = scrollers.sort((a, b) => areaOf(b) - areaOf(a))
  if (!largest) return
  largest.scrollTop = moves[key]?.(largest) ?? largest.scrollTop
  // At the end of a list nothing scrolls any more, yet the list has to hear that more is wanted: as from a wheel.
  largest.dispatchEvent(new WheelEvent('wheel', { bubbles: true }))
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
