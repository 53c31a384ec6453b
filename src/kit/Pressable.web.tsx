import { type ElementType, type KeyboardEvent, type PointerEvent, type SyntheticEvent, use, useRef, useState } from 'react'
import { type GestureResponderEvent, StyleSheet, View } from 'react-native'
import { browserStyle, plainBox } from './browserStyle'
import './blockStrayTaps'
import { PageDepth } from './layers/PageDepth'
import type { PressableProps } from './Pressable'
import { hitSlopShares, type Side } from './touchArea'

/**
 * Renders a `<button>`, or a `<div>` that behaves like one. The browser already tells presses from scrolls, so this renders
 * faster than React Native's Pressable.
 */
export function Pressable({
  accessible: _,
  accessibilityRole = 'button',
  role = accessibilityRole as PressableProps['role'],
  label,
  neighbours,
  disabled,
  onPress,
  onPressIn,
  onPressOut,
  onLongPress,
  onLayout,
  style,
  pressedStyle = dimmed,
  children,
  testID,
  ref,
  ...props
}: PressableProps) {
  const [pressed, setPressed] = useState(false)
  const [hovered, setHovered] = useState(false)
  const currentPress = useRef<Press>({})
  // Pages deep in the stack drop this content to save memory. It is stateless and can be rendered again.
  if (use(PageDepth) !== 'near') return null

  const release = (event: PointerEvent) => {
    clearTimeout(currentPress.current.timer)
    if (pressed) onPressOut?.(asTouch(event))
    setPressed(false)
  }
  const box = {
    ...props,
    role: role === 'none' ? 'presentation' : role,
    tabIndex: props.tabIndex ?? (disabled ? -1 : 0),
    'aria-label': label,
    'aria-disabled': disabled || props['aria-disabled'] || undefined,
    onPointerDown(event: PointerEvent) {
      currentPress.current = { wasDisabled: !!disabled }
      if (disabled || event.button !== 0 || !isInnermost(event)) return
      setPressed(true)
      onPressIn?.(asTouch(event))
      const { currentTarget } = event
      const longPress = () => {
        currentPress.current.wasLong = currentTarget.isConnected
        if (currentTarget.isConnected) onLongPress?.(asTouch(event))
      }
      currentPress.current = { timer: onLongPress ? setTimeout(longPress, 500) : undefined, x: event.clientX, y: event.clientY }
    },
    // A moving pointer selects text or drags: it is not a long press.
    onPointerMove({ clientX, clientY }: PointerEvent) {
      const { timer, x = 0, y = 0 } = currentPress.current
      if (Math.hypot(clientX - x, clientY - y) < 10) return
      currentPress.current.hasMoved = true
      clearTimeout(timer)
    },
    onPointerUp: release,
    onPointerCancel: release,
    onPointerLeave(event: PointerEvent) {
      release(event)
      setHovered(false)
    },
    onPointerOver: (event: PointerEvent) => setHovered(event.pointerType === 'mouse' && isInnermost(event)),
    onContextMenu(event: SyntheticEvent) {
      if (onLongPress && pressed) event.preventDefault()
    },
    onClick(event: React.MouseEvent) {
      // A disabled button still stops the click from reaching the card around it.
      if (disabled && role !== 'button') return
      event.stopPropagation()
      // Blurring a field may enable the button between pointerdown and click. Such a press is ignored, as on phones.
      const { wasDisabled, wasLong, hasMoved } = currentPress.current
      const isByKey = event.detail === 0
      if (!disabled && (isByKey || !(wasDisabled || wasLong || (hasMoved && hasSelectedText(event))))) onPress?.(asTouch(event))
    },
    onKeyDown: role === 'button' ? undefined : pressByKey,
  }
  const currentStyle = [
    style,
    neighbours && hitAreaStyle(neighbours),
    hovered && !disabled && hoverStyle,
    pressed && pressedStyle,
  ]
  const content = typeof children === 'function' ? children({ pressed }) : children
  if (onLayout || ref) {
    return (
      <View
        {...({ ...box, dataSet: { press: '' } } as object)}
        ref={ref}
        onLayout={onLayout}
        testID={testID}
        style={[!disabled && styles.active, currentStyle]}
      >
        {content}
      </View>
    )
  }
  const Element: ElementType = role === 'button' ? 'button' : 'div'
  return (
    <Element
      {...box}
      type={role === 'button' ? 'button' : undefined}
      data-testid={testID}
      data-press=""
      {...browserStyle(styles.box$raw, !disabled && styles.active, currentStyle)}
    >
      {content}
    </Element>
  )
}

/** State of the current press, or of the last one. */
type Press = {
  timer?: ReturnType<typeof setTimeout>
  wasDisabled?: boolean
  wasLong?: boolean
  hasMoved?: boolean
  x?: number
  y?: number
}

/** `index.html` extends the hit area of every button; these variables distribute it among the sides. */
const hitAreaStyle = (neighbours: readonly Side[]) =>
  Object.fromEntries(Object.entries(hitSlopShares(neighbours)).map(([side, share]) => [`--${side}`, String(share)]))

const asTouch = (event: SyntheticEvent) => event as unknown as GestureResponderEvent

/** Pressing a button inside a card must not press the card. */
const isInnermost = ({ target, currentTarget }: SyntheticEvent) =>
  target instanceof Element && target.closest('[data-press]') === currentTarget

/** Selecting text inside a card must not open it. */
function hasSelectedText({ currentTarget }: SyntheticEvent) {
  const selection = getSelection()
  return selection?.type === 'Range' && currentTarget.contains(selection.anchorNode)
}

/** Only native buttons respond to Enter and Space by themselves. */
function pressByKey(event: KeyboardEvent<HTMLElement>) {
  const { target, currentTarget, key, repeat } = event
  if (target !== currentTarget || !(key === 'Enter' || (key === ' ' && currentTarget.getAttribute('role') !== 'link'))) return
  event.preventDefault()
  if (!repeat) currentTarget.click()
}

const hoverStyle = { opacity: 0.88 }
const dimmed = { opacity: 0.6 }

const styles = StyleSheet.create({
  // The `$raw` suffix makes react-native-web generate one class instead of one per property.
  box$raw: { ...plainBox, margin: 0, padding: 0 } as object,
  active: { cursor: 'pointer', touchAction: 'manipulation' } as object,
})
