import { View } from 'react-native'
import { useIntl } from '@/core/intl'
import { createStyle, themes } from '@/kit/style'
import { Text } from '@/kit/Text'
import { texts } from '@/kit/texts'
import type { InvoiceInfo } from '@/pages/checkout/service'
import { FormatFee } from '@/shared/prices/FormatFee'
import { DeliveryWayTag } from './DeliveryWayTag'
import { OrderActions } from './OrderActions/OrderActions'
import { OrderLine } from './OrderLine'
import { OrderShopName } from './OrderShopName'
import { generateOperationList } from './orderOperations'
import { statusColor, statusOf } from './orderStatusLook'
import type { TradeOrder } from './service'

type Props = {
  order: TradeOrder
  invoiceTitles: readonly InvoiceInfo[]
  /** The order has changed, or may have. */
  onChange: () => Promise<unknown>
}

/** An order in a list: whose it is, how far it has come, what is in it and what can be done about it. */
export function OrderCard({ order, invoiceTitles, onChange }: Props) {
  const { formatMessage } = useIntl()
  const { orderStatus, totalItemQty = 0 } = order
  return (
    <View style={styles.card} role="article" aria-label={order.tradeOrderCode}>
      <View style={styles.header}>
        <OrderShopName order={order} />
        <DeliveryWayTag deliveryWay={order.deliveryWayDict} isContract={order.orderCreatedFrom === 'CONTRACT'} />
        <Text style={[styles.status, { color: statusColor(orderStatus) }]}>{formatMessage(statusOf(order))}</Text>
      </View>
      {order.tradeOrderLineList?.map(line => (
        <OrderLine key={line.id} line={line} order={order} source="manage" />
      ))}
      <View style={styles.summary}>
        <Text style={styles.count}>
          {formatMessage(
            { id: 'trade.order.orderItemSummary', defaultMessage: '共{totalQuantity}件, 实付款' },
            { totalQuantity: totalItemQty },
          )}
        </Text>
        <FormatFee fee={order.paidAmt?.value} size={18} color={themes.$primaryColor} />
      </View>
      <OrderActions
        order={order}
        operations={generateOperationList(order)}
        source="manage"
        invoiceTitles={invoiceTitles}
        onChange={onChange}
      />
    </View>
  )
}

const styles = createStyle({
  card: { marginTop: 8, paddingHorizontal: 12, paddingBottom: 12, borderRadius: '$radius_common', backgroundColor: '$white' },
  header: { height: 44, flexDirection: 'row', alignItems: 'center', gap: 8 },
  status: { fontSize: 14, lineHeight: 20 },
  summary: { flexDirection: 'row', alignItems: 'baseline', justifyContent: 'flex-end', gap: 6, marginTop: 4 },
  count: texts.detail,
})
