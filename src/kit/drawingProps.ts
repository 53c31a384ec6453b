import { type ColorValue, type DimensionValue, type StyleProp, StyleSheet, type ViewStyle } from 'react-native'

/** One path of a drawing: a line two units wide, or a surface. */
export type Shape = { d: string; color: string; solid?: boolean }

export type DrawingProps = {
  shapes: readonly Shape[]
  /** What the paths are drawn on, stretched to the drawing's size; 24 by 24 without it. */
  canvas?: readonly [width: number, height: number]
  size?: number
  width?: DimensionValue
  height?: DimensionValue
  /** For the whole drawing, or one for each of its paths in order. */
  color?: ColorValue | readonly ColorValue[]
  style?: StyleProp<ViewStyle>
  testID?: string
}

/** A width alone makes a square; the style's own size wins. */
export function boxOf({ size = 22, ...props }: Pick<DrawingProps, 'size' | 'width' | 'height' | 'style'>): ViewStyle {
  const style = StyleSheet.flatten(props.style) ?? {}
  const width = style.width ?? props.width
  return { ...style, width: width ?? size, height: style.height ?? props.height ?? width ?? size }
}

export function colorOf(shape: Shape, index: number, color?: ColorValue | readonly ColorValue[]) {
  return String((Array.isArray(color) ? (color[index] ?? '#000') : color) ?? shape.color)
}
