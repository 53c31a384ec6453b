import {
  commitOptions,
  controller,
  equals,
  flow,
  func,
  newestFirst,
  type Paged,
  type PageQuery,
  pagedQuery,
} from '@/core/operations'
import type { Id } from '@/core/pages'
import type { ReverseTradeOrder } from '@/pages/afterSales/service'
import type { InvoiceInfo, InvoiceLine } from '@/pages/invoices/service'
import type { OrderShop } from '@/shared/orders/OrderShopName'
import type { DistrictEntry } from '@/vocabulary/addresses'
import type { REVERSE_ORDER_MODE_DIC_MAP } from '@/vocabulary/afterSales'
import type { CONTRACT_STATES } from '@/vocabulary/contracts'
import type { ORDER_DELIVERY_METHOD } from '@/vocabulary/deliveryTypes'
import type { CodeOf, ValueOf } from '@/vocabulary/dictionary'
import type { Money } from '@/vocabulary/formatPrice'
import type { INVOICE_STATUS_MAP } from '@/vocabulary/invoices'
import type { ITEM_BUSINESS_TYPE_DICT } from '@/vocabulary/items'
import type { TradeOrderLine } from '@/vocabulary/orderLines'
import type { OrderStatus } from '@/vocabulary/orderStatus'
import type { ORDER_SOURCE_MAP, OrderType } from '@/vocabulary/orderTypes'
import type { Presale } from './presale'

export type TradeOrder = Presale & {
  id: number
  tradeOrderCode: string
  /** Order number in a group purchase or a presale. */
  orderId?: Id
  orderStatus?: OrderStatus
  isPreSale?: boolean
  payStatus?: string
  /** Status of the contract that related orders share. */
  b2bContractStatus?: string | number
  /** Paid and cancelled together with other orders. */
  isInGroup?: boolean
  isConfirmArrival?: boolean
  evaluation?: string
  evaluationScore?: number
  refuseReason?: string
  businessModeDict?: OrderType
  /** AUTO marks a gift. */
  orderCreatedFrom?: keyof typeof ORDER_SOURCE_MAP | 'AUTO'
  tradeViewType?: OrderType
  tradeType?: string
  itemBusinessType?: ValueOf<typeof ITEM_BUSINESS_TYPE_DICT>
  fulfillmentType?: ValueOf<typeof ORDER_DELIVERY_METHOD>
  deliveryWayDict?: string
  buyer?: { id?: Id }
  buyerJson?: { roleType?: string | string[] }
  shop?: OrderShop
  merchant?: { merchantName?: string }
  receiveAddress?: ReceiveAddress
  tradeOrderLineList?: TradeOrderLine[]
  totalItemQty?: number
  paidAmt?: Money
  needPayAmt?: Money
  skuAmt?: Money
  discountAmt?: Money
  shopCouponAmt?: Money
  platformCouponAmt?: Money
  useRebateAmt?: Money
  /** Paid with gift cards. */
  cardAmt?: Money
  deductTheAnnualDiscountAmount?: Money
  deductTheAmountOfMonthlyRebate?: Money
  tradeContract?: { id?: Id; contractCode?: string; contractStatusDict?: CodeOf<typeof CONTRACT_STATES> }
  giftOrderCode?: string
  relatedMainOrder?: { tradeOrderCode?: string }
  customItemApplyOrder?: { id?: Id; applyCode?: string }
  invoiceInfo?: Partial<InvoiceInfo>
  invoiceStatus?: keyof typeof INVOICE_STATUS_MAP
  invoiceLineList?: InvoiceLine[]
  timeline?: { paidTime?: number }
  tradePayWayList?: PayWay[]
  reverseTradeOrderList?: ReverseTradeOrder[]
  buyerRemark?: string
  remarkList?: { id: Id; remark?: string; addTime?: number }[]
  createdAt?: number
  appointTimeStr?: string
  pickupPhone?: string
  serviceRemainingTimes?: number
  expirationTime?: number
}

/** An order as far as it is known: complete, or only the id that a package refers to. */
export type KnownOrder = Partial<Omit<TradeOrder, 'id'>> & { id: Id }

export type ReceiveAddress = {
  id?: Id
  districtList?: DistrictEntry[]
  personName?: string
  personPhone?: string
  detailAddress?: string
  postcode?: string
}

export type PayWay = {
  id: Id
  payWay?: keyof typeof REVERSE_ORDER_MODE_DIC_MAP
  displayName?: string
  payAmt?: Money
  /** Due date of a credit payment. */
  latestAccountPeriod?: number
  isUsedGreat?: boolean
}

declare module '@/shared/reading/handedRow' {
  interface HandedRows {
    OrderDetail: TradeOrder
    InvoiceStatus: TradeOrder
  }
}

export type OrderConditions = {
  /** Only this order. */
  id?: Id
  orderStatus?: { type: 'Collection'; values: readonly string[] }
  tradeOrderCode?: string
  tradeViewType?: string
  deliveryWayDict?: string
  payWays?: { value: string[] }
  createdAt?: { type: 'Range'; rangeValue: { startValue?: number; endValue?: number } }
}

export const getOrderList = (query: OrderConditions & PageQuery) =>
  func<Paged<TradeOrder>>('domain_trade2b_PageTradeOrderWebFunc', pagedQuery(query, newestFirst))

export const getOrderDetail = (tradeOrderCode: string) =>
  func<TradeOrder>('domain_trade2b_FindByTradeOrderWebFunc', { tradeOrderCode })

export const buyerConfirmReceivingOMS = (id: Id) =>
  controller('domain_trade2b_FrontDeliveryOrderController', 'confirmMallSign', { id })

type Cancellation = { tradeOrderId: Id; tradeOrderStatus?: OrderStatus }
const toCancellation = (order: Cancellation) => ({
  ...order,
  reverseTradeOrderCancelTypeDict: 'FULL_CANCEL',
  reverseTradeOrderType: 'CANCEL_BEFORE_DELIVERY',
  reverseTradeSource: 'PC_MALL',
})

export const cancelBeforeConfirm = (order: Cancellation) =>
  func('domain_trade2b_CancelB2BSaleOrderBeforeOrderConfirmFunc', toCancellation(order))

export const cancelBeforeDeliver = (order: Cancellation) =>
  func('domain_trade2b_CancelB2BSaleOrderAfterOrderConfirmFunc', toCancellation(order))

/** Cancels related orders through the contract that they share. */
export const cancelOrderGroup = (contractId?: Id) => flow('domain_trade2b_CloseB2bContractFlow', { id: contractId })

export type RelatedOrders = { tradeOrderList?: TradeOrder[]; needPayAmt?: Money }

/** The orders that are paid and cancelled together with this one. */
export const getRelatedOrders = (id: Id) =>
  func<RelatedOrders>('trade2b_QueryAndValidateTradeContractDetailByIdFunc', {
    id: equals(id),
  })

export const applyInvoice = (id: Id, invoiceInfo: InvoiceInfo) =>
  func('domain_trade2b_ApplyOrderInvoiceWebFunc', { id, invoiceInfo }, commitOptions)

export const evaluateOrder = (rating: { id: Id; evaluation: string; evaluationScore: number }) =>
  func('domain_trade2b_EvaluateOrderFunc', rating, commitOptions)

/** Sets the delivery address and the warehouse of each line. */
export const giftTradeOrderEdit = (change: {
  tradeOrderId: Id
  receiveAddressId?: Id
  deliveryWayDict?: string
  orderLineList: { deliverStorehouseId?: Id; tradeOrderLineId: Id }[]
}) => func('domain_trade2b_GiftTradeOrderConfirmWebFunc', change, commitOptions)
