import type { ReactElement } from 'react'
import { type OverlayStore, windowOverlays } from './overlayStore'

/** The overlays of the visible pages, the innermost page last. Overlays opened from code are added to that one. */
export const pageOverlays: OverlayStore[] = []

/**
 * Shows an overlay above the current page and returns a function that closes it. A closed overlay renders once more with
 * `visible` false, for its exit animation, and is removed `leaveTime` milliseconds later.
 */
export function showOverlay(
  render: (visible: boolean, close: () => void) => ReactElement,
  leaveTime = 250,
  store = pageOverlays.at(-1) ?? windowOverlays,
) {
  let isOpen = true
  const close = () => {
    if (!isOpen) return
    isOpen = false
    store.put(render(false, close), key)
    setTimeout(() => store.remove(key), leaveTime)
  }
  const key = store.put(render(true, close))
  return close
}
