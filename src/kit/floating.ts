import type { ReactElement } from 'react'
import { Portal } from './Portal'

/**
 * Puts something above the whole app and gives back the function that takes it away. It is drawn once more with
 * `visible` false, so that it can leave the way it came, and is gone `leaveTime` milliseconds later.
 */
export function float(draw: (visible: boolean, close: () => void) => ReactElement, leaveTime = 250) {
  let isOpen = true
  const close = () => {
    if (!isOpen) return
    isOpen = false
    Portal.add(draw(false, close), key)
    setTimeout(() => Portal.remove(key), leaveTime)
  }
  const key = Portal.add(draw(true, close))
  return close
}
