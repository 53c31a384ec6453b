import { useEffect, useEffectEvent } from 'react'

/** Calls `callback` every `delay` milliseconds, at most `maxTimes` times. A delay of null stops it; a new delay restarts it. */
export function useInterval(callback: () => void, delay: number | null, maxTimes: number | null = null) {
  const tick = useEffectEvent(callback)
  useEffect(() => {
    if (delay === null || maxTimes === 0) return
    let times = 0
    const timer = setInterval(() => {
      times += 1
      if (times === maxTimes) clearInterval(timer)
      tick()
    }, delay)
    return () => clearInterval(timer)
  }, [delay, maxTimes])
}
