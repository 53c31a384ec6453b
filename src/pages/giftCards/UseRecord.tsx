import { View } from 'react-native'
import { useIntl } from '@/core/intl'
import { createStyle } from '@/kit/style'
import { Text } from '@/kit/Text'
import { texts } from '@/kit/texts'
import { PagedList } from '@/shared/lists/PagedList'
import { PageWrapper } from '@/shared/page/PageWrapper'
import { useParams } from '@/shared/page/useParams'
import { formatDate } from '@/vocabulary/dates'
import { formatPrice, yuan } from '@/vocabulary/formatPrice'
import { type CardUseRecord, getCardUseRecord } from './service'

/** Payments and refunds of a gift card. */
export default function UseRecord() {
  const { formatMessage } = useIntl()
  const { id = '' } = useParams('ShoppingCardRecord')
  return (
    <PageWrapper title={formatMessage({ id: 'member.shoppingCard.giftCardUseRecord', defaultMessage: '礼品卡使用记录' })}>
      <PagedList
        getData={getCardUseRecord}
        query={{ benefitId: id, pageSize: 5 }}
        isOnShow={false}
        renderItem={record => <RecordItem record={record} />}
        emptyLabel={formatMessage({ id: 'member.shoppingCard.noRecordYet', defaultMessage: '暂无记录' })}
      />
    </PageWrapper>
  )
}

function RecordItem({ record }: { record: CardUseRecord }) {
  const { formatMessage } = useIntl()
  const { type, delta = 0, remain = 0, eventId, createdAt } = record
  const isSpent = type === 1
  return (
    <View style={styles.record}>
      <View style={styles.row}>
        <Text numberOfLines={1} style={styles.order}>
          {formatMessage({ id: 'member.shoppingCard.orderNumber', defaultMessage: '订单号' })} {eventId}
        </Text>
        <Text style={styles.amount}>
          {isSpent ? '-' : '+'}
          {yuan(delta)}
          {!isSpent && (
            <Text style={styles.back}>{formatMessage({ id: 'member.shoppingCard.returnBack', defaultMessage: '(退还)' })}</Text>
          )}
        </Text>
      </View>
      <View style={styles.row}>
        <Text style={texts.note}>{formatDate(createdAt)}</Text>
        <Text style={texts.note}>
          {formatMessage({ id: 'member.shoppingCard.lastAmount', defaultMessage: '余额¥' })} {formatPrice({ price: remain })}
        </Text>
      </View>
    </View>
  )
}

const styles = createStyle({
  record: { gap: 4, marginTop: 8, padding: 12, borderRadius: '$radius_common', backgroundColor: '$white' },
  row: { flexDirection: 'row', alignItems: 'baseline', justifyContent: 'space-between', gap: 8 },
  order: { ...texts.body, flexShrink: 1 },
  amount: { flexShrink: 0, fontSize: 18, lineHeight: 24, fontWeight: '600', color: '$primaryColor' },
  back: { fontSize: 12, fontWeight: '400' },
})
