import type { View } from 'react-native'

/**
 * Disables horizontal scrolling inside a row while the list around it scrolls. Otherwise each row gets a compositing layer of its
 * own, and the browser has to combine them on every frame.
 */
export function lockWhileScrolling(row: View | null) {
  const strip = (row as unknown as HTMLElement | null)?.firstElementChild as HTMLElement | null | undefined
  if (!strip) return
  strips.add(strip)
  if (scrollingList?.contains(strip)) lock(strip)
  return () => void strips.delete(strip)
}

const strips = new Set<HTMLElement>()
let scrollingList: Element | undefined
let timer: ReturnType<typeof setTimeout>

function lock(strip: HTMLElement) {
  strip.style.overflowX = 'hidden'
}

function release() {
  for (const strip of strips) if (scrollingList?.contains(strip)) strip.style.overflowX = 'auto'
  scrollingList = undefined
}

function handleScroll({ target }: Event) {
  if (!strips.size || !(target instanceof Element) || strips.has(target as HTMLElement)) return
  if (target !== scrollingList) {
    release()
    scrollingList = target
    for (const strip of strips) if (target.contains(strip)) lock(strip)
  }
  clearTimeout(timer)
  timer = setTimeout(release, RELEASE_DELAY)
}

document.addEventListener('scroll', handleScroll, { capture: true, passive: true })

/** Milliseconds without a scroll event until the rows are released. Releasing them on touch would delay the next swipe. */
const RELEASE_DELAY = 150
