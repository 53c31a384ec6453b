import { type ReactNode, useEffect, useLayoutEffect, useState } from 'react'
import { Dimensions, Keyboard, StyleSheet, View } from 'react-native'
import { ignoreStaleTaps, placeOfLastTouch } from './quickTaps'
import { SafeAreaInsetsContext } from './safeArea'
import { useInsets } from './useInsets'

type KeyboardSpaceProps = {
  /** Set for content that opens while the user types and leaves the keyboard open. Everything else closes it. */
  whileTyping?: boolean
  children: ReactNode
}

/** Fills its parent, and ends above the keyboard while that is open, so that no field is covered. */
export function KeyboardSpace({ whileTyping = false, children }: KeyboardSpaceProps) {
  const keyboard = useKeyboardTop(whileTyping)
  const insets = useInsets()
  const [end, setEnd] = useState(() => Dimensions.get('window').height)
  const isOpen = keyboard !== undefined
  useLayoutEffect(() => {
    // Opening the keyboard moves the page's footer under the finger.
    if (isOpen) ignoreStaleTaps({ place: placeOfLastTouch() })
  }, [isOpen])
  return (
    <View
      style={[styles.space, { paddingBottom: keyboard ? Math.max(0, end - keyboard) : 0 }]}
      onLayout={({ nativeEvent: { layout } }) => setEnd(layout.y + layout.height)}
    >
      {/* The keyboard covers the bottom safe area, so the content need not keep clear of it. */}
      <SafeAreaInsetsContext value={keyboard ? { ...insets, bottom: 0 } : insets}>{children}</SafeAreaInsetsContext>
    </View>
  )
}

/** The y position of the keyboard's top edge while it is open. */
function useKeyboardTop(isOpen: boolean) {
  const [top, setTop] = useState(() => (isOpen ? Keyboard.metrics()?.screenY : undefined))
  useEffect(() => {
    // Only iOS announces the keyboard before it moves, along with the animation to match.
    const listeners = [
      Keyboard.addListener('keyboardWillShow', event => {
        Keyboard.scheduleLayoutAnimation(event)
        setTop(event.endCoordinates.screenY)
      }),
      Keyboard.addListener('keyboardWillHide', event => {
        Keyboard.scheduleLayoutAnimation(event)
        setTop(undefined)
      }),
      Keyboard.addListener('keyboardDidShow', event => setTop(event.endCoordinates.screenY)),
      // The position that Android reports here is not the bottom of the window.
      Keyboard.addListener('keyboardDidHide', () => setTop(undefined)),
    ]
    // No event fires if the keyboard stays open because the focus moves from the page to a field of a new dialog.
    const takeover = setTimeout(() => Keyboard.isVisible() && setTop(Keyboard.metrics()?.screenY), 400)
    return () => {
      clearTimeout(takeover)
      for (const listener of listeners) listener.remove()
    }
  }, [])
  return top
}

const styles = StyleSheet.create({ space: { flex: 1, pointerEvents: 'box-none' } })
