import { useEffect, useState } from 'react'
import { useOnFocus } from './useOnFocus'
import { useOnReturn } from './useOnReturn'

/**
 * The current time, for texts such as 今天 or 已过期. Updates at midnight and when the page or the app comes back, unlike
 * `Date.now()` in a render.
 */
export function useNow() {
  const [now, setNow] = useState(Date.now)
  // The first focus comes right after mounting.
  const update = () => setNow(last => (Date.now() - last < 1000 ? last : Date.now()))
  useOnFocus(update)
  useOnReturn(update)
  useEffect(() => {
    const midnight = setTimeout(() => setNow(Date.now()), new Date(now).setHours(24, 0, 0, 0) - now)
    return () => clearTimeout(midnight)
  }, [now])
  return now
}
