import { isValidElement, type ReactNode, useState } from 'react'
import { type StyleProp, View, type ViewStyle } from 'react-native'
import { Pressable } from '@/kit/Pressable'
import { overrideStyles } from '@/kit/style'
import { Text } from '@/kit/Text'
import { RadioItem } from './RadioItem'
import { RadioMark, radioStyles } from './RadioMark'
import type { RadioProps } from './radioProps'
import { RadioChoice, useRadio } from './useRadio'

/** A radio button. Inside a `Radio.Group`, the group controls it. */
export function Radio<T>({
  position = 'right',
  disabled = false,
  children,
  testID,
  ...props
}: RadioProps<T> & { testID?: string }) {
  const { checked, choose } = useRadio({ ...props, disabled, children })
  const styles = overrideStyles(radioStyles, props.styles)
  return (
    <View style={styles.container} testID={testID}>
      <Pressable
        accessibilityRole="radio"
        aria-checked={checked}
        label={props.label}
        disabled={disabled}
        testID="radio-touchable"
        pressedStyle={null}
        style={[
          styles.wrapper,
          props.style,
          { flexDirection: position === 'right' ? 'row-reverse' : 'row' },
          disabled && styles.disabledWrapper,
        ]}
        onPress={choose}
      >
        <RadioMark {...props} checked={checked} styles={styles} />
        {isValidElement(children) ? children : <Text style={[styles.radioItemContent, props.textStyle]}>{children}</Text>}
      </Pressable>
    </View>
  )
}

Radio.RadioItem = RadioItem
Radio.Group = RadioGroup

type Option<T> = { label: ReactNode; value: T; disabled?: boolean; style?: StyleProp<ViewStyle> }

type GroupProps<T> = {
  /** The initial value. Later changes are ignored. */
  value?: T
  defaultValue?: T
  /** The radios to render. Without `options`, the group controls the radios among its children. */
  options?: Array<(T & string) | Option<T>>
  children?: ReactNode
  direction?: ViewStyle['flexDirection']
  disabled?: boolean
  onChange?: (value: T) => void
  /** Accessible name. */
  label?: string
  style?: StyleProp<ViewStyle>
}

/** Holds the selected value of its radios. */
function RadioGroup<T>({ options, children, direction = 'row', disabled, onChange, style, ...props }: GroupProps<T>) {
  const [value, setValue] = useState(isEmpty(props.value) ? props.defaultValue : props.value)
  const choose = (next: T) => {
    setValue(() => next)
    onChange?.(next)
  }
  return (
    <RadioChoice value={{ value, choose }}>
      <View
        accessibilityRole="radiogroup"
        aria-label={props.label}
        // A column with `flexWrap` would not stretch its rows.
        style={[{ flexDirection: direction }, direction.startsWith('row') && inLines, style]}
        testID="radio-group"
      >
        {options?.length
          ? options.map(option =>
              typeof option === 'string' ? (
                <Radio key={option} value={option} disabled={disabled}>
                  {option}
                </Radio>
              ) : (
                <Radio
                  key={`radio-group-${option.value}`}
                  value={option.value}
                  disabled={disabled || option.disabled}
                  style={option.style}
                >
                  {option.label}
                </Radio>
              ),
            )
          : children}
      </View>
    </RadioChoice>
  )
}

const inLines: ViewStyle = { flexWrap: 'wrap', rowGap: 12 }

const isEmpty = (value: unknown) => value == null || value === ''
