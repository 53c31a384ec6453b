import { useState } from 'react'
import type { LayoutChangeEvent } from 'react-native'

/** The width that a view was last shown with, 0 before the first time, and the `onLayout` that measures it. */
export function useWidth(first = 0) {
  const [width, setWidth] = useState(first)
  const measure = ({ nativeEvent }: LayoutChangeEvent) => {
    // A page that another one covers measures nothing.
    if (nativeEvent.layout.width) setWidth(nativeEvent.layout.width)
  }
  return [width, measure] as const
}
