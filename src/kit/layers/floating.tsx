import type { ReactElement } from 'react'
import { type Shelf, windowShelf } from './shelf'

/** The layers of the visible pages, the innermost last. Overlays that code opens belong to that one. */
export const pageShelves: Shelf[] = []

/**
 * Shows an overlay above the current page and returns a function that closes it. A closed overlay renders once more with
 * `visible` false, for its exit animation, and is removed `leaveTime` milliseconds later.
 */
export function float(
  draw: (visible: boolean, close: () => void) => ReactElement,
  leaveTime = 250,
  shelf = pageShelves.at(-1) ?? windowShelf,
) {
  let isOpen = true
  const close = () => {
    if (!isOpen) return
    isOpen = false
    shelf.put(draw(false, close), key)
    setTimeout(() => shelf.remove(key), leaveTime)
  }
  const key = shelf.put(draw(true, close))
  return close
}
