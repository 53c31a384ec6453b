import type { PressableProps } from 'react-native'

export type TouchMarginProps = { around: PressableProps['hitSlop'] }

/** Phones widen a button by its `hitSlop` themselves. */
export const TouchMargin = (_props: TouchMarginProps) => null
