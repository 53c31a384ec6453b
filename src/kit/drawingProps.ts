import { type ColorValue, type DimensionValue, type StyleProp, StyleSheet, type ViewStyle } from 'react-native'

/** One SVG path: a line two units wide, or a filled shape if `solid`. */
export type Shape = { d: string; color: string; solid?: boolean }

export type DrawingProps = {
  shapes: readonly Shape[]
  /** View box that is stretched to the drawing's size. Defaults to 24 x 24, without stretching. */
  canvas?: readonly [width: number, height: number]
  size?: number
  width?: DimensionValue
  height?: DimensionValue
  /** One colour for all paths, or one for each path. */
  color?: ColorValue | readonly ColorValue[]
  style?: StyleProp<ViewStyle>
  testID?: string
}

/** The size in `style` takes precedence. A width alone makes a square. */
export function boxOf({ size = 22, ...props }: Pick<DrawingProps, 'size' | 'width' | 'height' | 'style'>): ViewStyle {
  const style = StyleSheet.flatten(props.style) ?? {}
  const width = style.width ?? props.width
  return { ...style, width: width ?? size, height: style.height ?? props.height ?? width ?? size }
}

export function colorOf(shape: Shape, index: number, color?: ColorValue | readonly ColorValue[]) {
  return String((Array.isArray(color) ? (color[index] ?? '#000') : color) ?? shape.color)
}
