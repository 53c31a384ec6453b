import { isValidElement, type ReactNode } from 'react'
import {
  Pressable as BasePressable,
  type PressableProps as BaseProps,
  type GestureResponderEvent,
  type StyleProp,
  type View,
  type ViewStyle,
} from 'react-native'
import { isIOS } from '@/platform/flags'
import { isDeliberateTouch } from './quickTaps'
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
  /** Accessible name, for a button without text. */
  label?: string
  /** Style applied while pressed, instead of the default dimming. */
  pressedStyle?: StyleProp<ViewStyle>
  /** Sides with another pressable, towards which the hit area must not grow. */
  neighbours?: readonly Side[]
  /** `aria-pressed` marks a toggle that is on, `aria-current` the selected one of several. */
  'aria-pressed'?: boolean
  'aria-current'?: boolean
  ref?: React.Ref<View>
}

/**
 * The base of everything pressable: a button for screen readers and the keyboard, with hover and pressed styles and a hit area of
 * at least 40 x 40.
 * Large elements that contain buttons, such as cards, need `accessibilityRole="link"`: HTML does not allow nested buttons.
 */
export function Pressable({
  style,
  pressedStyle = dimmed,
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
    const text = textIn(typeof children === 'function' ? children({ pressed: false }) : children)
    if (isDeliberateTouch(event, `${label}${props['aria-pressed']}${text}`)) onPress?.(event)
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
      // React Native supports neither of the two.
      {...(isOn !== undefined && { 'aria-selected': isOn })}
      {...(isIOS && describeForVoiceOver(props.role ?? accessibilityRole, props))}
    >
      {children}
    </BasePressable>
  )
}

/**
 * React Native describes checkboxes, radio buttons and expanded elements to VoiceOver in English. VoiceOver itself translates
 * buttons and whether they are selected.
 */
const describeForVoiceOver = (role: string, { 'aria-checked': isChecked, 'aria-expanded': isExpanded }: PressableProps) => ({
  ...((role === 'checkbox' || role === 'radio') && {
    role: undefined,
    accessibilityRole: 'button' as const,
    'aria-checked': undefined,
    'aria-selected': isChecked === true,
  }),
  ...(isExpanded != null && { 'aria-expanded': undefined, 'aria-valuetext': isExpanded ? '已展开' : '已收起' }),
})

/** Collects the text of the children, without rendering nested components. */
const textIn = (content: ReactNode): string =>
  Array.isArray(content)
    ? content.map(textIn).join()
    : isValidElement<{ children?: ReactNode }>(content)
      ? textIn(content.props.children)
      : String(content ?? '')

const dimmed = { opacity: 0.6 }
