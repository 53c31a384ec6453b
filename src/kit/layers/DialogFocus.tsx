import { type ReactNode, use, useEffect, useEffectEvent, useId, useRef, useState } from 'react'
import { AccessibilityInfo, BackHandler, type StyleProp, TextInput, View, type ViewStyle } from 'react-native'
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

/** Moves screen readers into the dialog and keeps them there. The back button closes the dialog instead of the page. */
export function DialogFocus({ isOpen, label, onDismiss, ...props }: DialogFocusProps) {
  const { dialogs, setDialogs } = use(OpenDialogs)
  const key = useId()
  const isCovered = dialogs.length > 0 && dialogs.at(-1) !== key
  const goBack = useEffectEvent(() => {
    onDismiss?.()
    return onDismiss !== undefined
  })
  const box = useRef<View>(null)
  // Read before an input of the dialog takes the focus.
  const [previousFocus] = useState(() => TextInput.State.currentlyFocusedInput())
  useEffect(() => {
    if (!isOpen) return
    // The keyboard would stay open and cover the dialog.
    previousFocus?.blur()
    const listener = BackHandler.addEventListener('hardwareBackPress', () => goBack())
    setDialogs(all => [...all, key])
    // Otherwise screen readers stay on the button behind the dialog. They cannot reach a sheet before it has entered.
    const focusing = setTimeout(() => {
      const isTyping = TextInput.State.currentlyFocusedInput() !== null
      if (box.current && !isTyping) AccessibilityInfo.sendAccessibilityEvent(box.current, 'focus')
    }, 500)
    return () => {
      clearTimeout(focusing)
      listener.remove()
      setDialogs(all => all.filter(other => other !== key))
    }
  }, [isOpen, previousFocus, key, setDialogs])

  return (
    <View
      {...props}
      ref={box}
      role="dialog"
      accessibilityLabel={label}
      accessibilityViewIsModal={isOpen && !isCovered}
      // With `auto`, Android would not tell TalkBack that it should move here.
      importantForAccessibility={isCovered ? 'no-hide-descendants' : 'yes'}
      onAccessibilityEscape={onDismiss}
    />
  )
}
