import { splitDuration } from '@/vocabulary/dates'
import { useCountDown } from './useCountDown'

type Props = {
  targetTime: number
  finishCb?: () => void
}

/** The remaining time, updated every second. */
export function CountdownText({ targetTime, finishCb }: Props) {
  const { leftTime } = useCountDown(targetTime, { onEnd: finishCb })
  return timeLeft(leftTime)
}

/** "1 天 0 时 5 分 0 秒": omits leading units that are zero. */
export function timeLeft(milliseconds: number) {
  const { days, hours, minutes, seconds } = splitDuration(Math.max(milliseconds, 0))
  const parts = [
    [days, '天'],
    [hours, '时'],
    [minutes, '分'],
    [seconds, '秒'],
  ] as const
  const first = parts.findIndex(([count]) => count > 0)
  return parts
    .slice(first)
    .map(([count, unit]) => `${count} ${unit}`)
    .join(' ')
}
