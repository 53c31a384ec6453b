import type { GestureResponderEvent } from 'react-native'
import { isWeb } from '@/platform/flags'
import { isDeliberateTouch } from './quickTaps'

/** Press handler for a container: it only responds to presses that no child has handled. */
export const containerPressProps = (onPress: () => void, disabled = false): object =>
  isWeb
    ? { onClick: disabled ? undefined : onPress }
    : {
        onStartShouldSetResponder: () => !disabled,
        onResponderRelease: (event: GestureResponderEvent) => isDeliberateTouch(event) && onPress(),
      }
