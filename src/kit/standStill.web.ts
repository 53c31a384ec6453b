import type { View } from 'react-native'

/**
 * What slides sideways in a row does not while the list around it moves. Otherwise each row is a picture of its own to the browser,
 * which puts them together anew at every step of the list.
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

/** Milliseconds without a movement. Not sooner, at a touch: the next stroke of the same finger would wait for all rows. */
const REST = 150
