import { ScrollView, View } from 'react-native'
import { messagesUnder, useIntl } from '@/core/intl'
import { createStyle } from '@/kit/style'
import { Text } from '@/kit/Text'
import { texts } from '@/kit/texts'
import { RecordCard } from '@/shared/cards/RecordCard'
import { Answer } from '@/shared/page/Answer'
import { PageWrapper } from '@/shared/page/PageWrapper'
import { FormatFee } from '@/shared/prices/FormatFee'
import { useRecord } from '@/shared/reading/useRecord'
import { formatDate } from '@/vocabulary/dates'
import type { Money } from '@/vocabulary/formatPrice'
import { getWithdrawals } from './service'

const t = messagesUnder('distribution.cash')

/** Payouts of an affiliate. */
export default function Withdrawals() {
  const { formatMessage } = useIntl()
  const years = useRecord({ getData: getWithdrawals })
  const subtotal = formatMessage({ id: 'distribution.income.subtotal', defaultMessage: '预付合计' })
  return (
    <PageWrapper title={formatMessage(t('title', '提现记录'))}>
      <Answer of={years} emptyLabel={formatMessage(t('noWithdrawCash', '暂无提现记录'))}>
        {found => (
          <ScrollView contentContainerStyle={styles.content}>
            {found.map(record => (
              <RecordCard
                key={record.year}
                record={record}
                title={`${record.year ?? '-'}${formatMessage(t('year', '年'))}`}
                state={
                  <Text>
                    {`${subtotal}: `}
                    <Gain money={record.totalAmt} />
                  </Text>
                }
              >
                <View style={styles.line}>
                  <Text style={texts.note}>{formatMessage(t('bill', '账单日'))}</Text>
                  <Text style={texts.note}>{formatMessage(t('withdrawalAmount', '预计提现金额'))}</Text>
                </View>
                {record.monthSummaryArApOrderList?.map(({ id, sumTime, sumAmt }) => (
                  <View key={`${id}${sumTime}`} style={styles.line}>
                    <Text style={texts.body}>{formatDate(sumTime, 'day')}</Text>
                    <Gain money={sumAmt} />
                  </View>
                ))}
              </RecordCard>
            ))}
          </ScrollView>
        )}
      </Answer>
    </PageWrapper>
  )
}

const Gain = ({ money }: { money: Money }) => (
  <Text style={styles.gain}>
    +<FormatFee fee={money?.value} size={14} />
  </Text>
)

const styles = createStyle({
  content: { paddingHorizontal: 12, paddingBottom: 12 },
  line: { flexDirection: 'row', alignItems: 'center', justifyContent: 'space-between', minHeight: 32 },
  gain: { color: '$priceColor' },
})
