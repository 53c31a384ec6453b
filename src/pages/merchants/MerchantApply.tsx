import { useState } from 'react'
import { View } from 'react-native'
import { useIntl } from '@/core/intl'
import { NavigationService } from '@/core/navigation'
import { Checkbox } from '@/kit/Checkbox'
import { Pressable } from '@/kit/Pressable'
import { createStyle } from '@/kit/style'
import { Text } from '@/kit/Text'
import { texts } from '@/kit/texts'
import { confirm, errorModal } from '@/shared/dialogs/dialogs'
import { RecordForm } from '@/shared/forms/RecordForm'
import { Answer } from '@/shared/page/Answer'
import { PageWrapper } from '@/shared/page/PageWrapper'
import { useLeave } from '@/shared/page/useLeave'
import { useCommit } from '@/shared/reading/useCommit'
import { useRecord } from '@/shared/reading/useRecord'
import { entriesUnder } from './fields'
import {
  type ApplicationForm,
  apply,
  type Conditions,
  getApplyConfig,
  getApplyDetail,
  type MerchantApplication,
  toForm,
} from './service'

const read = async () => {
  const [application, conditions] = await Promise.all([getApplyDetail(), getApplyConfig()])
  return conditions && { application, conditions }
}

/** Form for companies to apply to sell on the mall, or to correct a rejected application. */
export default function MerchantApply() {
  const { formatMessage } = useIntl()
  const initialData = useRecord({ getData: read })
  return (
    <PageWrapper title={formatMessage({ id: 'merchant.apply.applyMerchant', defaultMessage: '申请入驻' })}>
      <Answer of={initialData}>{known => <Application {...known} />}</Answer>
    </PageWrapper>
  )
}

function Application({ application, conditions }: { application: MerchantApplication; conditions: Conditions }) {
  const leave = useLeave()
  const { formatMessage } = useIntl()
  const [agreed, setAgreed] = useState<number[]>([])
  const submitApplication = useCommit({
    name: '提交入驻申请',
    send: (form: ApplicationForm) => apply(form, application, conditions),
    find: async () => {
      const own = await getApplyDetail()
      return own.auditStatus === application.auditStatus ? undefined : own
    },
    resultPage: '审核详情',
  })
  const submit = async (form: ApplicationForm) => {
    const open = conditions.agreements.find(({ id }) => !agreed.includes(id))
    if (open) {
      const title = { id: 'merchant.apply.agreementTitle', defaultMessage: '您尚未同意{title}' } as const
      return errorModal(formatMessage(title, { title: open.title }))
    }
    const isSure = await confirm(
      formatMessage({ id: 'merchant.apply.confirmSubmitApply', defaultMessage: '确认提交申请？' }),
      formatMessage({ id: 'merchant.apply.confirmSubmitResult', defaultMessage: '审核通过后将为您开通商家权限' }),
      { okText: '确认', activeOk: true },
    )
    if (!isSure) return
    await submitApplication(form)
    leave(() => NavigationService.replace('MerchantAudit'))
  }
  return (
    <RecordForm<ApplicationForm>
      header={<Text style={styles.introduction}>{introduction}</Text>}
      entries={entriesUnder(conditions)}
      initialValues={toForm(application)}
      submitText={{ id: 'merchant.apply.submit', defaultMessage: '提交' }}
      onSubmit={submit}
    >
      <View style={styles.agreements}>
        {conditions.agreements.map(({ id, title }) => (
          <View key={id} style={styles.agreement}>
            <Checkbox
              checked={agreed.includes(id)}
              onChange={checked => setAgreed(checked ? [...agreed, id] : agreed.filter(known => known !== id))}
            >
              {formatMessage({ id: 'merchant.apply.HaveReadItAndFullyAgreeToAcceptIt', defaultMessage: '同意' })}
            </Checkbox>
            <Pressable
              accessibilityRole="link"
              style={styles.article}
              onPress={() => NavigationService.push('Article', { articleId: id })}
            >
              <Text style={styles.articleName}>{`《${title}》`}</Text>
            </Pressable>
          </View>
        ))}
      </View>
    </RecordForm>
  )
}

const introduction =
  '尊敬的Zembrel在线商城用户，我们为您提供平台开店服务，如需在平台开店，请详细填写相关信息，提交将在7个工作日内审核完成。感谢您的信任与支持。'

const styles = createStyle({
  introduction: {
    ...texts.detail,
    marginBottom: 12,
    padding: 12,
    borderRadius: '$radius_common',
    color: '#8A5B00',
    backgroundColor: '#FEF6E5',
  },
  agreements: { marginTop: 12 },
  agreement: { flexDirection: 'row', alignItems: 'center', minHeight: 36 },
  article: { flexShrink: 1 },
  articleName: { ...texts.body, color: '$primaryColor' },
})
