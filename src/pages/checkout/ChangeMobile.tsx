import { commonData, refresh } from '@/core/commonData'
import { useIntl } from '@/core/intl'
import { NavigationService } from '@/core/navigation'
import { type Entry, RecordForm } from '@/shared/forms/RecordForm'
import { PageWrapper } from '@/shared/page/PageWrapper'
import { useParams } from '@/shared/page/useParams'
import { MOBILE_NUMBER_REG } from '@/vocabulary/patterns'

declare module '@/shared/goods/preOrder' {
  interface PreOrderCommonData {
    /** Receives a message when the balance of a presale is due. */
    presaleMobile?: string
  }
}

type Values = { presaleMobile: string }

/** Enters or corrects the mobile number of a presale order. */
export default function ChangeMobile() {
  const { formatMessage } = useIntl()
  const given = useParams('ChangeMobile').presaleMobile
  const save = async ({ presaleMobile }: Values) => {
    await refresh('preOrderCommonData', current => ({ ...current, presaleMobile: digitsOf(presaleMobile) }))
    NavigationService.pop()
  }
  return (
    <PageWrapper title={formatMessage({ id: 'order.preorder.modifyPhoneNumber', defaultMessage: '修改手机号' })}>
      <RecordForm
        entries={entries}
        initialValues={{ presaleMobile: given ?? commonData().preOrderCommonData?.presaleMobile }}
        submitText={{ id: 'order.preorder.ok', defaultMessage: '确定' }}
        onSubmit={save}
      />
    </PageWrapper>
  )
}

/** The input separates groups of digits with spaces. */
const digitsOf = (text: string) => text.replace(/\s/g, '')

const entries: Entry<Values>[] = [
  {
    name: 'presaleMobile',
    kind: 'phone',
    hint: { id: 'order.preorder.pleaseEnterPhoneNumber', defaultMessage: '请输入手机号' },
    missing: true,
    wrong: value =>
      !MOBILE_NUMBER_REG.test(digitsOf(value)) && {
        id: 'order.changeMobile.phoneNumberFormatWrong',
        defaultMessage: '手机号格式不正确',
      },
  },
]
