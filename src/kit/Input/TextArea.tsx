import { type ReactElement, type ReactNode, type Ref, useState } from 'react'
import { type StyleProp, StyleSheet, TextInput, type TextInputProps, type TextStyle, View, type ViewStyle } from 'react-native'
import { containerPressProps } from '@/kit/containerPressProps'
import { overrideStyles, type StyleOverrides } from '@/kit/style'
import { Text } from '@/kit/Text'
import { isWeb } from '@/platform/flags'
import { ClearButton } from './ClearButton'
import { hintColor, inputItemStyles } from './inputItemStyles'
import { useInView } from './useInView'
import { type TextEntryProps, useTextEntry } from './useTextEntry'

export type TextAreaProps = Omit<TextInputProps, keyof TextEntryProps | 'children' | 'style'> &
  TextEntryProps & {
    ref?: Ref<TextInput>
    /** The label above the area. */
    children?: ReactNode
    rows?: number
    autoHeight?: boolean
    /** Maximum number of characters, shown next to the current number. */
    count?: number
    clearIcon?: ReactElement
    onClear?: () => void
    showUnderLine?: boolean
    style?: StyleProp<ViewStyle>
    inputStyle?: StyleProp<TextStyle>
    styles?: StyleOverrides<typeof inputItemStyles>
  }

/** A text area below its label. */
export function TextArea({
  ref,
  value,
  defaultValue,
  onChange,
  onChangeText,
  onFocus,
  onBlur,
  disabled,
  clear = true,
  ...props
}: TextAreaProps) {
  const { children, rows = 1, autoHeight, count = 0, clearIcon, onClear, showUnderLine, onContentSizeChange, ...rest } = props
  const { style, inputStyle, styles: overrides, ...input } = rest
  const entry = useTextEntry({ ref, value, defaultValue, onChange, onChangeText, onFocus, onBlur, disabled, clear })
  useInView(entry.field.ref, entry.isFocused)
  const [contentHeight, setContentHeight] = useState(0)
  const styles = overrideStyles(inputItemStyles, overrides)
  const isTextLabel = typeof children === 'string' && children !== ''
  const rowsHeight = rows > 1 ? rowHeight * rows : lineHeight
  // Phones grow the input themselves if `numberOfLines` is not set. iOS does not report the height of text that does not fit.
  const isGrowing = autoHeight && !isWeb
  const height = isGrowing ? { minHeight: rowsHeight } : { height: (autoHeight && contentHeight) || rowsHeight }
  // Grows only as far as there is room.
  const shrinks = autoHeight && { flexShrink: 1 }

  return (
    <View
      {...containerPressProps(entry.focus, disabled)}
      style={[styles.areaContainer, { paddingBottom: count > 0 ? 30 : 10 }, showUnderLine && underline, shrinks, style]}
    >
      {isTextLabel ? <Text style={[styles.label, styles.labelVertical]}>{children}</Text> : children}
      <View style={shrinks}>
        <TextInput
          placeholderTextColor={hintColor}
          {...input}
          accessibilityLabel={input.accessibilityLabel ?? (isTextLabel ? children : input.placeholder)}
          {...entry.field}
          multiline={rows > 1 || autoHeight}
          numberOfLines={isGrowing ? undefined : rows}
          maxLength={count > 0 ? count : input.maxLength}
          onContentSizeChange={event => {
            setContentHeight(event.nativeEvent.contentSize.height)
            onContentSizeChange?.(event)
          }}
          allowFontScaling={false}
          underlineColorAndroid="transparent"
          clearButtonMode="never"
          style={[
            styles.inputArea,
            { ...height, textAlignVertical: 'top' },
            shrinks,
            entry.isClearable && { paddingRight: 20 },
            inputStyle,
          ]}
        />
        {entry.isClearable && (
          <ClearButton
            icon={clearIcon}
            style={styles.clearIcon}
            onPress={() => {
              entry.change('')
              onClear?.()
              entry.focus()
            }}
          />
        )}
      </View>
      {count > 0 && (
        <Text style={styles.countText}>
          {entry.text.length}/{count}
        </Text>
      )}
    </View>
  )
}

const lineHeight = 44
const rowHeight = 24
const underline = { borderBottomWidth: StyleSheet.hairlineWidth, borderBottomColor: '#DDDDDD' }
