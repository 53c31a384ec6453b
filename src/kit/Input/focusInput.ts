import { Keyboard, type TextInput } from 'react-native'
import { isAndroid } from '@/platform/flags'

/** Focuses an input. On Android, it may still have the focus after the keyboard was closed, and would ignore `focus()`. */
export function focusInput(input: TextInput | null) {
  if (isAndroid && !Keyboard.isVisible()) input?.blur()
  input?.focus()
}
