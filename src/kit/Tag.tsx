import type { ReactNode } from 'react'
import { type StyleProp, type TextStyle, View, type ViewStyle } from 'react-native'
import { Icon } from './Icon'
import { createStyle, overrideStyles, type StyleOverrides } from './style'
import { Text } from './Text'

type Props = {
  /** The label. */
  children?: ReactNode
  type?: 'normal' | 'capsule' | 'subscript' | 'banner'
  /** The size of the corner mark ("subscript"). */
  subscriptSize?: number
  viewStyle?: StyleProp<ViewStyle>
  textStyle?: StyleProp<TextStyle>
  styles?: StyleOverrides<typeof sheet>
}

/** A short label: plain, as a capsule, on a corner mark or as a banner. */
export function Tag({ children, type = 'normal', subscriptSize = 40, viewStyle, textStyle, ...props }: Props) {
  const styles = overrideStyles(sheet, props.styles)
  return (
    <View style={[styles[`${type}Wrapper`], viewStyle]}>
      {type === 'subscript' && <Icon type="jiaobiao" size={subscriptSize} color="#cc342c" />}
      <Text numberOfLines={1} style={[styles[`${type}Text`], textStyle]}>
        {children}
      </Text>
    </View>
  )
}

const sheet = createStyle({
  normalWrapper: {
    alignSelf: 'flex-start',
    maxWidth: '100%',
    height: '$tag_normal_wrap_height',
    paddingHorizontal: '$tag_normal_wrap_padding_horizontal',
    borderRadius: '$tag_normal_wrap_border_radius',
    backgroundColor: '$tag_normal_wrap_bg_color',
  },
  normalText: { textAlign: 'center', lineHeight: 16, fontSize: '$tag_normal_text_font_size', color: '$color_primary' },
  capsuleWrapper: {
    alignSelf: 'flex-start',
    maxWidth: '100%',
    height: '$tag_normal_wrap_height',
    paddingHorizontal: '$tag_normal_wrap_padding_horizontal',
    borderRadius: '$tag_normal_wrap_height',
    backgroundColor: '$tag_normal_wrap_bg_color',
  },
  capsuleText: { textAlign: 'center', lineHeight: 16, fontSize: '$tag_normal_text_font_size', color: '$color_primary' },
  subscriptWrapper: { alignSelf: 'flex-start' },
  subscriptText: {
    position: 'absolute',
    left: 6,
    top: 0,
    width: 28,
    textAlign: 'center',
    fontSize: 10,
    lineHeight: 16,
    color: '$white',
  },
  bannerWrapper: {
    height: '$tag_banner_wrap_height',
    paddingHorizontal: '$tag_banner_wrap_padding_horizontal',
    backgroundColor: '$tag_banner_wrap_bg_color',
  },
  bannerText: {
    textAlign: 'center',
    lineHeight: 24,
    fontSize: '$tag_banner_text_font_size',
    color: '$tag_banner_text_color',
  },
})
