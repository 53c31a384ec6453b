import { isValidElement, type ReactNode } from 'react'
import {
  Pressable as BasePressable,
  type PressableProps as BaseProps,
  type GestureResponderEvent,
  type StyleProp,
  type View,
  type ViewStyle,
} from 'react-native'
import { isTouchMeant } from './quickTaps'
import type { Side } from './touchArea'
import { useTouchArea } from './useTouchArea'

export type PressableProps = Pick<
  BaseProps,
  | 'accessible'
  | 'accessibilityRole'
  | 'aria-checked'
  | 'aria-disabled'
  | 'aria-expanded'
  | 'aria-hidden'
  | 'aria-selected'
  | 'children'
  | 'disabled'
  | 'onLayout'
  | 'onLongPress'
  | 'onPress'
  | 'onPressIn'
  | 'onPressOut'
  | 'role'
  | 'tabIndex'
  | 'testID'
> & {
  style?: StyleProp<ViewStyle>
  /** Its name for screen readers, where no text inside says it. */
  label?: string
  /** Laid over `style` while held, in place of the usual dimming. */
  pressedStyle?: StyleProp<ViewStyle>
  /** The sides at which something else takes presses: it does not reach out there. */
  neighbours?: readonly Side[]
  /** A button that is on; one of several that is shown now. */
  'aria-pressed'?: boolean
  'aria-current'?: boolean
  ref?: React.Ref<View>
}

/**
 * The one touchable: a button for screen readers and the keyboard that shows when it is hovered and held, and at least
 * 40 x 40 for the finger.
 * Something large with buttons of its own inside (a card) takes `accessibilityRole="link"`: browsers allow no
 * button in a button.
 */
export function Pressable({
  style,
  pressedStyle = held,
  accessibilityRole = 'button',
  label,
  neighbours,
  onLayout,
  onPress,
  children,
  ...props
}: PressableProps) {
  const touchArea = useTouchArea(neighbours, onLayout)
  const press = (event: GestureResponderEvent) => {
    const words = wordsIn(typeof children === 'function' ? children({ pressed: false }) : children)
    if (isTouchMeant(event, `${label}${props['aria-pressed']}${words}`)) onPress?.(event)
  }
  const isOn = props['aria-pressed'] ?? props['aria-current']
  return (
    <BasePressable
      accessibilityRole={props.role ? undefined : accessibilityRole}
      accessibilityLabel={label}
      style={({ pressed }) => [style, pressed && pressedStyle]}
      {...props}
      onPress={onPress && press}
      {...touchArea}
      // Phones know of neither.
      {...(isOn !== undefined && { 'aria-selected': isOn })}
    >
      {children}
    </BasePressable>
  )
}

/** What stands in it, as far as it is said right here. */
const wordsIn = (content: ReactNode): string =>
  Array.isArray(content)
    ? content.map(wordsIn).join()
    : isValidElement<{ children?: ReactNode }>(content)
      ? wordsIn(content.props.children)
      : String(content ?? '')

const held = { opacity: 0.6 }
