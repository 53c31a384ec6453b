import type { Address } from './addresses'
import type { UsedCoupon } from './coupons'
import type { CardUse } from './giftCards'
import type { InvoiceTitle } from './invoices'
import type { Owned } from './mall'
import type { Priced } from './pricing'
import type { Role } from './world/accounts'
import type { Fund } from './world/funds'
import type { DeliveryWay, Item, Sku } from './world/goods'

export type OrderStatus = keyof typeof statusNames

export const statusNames = {
  CREATED: '待付款',
  PENDING_ORDER: '待商家接单',
  ORDER_CONFIRMED: '待发货',
  TO_BE_RECEIVED: '待收货',
  ORDER_SIGNED: '已签收',
  DONE: '已完成',
  CANCELED: '已取消',
  CLOSED: '已关闭',
  ORDER_REJECTED: '已驳回',
  CANCELING_TO_CONFIRM: '取消确认中',
}

export type OrderLine = {
  id: number
  code: string
  kind: 'NORMAL' | 'GIFT'
  item: Item
  sku: Sku
  quantity: number
  storeHouseId: number
  unitCents: number
  originCents: number
  /** Its share of what the order costs. */
  payCents: number
  promotions?: Pick<Priced['promotions'], 'promotionAmountList' | 'promotionGiftList'>
}

export type Payment = { id: number; kind: Fund['kind'] | 'OFFLINE'; cents: number; dueAt?: number }

export type Order = Owned<OrderFields>

export type OrderFields = {
  code: string
  status: OrderStatus
  accountId: number
  role: Role
  shopId: number
  createdFrom: 'CART' | 'ITEM_DETAIL' | 'CONTRACT' | 'BACKEND_ORDER' | 'AUTO'
  deliveryWay: DeliveryWay
  address?: Address
  lines: OrderLine[]
  skuCents: number
  discountCents: number
  /** With what each has taken off. */
  coupons: (UsedCoupon & { cents: number })[]
  rebateCents: number
  /** Paid from gift cards when the order is placed; the lines include it. */
  cards: CardUse[]
  needPayCents: number
  payments: Payment[]
  invoice?: InvoiceTitle
  buyerRemark: string
  evaluation: string
  evaluationScore?: number
  refuseReason?: string
  createdAt: number
  updatedAt: number
  /** When it went through each step. */
  steps: Partial<Record<OrderAction, number>>
  /** Orders that are paid and cancelled together have one. */
  contractId?: number
  /** The code of the order that earned this one, which is free. */
  giftOf?: string
  reverseOrders: ReverseOrder[]
  /** What only its kind of order has, as the client reads it: pre-sale, group buying, services. */
  describe?: (order: Order) => { order?: object; firstLine?: object }
}

/** A cancellation or return of an order. */
export type ReverseOrder = {
  id: number
  reverseTradeOrderId: string
  reverseTradeOrderStatus: string
  reverseTradeOrderType: 'CANCEL_BEFORE_DELIVERY' | 'CANCEL_AFTER_DELIVERY'
  reverseTradeOrderCancelTypeDict: string
  reverseTradeSource: 'PC_MALL' | 'H5_MALL' | 'BACK_END'
  orderTime: number
  paidAmt: { value: number }
  applyRefundAmt: { value: number }
  actualRefundAmt: { value: number }
  reverseReason: string
}

/** An order's way through the mall. */
export const orderSteps = {
  pay: { from: ['CREATED'], to: 'PENDING_ORDER', name: '支付' },
  accept: { from: ['PENDING_ORDER'], to: 'ORDER_CONFIRMED', name: '接单' },
  reject: { from: ['PENDING_ORDER', 'ORDER_CONFIRMED'], to: 'ORDER_REJECTED', name: '驳回' },
  ship: { from: ['PENDING_ORDER', 'ORDER_CONFIRMED'], to: 'TO_BE_RECEIVED', name: '发货' },
  deliver: { from: ['TO_BE_RECEIVED'], to: 'TO_BE_RECEIVED', name: '送达' },
  sign: { from: ['TO_BE_RECEIVED'], to: 'ORDER_SIGNED', name: '签收' },
  complete: { from: ['ORDER_SIGNED'], to: 'DONE', name: '完成' },
  askCancel: { from: ['ORDER_CONFIRMED'], to: 'CANCELING_TO_CONFIRM', name: '申请取消' },
  cancel: { from: ['CREATED', 'PENDING_ORDER', 'CANCELING_TO_CONFIRM'], to: 'CANCELED', name: '取消' },
  close: { from: ['CREATED', 'PENDING_ORDER', 'ORDER_CONFIRMED'], to: 'CLOSED', name: '关闭' },
} satisfies Record<string, { from: OrderStatus[]; to: OrderStatus; name: string }>

export type OrderAction = keyof typeof orderSteps

export const orderActions = Object.keys(orderSteps)
export const isOrderAction = (action: string): action is OrderAction => action in orderSteps
