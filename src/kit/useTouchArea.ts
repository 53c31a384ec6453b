import { useState } from 'react'
import type { LayoutChangeEvent } from 'react-native'
import { hitSlopShares, MIN_TOUCH_SIZE, type Side } from './touchArea'

/** Extends the hit area of a small element, away from its neighbours, once its size is known. */
export function useTouchArea(neighbours?: readonly Side[], onLayout?: (event: LayoutChangeEvent) => void) {
  const [missing, setMissing] = useState({ x: 0, y: 0 })
  const { top, right, bottom, left } = hitSlopShares(neighbours)
  const { x, y } = missing
  return {
    hitSlop: x || y ? { top: y * top, right: x * right, bottom: y * bottom, left: x * left } : undefined,
    onLayout(event: LayoutChangeEvent) {
      const { width, height } = event.nativeEvent.layout
      const next = { x: Math.max(0, MIN_TOUCH_SIZE - width), y: Math.max(0, MIN_TOUCH_SIZE - height) }
      if (next.x !== x || next.y !== y) setMissing(next)
      onLayout?.(event)
    },
  }
}
