import type { ReactElement } from 'react'
import { type Shelf, windowShelf } from './shelf'

/** The pages that are shown, the innermost last: what code puts up belongs to that one. */
export const pageShelves: Shelf[] = []

/**
 * Puts something above the current page and gives back the function that takes it away. It is drawn once more with
 * `visible` false, so that it can leave the way it came, and is gone `leaveTime` milliseconds later.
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
