import { messagesUnder, useIntl } from '@/core/intl'
import { Toast } from '@/kit/Toast'
import { latinCode } from '@/shared/forms/keyboards'
import { type Entry, RecordForm } from '@/shared/forms/RecordForm'
import { Answer } from '@/shared/page/Answer'
import { PageWrapper } from '@/shared/page/PageWrapper'
import { useLeave } from '@/shared/page/useLeave'
import { useParams } from '@/shared/page/useParams'
import { useCommit } from '@/shared/reading/useCommit'
import { useRecord } from '@/shared/reading/useRecord'
import { ID_CARD_REG } from '@/vocabulary/patterns'
import {
  findCertification,
  getCertificationInfoById,
  getCreateCertification,
  getEditCertification,
  type UserCertificate,
} from './service'

const t = messagesUnder('user.certification')

/** Form to certify a real name, or to correct one. Keeps the certificate number out of the URL. */
export default function CreateCertification() {
  const { formatMessage } = useIntl()
  const { id } = useParams('CreateCertification')
  const edited = useRecord({ getData: getCertificationInfoById, args: id ?? '', enabled: !!id })
  return (
    <PageWrapper title={formatMessage({ id: 'user.userSetting.userCertification', defaultMessage: '实名认证' })}>
      {id ? (
        <Answer of={edited} emptyLabel="没有找到该实名认证信息">
          {certificate => <CertificateForm edited={certificate} />}
        </Answer>
      ) : (
        <CertificateForm />
      )}
    </PageWrapper>
  )
}

type Certificate = { name: string; certificateNumber: string }

function CertificateForm({ edited }: { edited?: UserCertificate }) {
  const leave = useLeave()
  const { formatMessage } = useIntl()
  const create = useCommit({
    name: '添加实名认证',
    send: getCreateCertification,
    find: findCertification,
    resultPage: '实名认证',
  })
  const save = async (certificate: Certificate) => {
    if (edited) await getEditCertification({ ...certificate, id: edited.id })
    else await create(certificate)
    Toast.success(
      formatMessage(
        edited
          ? { id: 'order.create.successfullyEdit', defaultMessage: '编辑成功' }
          : { id: 'order.create.successfullyCreate', defaultMessage: '创建成功' },
      ),
    )
    leave()
  }
  return (
    <RecordForm
      entries={entries}
      initialValues={edited}
      submitText={{ id: 'common.action.confirm', defaultMessage: '确定' }}
      onSubmit={save}
    />
  )
}

const entries: Entry<Certificate>[] = [
  { name: 'name', label: t('realName', '真实姓名'), missing: t('pleaseInputRealName', '请输入真实姓名') },
  {
    name: 'certificateNumber',
    label: t('idNumber', '身份证号码'),
    input: latinCode,
    missing: t('pleaseInputIDNumber', '请输入身份证号'),
    wrong: number => !ID_CARD_REG.test(number) && t('pleaseInputRightIDNumber', '请输入正确的身份证号'),
  },
]
