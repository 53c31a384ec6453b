import type { View } from 'react-native'

/**
 * Disables horizontal scrolling inside a row while the list around it scrolls. Otherwise each row gets a compositing layer of its
 * own, and the browser has to combine them on every frame.
 */
export function standStill(row: View | null) {
  const strip = (row as unknown as HTMLElement | null)?.firstElementChild as HTMLElement | null | undefined
  if (!strip) return
  strips.add(strip)
  if (moving?.contains(strip)) hold(strip)
  return () => void strips.delete(strip)
}

const strips = new Set<HTMLElement>()
let moving: Element | undefined
let timer: ReturnType<typeof setTimeout>

function hold(strip: HTMLElement) {
  strip.style.overflowX = 'hidden'
}

function release() {
  for (const strip of strips) if (moving?.contains(strip)) strip.style.overflowX = 'auto'
  moving = undefined
}

function move({ target }: Event) {
  if (!strips.size || !(target instanceof Element) || strips.has(target as HTMLElement)) return
  if (target !== moving) {
    release()
    moving = target
    for (const strip of strips) if (target.contains(strip)) hold(strip)
  }
  clearTimeout(timer)
  timer = setTimeout(release, REST)
}

document.addEventListener('scroll', move, { capture: true, passive: true })

/** Milliseconds without a scroll event until the rows are released. Releasing them on touch would delay the next swipe. */
const REST = 150
