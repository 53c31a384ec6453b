import { useEffect, useState } from 'react'
import { AccessibilityInfo } from 'react-native'

/** Whether the user has asked the device for less motion. */
export function useReducedMotion() {
  const [reduced, setReduced] = useState(false)
  useEffect(() => {
    AccessibilityInfo.isReduceMotionEnabled().then(setReduced, () => {})
    const listener = AccessibilityInfo.addEventListener('reduceMotionChanged', setReduced)
    return () => listener?.remove()
  }, [])
  return reduced
}
