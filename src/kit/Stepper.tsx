import Big from 'big.js'
import { type ReactNode, useEffect, useEffectEvent, useRef } from 'react'
import { Keyboard, type StyleProp, StyleSheet, TextInput, type TextStyle, View, type ViewStyle } from 'react-native'
import { isAndroid, isIOS } from '@/platform/flags'
import { Icon } from './Icon'
import { selectText } from './Input/selectText'
import { Pressable } from './Pressable'
import { createStyle, overrideStyles, type StyleOverrides } from './style'
import { Text } from './Text'
import { toHalfWidth } from './toHalfWidth'
import { MIN_TOUCH_SIZE } from './touchArea'
import { useSyncedState } from './useSyncedState'

type Quantity = number | string
type ButtonFlags = { reduceButtonDisabled: boolean; addButtonDisabled: boolean }

type Props = {
  value?: Quantity
  defaultValue?: Quantity
  step?: number
  min?: number
  max?: number
  disabled?: boolean
  size?: 'small' | 'middle'
  /** Decimals kept on blur. */
  decimalPlaces?: number
  frontUnit?: string
  behindUnit?: string
  addIcon?: ReactNode
  reduceIcon?: ReactNode
  /** Replace the addition and subtraction of `step`. */
  addValue?: (value: number) => number
  subValue?: (value: number) => number
  /** Converts the typed text on blur. By default, it is clamped to the limits. */
  settleText?: (text: string) => Quantity
  /** Called with the text while typing, with a number after a button press, and with the final value on blur. */
  onChange?: (value: Quantity, buttons: ButtonFlags) => void
  /** Called with every typed text, including values outside the limits. */
  onType?: (text: string) => void
  onFocus?: (value: Quantity) => void
  onBlur?: (value: Quantity) => void
  addOnPressIn?: () => void
  addOnPressOut?: () => void
  reduceOnPressIn?: () => void
  reduceOnPressOut?: () => void
  /** Accessible name of the field. */
  label?: string
  style?: StyleProp<ViewStyle>
  inputStyle?: StyleProp<TextStyle>
  addButtonStyle?: StyleProp<ViewStyle>
  reduceButtonStyle?: StyleProp<ViewStyle>
  unitTextStyle?: StyleProp<TextStyle>
  styles?: StyleOverrides<typeof sheet>
}

/** A number input with a minus and a plus button. */
export function Stepper({
  defaultValue = 0,
  step = 1,
  min = 0,
  max = 100,
  disabled = false,
  size = 'small',
  decimalPlaces = 2,
  onChange,
  label = '数量',
  ...props
}: Props) {
  const [shown, show] = useSyncedState(withinLimits(props.value ?? defaultValue, min, max))
  const styles = overrideStyles(sheet, props.styles)
  const look = size === 'small' ? 's' : 'm'

  const buttonsAt = (value: Quantity): ButtonFlags => ({
    reduceButtonDisabled: disabled || Number(value) <= min,
    addButtonDisabled: disabled || Number(value) >= max,
  })
  const report = (value: Quantity) => onChange?.(value, buttonsAt(value))

  const isTyping = useRef(false)
  const type = (text: string) => {
    isTyping.current = true
    const filtered = toHalfWidth(text)
      .replace(/[^\d.-]/g, '')
      .replace(/^-+/, '-')
    show(filtered)
    props.onType?.(filtered)
    if (Number(filtered) >= min && Number(filtered) <= max) report(filtered)
  }
  const handleBlur = () => {
    const isText = isTyping.current && props.settleText
    const settled = isText ? isText(String(shown)) : toValidValue(shown, min, max, decimalPlaces)
    isTyping.current = false
    show(settled)
    if (settled !== shown) report(settled)
    props.onBlur?.(settled)
  }
  const input = useRef<TextInput>(null)
  // On Android, the field keeps the focus when the keyboard is closed.
  useEffect(() => {
    const listener = Keyboard.addListener('keyboardDidHide', () => input.current?.blur())
    return () => listener.remove()
  }, [])
  // The field selects its text when it gets the focus. A new value loses the selection, and typed digits would be appended to it.
  useEffect(() => {
    if (!isTyping.current && input.current?.isFocused()) selectText(input.current, String(shown))
  }, [shown])
  // An unmounted field never fires a blur event.
  const blurOnUnmount = useEffectEvent(() => isTyping.current && handleBlur())
  useEffect(() => () => void blurOnUnmount(), [])
  const press = (direction: 1 | -1) => {
    if (disabled) return
    const from = Number.isNaN(Number(shown)) ? min : Number(shown)
    const customValue = direction > 0 ? props.addValue?.(from) : props.subValue?.(from)
    const next = typeof customValue === 'number' ? customValue : Big(from).plus(Big(step).times(direction)).toNumber()
    if (next === from || (direction > 0 ? next > max : next < min)) return
    show(next)
    report(next)
  }

  const buttons = buttonsAt(shown)
  const iconSize = size === 'small' ? 12 : 16
  const field = StyleSheet.flatten([styles[`${look}_input`], props.inputStyle])
  const digits = String(shown).length * 0.6 * (field.fontSize ?? 14)
  // Fits every digit, and gives the field a hit area as tall as that of the buttons.
  const fieldSize = {
    width: Math.max(Number(field.width), Math.ceil(digits) + 2),
    height: MIN_TOUCH_SIZE,
    marginVertical: (Number(field.height) - MIN_TOUCH_SIZE) / 2,
  }
  // Enlarges small buttons to the minimum target size, away from the field.
  const missing = MIN_TARGET_SIZE - Number(styles[`${look}_btnWrap`].width)
  const buttonStyle = {
    width: MIN_TARGET_SIZE,
    height: MIN_TARGET_SIZE,
    marginVertical: -missing / 2,
    justifyContent: 'center',
  } as const
  const unit = (text: string | undefined, margin: TextStyle) =>
    text && <Text style={[styles[`${look}_unitText`], margin, props.unitTextStyle]}>{text}</Text>

  return (
    <View style={[styles.commonWrap, styles[`${look}_wrapper`], props.style]} testID="stepper-wrapper">
      <Pressable
        // Disabled buttons explain why.
        label={Number(shown) <= min ? '已是最少' : '减少'}
        aria-disabled={buttons.reduceButtonDisabled}
        testID="stepper-reduceIcon"
        neighbours={['right']}
        style={[buttonStyle, { marginLeft: -missing, alignItems: 'flex-end' }, props.reduceButtonStyle]}
        onPressIn={props.reduceOnPressIn}
        onPressOut={props.reduceOnPressOut}
        onPress={() => press(-1)}
      >
        {props.reduceIcon ?? (
          <Icon
            type="reduce"
            size={iconSize}
            color={(buttons.reduceButtonDisabled ? styles.subIconDisabledColor : styles.subIconColor).color}
          />
        )}
      </Pressable>
      {unit(props.frontUnit, { marginLeft: 4 })}
      <TextInput
        ref={input}
        accessibilityLabel={label}
        value={String(shown)}
        editable={!disabled}
        keyboardType={keyboardType}
        underlineColorAndroid="transparent"
        selectTextOnFocus
        testID="stepper-input"
        allowFontScaling={false}
        // Otherwise, scrolling over the field opens the keyboard on iOS.
        rejectResponderTermination={false}
        style={[field, fieldSize]}
        onChangeText={type}
        onFocus={() => props.onFocus?.(shown)}
        onBlur={handleBlur}
      />
      {unit(props.behindUnit, { marginRight: 4 })}
      <Pressable
        label={Number(shown) >= max ? '已是最多' : '增加'}
        aria-disabled={buttons.addButtonDisabled}
        testID="stepper-addIcon"
        neighbours={['left']}
        style={[buttonStyle, { marginRight: -missing, alignItems: 'flex-start' }, props.addButtonStyle]}
        onPressIn={props.addOnPressIn}
        onPressOut={props.addOnPressOut}
        onPress={() => press(1)}
      >
        {props.addIcon ?? (
          <Icon
            type="add-to"
            size={iconSize}
            color={(buttons.addButtonDisabled ? styles.addIconDisabledColor : styles.addIconColor).color}
          />
        )}
      </Pressable>
    </View>
  )
}

