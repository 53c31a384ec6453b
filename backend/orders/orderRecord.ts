import type { Address } from '../addresses'
import type { UsedCoupon } from '../coupons'
import type { CardUse } from '../giftCards'
import type { InvoiceTitle } from '../invoices'
import type { Owned } from '../mall'
import type { Priced } from '../pricing'
import type { Role } from '../world/accounts'
import type { Fund } from '../world/funds'
import type { DeliveryWay, Item, Sku } from '../world/goods'

export type Order = Owned<OrderFields>

export type OrderFields = {
  code: string
  status: OrderStatus
  /** The paying company, and the account that has ordered. */
  entityId: number
  accountId: number
  role: Role
  shopId: number
  createdFrom: 'CART' | 'ITEM_DETAIL' | 'CONTRACT' | 'BACKEND_ORDER' | 'AUTO'
  deliveryWay: DeliveryWay
  address?: Address
  lines: OrderLine[]
  skuCents: number
  discountCents: number
  /** With the discount of each. */
  coupons: (UsedCoupon & { cents: number })[]
  rebateCents: number
  /** Paid with gift cards when the order was placed; included in the lines. */
  cards: (CardUse & { refundedCents?: number })[]
  needPayCents: number
  payments: Payment[]
  shipments: Shipment[]
  reverseOrders: ReverseOrder[]
  invoice?: InvoiceTitle
  buyerRemark: string
  evaluation: string
  evaluationScore?: number
  refuseReason?: string
  createdAt: number
  updatedAt: number
  /** When each step was last taken. */
  steps: Partial<Record<OrderAction, number>>
  /** Shared by orders that are paid and cancelled together. */
  contractId?: number
  salesContractId?: number
  /** The request for made-to-measure goods that the order is based on. */
  customApplyId?: number
  /** Code of the order that earned this free one. */
  giftOf?: string
  /** Deposit of a presale. */
  depositCents?: number
  /** Balance of a presale, due after the deposit. */
  balanceCents?: number
  /** Paid with member points. */
  pointCents?: number
  /** Paid with coins for courses. */
  coins?: number
  groupId?: number
  /** Services are redeemed voucher by voucher. */
  vouchers?: Voucher[]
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
  /** The line's share of the price, and of the rebate. */
  payCents: number
  rebateCents: number
  promotions?: Pick<Priced['promotions'], 'promotionAmountList' | 'promotionGiftList'>
  /** Refunded pieces: not shipped, or sent back. */
  cancelled: number
  returned: number
}

/** A quantity of a line. */
export type Part = { line: OrderLine; quantity: number }

export type Payment = {
  id: number
  kind: Fund['kind'] | 'OFFLINE'
  cents: number
  at: number
  dueAt?: number
  refundedCents?: number
}

/** Refund to an account or to the gift cards. */
export type Refund = { kind: Payment['kind'] | 'SHOPPING_CARD'; cents: number }

/** A shipment to the buyer, or back. */
export type Shipment = {
  id: number
  parts: Part[]
  carrier: { entityCode: string; entityName: string }
  trackingNumber: string
  shippedAt: number
  deliveredAt?: number
  signedAt?: number
}

type Voucher = { id: number; code: string; password: string; usedAt?: number }

// Status and steps of an order

type OrderStatus = keyof typeof statusNames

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

export const orderSteps = {
  pay: { from: ['CREATED'], to: 'PENDING_ORDER', name: '支付' },
  accept: { from: ['PENDING_ORDER'], to: 'ORDER_CONFIRMED', name: '接单' },
  reject: { from: ['PENDING_ORDER', 'ORDER_CONFIRMED'], to: 'ORDER_REJECTED', name: '驳回' },
  ship: { from: ['PENDING_ORDER', 'ORDER_CONFIRMED', 'TO_BE_RECEIVED'], to: 'TO_BE_RECEIVED', name: '发货' },
  deliver: { from: ['TO_BE_RECEIVED'], to: 'TO_BE_RECEIVED', name: '送达' },
  sign: { from: ['TO_BE_RECEIVED'], to: 'ORDER_SIGNED', name: '签收' },
  complete: { from: ['ORDER_SIGNED'], to: 'DONE', name: '完成' },
  askCancel: { from: ['ORDER_CONFIRMED'], to: 'CANCELING_TO_CONFIRM', name: '申请取消' },
  keep: { from: ['CANCELING_TO_CONFIRM'], to: 'ORDER_CONFIRMED', name: '拒绝取消' },
  cancel: { from: ['CREATED', 'PENDING_ORDER', 'CANCELING_TO_CONFIRM'], to: 'CANCELED', name: '取消' },
  close: { from: ['CREATED', 'PENDING_ORDER', 'ORDER_CONFIRMED'], to: 'CLOSED', name: '关闭' },
} satisfies Record<string, { from: OrderStatus[]; to: OrderStatus; name: string }>

