import type { ReactNode } from 'react'
import { type StyleProp, type TextStyle, View, type ViewStyle } from 'react-native'
import { createStyle, overrideStyles, type StyleOverrides } from './style'
import { Text } from './Text'

type Props = {
  text?: ReactNode
  type?: 'normal' | 'error'
  textStyle?: StyleProp<TextStyle>
  style?: StyleProp<ViewStyle>
  styles?: StyleOverrides<typeof sheet>
}

/** The message below an input. */
export function InlineText({ text, type, textStyle, style, ...props }: Props) {
  const styles = overrideStyles(sheet, props.styles)
  const isError = type === 'error'
  return (
    <View style={[styles.wrap, isError && styles.errorWrap, style]} accessibilityLiveRegion="polite">
      {typeof text === 'string' ? <Text style={[styles.message, isError && styles.errorMessage, textStyle]}>{text}</Text> : text}
    </View>
  )
}

const sheet = createStyle({
  wrap: { backgroundColor: '$fill_base', paddingHorizontal: '$inline_text_message_padding_horizontal' },
  errorWrap: {
    paddingVertical: '$inline_text_message_padding_vertical',
    backgroundColor: '$inline_text_error_message_background_color',
    borderTopWidth: '$inline_text_error_message_border_top_width',
    borderTopColor: '$inline_text_error_message_border_top_color',
  },
  message: {
    width: '100%',
    fontSize: '$inline_text_message_font_size',
    color: '$inline_text_message_color',
    lineHeight: '$inline_text_message_line_height',
  },
  errorMessage: { color: '$inline_text_error_message_color' },
})
