import { use } from 'react'
import {
  Pressable as BasePressable,
  type PressableProps as BaseProps,
  type PressableStateCallbackType,
  type StyleProp,
  type View,
  type ViewStyle,
} from 'react-native'
import { isNative } from '@/platform/flags'
import { PageDepth } from './layers/WhileNear'
import { spaceKey } from './spaceKey'
import type { Side } from './touchArea'
import { useTouchArea } from './useTouchArea'

export type PressableProps = Omit<BaseProps, 'style' | 'hitSlop'> & {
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
  children,
  ...props
}: PressableProps) {
  const touchArea = useTouchArea(neighbours, onLayout)
  // What is inside only draws, and can be drawn again.
  if (use(PageDepth) !== 'near') return null
  const isOn = props['aria-pressed'] ?? props['aria-current']
  return (
    <BasePressable
      {...spaceKey}
      accessibilityRole={props.role ? undefined : accessibilityRole}
      accessibilityLabel={label}
      style={({ pressed, hovered }: State) => [style, hovered && lit, pressed && pressedStyle]}
      {...props}
      {...touchArea.props}
      // Phones know of neither.
      {...(isNative && isOn !== undefined && { 'aria-selected': isOn })}
      // Browsers would only be told of `disabled`.
      {...(props['aria-disabled'] && { accessibilityDisabled: true })}
    >
      {state => (
        <>
          {touchArea.margin}
          {typeof children === 'function' ? children(state) : children}
        </>
      )}
    </BasePressable>
  )
}

/** Only browsers know hovering. */
type State = PressableStateCallbackType & { hovered?: boolean }

const lit = { opacity: 0.88 }
const held = { opacity: 0.6 }
