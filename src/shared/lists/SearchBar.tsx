import { cloneElement, type ReactElement } from 'react'
import { type StyleProp, TextInput, type TextInputProps, type TextStyle, View, type ViewStyle } from 'react-native'
import { Icon } from '@/kit/Icon'
import { ClearButton } from '@/kit/Input/ClearButton'
import { useTextEntry } from '@/kit/Input/useTextEntry'
import { useKitLocale } from '@/kit/kitLocale'
import { Pressable } from '@/kit/Pressable'
import { createStyle, overrideStyles, type StyleOverrides } from '@/kit/style'
import { Text } from '@/kit/Text'

type Props = Omit<TextInputProps, 'onChange' | 'onSubmit' | 'style'> & {
  /** Replaces the displayed text whenever it changes. */
  value?: string
  disabled?: boolean
  onChange?: (text: string) => void
  onSubmit?: (text: string) => void
  /** Called by the clear button instead of `onChange`. */
  onClear?: () => void
  /** Shows a cancel button while the field has focus. */
  showCancelButton?: boolean
  cancelText?: string
  onCancel?: () => void
  /** false removes the icon; an element replaces it. */
  searchIcon?: false | ReactElement<{ style?: StyleProp<TextStyle> }>
  clearIcon?: false | ReactElement
  wrapperStyle?: StyleProp<ViewStyle>
  style?: StyleProp<TextStyle>
  styles?: StyleOverrides<typeof sheet>
}

export function SearchBar({
  value,
  defaultValue,
  disabled,
  showCancelButton = false,
  cancelText,
  searchIcon = magnifier,
  clearIcon,
  wrapperStyle,
  style,
  styles: overrides,
  onChange,
  onSubmit,
  onClear,
  onCancel,
  onFocus,
  onBlur,
  ...props
}: Props) {
  const styles = overrideStyles(sheet, overrides)
  const words = useKitLocale('SearchBar')
  const { text, show, isFocused, setFocused, focus, field } = useTextEntry({
    value,
    defaultValue,
    disabled,
    onChange,
    onFocus,
    onBlur,
  })

  return (
    <View style={[styles.wrapper, wrapperStyle]}>
      <View style={styles.field}>
        {searchIcon && cloneElement(searchIcon, { style: [styles.searchIcon, searchIcon.props.style] })}
        <TextInput
          accessibilityLabel={props.placeholder}
          placeholderTextColor="#C2C2C2"
          returnKeyType="search"
          {...props}
          role="searchbox"
          allowFontScaling={false}
          {...field}
          style={[styles.input, style]}
          onSubmitEditing={event => onSubmit?.(event.nativeEvent.text)}
        />
        {!!text && !disabled && clearIcon !== false && (
          <ClearButton
            icon={clearIcon}
            style={styles.clear}
            onPress={() => {
              show('')
              onClear?.()
              focus()
            }}
          />
        )}
      </View>
      {showCancelButton && isFocused && (
        <Pressable
          style={styles.cancel}
          onPress={() => {
            show('')
            setFocused(false)
            onCancel?.()
          }}
        >
          <Text style={styles.cancelText}>{cancelText ?? words.cancel}</Text>
        </Pressable>
      )}
    </View>
  )
}

const magnifier = <Icon type="search" size={20} color="#C2C2C2" />

const sheet = createStyle({
  wrapper: {
    flexDirection: 'row',
    alignItems: 'center',
    paddingHorizontal: '$search_bar_padding_horizontal',
    paddingVertical: '$search_bar_padding_vertical',
    backgroundColor: '$white',
  },
  field: {
    flex: 1,
    flexDirection: 'row',
    alignItems: 'center',
    height: 34,
    paddingHorizontal: '$search_bar_item_padding',
    borderRadius: '$search_bar_input_border_radius',
    backgroundColor: '$lightGrayBackground',
  },
  searchIcon: { marginRight: 4 },
  input: {
    flex: 1,
    minWidth: 0,
    height: 34,
    padding: 0,
    paddingRight: '$search_bar_input_padding_right',
    fontSize: '$search_bar_font_size',
    color: '$search_bar_color',
    outlineWidth: 0,
    outlineStyle: 'solid',
  },
  clear: { position: 'absolute', right: 10 },
  cancel: { height: 34, justifyContent: 'center', paddingLeft: 12 },
  cancelText: { fontSize: 14, color: '$search_bar_color' },
})
