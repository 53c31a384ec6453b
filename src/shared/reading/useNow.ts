import { useEffect, useState } from 'react'
import { useOnFocus } from './useOnFocus'
import { useOnReturn } from './useOnReturn'

/**
 * The time in milliseconds, for what says 今天 or 已过期: read again when the page or the app comes back, and at midnight. A time
 * that is read while drawing stays as it was, as long as nothing else changes.
 */
export function useNow() {
  const [now, setNow] = useState(Date.now)
  // The first focus follows at once.
  const renew = () => setNow(last => (Date.now() - last < 1000 ? last : Date.now()))
  useOnFocus(renew)
  useOnReturn(renew)
  useEffect(() => {
    const midnight = setTimeout(() => setNow(Date.now()), new Date(now).setHours(24, 0, 0, 0) - now)
    return () => clearTimeout(midnight)
  }, [now])
  return now
}
