import { type StyleProp, StyleSheet } from 'react-native'
import type { Style } from '@/kit/style'

type Sized = { width?: number; height?: number; size?: number; style?: StyleProp<Style> }

/** The size of a component: from its props, its style or the defaults, in this order. */
export function getLayoutStyle({ width, height, size, style }: Sized, defaultWidth?: number, defaultHeight?: number) {
  const flat: Style = StyleSheet.flatten(style) ?? {}
  return {
    width: width || size || flat.width || defaultWidth,
    height: height || size || flat.height || defaultHeight,
  }
}
