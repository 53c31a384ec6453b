import { type ElementType, type KeyboardEvent, type PointerEvent, type SyntheticEvent, use, useRef, useState } from 'react'
import { type GestureResponderEvent, StyleSheet, View } from 'react-native'
import { browserStyle, plainBox } from './browserStyle'
import './judgedTaps'
import { PageDepth } from './layers/PageDepth'
import type { PressableProps } from './Pressable'
import { type Side, shares } from './touchArea'

/**
 * The browser's own button, or a box that answers like one. React Native's Pressable finds out by itself what is a press and
 * what a scroll; the browser knows, and a page full of cards stands sooner.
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
  pressedStyle = held,
  children,
  testID,
  ref,
  ...props
}: PressableProps) {
  const [pressed, setPressed] = useState(false)
  const [hovered, setHovered] = useState(false)
  const hold = useRef<Hold>({})
  // What is inside only draws, and can be drawn again.
  if (use(PageDepth) !== 'near') return null

  const release = (event: PointerEvent) => {
    clearTimeout(hold.current.timer)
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
      hold.current = { wasDisabled: !!disabled }
      if (disabled || event.button !== 0 || !isInnermost(event)) return
      setPressed(true)
      onPressIn?.(asTouch(event))
      const { currentTarget } = event
      const longPress = () => {
        hold.current.wasLong = currentTarget.isConnected
        if (currentTarget.isConnected) onLongPress?.(asTouch(event))
      }
      hold.current = { timer: onLongPress ? setTimeout(longPress, 500) : undefined, x: event.clientX, y: event.clientY }
    },
    // Whoever moves on marks a text, or drags.
    onPointerMove({ clientX, clientY }: PointerEvent) {
      const { timer, x = 0, y = 0 } = hold.current
      if (Math.hypot(clientX - x, clientY - y) < 10) return
      hold.current.hasMoved = true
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
      // A button that takes no press keeps it from the card below.
      if (disabled && role !== 'button') return
      event.stopPropagation()
      // Leaving a field may have woken the button under the finger; on phones such a press is none, either.
      const { wasDisabled, wasLong, hasMoved } = hold.current
      const isByKey = event.detail === 0
      if (!disabled && (isByKey || !(wasDisabled || wasLong || (hasMoved && hasMarkedText(event))))) onPress?.(asTouch(event))
    },
    onKeyDown: role === 'button' ? undefined : pressByKey,
  }
  const look = [style, neighbours && reach(neighbours), hovered && !disabled && lit, pressed && pressedStyle]
  const content = typeof children === 'function' ? children({ pressed }) : children
  if (onLayout || ref) {
    return (
      <View
        {...({ ...box, dataSet: { press: '' } } as object)}
        ref={ref}
        onLayout={onLayout}
        testID={testID}
        style={[!disabled && styles.active, look]}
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
      {...browserStyle(styles.box$raw, !disabled && styles.active, look)}
    >
      {content}
    </Element>
  )
}

/** The present press, or the last one. */
type Hold = {
  timer?: ReturnType<typeof setTimeout>
  wasDisabled?: boolean
  wasLong?: boolean
  hasMoved?: boolean
  x?: number
  y?: number
}

/** `index.html` gives each button room for a finger; this says how much of it lies at which side. */
const reach = (neighbours: readonly Side[]) =>
  Object.fromEntries(Object.entries(shares(neighbours)).map(([side, share]) => [`--${side}`, String(share)]))

const asTouch = (event: SyntheticEvent) => event as unknown as GestureResponderEvent

/** A card is not held by who presses a button in it. */
const isInnermost = ({ target, currentTarget }: SyntheticEvent) =>
  target instanceof Element && target.closest('[data-press]') === currentTarget

/** Whoever marks a text in a card does not mean to open it. */
function hasMarkedText({ currentTarget }: SyntheticEvent) {
  const marked = getSelection()
  return marked?.type === 'Range' && currentTarget.contains(marked.anchorNode)
}

/** Only the browser's own buttons know the keys. */
function pressByKey(event: KeyboardEvent<HTMLElement>) {
  const { target, currentTarget, key, repeat } = event
  if (target !== currentTarget || !(key === 'Enter' || (key === ' ' && currentTarget.getAttribute('role') !== 'link'))) return
  event.preventDefault()
  if (!repeat) currentTarget.click()
}

const lit = { opacity: 0.88 }
const held = { opacity: 0.6 }

const styles = StyleSheet.create({
  // The ending makes one class of it.
  box$raw: { ...plainBox, margin: 0, padding: 0 } as object,
  active: { cursor: 'pointer', touchAction: 'manipulation' } as object,
})
