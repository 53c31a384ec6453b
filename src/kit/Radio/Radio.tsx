import { isValidElement, type ReactNode, useState } from 'react'
import { type StyleProp, View, type ViewStyle } from 'react-native'
import { Pressable } from '@/kit/Pressable'
import { overrideStyles } from '@/kit/style'
import { Text } from '@/kit/Text'
import { RadioItem } from './RadioItem'
import { RadioMark, radioStyles } from './RadioMark'
import type { RadioProps } from './radioProps'
import { RadioChoice, useRadio } from './useRadio'

/** One choice of several. Within a `Radio.Group` the group says which one is chosen. */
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
  /** The value chosen at first; from then on the group keeps its own. */
  value?: T
  defaultValue?: T
  /** Radios made by the group; without them it holds those among its children. */
  options?: Array<(T & string) | Option<T>>
  children?: ReactNode
  direction?: ViewStyle['flexDirection']
  disabled?: boolean
  onChange?: (value: T) => void
  /** Its name for screen readers, where no text inside says it. */
  label?: string
  style?: StyleProp<ViewStyle>
}

/** Holds one chosen value and tells each of its radios whether it is the one. */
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
        // A column that may wrap does not stretch its rows.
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
