import { type StyleProp, View, type ViewStyle } from 'react-native'
import { Icon, type IconName } from './Icon'
import { Image } from './Image'
import type { ImageProps, ImageSource } from './imageProps'
import { createStyle, overrideStyles, type StyleOverrides } from './style'
import { Text } from './Text'

type Props = Pick<ImageProps, 'defaultSource' | 'resizeMode' | 'label'> & {
  size?: 'xs' | 'sm' | 'md' | 'lg' | 'xl' | number
  shape?: 'circle' | 'square'
  icon?: IconName
  iconColor?: string
  /** Shown when there is no icon and no image. */
  text?: string
  /** The size of the text when `size` is a number. */
  fontSize?: number
  fontColor?: string
  backgroundColor?: string
  /** An image URL or a bundled image. */
  src?: string | ImageSource
  /** `size` and `shape` override it; use `styles` to change those. */
  style?: StyleProp<ViewStyle>
  styles?: StyleOverrides<typeof sheet>
}

/** A round or square avatar: an image, an icon or a short name. */
export function Avatar({
  size = 'lg',
  shape,
  icon,
  text,
  fontColor = '#ffffff',
  backgroundColor,
  src,
  defaultSource,
  ...props
}: Props) {
  const styles = overrideStyles(sheet, props.styles)
  const isNumber = typeof size === 'number'
  const side = isNumber ? { width: size, height: size } : styles[`${size}SizeWrap`]
  const outline = shape === 'square' ? styles.avatarSquareWrap : styles.avatarCircleWrap
  const isOneCharacter = /^[一-龥]$/.test(text ?? '')
  const textStyle = isNumber
    ? [styles.text, { fontSize: props.fontSize }]
    : [styles.text, styles[`${size}SizeText`], isOneCharacter && styles[`${size}SingleSizeText`]]

  return (
    <View style={[props.style, side, outline, backgroundColor !== undefined && { backgroundColor }]} testID="avatar-wrapper">
      {icon !== undefined ? (
        <Icon type={icon} size={isNumber ? size : styles[`${size}SizeText`].fontSize} color={props.iconColor} />
      ) : !src && !defaultSource ? (
        <Text numberOfLines={1} style={[textStyle, { color: fontColor }]} testID="avatar-text">
          {text}
        </Text>
      ) : (
        <Image
          source={typeof src === 'string' ? { uri: src } : src}
          defaultSource={defaultSource}
          resizeMode={props.resizeMode ?? 'cover'}
          label={props.label}
          style={[side, outline]}
          testID="avatar-image"
        />
      )}
    </View>
  )
}

const sheet = createStyle({
  avatarCircleWrap: { borderRadius: 999, alignItems: 'center', justifyContent: 'center', overflow: 'hidden' },
  avatarSquareWrap: { borderRadius: 5, alignItems: 'center', justifyContent: 'center', overflow: 'hidden' },
  text: { textAlign: 'center' },
  xsSizeWrap: { width: '$avatar_size_xs', height: '$avatar_size_xs' },
  xsSizeText: { fontSize: 10 },
  xsSingleSizeText: { fontSize: 16 },
  smSizeWrap: { width: '$avatar_size_sm', height: '$avatar_size_sm' },
  smSizeText: { fontSize: 13 },
  smSingleSizeText: { fontSize: 21 },
  mdSizeWrap: { width: '$avatar_size_md', height: '$avatar_size_md' },
  mdSizeText: { fontSize: 19 },
  mdSingleSizeText: { fontSize: 32 },
  lgSizeWrap: { width: '$avatar_size_lg', height: '$avatar_size_lg' },
  lgSizeText: { fontSize: 24 },
  lgSingleSizeText: { fontSize: 36 },
  xlSizeWrap: { width: '$avatar_size_xl', height: '$avatar_size_xl' },
  xlSizeText: { fontSize: 28 },
  xlSingleSizeText: { fontSize: 44 },
})
