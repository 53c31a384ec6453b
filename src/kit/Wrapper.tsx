import type { ReactNode } from 'react'
import { type StyleProp, View, type ViewStyle } from 'react-native'

/** A background with a gradient from left to right. */
export function Wrapper({ start, end, style, children }: WrapperProps) {
  const gradient = `linear-gradient(to right, ${start}, ${end})`
  // Browsers and React Native use different names for it.
  const ground: object = { backgroundImage: gradient, experimental_backgroundImage: gradient }
  return <View style={[ground, style]}>{children}</View>
}

type WrapperProps = { start: string; end: string; style?: StyleProp<ViewStyle>; children?: ReactNode }
