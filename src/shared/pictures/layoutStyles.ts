import { type StyleProp, StyleSheet } from 'react-native'
import type { Style } from '@/kit/style'

type Sized = { width?: number; height?: number; size?: number; style?: StyleProp<Style> }

/** The size that a component is given: by its own properties, else by its style, else the default one. */
export function getLayoutStyle({ width, height, size, style }: Sized, defaultWidth?: number, defaultHeight?: number) {
  const flat: Style = StyleSheet.flatten(style) ?? {}
  return {
    width: width || size || flat.width || defaultWidth,
    height: height || size || flat.height || defaultHeight,
  }
}
