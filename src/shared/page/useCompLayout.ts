import { type RefObject, useEffect, useState } from 'react'
import type { View } from 'react-native'

/** The position and size of a view, relative to its parent (`x`, `y`) and to the screen (`pageX`, `pageY`). Measured once. */
export function useCompLayout(ref: RefObject<View | null>) {
  const [location, setLocation] = useState({ x: 0, y: 0, width: 0, height: 0, pageX: 0, pageY: 0 })
  useEffect(() => {
    // On phones a view can only be measured after layout.
    const timer = setTimeout(() => {
      ref.current?.measure((x, y, width, height, pageX, pageY) => setLocation({ x, y, width, height, pageX, pageY }))
    }, 0)
    return () => clearTimeout(timer)
  }, [ref])
  return { location }
}
