import { useEffect, useState } from 'react'

/** Debounces a value: returns it once it has not changed for `pause` milliseconds. */
export function useDebounced<T>(value: T, pause = 500) {
  const [settled, settle] = useState(value)
  useEffect(() => {
    const timer = setTimeout(() => settle(() => value), pause)
    return () => clearTimeout(timer)
  }, [value, pause])
  return settled
}
