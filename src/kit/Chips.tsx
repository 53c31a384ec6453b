import type { ReactNode } from 'react'
import type { StyleProp, TextStyle, ViewStyle } from 'react-native'
import { Icon, type IconName } from './Icon'
import { Image } from './Image'
import type { ImageSource } from './imageProps'
import { Pressable } from './Pressable'
import { createStyle, overrideStyles, type StyleOverrides } from './style'
import { Text } from './Text'
import { useSyncedState } from './useSyncedState'

type Props = {
  /** The text, cut to one line. */
  children?: ReactNode
  size?: 'large' | 'medium' | 'small'
  /** The name of a kit icon, or an image. */
  icon?: IconName | ImageSource
  selected?: boolean
  disabled?: boolean
  onChange?: (selected: boolean) => void
  style?: StyleProp<ViewStyle>
  textStyle?: StyleProp<TextStyle>
  iconStyle?: StyleProp<ViewStyle>
  styles?: StyleOverrides<typeof sheet>
}

/** A selectable chip. It toggles immediately, before its parent re-renders. */
export function Chips({ children, size = 'small', icon, disabled = false, onChange, ...props }: Props) {
  const [selected, select] = useSyncedState(props.selected ?? false)
  const styles = overrideStyles(sheet, props.styles)
  const state = disabled ? 'disabled' : selected ? 'active' : 'normal'
  return (
    <Pressable
      accessibilityRole="checkbox"
      aria-checked={selected}
      disabled={disabled}
      style={[styles.wrap, styles[`${state}Wrap`], styles[`${size}Wrap`], props.style]}
      onPress={() => {
        select(!selected)
        onChange?.(!selected)
      }}
    >
      {typeof icon === 'string' ? (
        <Icon type={icon} size={16} style={styles.icon} />
      ) : (
        icon && <Image source={icon} style={[styles.icon, styles.picture, props.iconStyle]} />
      )}
      <Text numberOfLines={1} style={[shrinks, styles[`${state}Text`], styles[`${size}Text`], props.textStyle]}>
        {children}
      </Text>
    </Pressable>
  )
}

const shrinks = { flexShrink: 1 }

const sheet = createStyle({
  wrap: { flexDirection: 'row', alignItems: 'center', justifyContent: 'center', maxWidth: '100%', paddingHorizontal: 8 },
  normalWrap: {
    backgroundColor: '$normal_wrap_bg_color',
    borderRadius: '$normal_wrap_border_radius',
    borderWidth: '$normal_wrap_border_width',
    borderColor: '$normal_wrap_border_color',
  },
  normalText: { color: '$normal_text_color' },
  activeWrap: {
    // A very light tint of the primary colour.
    backgroundColor: '$chips_active_wrap_bg_color',
    borderRadius: '$chips_active_wrap_border_radius',
    borderWidth: '$chips_active_wrap_border_width',
    borderColor: '$color_primary',
  },
  activeText: { color: '$color_primary' },
  disabledWrap: {
    borderRadius: '$chips_disabled_wrap_border_radius',
    borderWidth: '$chips_disabled_wrap_border_width',
    borderColor: '$chips_disabled_wrap_border_color',
    borderStyle: 'dashed',
  },
  disabledText: { color: '$chips_disabled_text_color' },
  largeWrap: { height: '$chips_large_wrap_height' },
  largeText: { fontSize: '$chips_large_text_font_size', lineHeight: '$chips_large_text_line_height' },
  mediumWrap: { height: '$chips_medium_wrap_height' },
  mediumText: { fontSize: '$chips_medium_text_font_size', lineHeight: '$chips_medium_text_line_height' },
  smallWrap: { height: '$chips_small_wrap_height' },
  smallText: { fontSize: '$chips_small_text_font_size', lineHeight: '$chips_small_text_line_height' },
  icon: { marginRight: '$icon_view_margin_right' },
  picture: { width: '$icon_view_size', height: '$icon_view_size' },
})
