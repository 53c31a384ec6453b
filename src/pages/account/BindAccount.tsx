import { messagesUnder, useIntl } from '@/core/intl'
import { loginOk } from '@/core/session'
import { Text } from '@/kit/Text'
import { texts } from '@/kit/texts'
import type { Entry } from '@/shared/forms/entries'
import { AccountForm } from './AccountForm'
import { getAreaCode } from './areaCode/areaCodes'
import { captchaEntry, codeEntry, mobileEntry } from './entries'
import { bindPhone, sendSmsForBinding } from './service'

/** Asks for the phone number when a social account signs in for the first time. */
export default function BindAccount() {
  const { formatMessage } = useIntl()
  return (
    <AccountForm
      title={formatMessage({ id: 'user.bindAccount.bindPhone', defaultMessage: '绑定手机' })}
      header={
        <Text style={[texts.detail, { marginBottom: 12 }]}>
          {formatMessage({
            id: 'user.bindAccount.bindAccountForBetter',
            defaultMessage: '为了更好的提供服务，您需要绑定一个账号',
          })}
        </Text>
      }
      entries={entries}
      submitText={text('ok', '确认')}
      onSubmit={async ({ mobile, smsCode }) => {
        await bindPhone({ mobile, smsCode })
        await loginOk()
      }}
    />
  )
}

const text = messagesUnder('user.bindAccount')

const entries: Entry<{ mobile: string; captcha: string; smsCode: string }>[] = [
  mobileEntry,
  { ...captchaEntry('bindAccount', text('ImageVerificationCode', '图片验证码')), isForCode: true },
  codeEntry('bindAccount', 'smsCode', async ({ mobile, captcha, token }) =>
    sendSmsForBinding({ mobile, captcha, token, prefix: (await getAreaCode()).value }),
  ),
]
