import { useRef, useState } from 'react'
import { useAppConfig } from '@/core/appConfig'
import { messagesUnder, useIntl } from '@/core/intl'
import { NavigationService } from '@/core/navigation'
import { Toast } from '@/kit/Toast'
import { confirm } from '@/shared/dialogs/dialogs'
import type { EntryFormHandle } from '@/shared/forms/EntryForm'
import type { Entry } from '@/shared/forms/entries'
import { useLeave } from '@/shared/page/useLeave'
import { MOBILE_NUMBER_REG } from '@/vocabulary/patterns'
import { AccountForm } from './AccountForm'
import { Agreement, ArticleLink } from './Agreement'
import { captchaEntry, codeEntry, mobileEntry, passwordEntries } from './entries'
import { checkPhone, type Registration, register, sendSmsForRegistration } from './service'

type Typed = Registration & { captcha: string }

/** Creates an account. The user signs in afterwards. */
export default function Register() {
  const leave = useLeave()
  const { formatMessage } = useIntl()
  const { registrationId = 2001 } = useAppConfig()
  const [hasAgreed, setAgreed] = useState(false)
  const form = useRef<EntryFormHandle<Typed>>(null)

  const checkIfRegistered = async (mobile = '') => {
    if (!MOBILE_NUMBER_REG.test(mobile) || !(await checkPhone(mobile).catch(() => false))) return
    // The number may have changed during the request.
    if (form.current?.entered().mobile !== mobile) return
    const taken = formatMessage({ id: 'user.bindAccount.alreadySignin', defaultMessage: '账号已注册，可直接登录' })
    form.current.showError(taken, 'mobile')
    const okText = formatMessage({ id: 'user.bindAccount.toLogin', defaultMessage: '去登录' })
    // Only asks while the user is still on this page.
    leave(async () => {
      if (await confirm(taken, undefined, { okText, activeOk: true })) toLogin()
    })
  }
  const checkConsent = () => {
    if (!hasAgreed) Toast.info(formatMessage({ id: 'user.bindAccount.agree', defaultMessage: '请同意用户注册协议' }))
    return hasAgreed
  }
  return (
    <AccountForm<Typed>
      ref={form}
      title={formatMessage({ id: 'user.common.sign', defaultMessage: '注册' })}
      entries={entries}
      onChange={({ mobile }) => void checkIfRegistered(mobile)}
      isReady={checkConsent}
      submitText={{ id: 'user.common.sign', defaultMessage: '注册' }}
      onSubmit={async ({ nickname, mobile, smsCode, password, confirm, inviteCode }) => {
        await register({ nickname, mobile, smsCode, password, confirm, inviteCode })
        Toast.success('注册成功')
        leave(toLogin)
      }}
    >
      <Agreement
        checked={hasAgreed}
        onChange={setAgreed}
        text={formatMessage({ id: 'user.login.haveAgreement', defaultMessage: '我已阅读并同意' })}
      >
        <ArticleLink
          title={formatMessage({ id: 'user.common.appUsageAgreement', defaultMessage: '《Dovrel建材在线商城服务协议》' })}
          open={() =>
            NavigationService.navigate('Article', {
              title: formatMessage({ id: 'user.login.registerAgreement', defaultMessage: '注册协议' }),
              articleId: registrationId,
            })
          }
        />
      </Agreement>
    </AccountForm>
  )
}

/** Returns to the sign-in page, or opens it if this page was opened by its URL. */
const toLogin = () => NavigationService.popTo('Auth', { screen: 'Login' })

const text = messagesUnder('user.bindAccount')

const entries: Entry<Typed>[] = [
  { name: 'nickname', hint: '昵称' },
  { ...mobileEntry, before: undefined },
  { ...captchaEntry('bindAccount', text('ImageVerificationCode', '图片验证码')), isForCode: true },
  codeEntry('bindAccount', 'smsCode', ({ mobile, captcha, token }) => sendSmsForRegistration({ mobile, captcha, token })),
  ...passwordEntries,
  { name: 'inviteCode', hint: text('invite', '邀请码（选填）') },
]
