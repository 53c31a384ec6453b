import { useState } from 'react'
import { messagesUnder, useIntl } from '@/core/intl'
import { NavigationService } from '@/core/navigation'
import { Toast } from '@/kit/Toast'
import type { Entry } from '@/shared/forms/entries'
import { useLeave } from '@/shared/page/useLeave'
import { AccountForm } from './AccountForm'
import { getAreaCode } from './areaCode/areaCodes'
import { captchaEntry, codeEntry, mobileEntry, passwordEntries } from './entries'
import { type PhoneProof, resetPassword, sendSmsForPassword, verifyPhone } from './service'

/** Sets a new password after verifying the phone number of the account. */
export default function ForgetPassword() {
  const leave = useLeave()
  const { formatMessage } = useIntl()
  const [proof, setProof] = useState<PhoneProof>()

  if (!proof) {
    return (
      <AccountForm
        title={formatMessage({ id: 'user.forgetPassword.forgetPassword', defaultMessage: '忘记密码' })}
        entries={proofEntries}
        submitText={{ id: 'user.updatePhone.nextStep', defaultMessage: '下一步' }}
        onSubmit={async ({ mobile, smsCode, token = '' }) => {
          setProof(await verifyPhone({ mobile, smsCode, token, mobilePrefix: (await getAreaCode()).value }))
        }}
      />
    )
  }
  return (
    <AccountForm
      step={2}
      title={formatMessage({ id: 'user.forgetPassword.setPassword', defaultMessage: '设置密码' })}
      entries={newPassword}
      submitText={text('complete', '完成')}
      onSubmit={async ({ password, confirm }) => {
        if (!(await resetPassword(proof, { password, confirm }))) return
        Toast.success(formatMessage({ id: 'user.forgetPassword.resetSuccess', defaultMessage: '重置成功' }), 2)
        leave(() => NavigationService.popTo('Login'))
      }}
    />
  )
}

const text = messagesUnder('user.forgetPassword')

const proofEntries: Entry<{ mobile: string; captcha: string; smsCode: string; token?: string }>[] = [
  mobileEntry,
  { ...captchaEntry('forgetPassword', text('ImageVerificationCode', '图形验证码')), isForCode: true },
  codeEntry('forgetPassword', 'smsCode', async ({ mobile, captcha, token }) =>
    sendSmsForPassword({ mobile, captcha, token, mobilePrefix: (await getAreaCode()).value }),
  ),
]
const newPassword: Entry<{ password: string; confirm: string }>[] = [...passwordEntries]