export type OrderAction = keyof typeof orderSteps

/** Cancelled, closed or rejected. */
export const isOver = ({ status }: OrderFields) => ['CANCELED', 'CLOSED', 'ORDER_REJECTED'].includes(status)

// Requests to cancel or return goods, and their steps

export type ReverseOrder = {
  id: number
  code: string
  type: 'CANCEL_BEFORE_DELIVERY' | 'CANCEL_AFTER_DELIVERY' | 'SALE_EXCHANGE'
  /** Whether the request covers the whole order. */
  isFull: boolean
  status: ReverseStatus
  /** `wanted`: the SKU to send in exchange. */
  parts: (Part & { id: number; cents: number; wanted?: Sku })[]
  reason: string
  pictures: { url: string; name: string; type: string }[]
  /** All statuses so far, oldest first. */
  history: { id: number; status: ReverseStatus; at: number }[]
  /** The value of the goods, and the refunds so far. */
  applyCents: number
  refunds: Refund[]
  /** Shipments of returned goods. */
  shipments: Shipment[]
  /** Why the merchant has rejected the request or the returned goods. */
  auditRefusal?: string
  inspectionRefusal?: string
  remarks: { text: string; at: number }[]
}

export type ReverseStatus = keyof typeof reverseStatusNames

export const reverseStatusNames = {
  WAITING_FOR_AUDIT_BY_SELLER: '待商家审核',
  WAITING_FOR_BUYER_RETURN: '待退回货物',
  WAITING_FOR_QC_DONE: '待商家验货',
  WAITING_FOR_REFUND: '待商家退款',
  WAITING_FOR_SELLER_SHIP: '待商家换货',
  REVERSE_DONE: '已完成',
  REVERSE_CANCELED: '已撤销',
  REVERSE_CLOSE: '已关闭',
}

/** Only shipped goods have to be returned. Other requests are refunded once the merchant agrees. */
export const reverseSteps = {
  agree: { from: ['WAITING_FOR_AUDIT_BY_SELLER'], to: 'WAITING_FOR_BUYER_RETURN', name: '同意' },
  refuse: { from: ['WAITING_FOR_AUDIT_BY_SELLER'], to: 'REVERSE_CLOSE', name: '拒绝' },
  sendBack: { from: ['WAITING_FOR_BUYER_RETURN'], to: 'WAITING_FOR_QC_DONE', name: '退回货物' },
  refuseGoods: { from: ['WAITING_FOR_QC_DONE'], to: 'WAITING_FOR_BUYER_RETURN', name: '拒收' },
  receive: { from: ['WAITING_FOR_QC_DONE'], to: 'WAITING_FOR_REFUND', name: '验收' },
  refund: { from: ['WAITING_FOR_REFUND'], to: 'REVERSE_DONE', name: '退款' },
  exchange: { from: ['WAITING_FOR_SELLER_SHIP'], to: 'REVERSE_DONE', name: '换货' },
  withdraw: { from: ['WAITING_FOR_AUDIT_BY_SELLER', 'WAITING_FOR_BUYER_RETURN'], to: 'REVERSE_CANCELED', name: '撤销' },
} satisfies Record<string, { from: ReverseStatus[]; to: ReverseStatus; name: string }>

export type ReverseAction = keyof typeof reverseSteps

export const isOpen = ({ status }: ReverseOrder) => !['REVERSE_DONE', 'REVERSE_CANCELED', 'REVERSE_CLOSE'].includes(status)

// Quantities of a line

export const shippedOf = ({ shipments }: OrderFields, line: OrderLine) => piecesOf(shipments, line)

/** Pieces that can still be cancelled or returned. */
export function availableOf(order: OrderFields, line: OrderLine, type: ReverseOrder['type']) {
  const isSent = type !== 'CANCEL_BEFORE_DELIVERY'
  const asked = order.reverseOrders.filter(reverse => isOpen(reverse) && (reverse.type !== 'CANCEL_BEFORE_DELIVERY') === isSent)
  const shipped = shippedOf(order, line)
  const left = isSent ? shipped - line.returned : line.quantity - shipped - line.cancelled
  return left - piecesOf(asked, line)
}

/** The quantity that the buyer has kept, and its price. */
export function keptOf({ quantity, cancelled, returned, payCents }: OrderLine) {
  const gone = cancelled + returned
  return { quantity: quantity - gone, payCents: payCents - Math.round((payCents * gone) / quantity) }
}

export const piecesOf = (groups: { parts: Part[] }[], line: OrderLine) =>
  groups.flatMap(({ parts }) => parts).reduce((pieces, part) => pieces + (part.line === line ? part.quantity : 0), 0)
