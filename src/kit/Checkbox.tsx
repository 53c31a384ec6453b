import { isValidElement, type ReactNode } from 'react'
import type { GestureResponderEvent, StyleProp, ViewStyle } from 'react-native'
import { Icon } from './Icon'
import { Pressable } from './Pressable'
import { createStyle, overrideStyles, type StyleOverrides } from './style'
import { Text } from './Text'
import { useControlled } from './useControlled'

type Props = {
  /** Makes the checkbox controlled. */
  checked?: boolean
  defaultChecked?: boolean
  onChange?: (checked: boolean, event: GestureResponderEvent) => void
  type?: 'circle' | 'square'
  indeterminate?: boolean
  /** Shown in grey, unless it is checked and `checkedColor` is set. */
  disabled?: boolean
  /** Looks read-only, but still calls `onChange`. */
  readonly?: boolean
  checkedColor?: string
  unCheckedColor?: string
  /** The label. */
  children?: ReactNode
  /** Accessible name, for a checkbox without text. */
  label?: string
  testID?: string
  style?: StyleProp<ViewStyle>
  styles?: StyleOverrides<typeof sheet>
}

export function Checkbox({ type = 'circle', indeterminate, disabled = false, readonly, children, ...props }: Props) {
  const [checked, change] = useControlled(props.checked, props.defaultChecked ?? false, props.onChange)
  const styles = overrideStyles(sheet, props.styles)
  const look = icons[type][checked ? 'checked' : 'unchecked']
  const colour = checked
    ? (props.checkedColor ?? styles.checkedColor.color)
    : (props.unCheckedColor ?? styles.unCheckedColor.color)
  // The square icon draws its tick as a second path, which stays white.
  const colours = colour && checked && type === 'square' ? [colour, '#fff'] : colour
  const isGrey = disabled && !(checked && props.checkedColor)
  const icon = readonly ? 'read-only' : isGrey ? look.disabled : indeterminate ? 'half-selected' : look.enabled

  return (
    <Pressable
      accessibilityRole="checkbox"
      aria-checked={indeterminate ? 'mixed' : checked}
      label={props.label}
      disabled={disabled}
      testID={props.testID}
      style={[styles.wrap, props.style]}
      pressedStyle={null}
      onPress={event => change(!checked, event)}
    >
      <Icon type={icon} color={icon === look.enabled ? colours : undefined} style={styles.icon} testID="checkbox-icon" />
      {isValidElement(children) ? (
        children
      ) : children == null ? null : (
        <Text style={disabled || readonly ? styles.disableLabel : styles.checkedLabel} testID="checkbox-text">
          {children}
        </Text>
      )}
    </Pressable>
  )
}

const icons = {
  circle: {
    checked: { enabled: 'multiple-choice1', disabled: 'selected-disable' },
    unchecked: { enabled: 'not-selected', disabled: 'noselect-disable' },
  },
  square: {
    checked: { enabled: 's_selected', disabled: 's_selected-disable' },
    unchecked: { enabled: 's_not-selected', disabled: 's_noselected_disabled' },
  },
} as const

const sheet = createStyle({
  wrap: { flexDirection: 'row', alignItems: 'center' },
  icon: { marginRight: '$checkbox_icon_margin_right' },
  checkedLabel: { fontSize: '$checkbox_text_font_size', color: '$checkbox_checked_text_color' },
  disableLabel: { fontSize: '$checkbox_text_font_size', color: '$checkbox_disabled_text_color' },
  checkedColor: { color: '$color_primary' },
  unCheckedColor: { color: '$checkbox_unChecked_color' },
})
