import { View } from 'react-native'
import { useIntl } from '@/core/intl'
import { Button } from '@/kit/Button'
import { createStyle } from '@/kit/style'
import { Text } from '@/kit/Text'
import { texts } from '@/kit/texts'
import { CommonModal } from '@/shared/dialogs/CommonModal'
import { ProductImage } from '@/shared/pictures/ProductImage'
import { FormatFee } from '@/shared/prices/FormatFee'
import type { RelatedOrders, TradeOrder } from '../service'

type Props = RelatedOrders & { isPaid: boolean; visible: boolean; isBusy: boolean; onConfirm: () => void; onClose: () => void }

/** Asks before cancelling related orders, which can only be cancelled together. */
export function MergeOrder({ tradeOrderList = [], needPayAmt, isPaid, visible, isBusy, onConfirm, onClose }: Props) {
  const { formatMessage } = useIntl()
  return (
    <CommonModal
      mustRead
      visible={visible}
      title={formatMessage({ id: 'trade.order.relatedOrdersCanceled', defaultMessage: '以下订单为关联订单，将同时被取消' })}
      onClose={onClose}
      footerProps={{
        renderFooter: () => (
          <View style={styles.buttons}>
            <Button rank="page" style={styles.button} onPress={onClose}>
              {formatMessage({ id: 'trade.order.thinkAgain', defaultMessage: '我再想想' })}
            </Button>
            <Button type="primary" rank="page" style={styles.button} loading={isBusy} onPress={onConfirm}>
              {formatMessage({ id: 'trade.order.MergeCancel', defaultMessage: '合并取消' })}
            </Button>
          </View>
        ),
      }}
    >
      {tradeOrderList.length > 0 && (
        <>
          <Text style={styles.text}>
            {formatMessage(
              { id: 'trade.order.mergeCancelTip', defaultMessage: '确定要取消这{count}个订单吗？' },
              { count: tradeOrderList.length },
            )}
          </Text>
          {tradeOrderList.map(order => (
            <RelatedOrder key={order.id} order={order} />
          ))}
          <View style={styles.total}>
            <Text style={styles.text}>
              {isPaid
                ? formatMessage({ id: 'trade.order.ActualAmountPaid', defaultMessage: '实付金额' })
                : formatMessage({ id: 'trade.order.totalAmount', defaultMessage: '总金额' })}
              :{' '}
            </Text>
            <FormatFee fee={needPayAmt?.value ?? 0} />
          </View>
        </>
      )}
    </CommonModal>
  )
}

function RelatedOrder({ order: { id, shop, tradeOrderLineList = [], needPayAmt } }: { order: TradeOrder }) {
  const { formatMessage } = useIntl()
  const total = tradeOrderLineList.reduce((sum, { tradeQty = 0 }) => sum + tradeQty, 0)
  return (
    <View style={styles.order}>
      <View style={styles.row}>
        <Text numberOfLines={1} style={styles.shop}>
          {shop?.siteName}
        </Text>
        <Text style={styles.note}>
          {formatMessage({ id: 'trade.pay.orderNumber', defaultMessage: '订单号' })}: {id}
        </Text>
      </View>
      <View style={styles.pictures}>
        {tradeOrderLineList.slice(0, 4).map(line => (
          <ProductImage key={line.id} src={line.sku?.image} size={60} style={styles.picture} />
        ))}
        {tradeOrderLineList.length > 4 && <Text style={styles.note}>...</Text>}
      </View>
      <View style={styles.row}>
        <Text style={styles.note}>{formatMessage({ id: 'trade.order.Total', defaultMessage: '共{total}件' }, { total })}</Text>
        <View style={styles.amount}>
          <Text style={styles.note}>{formatMessage({ id: 'trade.order.totalSummary', defaultMessage: '合计' })}: </Text>
          <FormatFee fee={needPayAmt?.value ?? 0} size={14} />
        </View>
      </View>
    </View>
  )
}

const styles = createStyle({
  text: { fontSize: 14, lineHeight: 20, color: '$colorText' },
  note: { fontSize: 12, lineHeight: 18, color: '$colorTextNote' },
  order: { gap: 8, marginTop: 12, padding: 12, borderRadius: '$radius_common', backgroundColor: '$colorBackground' },
  row: { flexDirection: 'row', alignItems: 'center', justifyContent: 'space-between', gap: 8 },
  shop: { ...texts.strong, flexShrink: 1 },
  pictures: { flexDirection: 'row', alignItems: 'center', gap: 8 },
  picture: { borderRadius: 4 },
  amount: { flexDirection: 'row', alignItems: 'baseline' },
  total: { flexDirection: 'row', alignItems: 'baseline', justifyContent: 'flex-end', paddingVertical: 12 },
  buttons: { flexDirection: 'row', gap: 12, paddingHorizontal: 12, paddingVertical: 8 },
  button: { flex: 1 },
})
