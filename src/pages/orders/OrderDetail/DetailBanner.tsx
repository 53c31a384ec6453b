import { View } from 'react-native'
import cancelled from '@/../assets/images/order/CANCELLED.png'
import done from '@/../assets/images/order/CONFIRMED.png'
import created from '@/../assets/images/order/NOT_PAID.png'
import submitted from '@/../assets/images/order/PAID.png'
import shipped from '@/../assets/images/order/SHIPPED.png'
import signed from '@/../assets/images/order/SIGNED.png'
import confirmed from '@/../assets/images/order/WAREHOUSE.png'
import { useIntl } from '@/core/intl'
import { CommonImage } from '@/kit/CommonImage'
import { createStyle } from '@/kit/style'
import { Text } from '@/kit/Text'
import { Wrapper } from '@/kit/Wrapper'
import { CountdownText } from '@/shared/reading/CountdownText'
import { getBuyerOrderStatusTip } from '@/vocabulary/orderStatus'
import { isUnpaid, statusOf } from '../orderState'
import type { TradeOrder } from '../service'

type Props = {
  order: TradeOrder
  /** When an unpaid order is cancelled, in epoch milliseconds; 0 for never. */
  payUntil: number
  onTimeOver: () => void
}

export function DetailBanner({ order, payUntil, onTimeOver }: Props) {
  const { formatMessage } = useIntl()
  const { orderStatus = '' } = order
  const [start, end] = gradients[orderStatus] ?? ['#CC342C', '#E07670']
  // Gift orders need no payment.
  const isFree = orderStatus === 'CREATED' && !isUnpaid(order)
  const tip = isFree ? undefined : getBuyerOrderStatusTip(orderStatus)
  const picture = isFree ? undefined : pictures[orderStatus]
  return (
    <Wrapper start={start} end={end} style={styles.banner}>
      <View style={styles.texts}>
        <Text style={styles.status} accessibilityRole="header">
          {formatMessage(statusOf(order))}
        </Text>
        {tip && <Text style={styles.tip}>{formatMessage(tip)}</Text>}
        {payUntil > 0 && (
          <Text style={styles.tip}>
            订单失效倒计时：
            <CountdownText targetTime={payUntil} finishCb={onTimeOver} />
          </Text>
        )}
      </View>
      {!!picture && <CommonImage source={picture} style={styles.picture} />}
    </Wrapper>
  )
}

const gradients: Record<string, [start: string, end: string]> = {
  DONE: ['#34B37E', '#62D085'],
  CLOSED: ['#A1A1A1', '#BEBEBE'],
  CANCELED: ['#A1A1A1', '#BEBEBE'],
}

const pictures: Record<string, number> = {
  CREATED: created,
  PENDING_ORDER: submitted,
  ORDER_CONFIRMED: confirmed,
  TO_BE_RECEIVED: shipped,
  ORDER_SIGNED: signed,
  DONE: done,
  CANCELED: cancelled,
  REJECTED: cancelled,
  // Both states still await the buyer's payment.
  WAIT_FOR_ACCEPT: created,
  FULFILLING: created,
}

const styles = createStyle({
  banner: { minHeight: 128, flexDirection: 'row', paddingTop: 12, paddingBottom: 36, paddingHorizontal: 24 },
  texts: { flex: 1, justifyContent: 'center', gap: 4 },
  status: { fontSize: 16, lineHeight: 24, fontWeight: '600', color: '$white' },
  tip: { fontSize: 12, lineHeight: 18, color: '$white' },
  picture: { width: 80, height: 80, backgroundColor: 'transparent' },
})
