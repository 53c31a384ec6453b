import { type StyleProp, StyleSheet } from 'react-native'
import type { Style } from '@/kit/style'

/** Any style value as one plain record. */
export const getStyle = (style: StyleProp<Style>): Style => StyleSheet.flatten(style) ?? {}

type Sized = { width?: number; height?: number; size?: number; style?: StyleProp<Style> }

/** The size that a component is given: by its own properties, else by its style, else the default one. */
export function getLayoutStyle({ width, height, size, style }: Sized, defaultWidth?: number, defaultHeight?: number) {
  const flat = getStyle(style)
  return {
    width: width || size || flat.width || defaultWidth,
    height: height || size || flat.height || defaultHeight,
  }
}

/** A text style that keeps room for a number of lines, so that cards beside each other stay level. */
export function getTextStyle(isMultiLine: boolean, style: StyleProp<Style>, lines: number): Style {
  const flat = getStyle(style)
  return isMultiLine ? { ...flat, minHeight: (flat.lineHeight ?? 20) * lines } : flat
}
