import type { InputProps } from '@/kit/Input/Input'
import { isAndroid, isIOS } from '@/platform/flags'

// Props for the `input` of a field.

export const digits: InputProps = { keyboardType: 'number-pad' }

/** Allows landlines such as "010-12345678". The iOS phone keypad has no dash. */
export const telephone: InputProps = {
  keyboardType: isIOS ? 'numbers-and-punctuation' : isAndroid ? 'phone-pad' : 'default',
}

/** Latin letters and digits. Chinese input methods would count unfinished letters towards the maximum length. */
export const latinCode: InputProps = {
  keyboardType: isIOS ? 'ascii-capable' : isAndroid ? 'visible-password' : 'default',
  autoCapitalize: 'characters',
  autoCorrect: false,
}

export const mailAddress: InputProps = {
  keyboardType: 'email-address',
  autoCapitalize: 'none',
  autoCorrect: false,
  autoComplete: 'email',
}
