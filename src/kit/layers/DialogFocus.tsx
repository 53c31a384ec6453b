import { type ReactNode, use, useEffect, useEffectEvent, useId, useState } from 'react'
import { BackHandler, type StyleProp, TextInput, View, type ViewStyle } from 'react-native'
import { OpenDialogs } from './Portal'

export type DialogFocusProps = {
  isOpen: boolean
  label?: string
  /** Called for the back button and Escape. Without it, the page handles them. */
  onDismiss?: () => void
  style?: StyleProp<ViewStyle>
  testID?: string
  children: ReactNode
}

/** Keeps screen readers inside the dialog. The back button closes the dialog instead of the page. */
export function DialogFocus({ isOpen, label, onDismiss, ...props }: DialogFocusProps) {
  const { dialogs, setDialogs } = use(OpenDialogs)
  const key = useId()
  const isCovered = dialogs.length > 0 && dialogs.at(-1) !== key
  const goBack = useEffectEvent(() => {
    onDismiss?.()
    return onDismiss !== undefined
  })
  // Read before an input of the dialog takes the focus.
  const [previousFocus] = useState(() => TextInput.State.currentlyFocusedInput())
  useEffect(() => {
    if (!isOpen) return
    // The keyboard would stay open and cover the dialog.
    previousFocus?.blur()
    const listener = BackHandler.addEventListener('hardwareBackPress', () => goBack())
    setDialogs(all => [...all, key])
    return () => {
      listener.remove()
      setDialogs(all => all.filter(other => other !== key))
    }
  }, [isOpen, previousFocus, key, setDialogs])

  return (
    <View
      {...props}
      role="dialog"
      accessibilityLabel={label}
      accessibilityViewIsModal={!isCovered}
      importantForAccessibility={isCovered ? 'no-hide-descendants' : 'auto'}
      onAccessibilityEscape={onDismiss}
    />
  )
}
