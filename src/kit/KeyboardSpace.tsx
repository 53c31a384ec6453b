import { type ReactNode, useEffect, useLayoutEffect, useState } from 'react'
import { Dimensions, Keyboard, StyleSheet, View } from 'react-native'
import { noteChange } from './quickTaps'
import { SafeAreaInsetsContext } from './safeArea'
import { useInsets } from './useInsets'

type KeyboardSpaceProps = {
  /** Comes up while somebody types, and lets him go on. Anything else that opens closes the keyboard. */
  whileTyping?: boolean
  children: ReactNode
}

/** Fills its place, and ends above the phone's keyboard while that is open, so that no field lies below it. */
export function KeyboardSpace({ whileTyping = false, children }: KeyboardSpaceProps) {
  const keyboard = useKeyboardTop(whileTyping)
  const insets = useInsets()
  const [end, setEnd] = useState(() => Dimensions.get('window').height)
  const isOpen = keyboard !== undefined
  useLayoutEffect(() => {
    // The foot of the page comes up under the finger that has tapped a field, of which only the phone knows.
    if (isOpen) noteChange({ isEverywhere: true })
  }, [isOpen])
  return (
    <View
      style={[styles.space, { paddingBottom: keyboard ? Math.max(0, end - keyboard) : 0 }]}
      onLayout={({ nativeEvent: { layout } }) => setEnd(layout.y + layout.height)}
    >
      {/* The keyboard covers the phone's own bar, for which the content would keep room. */}
      <SafeAreaInsetsContext value={keyboard ? { ...insets, bottom: 0 } : insets}>{children}</SafeAreaInsetsContext>
    </View>
  )
}

/** Where the keyboard begins, while it is open. */
function useKeyboardTop(isOpen: boolean) {
  const [top, setTop] = useState(() => (isOpen ? Keyboard.metrics()?.screenY : undefined))
  useEffect(() => {
    // Only iPhones tell beforehand, and how the keyboard will move.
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
      // The edge that Android names then is not the window's.
      Keyboard.addListener('keyboardDidHide', () => setTop(undefined)),
    ]
    // No phone tells of a keyboard that stays, because a field of a new dialog has taken it over from one of the page.
    const takeover = setTimeout(() => Keyboard.isVisible() && setTop(Keyboard.metrics()?.screenY), 400)
    return () => {
      clearTimeout(takeover)
      for (const listener of listeners) listener.remove()
    }
  }, [])
  return top
}

const styles = StyleSheet.create({ space: { flex: 1, pointerEvents: 'box-none' } })
