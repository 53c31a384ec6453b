import { messagesUnder, useIntl } from '@/core/intl'
import { Toast } from '@/kit/Toast'
import { type Entry, RecordForm } from '@/shared/forms/RecordForm'
import { SignedInPage } from '@/shared/page/SignedInPage'
import { useLeave } from '@/shared/page/useLeave'
import { PASSWORD_REG_SIMPLY } from '@/vocabulary/patterns'
import { isNewPassword } from './entries'
import { updatePasswd } from './service'

export default function UpdatePassword() {
  const leave = useLeave()
  const { formatMessage } = useIntl()
  return (
    <SignedInPage title={formatMessage({ id: 'user.updatePassword.modifyPassword', defaultMessage: '修改密码' })}>
      {() => (
        <RecordForm<Passwords>
          entries={entries}
          errors="beside"
          submitText={text('ok', '确认')}
          onSubmit={async ({ oldPassword, newPassword }) => {
            if (!(await updatePasswd({ oldPassword, newPassword }))) return
            Toast.success(formatMessage({ id: 'user.updatePassword.modifiedSuccessfully', defaultMessage: '修改成功' }), 2)
            leave()
          }}
        />
      )}
    </SignedInPage>
  )
}

const text = messagesUnder('user.updatePassword')
type Passwords = { oldPassword?: string; newPassword: string; confirmPassword: string }

const entries: Entry<Passwords>[] = [
  // Accounts that only sign in by text message have no password.
  { name: 'oldPassword', kind: 'password', hint: text('oldPassword', '原密码') },
  {
    name: 'newPassword',
    kind: 'password',
    input: isNewPassword,
    hint: text('newPassword', '新密码'),
    missing: text('pleaseEnterNewPassword', '请输入新密码'),
    wrong: typed => !PASSWORD_REG_SIMPLY.test(typed) && text('checkSimplePassword', '请使用6-16位密码'),
  },
  {
    name: 'confirmPassword',
    kind: 'password',
    input: isNewPassword,
    hint: text('confirmPassword', '确认密码'),
    missing: text('pleaseEnterConfirmPassword', '请输入确认密码'),
    wrong: (typed, { newPassword }) =>
      typed !== newPassword &&
      messagesUnder('user.forgetPassword')('doNotMatchPleaseReEnter', '密码和确认密码不一致，请重新输入'),
  },
]
