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
  /** The company that pays, and who of its people has ordered. */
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
  /** With what each has taken off. */
  coupons: (UsedCoupon & { cents: number })[]
  rebateCents: number
  /** Paid from gift cards when the order is placed; the lines include it. */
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
  /** When it went through each step, the last time. */
  steps: Partial<Record<OrderAction, number>>
  /** Orders that are paid and cancelled together have one. */
  contractId?: number
  /** The sales contract that it was ordered against. */
  salesContractId?: number
  /** The request for goods made to measure that it answers. */
  customApplyId?: number
  /** The code of the order that earned this one, which is free. */
  giftOf?: string
  /** Paid in advance in a pre-sale, and what points of a member and coins for courses have paid. */
  depositCents?: number
  /** What of a pre-sale is to be paid after the deposit. */
  balanceCents?: number
  pointCents?: number
  coins?: number
  /** The group that buys together. */
  groupId?: number
  /** A service is used up voucher by voucher. */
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
  /** Its share of what the order costs, and of the rebate spent on it. */
  payCents: number
  rebateCents: number
  promotions?: Pick<Priced['promotions'], 'promotionAmountList' | 'promotionGiftList'>
  /** Pieces that the buyer has his money back for: never sent, or sent back. */
  cancelled: number
  returned: number
}

/** Some pieces of a line. */
export type Part = { line: OrderLine; quantity: number }

export type Payment = {
  id: number
  kind: Fund['kind'] | 'OFFLINE'
  cents: number
  at: number
  dueAt?: number
  refundedCents?: number
}

/** What has gone back to one account, or to the gift cards. */
export type Refund = { kind: Payment['kind'] | 'SHOPPING_CARD'; cents: number }

/** Goods on their way, to the buyer or back. */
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

// An order's way through the mall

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

/** Nobody gets anything of it any more. */
export const isOver = ({ status }: OrderFields) => ['CANCELED', 'CLOSED', 'ORDER_REJECTED'].includes(status)

// Requests of the buyer to cancel or return goods, and their way

export type ReverseOrder = {
  id: number
  code: string
  type: 'CANCEL_BEFORE_DELIVERY' | 'CANCEL_AFTER_DELIVERY' | 'SALE_EXCHANGE'
  /** All that the order holds, or some of it. */
  isFull: boolean
  status: ReverseStatus
  /** `wanted`: what is sent instead. */
  parts: (Part & { id: number; cents: number; wanted?: Sku })[]
  reason: string
  pictures: { url: string; name: string; type: string }[]
  /** Every status that it has had, the first one first. */
  history: { id: number; status: ReverseStatus; at: number }[]
  /** What its goods are worth, and what of that has gone back to which account. */
  applyCents: number
  refunds: Refund[]
  /** The goods on their way back. */
  shipments: Shipment[]
  /** Why the merchant has refused the request, or the goods that came back. */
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

/** Only goods that have been sent come back: other requests go on to the refund when the merchant agrees. */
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

// What has become of the pieces of a line

export const shippedOf = ({ shipments }: OrderFields, line: OrderLine) => piecesOf(shipments, line)

/** Pieces that the buyer may still ask to have cancelled, or to send back. */
export function availableOf(order: OrderFields, line: OrderLine, type: ReverseOrder['type']) {
  const isSent = type !== 'CANCEL_BEFORE_DELIVERY'
  const asked = order.reverseOrders.filter(reverse => isOpen(reverse) && (reverse.type !== 'CANCEL_BEFORE_DELIVERY') === isSent)
  const shipped = shippedOf(order, line)
  const left = isSent ? shipped - line.returned : line.quantity - shipped - line.cancelled
  return left - piecesOf(asked, line)
}

/** What the buyer has kept of a line, and what that has cost him. */
export function keptOf({ quantity, cancelled, returned, payCents }: OrderLine) {
  const gone = cancelled + returned
  return { quantity: quantity - gone, payCents: payCents - Math.round((payCents * gone) / quantity) }
}

export const piecesOf = (groups: { parts: Part[] }[], line: OrderLine) =>
  groups.flatMap(({ parts }) => parts).reduce((pieces, part) => pieces + (part.line === line ? part.quantity : 0), 0)
