import type { ReactNode } from 'react'
import { type StyleProp, View, type ViewStyle } from 'react-native'
import { Image } from './Image'
import type { ImageSource } from './imageProps'
import { createStyle, overrideStyles, type StyleOverrides } from './style'
import { Text } from './Text'

type Props = {
  /** Replaces the image. */
  image?: ReactNode
  imgUrl?: ImageSource
  title?: ReactNode
  assistText?: ReactNode
  /** Actions below the text, such as a button. */
  children?: ReactNode
  style?: StyleProp<ViewStyle>
  styles?: StyleOverrides<typeof sheet>
}

/** Placeholder for an empty list. */
export function EmptyState({ image, imgUrl, title, assistText, children, style, ...props }: Props) {
  const styles = overrideStyles(sheet, props.styles)
  return (
    <View style={[styles.emptyStateWrap, style]}>
      {image ?? <Image source={imgUrl} style={styles.backgroundImg} />}
      <Text style={styles.title}>{title}</Text>
      <Text style={styles.assistText}>{assistText}</Text>
      {children}
    </View>
  )
}

const sheet = createStyle({
  emptyStateWrap: { alignItems: 'center', justifyContent: 'center', paddingVertical: '$v_spacing_xs' },
  backgroundImg: { width: '$empty_state_image_size', height: '$empty_state_image_size' },
  title: {
    marginTop: '$v_spacing_sm',
    marginBottom: '$v_spacing_xs',
    fontSize: '$font_size_caption',
    lineHeight: '$empty_state_title_line_height',
    textAlign: 'center',
    color: '$empty_state_title_color',
  },
  assistText: {
    width: '$empty_state_assist_font_width',
    marginBottom: '$v_spacing_sm',
    textAlign: 'center',
    fontSize: '$font_size_base',
    lineHeight: '$empty_state_assist_line_height',
    color: '$empty_state_assist_font_color',
    fontFamily: '$empty_state_assist_font_family',
  },
})
