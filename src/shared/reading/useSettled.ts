import { useEffect, useState } from 'react'

/** The value once it has stayed the same for so many milliseconds: what is typed or moved is not asked for at every step. */
export function useSettled<T>(value: T, pause = 500) {
  const [settled, settle] = useState(value)
  useEffect(() => {
    const timer = setTimeout(() => settle(() => value), pause)
    return () => clearTimeout(timer)
  }, [value, pause])
  return settled
}
