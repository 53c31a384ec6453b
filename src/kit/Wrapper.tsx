import type { ReactNode } from 'react'
import { type StyleProp, View, type ViewStyle } from 'react-native'

/** A ground that runs from one colour at the left edge to another at the right. */
export function Wrapper({ start, end, style, children }: WrapperProps) {
  const gradient = `linear-gradient(to right, ${start}, ${end})`
  // Browsers and phones know it by different names.
  const ground: object = { backgroundImage: gradient, experimental_backgroundImage: gradient }
  return <View style={[ground, style]}>{children}</View>
}

type WrapperProps = { start: string; end: string; style?: StyleProp<ViewStyle>; children?: ReactNode }
