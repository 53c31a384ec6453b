import type { InputProps } from '@/kit/Input/Input'
import { isAndroid, isIOS } from '@/platform/flags'

// For the `input` of a field.

export const digits: InputProps = { keyboardType: 'number-pad' }

/** Also of a fixed line, "010-12345678": an iPhone's keys for telephones have no dash. */
export const telephone: InputProps = {
  keyboardType: isIOS ? 'numbers-and-punctuation' : isAndroid ? 'phone-pad' : 'default',
}

/** Of Latin letters and digits: a keyboard for Chinese counts letters against the longest length before they are written. */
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
