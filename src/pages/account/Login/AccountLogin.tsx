import { useState } from 'react'
import { messagesUnder, useIntl } from '@/core/intl'
import { NavigationService } from '@/core/navigation'
import { Pressable } from '@/kit/Pressable'
import { createStyle } from '@/kit/style'
import { Text } from '@/kit/Text'
import { Toast } from '@/kit/Toast'
import { toHalfWidth } from '@/kit/toHalfWidth'
import type { EntryFormHandle } from '@/shared/forms/EntryForm'
import type { Entry } from '@/shared/forms/entries'
import { captchaChallenge, login } from '../service'
import { captchaEntry } from './QuickLogin'
import { type Agreement, SignInForm } from './SignInForm'

type Account = {
  identify: string
  captcha?: string
  password: string
  /** Identifies the captcha. */
  token?: string
}

/** Sign-in with a password. Shows a captcha field once the backend asks for one. */
export function AccountLogin(agreement: Agreement) {
  const { formatMessage } = useIntl()
  const [hasCaptcha, setHasCaptcha] = useState(false)

  const signIn = async ({ token = '', ...account }: Account, form?: EntryFormHandle | null) => {
    if (!hasCaptcha && (await captchaChallenge(account.identify))) {
      setHasCaptcha(true)
      Toast.info(formatMessage({ id: 'user.common.pleaseEnterImageVerificationCode', defaultMessage: '请输入图形验证码' }))
      return false
    }
    try {
      await login({ ...account, token }, formatMessage({ id: 'user.login.noExist', defaultMessage: '用户名或密码不正确' }))
      return true
    } catch (error) {
      if (account.captcha) form?.reloadCaptcha()
      throw error
    }
  }

  return (
    <SignInForm {...agreement} entries={hasCaptcha ? [identify, captchaEntry, password] : [identify, password]} onSignIn={signIn}>
      <Pressable accessibilityRole="link" style={styles.forgotten} onPress={() => NavigationService.navigate('ForgetPassword')}>
        <Text style={styles.forgottenText}>
          {formatMessage({ id: 'user.forgetPassword.forgetPassword', defaultMessage: '忘记密码' })}
        </Text>
      </Pressable>
    </SignInForm>
  )
}

const text = messagesUnder('user.login')

const identify: Entry<Account> = {
  name: 'identify',
  hint: text('identify', '账号/用户名/邮箱'),
  missing: text('pleaseEnterIdentify', '请输入手机号码/用户名/邮箱'),
  input: { tidy: toHalfWidth, autoCapitalize: 'none', autoCorrect: false, autoComplete: 'username' },
}
const password: Entry<Account> = {
  name: 'password',
  kind: 'password',
  hint: messagesUnder('user.common')('password', '密码'),
  missing: messagesUnder('user.common')('pleaseEnterPassword', '请输入密码'),
}

const styles = createStyle({
  forgotten: { alignSelf: 'flex-end', minHeight: 44, justifyContent: 'center', paddingHorizontal: 12 },
  forgottenText: { fontSize: '$fontSize_14', color: '$colorBtnText' },
})
