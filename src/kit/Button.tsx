import { cloneElement, isValidElement, type ReactNode } from 'react'
import { ActivityIndicator, type StyleProp, StyleSheet, type TextStyle, View, type ViewStyle } from 'react-native'
import { Icon, type IconName } from './Icon'
import { Pressable, type PressableProps } from './Pressable'
import { createStyle, overrideStyles, type StyleOverrides } from './style'
import { Text } from './Text'

export type ButtonProps = Omit<PressableProps, 'children' | 'style' | 'disabled'> & {
  type?: 'default' | 'primary' | 'warning' | 'secondary' | 'ghost'
  size?: 'large' | 'medium' | 'small'
  /** Sets the size by importance: the main button of a page or sheet, a button in a card, or one within a line of text. */
  rank?: 'page' | 'card' | 'line'
  /** Fully rounded ends. */
  capsule?: boolean
  /** The tall, flat button at the bottom of a page. */
  full?: boolean
  /** Shows only the text, in the theme colour. */
  transparent?: boolean
  /** Shows a spinner before the text. The button can still be pressed. */
  loading?: boolean
  icon?: IconName
  disabled?: boolean
  /** Style applied while pressed. */
  activeStyle?: StyleProp<ViewStyle>
  style?: StyleProp<ViewStyle>
  textStyle?: StyleProp<TextStyle>
  styles?: StyleOverrides<typeof buttonStyles>
  /** The caption. An element gets the caption's style, overridden by its own. */
  children?: ReactNode
}

export function Button({
  type = 'default',
  size = 'medium',
  rank,
  capsule,
  full,
  transparent,
  loading,
  icon,
  disabled = false,
  activeStyle,
  style,
  textStyle,
  styles: overrides,
  children,
  ...props
}: ButtonProps) {
  const styles = overrideStyles(buttonStyles, overrides)
  const box = transparent
    ? [styles.wrapperStyle, styles.transparent, styles[`${size}Raw`], full && styles.full]
    : [
        styles.wrapperStyle,
        styles[`${size}Raw`],
        styles[`${type}Raw`],
        capsule && styles[`${size}Capsule`],
        full && styles.full,
        disabled && styles[`${type}DisabledRaw`],
        rank && styles[`${rank}Rank`],
      ]
  const caption = (pressed: boolean) =>
    StyleSheet.flatten(
      transparent
        ? [
            styles.transparentRawText,
            styles[`${size}TransparentText`],
            pressed && styles.transparentActiveRawText,
            disabled && styles.transparentDisabledRawText,
          ]
        : [
            styles.text,
            styles[`${type}RawText`],
            pressed && styles[`${type}HighlightText`],
            disabled && styles[`${type}DisabledRawText`],
            rank && styles[`${rank}RankText`],
          ],
    )
  return (
    <Pressable
      {...props}
      disabled={disabled}
      style={[box, style]}
      pressedStyle={[transparent ? styles.transparentHighlight : styles[`${type}Highlight`], activeStyle]}
    >
      {({ pressed }) => {
        const text = caption(pressed)
        return (
          <View style={styles.container}>
            {loading && (
              <View aria-hidden>
                <ActivityIndicator size="small" color={text.color} style={styles.indicator} />
              </View>
            )}
            {icon && <Icon type={icon} size={20} color={text.color} style={styles.icon} />}
            {isValidElement<{ style?: StyleProp<TextStyle> }>(children) ? (
              cloneElement(children, { style: [text, textStyle, children.props.style] })
            ) : (
              <Text style={[text, textStyle]} numberOfLines={1}>
                {children}
              </Text>
            )}
          </View>
        )
      }}
    </Pressable>
  )
}

