import { type StyleProp, StyleSheet, type ViewStyle } from 'react-native'
import defaultAvatar from '@/../assets/default-avatar.png'
import { Image } from '@/kit/Image'
import type { ImageProps } from '@/kit/imageProps'
import { cdnPath } from '@/vocabulary/pictures'

type Props = Pick<ImageProps, 'resizeMode' | 'label'> & {
  src?: string | null
  width?: number
  height?: number
  /** Width and height. */
  size?: number
  /** Round by default. */
  borderRadius?: number
  style?: StyleProp<ViewStyle>
}

/** The avatar of a person or a group, requested at its display size. */
export function UserAvatar({ src, size = 72, borderRadius, style, resizeMode = 'cover', ...props }: Props) {
  const own = StyleSheet.flatten(style) ?? {}
  const width = props.width ?? pixels(own.width) ?? size
  const height = props.height ?? pixels(own.height) ?? size
  return (
    <Image
      source={src ? { uri: cdnPath({ src, width, height }) } : defaultAvatar}
      defaultSource={defaultAvatar}
      resizeMode={resizeMode}
      label={props.label}
      style={[{ width, height, borderRadius: borderRadius ?? Math.min(width, height) / 2 }, style]}
    />
  )
}

const pixels = (length: ViewStyle['width']) => (typeof length === 'number' ? length : undefined)