/** Clamps numbers to the limits; strings pass unchanged. */
function withinLimits(value: Quantity, min: number, max: number) {
  if (typeof value === 'string') return value
  return value < min ? min : value > max ? max : value
}

/** Clamps a typed value to the limits and truncates its decimals. */
function toValidValue(shown: Quantity, min: number, max: number, places: number): Quantity {
  const value = Number(shown)
  if (shown === '' || Number.isNaN(value)) return min
  const exact = value >= max ? max : Math.max(value, min)
  const text = Big(exact).toFixed()
  const point = text.indexOf('.')
  return point < 0 ? exact : text.slice(0, places > 0 ? point + 1 + places : point)
}

/** Minimum size of a pointer target. */
const MIN_TARGET_SIZE = 24

/** Keyboards with a decimal point and, where available, a minus sign. */
const keyboardType = isAndroid ? 'numeric' : isIOS ? 'numbers-and-punctuation' : 'decimal-pad'

const sheet = createStyle({
  commonWrap: {
    alignSelf: 'flex-start',
    flexDirection: 'row',
    alignItems: 'center',
    paddingHorizontal: '$stepper_padding_horizontal',
    backgroundColor: '$stepper_background_color',
    borderWidth: '$stepper_border_width',
    borderColor: '$stepper_border_color',
  },
  m_wrapper: {
    height: '$stepper_height_m',
    borderRadius: '$stepper_border_radius_m',
    paddingVertical: '$stepper_padding_vertical_m',
  },
  s_wrapper: {
    height: '$stepper_height_s',
    borderRadius: '$stepper_border_radius_s',
    paddingVertical: '$stepper_padding_vertical_s',
  },
  m_btnWrap: { width: '$stepper_button_size_m', height: '$stepper_button_size_m' },
  s_btnWrap: { width: '$stepper_button_size_s', height: '$stepper_button_size_s' },
  subIconColor: { color: '$stepper_sub_icon_color' },
  subIconDisabledColor: { color: '$stepper_sub_icon_disabled_color' },
  addIconColor: { color: '$stepper_add_icon_color' },
  addIconDisabledColor: { color: '$stepper_add_icon_disabled_color' },
  m_input: {
    padding: '$stepper_input_padding',
    width: '$stepper_input_width_m',
    height: '$stepper_input_line_height_m',
    color: '$stepper_input_text_color',
    textAlign: 'center',
  },
  s_input: {
    padding: '$stepper_input_padding',
    width: '$stepper_input_width_s',
    height: '$stepper_input_line_height_s',
    color: '$stepper_input_text_color',
    textAlign: 'center',
  },
  m_unitText: { height: '$stepper_unit_size_m', lineHeight: '$stepper_unit_size_m' },
  s_unitText: { height: '$stepper_unit_size_m', lineHeight: '$stepper_unit_size_m' },
})
