import { formatMessage, type MessageDescriptor } from '@/core/intl'
import type { FieldRule } from '@/kit/Form/FieldForm'
import type { InputProps } from '@/kit/Input/Input'
import { inputOf as inputs } from '@/shared/forms/TextRow'
import { IMG_CAPTCHA_REG, MOBILE_NUMBER_REG, MOBILE_SMS_REG } from '@/vocabulary/patterns'

export type FieldKind = 'mobile' | 'captcha' | 'smsCode' | 'identify' | 'password'
/** A field's texts differ from form to form: its hint, and what is said when it is empty or wrong. */
export type FieldTexts = { hint: MessageDescriptor; missing: MessageDescriptor; wrong?: MessageDescriptor }

/** How the fields of the account's forms are typed. */
export const inputOf: Record<FieldKind, InputProps> = {
  ...inputs,
  mobile: inputs.phone,
  identify: { autoCapitalize: 'none', autoCorrect: false, autoComplete: 'username' },
}

const patterns: Partial<Record<FieldKind, RegExp>> = {
  mobile: MOBILE_NUMBER_REG,
  captcha: IMG_CAPTCHA_REG,
  smsCode: MOBILE_SMS_REG,
}

/** What counts as filled in, and as right. */
export function rulesOf(kind: FieldKind, { missing, wrong }: FieldTexts): FieldRule[] {
  const required = { required: true, message: formatMessage(missing) }
  const pattern = patterns[kind]
  return pattern && wrong ? [required, { pattern, message: formatMessage(wrong) }] : [required]
}
