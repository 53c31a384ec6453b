import { type RefObject, useEffect, useState } from 'react'
import type { View } from 'react-native'

/** Where a drawn view stands: within its parent (`x`, `y`) and on the screen (`pageX`, `pageY`); measured once. */
export function useCompLayout(ref: RefObject<View | null>) {
  const [location, setLocation] = useState({ x: 0, y: 0, width: 0, height: 0, pageX: 0, pageY: 0 })
  useEffect(() => {
    // Phones know the place of a view only after it has been laid out.
    const timer = setTimeout(() => {
      ref.current?.measure((x, y, width, height, pageX, pageY) => setLocation({ x, y, width, height, pageX, pageY }))
    }, 0)
    return () => clearTimeout(timer)
  }, [ref])
  return { location }
}
