import { messagesUnder, type Translatable } from '@/core/intl'
import type { FormValues } from '@/kit/Form/FieldForm'
import { IMG_CAPTCHA_REG, MOBILE_NUMBER_REG, MOBILE_SMS_REG, PASSWORD_REG_SIMPLY } from '@/vocabulary/patterns'
import { AreaCodeMobile } from './areaCode/AreaCodeMobile'

// Shared by the account forms. Each form has its own texts.

type Form = 'bindAccount' | 'forgetPassword' | 'updatePhone' | 'destroyAccount'
const textsOf = (form: Form) => messagesUnder(`user.${form}` as const)

/** Phone number with a choice of the country. */
export const mobileEntry = {
  name: 'mobile',
  kind: 'phone',
  before: AreaCodeMobile,
  hint: textsOf('forgetPassword')('phoneNumber', '手机号'),
  missing: textsOf('forgetPassword')('pleaseEnterPhoneNumber', '请输入手机号'),
  wrong: (typed: string) =>
    !MOBILE_NUMBER_REG.test(typed) && textsOf('forgetPassword')('pleaseEnterTheRightNewPhoneNumber', '请输入正确的手机号'),
} as const

export const captchaEntry = (form: Form, hint: Translatable) => {
  const text = textsOf(form)
  return {
    name: 'captcha',
    kind: 'captcha',
    hint,
    missing: text('pleaseEnterImageVerificationCode', '请输入图片验证码'),
    wrong: (typed: string) =>
      !IMG_CAPTCHA_REG.test(typed) && text('pleaseEnterTheRightImageVerificationCode', '请输入正确的图片验证码'),
  } as const
}

export const codeEntry = <Name extends string>(form: Form, name: Name, send: (entered: FormValues) => Promise<unknown>) => {
  const text = textsOf(form)
  return {
    name,
    kind: 'smsCode',
    hint: text('SMSVerificationCode', '短信验证码'),
    missing: text('pleaseEnterSMSVerificationCode', '请输入短信验证码'),
    wrong: (typed: string) =>
      !MOBILE_SMS_REG.test(typed) && text('pleaseEnterTheRightSMSVerificationCode', '请输入正确的短信验证码'),
    send,
  } as const
}

/** Lets password managers suggest a new password. */
export const isNewPassword = {
  autoComplete: 'new-password',
  passwordRules: 'allowed: lower, upper, digit; minlength: 6; maxlength: 16;',
} as const
const text = textsOf('forgetPassword')

/** New password, to be entered twice. */
export const passwordEntries = [
  {
    name: 'password',
    kind: 'password',
    input: isNewPassword,
    hint: text('password', '密码为6-16位数字或字母组合'),
    missing: text('pleaseSetPassword', '请设置密码'),
    wrong: (typed: string) => !PASSWORD_REG_SIMPLY.test(typed) && text('checkSimplePassword', '请使用6-16位密码'),
  },
  {
    name: 'confirm',
    kind: 'password',
    input: isNewPassword,
    hint: text('confirmPassword', '确认新密码'),
    missing: text('pleaseEnterConfirmPassword', '请输入确认密码'),
    wrong: (typed: string, { password }: { password?: string }) =>
      typed !== password && text('doNotMatchPleaseReEnter', '密码和确认密码不一致，请重新输入'),
  },
] as const
