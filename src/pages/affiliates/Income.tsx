import { useState } from 'react'
import { View } from 'react-native'
import { messagesUnder, useIntl } from '@/core/intl'
import { createStyle, themes } from '@/kit/style'
import { Tabs } from '@/kit/Tabs/Tabs'
import { Text } from '@/kit/Text'
import { texts } from '@/kit/texts'
import { type Column, Columns } from '@/shared/cards/Columns'
import { RecordCard } from '@/shared/cards/RecordCard'
import { KeyTabs } from '@/shared/lists/KeyTabs'
import { PagedList } from '@/shared/lists/PagedList'
import { PageWrapper } from '@/shared/page/PageWrapper'
import { useParams } from '@/shared/page/useParams'
import { FormatFee } from '@/shared/prices/FormatFee'
import { formatDateAndTime } from './formatDateAndTime'
import { getIncome, type Profit } from './service'
import { useAnswers } from './useAnswers'

const t = messagesUnder('distribution.income')

/** Earnings of an affiliate by order. */
export default function Income() {
  const { formatMessage } = useIntl()
  const params = useParams('DistributionIncome')
  const [status, setStatus] = useState(() => statuses.findIndex(({ key }) => key === (params.status ?? 'all')))
  const [period, setPeriod] = useState(periods[Number(params.tab ?? 0)]?.key ?? 'all')
  const [read, answerTo] = useAnswers(getIncome)
  const query = {
    settleStatus: statuses[status]?.code,
    timeDimension: periods.find(({ key }) => key === period)?.code,
    pageSize: Number(params.pageSize) || 10,
  }
  const answer = answerTo(query)
  const subtotal = answer?.subtotal?.value
  return (
    <PageWrapper title={formatMessage(t('title', '收益明细'))}>
      <View style={styles.statuses}>
        <Tabs
          type="segmentation"
          tabs={statuses.map(({ title }) => ({ title: formatMessage(title) }))}
          page={status}
          onChange={setStatus}
        />
      </View>
      <View style={styles.periods}>
        <View style={styles.tabs}>
          <KeyTabs tabs={periods} value={period} onChange={setPeriod} />
        </View>
        <View style={styles.subtotal}>
          <Text style={texts.note}>{formatMessage(t('subtotal', '预付合计'))}</Text>
          <Text numberOfLines={1} style={styles.sum}>
            {!!answer && '+'}
            {!!answer && <FormatFee fee={subtotal || 0} showSign={!!subtotal} sideSize={16} />}
          </Text>
        </View>
      </View>
      <PagedList
        getData={read}
        query={query}
        keyOf={({ id, createdAt }) => `${id}${createdAt}`}
        renderItem={profit => (
          <RecordCard
            record={profit}
            title={`${formatMessage({ id: 'distribution.order.orderNumber', defaultMessage: '订单号' })}: ${profit.orderId ?? '-'}`}
            state={
              <Text style={styles.sum}>
                +<FormatFee fee={profit.totalAmt?.value} size={14} sideSize={14} />
              </Text>
            }
          >
            <Columns of={columns} record={profit} />
          </RecordCard>
        )}
        emptyLabel={formatMessage(t('noIncome', '暂无收益明细'))}
        endText={formatMessage({ id: 'distribution.order.inTheEnd', defaultMessage: '到底了' })}
      />
    </PageWrapper>
  )
}

const statuses = [
  { key: 'all', title: t('all', '全部'), code: undefined },
  { key: 'unsettled', title: t('unsettled', '未结算'), code: 'WAITING_SETTLE' },
  { key: 'settled', title: t('settled', '已结算'), code: 'SUCCESS_SETTLE' },
]

const periods = [
  { key: 'all', title: t('all', '全部'), code: undefined },
  { key: 'today', title: t('today', '今日'), code: 'TODAY' },
  { key: 'yesterday', title: t('yesterday', '昨天'), code: 'YESTERDAY' },
  { key: 'nearlyWeek', title: t('nearlyWeek', '近七天'), code: 'NEAR_SEVEN_DAYS' },
]

const columns: Column<Profit>[] = [
  { label: t('bindingDay', '创建日'), value: ({ createdAt }) => <Moment time={createdAt} />, share: 64 },
  { label: t('settlementDate', '结算日'), value: ({ settlementTime }) => <Moment time={settlementTime} />, share: 64 },
  {
    label: t('orderAmount', '订单金额'),
    value: ({ sourceOrderAmt }) => (
      <FormatFee fee={sourceOrderAmt?.value ?? 0} size={11} sideSize={11} color={themes.$colorText} style={styles.plain} />
    ),
    share: 84,
  },
  {
    label: t('status', '状态'),
    value: ({ settlementOrderBO }) => <Status isSettled={!!settlementOrderBO?.id} />,
    share: 36,
  },
]

/** Small enough to fit four columns on narrow phones. */
const Moment = ({ time }: { time?: number }) => <Text style={styles.moment}>{formatDateAndTime(time) || '-'}</Text>

function Status({ isSettled }: { isSettled: boolean }) {
  const { formatMessage } = useIntl()
  return isSettled ? (
    <Text style={styles.settled}>{formatMessage(t('settled', '已结算'))}</Text>
  ) : (
    formatMessage(t('unsettled', '未结算'))
  )
}

const styles = createStyle({
  statuses: { paddingHorizontal: 12, paddingVertical: 8, backgroundColor: '$white' },
  periods: { flexDirection: 'row', flexWrap: 'wrap', alignItems: 'center', paddingRight: 12, backgroundColor: '$white' },
  tabs: { width: '58%' },
  /** Wraps below the tabs when it does not fit beside them. */
  subtotal: { flexGrow: 1, alignItems: 'flex-end' },
  sum: { minHeight: 22, fontSize: 14, lineHeight: 22, color: '$priceColor' },
  moment: { fontSize: 11 },
  plain: { fontWeight: '400' },
  settled: { color: '$statusFinish' },
})
