import { useState } from 'react'
import { useIntl } from '@/core/intl'
import { NavigationService } from '@/core/navigation'
import { Button } from '@/kit/Button'
import { createStyle } from '@/kit/style'
import { CommonModal } from '@/shared/dialogs/CommonModal'
import { useAction } from '@/shared/reading/useAction'
import { getAfterSaleApply, type TradeOrder } from '../service'

const scopes = {
  CANCEL_BEFORE_DELIVERY: { id: 'trade.afterSales.cancelBeforeDelivery', defaultMessage: '未发货商品' },
  CANCEL_AFTER_DELIVERY: { id: 'trade.afterSales.cancelAfterDelivery', defaultMessage: '已发货商品' },
}
type Scope = keyof typeof scopes

/**
 * Opens the after-sales application of an order, or of one of its lines. An order of which only a part has left the
 * warehouse asks first which part is meant: `picker` must be drawn for that.
 */
export function useAfterSales(order: Partial<TradeOrder>, lineId?: number) {
  const { formatMessage } = useIntl()
  const [isAsking, setAsking] = useState(false)

  const apply = (asType: Scope, more?: object) => {
    setAsking(false)
    const route = lineId === undefined && (order.totalItemQty ?? 0) > 1 ? 'SelectASItem' : 'AsApply'
    NavigationService.navigate(route, { tradeOrderId: order.id, tradeOrderLineId: lineId, asType, ...more })
  }

  const open = useAction(async () => {
    if (!order.id) return
    if (['ORDER_SIGNED', 'DONE'].includes(order.orderStatus ?? '')) return apply('CANCEL_AFTER_DELIVERY')
    const lines = ((await getAfterSaleApply(order.id)) ?? []).filter(
      ({ tradeOrderLineId }) => lineId === undefined || String(tradeOrderLineId) === String(lineId),
    )
    const isShipped = lines.some(({ deliveriedQty = 0 }) => deliveriedQty > 0)
    const isUnshipped = lines.some(({ notDeliveryQty = 0 }) => notDeliveryQty > 0)
    if (isShipped && isUnshipped) setAsking(true)
    else apply(isUnshipped ? 'CANCEL_BEFORE_DELIVERY' : 'CANCEL_AFTER_DELIVERY')
  })

  const availableReverseTypes = Object.keys(scopes) as Scope[]
  const picker = (
    <CommonModal visible={isAsking} title="请选择售后范围" onClose={() => setAsking(false)}>
      {availableReverseTypes.map(scope => (
        <Button key={scope} transparent size="large" style={styles.scope} onPress={() => apply(scope, { availableReverseTypes })}>
          {formatMessage(scopes[scope])}
        </Button>
      ))}
      <Button capsule style={styles.cancel} onPress={() => setAsking(false)}>
        取消
      </Button>
    </CommonModal>
  )
  return { open: () => open.run(), picker }
}

const styles = createStyle({
  scope: { height: 52 },
  cancel: { height: 40, marginTop: 8, borderRadius: 20 },
})
