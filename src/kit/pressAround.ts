import type { GestureResponderEvent } from 'react-native'
import { isWeb } from '@/platform/flags'
import { isTouchMeant } from './quickTaps'

/** For a box around something else: answers to the presses that nothing inside has taken. */
export const pressAround = (onPress: () => void, disabled = false): object =>
  isWeb
    ? { onClick: disabled ? undefined : onPress }
    : {
        onStartShouldSetResponder: () => !disabled,
        onResponderRelease: (event: GestureResponderEvent) => isTouchMeant(event) && onPress(),
      }
