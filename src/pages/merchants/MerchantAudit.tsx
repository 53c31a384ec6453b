import { View } from 'react-native'
import { type formatMessage, messagesUnder, useIntl } from '@/core/intl'
import { NavigationService } from '@/core/navigation'
import { createStyle } from '@/kit/style'
import { Text } from '@/kit/Text'
import { texts } from '@/kit/texts'
import { Wrapper } from '@/kit/Wrapper'
import { RecordPage } from '@/shared/cards/RecordPage'
import { Icon, type IconName } from '@/shared/pictures/Icon'
import { useRecord } from '@/shared/reading/useRecord'
import { sectionsUnder } from './fields'
import { getApplyConfig, getApplyDetail, type MerchantApplication } from './service'

const t = messagesUnder('merchant.apply.info')

/** Status of the application to sell on the mall. */
export default function MerchantAudit() {
  const application = useRecord({
    getData: async () => {
      const found = await getApplyDetail()
      return found.auditStatus && found.auditStatus in states ? found : null
    },
    isOnShow: true,
  })
  const conditions = useRecord({ getData: getApplyConfig })
  return (
    <RecordPage
      title={{ id: 'merchant.audit.applicationDetails', defaultMessage: '审核详情' }}
      of={application}
      emptyLabel="您还没有提交入驻申请"
      header={application.data && <State {...application.data} />}
      sections={sectionsUnder(conditions.data ?? { shown: [], required: [], agreements: [] })}
      foot={({ auditStatus }) =>
        auditStatus === 'AUDIT_FAILED'
          ? { label: t('submitAgain', '重新提交'), press: () => NavigationService.replace('MerchantApply') }
          : undefined
      }
    />
  )
}

function State({ auditStatus, rejectReason = '' }: MerchantApplication) {
  const { formatMessage } = useIntl()
  const state = states[auditStatus ?? '']
  return (
    state && (
      <Wrapper start={state.start} end={state.end} style={styles.banner}>
        <View style={styles.line}>
          {state.icon && <Icon type={state.icon} size={20} color="#ffffff" />}
          <Text style={styles.state}>{formatMessage(state.title)}</Text>
        </View>
        <Text style={styles.tip}>{formatMessage(state.tip, { rejectReason })}</Text>
      </Wrapper>
    )
  )
}

type Message = Parameters<typeof formatMessage>[0]
type State = { icon?: IconName; title: Message; tip: Message; start: string; end: string }

const states: Record<string, State | undefined> = {
  WAITING: {
    title: t('audit', '审核中'),
    tip: t('auditTip', '您的申请正在审核中，请耐心等待'),
    start: '#FEAB00',
    end: '#F9763E',
  },
  AUDIT_PASS: {
    icon: 'finish',
    title: t('hasAudited', '审核通过'),
    tip: t('hasAuditedTip', '您已入驻，可进入商家后台运营您的店铺'),
    start: '#60EEB3',
    end: '#14A77C',
  },
  AUDIT_FAILED: {
    icon: 'cross',
    title: t('auditFail', '审核未通过'),
    tip: t('auditFailTip', '很抱歉，你的入驻申请未通过，审核不通过原因：{rejectReason}，您可以重新提交入驻申请'),
    start: '#DF3409',
    end: '#DF3809',
  },
}

const styles = createStyle({
  banner: { minHeight: 117, justifyContent: 'center', gap: 8, paddingVertical: 16, paddingHorizontal: 24 },
  line: { flexDirection: 'row', alignItems: 'center', gap: 8 },
  state: { fontSize: 18, lineHeight: 26, fontWeight: '600', color: '$white' },
  tip: { ...texts.detail, color: '$white' },
})
