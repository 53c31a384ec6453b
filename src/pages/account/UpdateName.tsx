import { messagesUnder, useIntl } from '@/core/intl'
import { type Entry, RecordForm } from '@/shared/forms/RecordForm'
import { SignedInPage } from '@/shared/page/SignedInPage'
import { useLeave } from '@/shared/page/useLeave'
import { NUMBER_REG } from '@/vocabulary/patterns'
import { showUserChanges, updateUserInfo } from './service'

export default function UpdateName() {
  const leave = useLeave()
  const { formatMessage } = useIntl()
  return (
    <SignedInPage title={formatMessage({ id: 'user.updateName.modifyNickname', defaultMessage: '修改昵称' })}>
      {({ nickname, mobile }) => (
        <RecordForm<Named>
          entries={entries}
          initialValues={{ nickname: nickname || mobile }}
          errors="beside"
          submitText={text('ok', '确定')}
          onSubmit={async ({ nickname }) => {
            await updateUserInfo({ nickname })
            await showUserChanges({ nickname })
            leave()
          }}
        />
      )}
    </SignedInPage>
  )
}

const text = messagesUnder('user.updateName')
type Named = { nickname: string }

const entries: Entry<Named>[] = [
  {
    name: 'nickname',
    hint: text('nickname', '昵称'),
    input: { clear: true },
    missing: text('nicknameShouldBeFilled', '昵称不能为空'),
    wrong: name =>
      NUMBER_REG.test(name)
        ? text('noPureNumbers', '请勿填写纯数字')
        : !/^[\dA-Za-z_\u4E00-\u9FA5]{1,25}$/.test(name) && text('consistLimited', '只能由 1-25 位的中文、英文组成'),
  },
]
