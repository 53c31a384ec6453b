import { type ReactNode, use, useEffect, useEffectEvent, useId, useState } from 'react'
import { BackHandler, type StyleProp, TextInput, View, type ViewStyle } from 'react-native'
import { OpenDialogs } from './Portal'

export type DialogFocusProps = {
  isOpen: boolean
  label?: string
  /** The back key or Escape. Without it they are left to the page. */
  onDismiss?: () => void
  style?: StyleProp<ViewStyle>
  testID?: string
  children: ReactNode
}

/** Screen readers stay inside, and the phone's back key closes the dialog instead of the page. */
export function DialogFocus({ isOpen, label, onDismiss, ...props }: DialogFocusProps) {
  const { dialogs, setDialogs } = use(OpenDialogs)
  const key = useId()
  const isCovered = dialogs.length > 0 && dialogs.at(-1) !== key
  const goBack = useEffectEvent(() => {
    onDismiss?.()
    return onDismiss !== undefined
  })
  // Taken before an input of the dialog claims the focus.
  const [before] = useState(() => TextInput.State.currentlyFocusedInput())
  useEffect(() => {
    if (!isOpen) return
    // Phones leave the keyboard open, which would cover the dialog.
    before?.blur()
    const listener = BackHandler.addEventListener('hardwareBackPress', () => goBack())
    setDialogs(all => [...all, key])
    return () => {
      listener.remove()
      setDialogs(all => all.filter(other => other !== key))
    }
  }, [isOpen, before, key, setDialogs])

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
