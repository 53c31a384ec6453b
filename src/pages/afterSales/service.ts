import { controller } from '@/core/operations'
import type { Id } from '@/core/pages'
import type { Money } from '@/vocabulary/formatPrice'

/** A request to cancel, return or exchange goods of an order. */
export type ReverseTradeOrder = {
  id: Id
  /** The number that buyers know it by. */
  reverseTradeOrderId?: string
  reverseTradeOrderStatus?: string
  reverseTradeOrderType?: string
  reverseTradeOrderCancelTypeDict?: string
  reverseTradeSource?: string
  orderTime?: number
  paidAmt?: Money
  applyRefundAmt?: Money
  actualRefundAmt?: Money
  reverseReason?: string
}

/** A line of an order, with how much of it has left the warehouse. */
export type ReverseSkuLine = { tradeOrderLineId?: Id; deliveriedQty?: number; notDeliveryQty?: number }

export const getAfterSaleApply = (orderId: Id) =>
  controller<ReverseSkuLine[]>('domain_trade2b_FrontReverseController', 'listTraderOrderLineReverseSku', { id: orderId })
