import { flow, listOf } from '@/core/operations'
import type { Id } from '@/core/pages'
import type { OrderShop } from '@/shared/orders/OrderShopName'
import type { OrderOperation, TradeOrderLine } from '@/vocabulary/orderLines'

export type OrderPackage = {
  id: Id
  shop?: OrderShop
  /** On its way, received or cancelled. */
  fulfillmentProgressStatus?: string
  fulfillmentProgressLineList?: { tradeOrderLine?: TradeOrderLine; actualExecuteQty?: number }[]
  operationList?: OrderOperation[]
  /** The tracking number; undefined without a carrier. */
  serviceCode?: string
  fulfillmentServiceProvider?: { entityCode?: string; entityName?: string }
  /** Newest first. */
  logisticsList?: { context?: string; ftime?: string; signForStatus?: string }[]
}

export const getPackages = (order: { id?: Id; tradeType?: string }) =>
  flow<OrderPackage[]>('trade2b_ListPackageByOrderFlow', order).then(listOf)

/** The packages of one shipment. */
export const getPackagesBySid = (id: Id) =>
  flow<OrderPackage[]>('trade2b_QueryFulfillmentProgressLogisticsFlow', { id }).then(listOf)
