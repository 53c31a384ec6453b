import { type StyleProp, StyleSheet, type TextStyle } from 'react-native'
import { Drawing } from '@/kit/Drawing'
import type { DrawingProps } from '@/kit/drawingProps'
import { iconSizes } from '@/kit/Icon'
import { appIcons } from '@/shared/icons/appIcons'

type Name = keyof typeof appIcons
export type IconName = Name | `icon-${Name}`

const sizes = { ...iconSizes, big: 28 }

type Props = Pick<DrawingProps, 'width' | 'height' | 'color' | 'testID'> & {
  type: IconName
  size?: keyof typeof sizes | number
  /** `color` sets the icon's colour. */
  style?: StyleProp<TextStyle>
}

/** A decorative icon. The control that contains it needs its own label. */
export function Icon({ type, size, color, style, ...props }: Props) {
  const { color: ownColor, ...box } = StyleSheet.flatten(style) ?? {}
  const name = type.replace(/^icon-/, '') as Name
  return (
    <Drawing
      {...props}
      shapes={appIcons[name] ?? []}
      size={typeof size === 'string' ? sizes[size] : size}
      color={color ?? ownColor}
      style={box}
    />
  )
}
