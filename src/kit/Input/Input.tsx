import { isValidElement, type ReactElement, type ReactNode, type Ref } from 'react'
import { Dimensions, type StyleProp, TextInput, type TextInputProps, type TextStyle, View, type ViewStyle } from 'react-native'
import { containerPressProps } from '@/kit/containerPressProps'
import { Icon } from '@/kit/Icon'
import { InlineText } from '@/kit/InlineText'
import { Popover } from '@/kit/Popover/Popover'
import { PopoverItem } from '@/kit/Popover/PopoverItem'
import { overrideStyles, type StyleOverrides } from '@/kit/style'
import { Text } from '@/kit/Text'
import { toHalfWidth } from '@/kit/toHalfWidth'
import { isNative } from '@/platform/flags'
import { ClearButton } from './ClearButton'
import { hintColor, inputItemStyles } from './inputItemStyles'
import { type TextEntryProps, useTextEntry } from './useTextEntry'

export type InputProps = Omit<TextInputProps, keyof TextEntryProps | 'children' | 'style'> &
  TextEntryProps & {
    ref?: Ref<TextInput>
    /** The label. */
    children?: ReactNode
    type?: 'normal' | 'error'
    /** Filters the typed text. By default, inputs with a special keyboard convert full-width characters. */
    tidy?: (typed: string) => string
    /** Alignment of the typed text. */
    alignment?: 'left' | 'right'
    clearIcon?: ReactElement
    onClear?: () => void
    /** Shown at the end of the row. */
    extra?: ReactNode
    message?: ReactNode
    /** Shows the message in a popover behind an icon instead of below the row. */
    popover?: boolean
    messageStyle?: StyleProp<ViewStyle>
    messageTextStyle?: StyleProp<TextStyle>
    style?: StyleProp<ViewStyle>
    inputStyle?: StyleProp<TextStyle>
    styles?: StyleOverrides<typeof inputItemStyles>
  }

/** A one-line text input with a label. */
export function Input({
  ref,
  value,
  defaultValue,
  onChange,
  onChangeText,
  onFocus,
  onBlur,
  disabled,
  clear = !isNative,
  tidy,
  ...props
}: InputProps) {
  const {
    children,
    type,
    alignment = 'right',
    clearIcon,
    onClear,
    extra,
    message,
    popover,
    messageStyle,
    messageTextStyle,
    ...rest
  } = props
  const { style, inputStyle, styles: overrides, ...input } = rest
  const filter = tidy ?? (input.keyboardType || input.inputMode ? toHalfWidth : undefined)
  const entry = useTextEntry({ ref, value, defaultValue, onChange, onChangeText, onFocus, onBlur, disabled, clear, tidy: filter })
  const styles = overrideStyles(inputItemStyles, overrides)
  const isTextLabel = typeof children === 'string' && children !== ''
  const info = popover && message ? <Info message={message} /> : null

  return (
    <>
      <View {...containerPressProps(entry.focus, disabled)} style={[styles.inputContainer, style]}>
        {isTextLabel && (
          <Text style={[styles.label, type === 'error' && styles.errorLabel, info && styles.labelWithInfo]}>{children}</Text>
        )}
        {isValidElement(children) && <View style={styles.label}>{children}</View>}
        {info}
        <View style={[styles.inputExtraContainer, isValidElement(extra) && beforeExtra]}>
          <TextInput
            placeholderTextColor={hintColor}
            {...input}
            accessibilityLabel={input.accessibilityLabel ?? (isTextLabel ? children : input.placeholder)}
            {...entry.field}
            allowFontScaling={false}
            underlineColorAndroid="transparent"
            clearButtonMode="never"
            style={[styles.inputText, inputStyle, alignment === 'right' && { textAlign: 'right' }]}
          />
          {entry.isClearable && (
            <ClearButton
              icon={clearIcon}
              style={styles.clearIconWrap}
              onPress={() => {
                onClear?.()
                entry.change('')
                entry.focus()
              }}
            />
          )}
        </View>
        {extra}
      </View>
      {message && !popover ? (
        isValidElement(message) ? (
          message
        ) : (
          <InlineText type={type} text={message} textStyle={messageTextStyle} style={messageStyle} />
        )
      ) : null}
    </>
  )
}

const beforeExtra = { marginRight: 8 }

function Info({ message }: { message: ReactNode }) {
  return (
    <Popover
      label="说明"
      placement="top-left"
      overlayStyle={{ width: Dimensions.get('window').width * 0.75 }}
      overlay={isValidElement(message) ? message : <PopoverItem text={String(message)} hasline={false} wrap />}
    >
      <Icon type="info" size={12} style={{ marginRight: 20 }} />
    </Popover>
  )
}
