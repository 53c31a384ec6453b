import { View } from 'react-native'
import type { TouchMarginProps } from './TouchMargin'

/** Browsers know no `hitSlop`: an empty layer under the content widens the button in its place. */
export function TouchMargin({ around }: TouchMarginProps) {
  if (!around) return null
  const all = typeof around === 'number' ? around : 0
  const { top = all, right = all, bottom = all, left = all } = typeof around === 'number' ? {} : around
  return <View style={{ position: 'absolute', zIndex: -1, top: -top, right: -right, bottom: -bottom, left: -left }} />
}
