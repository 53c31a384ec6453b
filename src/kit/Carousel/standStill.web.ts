/**
 * A row that slides sideways does not while its list moves. Otherwise each such row is a picture of its own to the browser, which
 * puts them together anew at every step of the list.
 */
export function standStill(row: HTMLElement) {
  rows.add(row)
  if (moving?.contains(row)) hold(row)
  return () => void rows.delete(row)
}

const rows = new Set<HTMLElement>()
let moving: Element | undefined
let timer: ReturnType<typeof setTimeout>

function hold(row: HTMLElement) {
  row.style.overflowX = 'hidden'
}

function release() {
  if (moving) for (const row of rows) row.style.overflowX = 'auto'
  moving = undefined
}

function move({ target }: Event) {
  if (!rows.size || !(target instanceof Element) || rows.has(target as HTMLElement)) return
  if (target !== moving) {
    release()
    moving = target
    for (const row of rows) if (target.contains(row)) hold(row)
  }
  clearTimeout(timer)
  timer = setTimeout(release, REST)
}

document.addEventListener('scroll', move, { capture: true, passive: true })
// Whoever stops the list with a finger may move a row with it.
document.addEventListener('touchstart', release, { capture: true, passive: true })

/** Milliseconds without a movement. */
const REST = 150
