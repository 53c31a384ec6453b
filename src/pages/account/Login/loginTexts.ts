import { defineMessage } from '@/core/intl'
import type { FieldKind, FieldTexts } from '../fieldRules'

export const loginTexts: Record<FieldKind, FieldTexts> = {
  mobile: {
    hint: defineMessage({ id: 'user.common.phoneNumber', defaultMessage: '手机号' }),
    missing: defineMessage({ id: 'user.common.pleaseEnterPhoneNumber', defaultMessage: '请输入手机号' }),
    wrong: defineMessage({ id: 'user.common.pleaseEnterTheRightPhoneNumber', defaultMessage: '请输入正确格式的手机号' }),
  },
  captcha: {
    hint: defineMessage({ id: 'user.common.imageVerificationCode', defaultMessage: '图形验证码' }),
    missing: defineMessage({ id: 'user.common.pleaseEnterImageVerificationCode', defaultMessage: '请输入图形验证码' }),
    wrong: defineMessage({
      id: 'user.common.pleaseEnterTheRightImageVerificationCode',
      defaultMessage: '请输入正确的图形验证码',
    }),
  },
  smsCode: {
    hint: defineMessage({ id: 'user.common.smsVerificationCode', defaultMessage: '短信验证码' }),
    missing: defineMessage({ id: 'user.common.pleaseEnterSMSVerificationCode', defaultMessage: '请输入短信验证码' }),
    wrong: defineMessage({ id: 'user.common.pleaseEnterTheRightSMSVerificationCode', defaultMessage: '请输入正确的短信验证码' }),
  },
  identify: {
    hint: defineMessage({ id: 'user.login.identify', defaultMessage: '账号/用户名/邮箱' }),
    missing: defineMessage({ id: 'user.login.pleaseEnterIdentify', defaultMessage: '请输入手机号码/用户名/邮箱' }),
  },
  password: {
    hint: defineMessage({ id: 'user.common.password', defaultMessage: '密码' }),
    missing: defineMessage({ id: 'user.common.pleaseEnterPassword', defaultMessage: '请输入密码' }),
  },
}
