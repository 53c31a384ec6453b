import { useSyncExternalStore } from 'react'
import { AccessibilityInfo } from 'react-native'

export const isMotionReduced = () => isReduced

export const useReducedMotion = () => useSyncExternalStore(subscribe, isMotionReduced, isMotionReduced)

let isReduced = false
const listeners = new Set<() => void>()

function subscribe(listener: () => void) {
  listeners.add(listener)
  return () => void listeners.delete(listener)
}

function follow(next: boolean) {
  if (next === isReduced) return
  isReduced = next
  for (const listener of listeners) listener()
}

AccessibilityInfo.isReduceMotionEnabled().then(follow)
AccessibilityInfo.addEventListener('reduceMotionChanged', follow)
