import { messagesUnder } from '@/core/intl'
import type { Entry } from '@/shared/forms/entries'
import { IMG_CAPTCHA_REG, MOBILE_NUMBER_REG, MOBILE_SMS_REG } from '@/vocabulary/patterns'
import { DEFAULT_AREA_CODE_MOBILE } from '@/vocabulary/phoneNumbers'
import { loginBySms, sendSmsForQuickLogin } from '../service'
import { type Agreement, SignInForm } from './SignInForm'

const text = messagesUnder('user.common')
const prefix = DEFAULT_AREA_CODE_MOBILE.value

export const captchaEntry: Entry<{ captcha: string }> = {
  name: 'captcha',
  kind: 'captcha',
  hint: text('imageVerificationCode', '图形验证码'),
  missing: text('pleaseEnterImageVerificationCode', '请输入图形验证码'),
  wrong: typed => !IMG_CAPTCHA_REG.test(typed) && text('pleaseEnterTheRightImageVerificationCode', '请输入正确的图形验证码'),
}

const entries: Entry<{ mobile: string; captcha: string; smsCode: string }>[] = [
  {
    name: 'mobile',
    kind: 'phone',
    hint: text('phoneNumber', '手机号'),
    missing: text('pleaseEnterPhoneNumber', '请输入手机号'),
    wrong: typed => !MOBILE_NUMBER_REG.test(typed) && text('pleaseEnterTheRightPhoneNumber', '请输入正确格式的手机号'),
  },
  captchaEntry,
  {
    name: 'smsCode',
    kind: 'smsCode',
    hint: text('smsVerificationCode', '短信验证码'),
    missing: text('pleaseEnterSMSVerificationCode', '请输入短信验证码'),
    wrong: typed => !MOBILE_SMS_REG.test(typed) && text('pleaseEnterTheRightSMSVerificationCode', '请输入正确的短信验证码'),
    send: ({ mobile, captcha, token }) => sendSmsForQuickLogin({ mobile, captcha, token, prefix }),
  },
]

/** Sign-in with a code by text message. */
export const QuickLogin = (agreement: Agreement) => (
  <SignInForm
    {...agreement}
    entries={entries}
    onSignIn={async ({ mobile, captcha, smsCode }) => {
      await loginBySms({ mobile, captcha, smsCode, prefix })
      return true
    }}
  />
)
