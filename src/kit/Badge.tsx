import type { ReactNode } from 'react'
import { type StyleProp, type TextStyle, View, type ViewStyle } from 'react-native'
import { createStyle, overrideStyles, type StyleOverrides } from './style'
import { Text } from './Text'

type Props = {
  /** The element the badge is attached to. */
  children?: ReactNode
  text?: string | number
  /** Larger counts are shown as this number and a "+". */
  overflowCount?: number
  /** Shows a dot instead of the text. */
  dot?: boolean
  dotColor?: keyof typeof dotColorMap | (string & {})
  style?: StyleProp<ViewStyle>
  dotStyle?: StyleProp<ViewStyle>
  containerStyle?: StyleProp<ViewStyle>
  textStyle?: StyleProp<TextStyle>
  styles?: StyleOverrides<typeof sheet>
}

/** A count, a short text or a dot at the top right corner of its children. */
export function Badge({ children, text, overflowCount = 99, dot, dotColor, ...props }: Props) {
  const styles = overrideStyles(sheet, props.styles)
  const color = dotColor && (Object.entries(dotColorMap).find(([name]) => name === dotColor)?.[1] ?? dotColor)
  return (
    <View style={[styles.wrap, props.style]}>
      {children}
      {dot ? (
        <View style={[styles.dot, color && { backgroundColor: color }, props.dotStyle]} />
      ) : text ? (
        <View style={[styles.bubble, props.containerStyle]}>
          <Text style={[styles.text, props.textStyle]}>{Number(text) > overflowCount ? `${overflowCount}+` : text}</Text>
        </View>
      ) : null}
    </View>
  )
}

export const dotColorMap = { red: '#DF3409', orange: '#FEAB00', blue: '#035BE3', green: '#34B37E' }

const sheet = createStyle({
  wrap: { flexDirection: 'row' },
  dot: {
    position: 'absolute',
    top: -4,
    right: -4,
    width: 8,
    height: 8,
    borderRadius: 4,
    borderWidth: 1,
    borderColor: '$badge_border_color',
    backgroundColor: '$badge_background_color',
  },
  bubble: {
    position: 'absolute',
    top: -4,
    right: -10,
    minWidth: '$badge_height',
    height: '$badge_height',
    paddingHorizontal: 3,
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: '$badge_border_radius',
    borderWidth: 1,
    borderColor: '$badge_border_color',
    backgroundColor: '$badge_background_color',
  },
  text: { fontSize: '$badge_font_size', lineHeight: 12, color: '$color_text_base_inverse' },
})
