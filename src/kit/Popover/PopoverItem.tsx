import type { ReactNode } from 'react'
import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native'
import { Badge } from '@/kit/Badge'
import { Pressable, type PressableProps } from '@/kit/Pressable'
import { createStyle, overrideStyles, type StyleOverrides } from '@/kit/style'
import { Text } from '@/kit/Text'

type Props = Omit<PressableProps, 'children' | 'style'> & {
  text?: string
  icon?: ReactNode
  /** A red dot on the icon, or after the text if there is no icon. */
  dot?: boolean
  /** Shown after the text. */
  children?: ReactNode
  hasline?: boolean
  wrap?: boolean
  itemStyle?: StyleProp<ViewStyle>
  styles?: StyleOverrides<typeof sheet>
}

/** One row of a popover menu. */
export function PopoverItem({ text, icon, dot, children, hasline = true, wrap, itemStyle, styles: overrides, ...press }: Props) {
  const styles = overrideStyles(sheet, overrides)
  return (
    <Pressable accessibilityRole="menuitem" pressedStyle={styles.pressed} {...press} style={[styles.popoverItem, itemStyle]}>
      {icon && <View style={styles.marginRightStyle}>{dot ? <Badge dot>{icon}</Badge> : icon}</View>}
      {text && (
        <Text style={styles.text} numberOfLines={wrap ? undefined : 1}>
          {text}
        </Text>
      )}
      {dot && !icon && <View style={styles.redDotStyle} />}
      {children}
      {hasline && <View style={styles.thinLineStyle} />}
    </Pressable>
  )
}

const sheet = createStyle({
  popoverItem: { flexDirection: 'row', alignItems: 'center', minHeight: 44, paddingVertical: 8, paddingHorizontal: 12 },
  pressed: { backgroundColor: '#f0f0f0' },
  text: { fontSize: 14, lineHeight: 20, color: '$colorText', flexShrink: 1 },
  marginRightStyle: { marginRight: 12 },
  redDotStyle: { width: 6, height: 6, borderRadius: 3, marginLeft: 4, backgroundColor: '$badge_background_color' },
  thinLineStyle: {
    position: 'absolute',
    left: 0,
    right: 0,
    bottom: 0,
    height: StyleSheet.hairlineWidth,
    backgroundColor: '$border_color_base',
  },
})
