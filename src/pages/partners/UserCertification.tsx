import { messagesUnder, useIntl } from '@/core/intl'
import { NavigationService } from '@/core/navigation'
import { Checkbox } from '@/kit/Checkbox'
import { change } from '@/shared/cards/ActionRow'
import { RecordListPage } from '@/shared/lists/RecordListPage'
import { Sending } from '@/shared/page/Sending'
import { useAction } from '@/shared/reading/useAction'
import { getCertificationInfo, getDeleteCertification, UpdateDefaultInfo, type UserCertificate } from './service'

const t = messagesUnder('user.certification')

/** The certified real names that a buyer can order under. */
export default function UserCertification() {
  const { formatMessage } = useIntl()
  return (
    <RecordListPage
      title={{ id: 'user.userSetting.userCertification', defaultMessage: '实名认证' }}
      getData={getCertificationInfo}
      query={{}}
      emptyLabel={formatMessage(t('youHaveNotAddCertificationInfo', '您暂未添加实名认证信息~'))}
      foot={{
        label: t('newCertification', '添加实名认证'),
        press: () => NavigationService.navigate('CreateCertification'),
      }}
      card={(certificate, { refresh }) => ({
        title: certificate.name,
        rows: [{ label: '身份证', value: ({ certificateNumber }) => certificateNumber }],
        children: <DefaultPerson certificate={certificate} reread={refresh} />,
        actions: [
          {
            label: { id: 'common.action.delete', defaultMessage: '删除' },
            press: () =>
              change({ ask: ['删除', '确定删除吗？'], send: () => getDeleteCertification(certificate.id), reread: refresh }),
          },
          {
            label: { id: 'common.action.edit', defaultMessage: '编辑' },
            press: () => NavigationService.navigate('CreateCertification', { id: certificate.id }),
          },
        ],
      })}
    />
  )
}

function DefaultPerson({ certificate, reread }: { certificate: UserCertificate; reread: () => unknown }) {
  const { formatMessage } = useIntl()
  const choose = useAction(() => change({ send: () => UpdateDefaultInfo(certificate.id), reread }))
  return (
    <>
      <Checkbox checked={certificate.defaulted === 1} onChange={() => void choose.run()}>
        {formatMessage(t('defaultPerson', '账户默认实名人'))}
      </Checkbox>
      <Sending visible={choose.busy} hasSpinner />
    </>
  )
}
