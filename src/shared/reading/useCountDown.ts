import { useEffect, useState } from 'react'
import { useInterval } from './useInterval'

type Options = {
  /** Milliseconds between two updates. */
  interval?: number
  /** Starts only when `run` is called. */
  manual?: boolean
  onEnd?: () => void
  /** Minimum number of digits of the formatted parts. */
  leftPadLength?: number
}

/** Counts down to a time in epoch milliseconds. The hours may exceed 24, because there is no part for days. */
export function useCountDown(
  target: number | null | undefined,
  { interval = 1000, manual = false, onEnd, leftPadLength = 2 }: Options = {},
) {
  const [now, setNow] = useState(Date.now)
  const [isRunning, setRunning] = useState(false)
  const leftTime = target ? target - now : 0

  useEffect(() => {
    setNow(Date.now())
    setRunning(!manual && !!target)
  }, [target, manual])

  useInterval(
    () => {
      const time = Date.now()
      setNow(time)
      if (target && time < target) return
      setRunning(false)
      onEnd?.()
    },
    isRunning ? interval : null,
  )

  const seconds = Math.max(0, Math.ceil(leftTime / 1000))
  const pad = (part: number) => String(Math.floor(part)).padStart(leftPadLength, '0')
  return {
    leftTime,
    leftTimeFormat: { h: pad(seconds / 3600), m: pad((seconds / 60) % 60), s: pad(seconds % 60) },
    run: () => setRunning(true),
    pause: () => setRunning(false),
  }
}
