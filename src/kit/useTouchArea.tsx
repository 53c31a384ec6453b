import { type ReactNode, useState } from 'react'
import type { Insets, LayoutChangeEvent } from 'react-native'
import { FINGER, type Side, shares } from './touchArea'

type TouchArea = { props?: { hitSlop?: Insets; onLayout: (event: LayoutChangeEvent) => void }; margin?: ReactNode }

/** Widens what is smaller than a finger, away from its neighbours. Phones do that themselves once the size is known. */
export function useTouchArea(neighbours?: readonly Side[], onLayout?: (event: LayoutChangeEvent) => void): TouchArea {
  const [missing, setMissing] = useState({ x: 0, y: 0 })
  const { top, right, bottom, left } = shares(neighbours)
  const { x, y } = missing
  return {
    props: {
      hitSlop: x || y ? { top: y * top, right: x * right, bottom: y * bottom, left: x * left } : undefined,
      onLayout(event) {
        const { width, height } = event.nativeEvent.layout
        const next = { x: Math.max(0, FINGER - width), y: Math.max(0, FINGER - height) }
        if (next.x !== x || next.y !== y) setMissing(next)
        onLayout?.(event)
      },
    },
  }
}
