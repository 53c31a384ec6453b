import { useState } from 'react'
import { useIntl } from '@/core/intl'
import { NavigationService } from '@/core/navigation'
import { Button } from '@/kit/Button'
import { createStyle } from '@/kit/style'
import { getAfterSaleApply } from '@/pages/afterSales/service'
import { CommonModal } from '@/shared/dialogs/CommonModal'
import { startWaiting } from '@/shared/reading/startWaiting'
import { isOneOf } from '../orderState'
import type { KnownOrder } from '../service'

const scopes = {
  CANCEL_BEFORE_DELIVERY: { id: 'trade.afterSales.cancelBeforeDelivery', defaultMessage: '未发货商品' },
  CANCEL_AFTER_DELIVERY: { id: 'trade.afterSales.cancelAfterDelivery', defaultMessage: '已发货商品' },
} as const
type Scope = keyof typeof scopes

/** An order, or one of its lines. */
type Subject = { order: KnownOrder; lineId?: number }

/** Starts an after-sales request. For a partly shipped order it first asks which part is meant; render `picker` for that. */
export function useAfterSales() {
  const { formatMessage } = useIntl()
  const [subject, setSubject] = useState<Subject>()

  const apply = ({ order, lineId }: Subject, asType: Scope) => {
    setSubject(undefined)
    const tradeOrderId = order.id
    if (lineId === undefined && (order.totalItemQty ?? 0) > 1)
      NavigationService.navigate('SelectASItem', { tradeOrderId, asType })
    else NavigationService.navigate('AsApply', { tradeOrderId, tradeOrderLineId: lineId, asType })
  }

  const start = async (target: Subject) => {
    const { order, lineId } = target
    if (isOneOf(order, 'ORDER_SIGNED', 'DONE')) return apply(target, 'CANCEL_AFTER_DELIVERY')
    const isWaiting = startWaiting()
    const lines = (await getAfterSaleApply(order.id)).filter(
      ({ tradeOrderLineId }) => lineId === undefined || String(tradeOrderLineId) === String(lineId),
    )
    if (!isWaiting()) return
    const isShipped = lines.some(({ deliveriedQty = 0 }) => deliveriedQty > 0)
    const isUnshipped = lines.some(({ notDeliveryQty = 0 }) => notDeliveryQty > 0)
    if (isShipped && isUnshipped) setSubject(target)
    else apply(target, isUnshipped ? 'CANCEL_BEFORE_DELIVERY' : 'CANCEL_AFTER_DELIVERY')
  }

  const close = () => setSubject(undefined)
  const picker = (
    <CommonModal visible={!!subject} title="请选择售后范围" onClose={close}>
      {(Object.keys(scopes) as Scope[]).map(scope => (
        <Button key={scope} transparent size="large" style={styles.scope} onPress={() => subject && apply(subject, scope)}>
          {formatMessage(scopes[scope])}
        </Button>
      ))}
      <Button rank="page" style={styles.cancel} onPress={close}>
        取消
      </Button>
    </CommonModal>
  )
  return { start, picker }
}

const styles = createStyle({
  scope: { height: 52 },
  cancel: { marginTop: 8 },
})