const buttonStyles = createStyle({
  wrapperStyle: { alignItems: 'center', justifyContent: 'center', height: 32, borderRadius: '$radius_md' },
  container: { flexDirection: 'row', alignItems: 'center', maxWidth: '100%' },
  indicator: { marginRight: '$h_spacing_md' },
  icon: { marginRight: 4 },
  text: { flexShrink: 1, lineHeight: '$button_medium_text_line_height' },

  largeRaw: { paddingHorizontal: '$h_spacing_lg' },
  mediumRaw: { paddingHorizontal: '$h_spacing_md' },
  smallRaw: { paddingHorizontal: '$h_spacing_sm' },
  largeCapsule: { borderRadius: '$button_capsule_large_border_radius' },
  mediumCapsule: { borderRadius: '$button_capsule_medium_border_radius' },
  smallCapsule: { borderRadius: '$button_capsule_small_border_radius' },
  pageRank: { height: 40, borderRadius: 20 },
  pageRankText: { fontSize: 16 },
  cardRank: { height: 32, paddingHorizontal: 16, borderRadius: 16 },
  cardRankText: { fontSize: 13 },
  lineRank: { height: 28, paddingHorizontal: 12, borderRadius: 14 },
  lineRankText: { fontSize: 12 },
  full: { height: '$full_height', borderWidth: '$full_border_width', borderRadius: '$full_border_radius' },

  transparent: { borderWidth: 0, backgroundColor: '$white' },
  transparentHighlight: { opacity: 0.6 },
  transparentRawText: { color: '$color_primary' },
  transparentActiveRawText: { color: '$color_primary_dark' },
  transparentDisabledRawText: { color: '$button_primary_disabled_fill' },
  largeTransparentText: { fontSize: 16 },
  mediumTransparentText: { fontSize: 14, lineHeight: 22 },
  smallTransparentText: { fontSize: 12, lineHeight: 22 },

  defaultRaw: {
    borderWidth: '$button_default_border_width',
    borderColor: '$button_border_color_base',
    backgroundColor: '$button_default_fill',
  },
  defaultRawText: { color: '$button_base_text_color' },
  defaultHighlight: { backgroundColor: '$button_default_fill_tap', borderColor: '$button_default_tap_border_color' },
  defaultHighlightText: { color: '$button_default_tap_text_color' },
  defaultDisabledRaw: { backgroundColor: '$button_default_disabled_fill', borderColor: '$button_default_disabled_border_color' },
  defaultDisabledRawText: { color: '$button_default_disabled_text_color' },

  primaryRaw: { borderWidth: 1, borderColor: '$color_primary', backgroundColor: '$color_primary' },
  primaryRawText: { color: '$color_text_base_inverse' },
  primaryHighlight: { borderColor: '$color_primary_dark', backgroundColor: '$color_primary_dark', opacity: 0.88 },
  primaryHighlightText: { color: '$button_primary_tap_text_color' },
  primaryDisabledRaw: { borderColor: '$button_primary_disabled_fill', backgroundColor: '$button_primary_disabled_fill' },
  primaryDisabledRawText: { color: '$button_primary_disabled_text_color' },

  warningRaw: {
    borderWidth: '$button_warning_border_width',
    borderColor: '$button_warning_color_base',
    backgroundColor: '$button_warning_fill',
  },
  warningRawText: { color: '$white' },
  warningHighlight: { borderColor: '$button_warning_fill_tap', backgroundColor: '$button_warning_fill_tap' },
  warningHighlightText: { color: '$button_warning_tap_text_color' },
  warningDisabledRaw: { borderColor: '$button_warning_disabled_fill', backgroundColor: '$button_warning_disabled_fill' },
  warningDisabledRawText: { color: '$button_warning_disabled_text_color' },

  secondaryRaw: {
    borderWidth: '$button_secondary_border_width',
    borderColor: '$color_primary',
    backgroundColor: '$button_secondary_fill',
  },
  secondaryRawText: { color: '$color_primary' },
  secondaryHighlight: { borderColor: '$button_secondary_tap_border_color', backgroundColor: '$button_secondary_fill_tap' },
  secondaryHighlightText: { color: '$button_secondary_tap_text_color' },
  secondaryDisabledRaw: { borderColor: '$button_secondary_disabled_fill' },
  secondaryDisabledRawText: { color: '$button_secondary_disabled_text_color' },

  ghostRaw: { borderWidth: '$button_ghost_border_width', borderColor: '$button_ghost_border_color' },
  ghostRawText: { color: '$button_ghost_text_color' },
  ghostHighlight: { backgroundColor: '$button_ghost_fill_tap' },
  ghostHighlightText: { color: '$button_ghost_text_color' },
  ghostDisabledRaw: { borderColor: '$button_ghost_disabled_border_color', backgroundColor: '$button_ghost_disabled_fill' },
  ghostDisabledRawText: { color: '$button_ghost_disabled_text_color' },
})
