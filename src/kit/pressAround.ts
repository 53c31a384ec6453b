import { isWeb } from '@/platform/flags'

/** For a box around something else: answers to the presses that nothing inside has taken. */
export const pressAround = (onPress: () => void, disabled = false): object =>
  isWeb
    ? { onClick: disabled ? undefined : onPress }
    : { onStartShouldSetResponder: () => !disabled, onResponderRelease: onPress }
