import type { StyleProp, TextStyle } from 'react-native'
import { Text } from '@/kit/Text'
import { useCountDown } from './useCountDown'

type Props = {
  /** In milliseconds since 1970. */
  targetTime: number
  /** Called once when the time is up. */
  finishCb?: () => void
  style?: StyleProp<TextStyle>
}

/** The time left until a moment, counted down in words: "1 天 0 时 5 分 0 秒". */
export function CountdownText({ targetTime, finishCb, style }: Props) {
  const { leftTime } = useCountDown(targetTime, { onEnd: finishCb })
  return <Text style={style}>{timeLeftText(leftTime)}</Text>
}

/** Units that are still 0 at the front are left out. */
export function timeLeftText(milliseconds: number) {
  const seconds = Math.max(0, Math.floor(milliseconds / 1000))
  const parts = [
    [Math.floor(seconds / 86400), '天'],
    [Math.floor(seconds / 3600) % 24, '时'],
    [Math.floor(seconds / 60) % 60, '分'],
    [seconds % 60, '秒'],
  ] as const
  const first = parts.findIndex(([count]) => count > 0)
  return parts
    .slice(first)
    .map(part => part.join(' '))
    .join(' ')
}
