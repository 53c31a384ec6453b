import { type ReactNode, useEffect, useEffectEvent } from 'react'
import { BackHandler, StyleSheet, View } from 'react-native'
import { letThrough } from './letThrough'

export type DialogFocusProps = {
  isOpen: boolean
  label?: string
  /** The back key or Escape. Without it they are left to the page. */
  onDismiss?: () => void
  children: ReactNode
}

/** Screen readers stay inside, and the phone's back key closes the dialog instead of the page. */
export function DialogFocus({ isOpen, label, onDismiss, children }: DialogFocusProps) {
  const goBack = useEffectEvent(() => {
    onDismiss?.()
    return onDismiss !== undefined
  })
  useEffect(() => {
    if (!isOpen) return
    const listener = BackHandler.addEventListener('hardwareBackPress', () => goBack())
    return () => listener.remove()
  }, [isOpen])

  return (
    <View
      style={[StyleSheet.absoluteFill, letThrough]}
      role="dialog"
      accessibilityLabel={label}
      accessibilityViewIsModal
      onAccessibilityEscape={onDismiss}
    >
      {children}
    </View>
  )
}
