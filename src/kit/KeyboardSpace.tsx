import { type ReactNode, useEffect, useState } from 'react'
import { Keyboard, KeyboardAvoidingView, StyleSheet } from 'react-native'
import { isIOS } from '@/platform/flags'
import { SafeAreaInsetsContext } from './safeArea'
import { useInsets } from './useInsets'

/** Fills its place, and ends above the phone's keyboard while that is open, so that no field lies below it. */
export function KeyboardSpace({ children }: { children: ReactNode }) {
  const isOpen = useKeyboardOpen()
  const insets = useInsets()
  return (
    // Once the keyboard has gone, Android names an edge that is not the window's: nobody may listen to it then.
    <KeyboardAvoidingView behavior="padding" enabled={isIOS || isOpen} style={styles.space}>
      {/* The keyboard covers the phone's own bar, for which the content would keep room. */}
      <SafeAreaInsetsContext value={isOpen ? { ...insets, bottom: 0 } : insets}>{children}</SafeAreaInsetsContext>
    </KeyboardAvoidingView>
  )
}

function useKeyboardOpen() {
  const [isOpen, setOpen] = useState(() => Keyboard.isVisible())
  useEffect(() => {
    // Only iPhones tell beforehand.
    const [show, hide] = isIOS
      ? (['keyboardWillShow', 'keyboardWillHide'] as const)
      : (['keyboardDidShow', 'keyboardDidHide'] as const)
    const listeners = [Keyboard.addListener(show, () => setOpen(true)), Keyboard.addListener(hide, () => setOpen(false))]
    return () => {
      for (const listener of listeners) listener.remove()
    }
  }, [])
  return isOpen
}

const styles = StyleSheet.create({ space: { flex: 1, pointerEvents: 'box-none' } })
