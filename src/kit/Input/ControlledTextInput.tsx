import { type Ref, useEffect, useImperativeHandle, useRef } from 'react'
import { type StyleProp, TextInput, type TextInputProps, type TextStyle } from 'react-native'
import { useKitLocale } from '@/kit/kitLocale'
import { createStyle, overrideStyles, type StyleOverrides } from '@/kit/style'
import { hintColor } from './inputItemStyles'
import { textOf } from './useTextEntry'

export type ControlledTextInputProps = Omit<TextInputProps, 'value' | 'defaultValue' | 'onChange' | 'style'> & {
  ref?: Ref<TextInput | null>
  /** The displayed text. The input is always controlled. */
  value?: unknown
  onChange?: (text: string) => void
  /** Changing it focuses or blurs the input. */
  focused?: boolean
  locale?: { placeholder?: string }
  style?: StyleProp<TextStyle>
  styles?: StyleOverrides<typeof sheet>
}

export function ControlledTextInput({
  ref,
  value,
  onChange,
  onChangeText,
  focused,
  autoFocus,
  ...props
}: ControlledTextInputProps) {
  const { locale, style, styles, ...input } = props
  const texts = useKitLocale('Form', locale)
  const placeholder = props.placeholder || texts.placeholder

  const node = useRef<TextInput>(null)
  useImperativeHandle<TextInput | null, TextInput | null>(ref, () => node.current)
  const last = useRef(focused)
  useEffect(() => {
    if (last.current === focused) return
    last.current = focused
    if (focused) node.current?.focus()
    else node.current?.blur()
  }, [focused])

  return (
    <TextInput
      placeholderTextColor={hintColor}
      {...input}
      accessibilityLabel={input.accessibilityLabel ?? placeholder}
      ref={node}
      autoFocus={autoFocus || focused}
      placeholder={placeholder}
      value={textOf(value)}
      onChangeText={text => {
        onChange?.(text)
        onChangeText?.(text)
      }}
      allowFontScaling={false}
      rejectResponderTermination={false}
      underlineColorAndroid="transparent"
      style={[overrideStyles(sheet, styles).text, style]}
    />
  )
}

const sheet = createStyle({
  text: {
    padding: 0,
    fontSize: '$form_input_font_size',
    color: '$form_input_color',
    textAlign: 'left',
    backgroundColor: 'transparent',
    outlineWidth: 0,
    outlineStyle: 'solid',
  },
})
