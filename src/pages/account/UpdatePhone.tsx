import { useRef, useState } from 'react'
import { messagesUnder, useIntl } from '@/core/intl'
import { NavigationService } from '@/core/navigation'
import { Toast } from '@/kit/Toast'
import type { EntryFormHandle } from '@/shared/forms/EntryForm'
import { type Entry, RecordForm } from '@/shared/forms/RecordForm'
import { SignedInPage } from '@/shared/page/SignedInPage'
import { useLeave } from '@/shared/page/useLeave'
import { getAreaCode } from './areaCode/areaCodes'
import { captchaEntry, codeEntry, mobileEntry } from './entries'
import { resetPhone, sendSmsForNumber, showUserChanges, verifyOldPhone } from './service'

type Typed = { receiver: string; captcha: string; verifyCode: string }

/** Changes the phone number: verifies the current one, then the new one. */
export default function UpdatePhone() {
  const leave = useLeave()
  const { formatMessage } = useIntl()
  const form = useRef<EntryFormHandle<Typed>>(null)
  const [verifyToken, setVerifyToken] = useState<string>()

  const verifyCurrentNumber = async ({ receiver, captcha, verifyCode }: Typed) => {
    const answer = await verifyOldPhone({ receiver, captcha, verifyCode })
    if (answer?.passed) setVerifyToken(answer.verifyToken ?? '')
    else form.current?.showError(text('pleaseEnterTheRightSMSVerificationCode', '请输入正确的短信验证码'), 'verifyCode')
  }
  const change = async (verifyToken: string, { receiver, captcha, verifyCode }: Typed) => {
    const { value: mobilePrefix } = await getAreaCode()
    if (!(await resetPhone({ receiver, captcha, verifyCode, mobilePrefix, verifyToken }))) return
    await showUserChanges({ mobile: receiver })
    Toast.success(formatMessage({ id: 'user.updatePhone.successfullyModified', defaultMessage: '修改成功' }), 2)
    leave(() => NavigationService.returnTo('UserSetting'))
  }
  return (
    <SignedInPage title={formatMessage({ id: 'user.updatePhone.modifyPhone', defaultMessage: '修改手机' })}>
      {({ mobile }) =>
        verifyToken === undefined ? (
          <RecordForm<Typed>
            key={mobile}
            ref={form}
            entries={presentNumber}
            initialValues={{ receiver: mobile }}
            errors="beside"
            submitText={text('nextStep', '下一步')}
            onSubmit={verifyCurrentNumber}
          />
        ) : (
          <RecordForm<Typed>
            step={2}
            entries={newNumber}
            errors="beside"
            submitText={text('complete', '完成')}
            onSubmit={typed => change(verifyToken, typed)}
          />
        )
      }
    </SignedInPage>
  )
}

const text = messagesUnder('user.updatePhone')
const captcha = captchaEntry('updatePhone', text('imageVerificationCode', '图片验证码'))

const presentNumber: Entry<Typed>[] = [
  {
    name: 'receiver',
    kind: 'phone',
    input: { disabled: true },
    hint: text('oldPhone', '旧手机号'),
    missing: text('pleaseEnterOldPhoneNumber', '请输入旧手机号'),
  },
  captcha,
  codeEntry('updatePhone', 'verifyCode', ({ receiver, captcha, token }) => sendSmsForNumber({ receiver, captcha, token })),
]

const newNumber: Entry<Typed>[] = [
  {
    ...mobileEntry,
    name: 'receiver',
    hint: text('newPhoneNumber', '新手机号'),
    missing: text('pleaseEnterNewPhoneNumber', '请输入新手机号'),
  },
  captcha,
  codeEntry('updatePhone', 'verifyCode', async ({ receiver, captcha, token }) =>
    sendSmsForNumber({ receiver, captcha, token, mobilePrefix: (await getAreaCode()).value }),
  ),
]
