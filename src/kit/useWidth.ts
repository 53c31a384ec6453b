import { useState } from 'react'
import type { LayoutChangeEvent } from 'react-native'

/** The last measured width of a view, and the `onLayout` handler that measures it. */
export function useWidth(first = 0) {
  const [width, setWidth] = useState(first)
  const measure = ({ nativeEvent }: LayoutChangeEvent) => {
    // A covered page reports a width of 0.
    if (nativeEvent.layout.width) setWidth(nativeEvent.layout.width)
  }
  return [width, measure] as const
}
