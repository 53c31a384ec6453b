import { refuse } from '../mall'
import type { Sku } from '../world/goods'
import { sum } from '../world/money'
import type { World } from '../world/world'
import { moveOrder, openPartsOf, paidCents, refundAmountOf, returnParts, spentCents } from './orderMoves'
import {
  availableOf,
  isOpen,
  type OrderFields,
  type OrderLine,
  piecesOf,
  type ReverseAction,
  type ReverseOrder,
  type ReverseStatus,
  reverseStatusNames,
  reverseSteps,
  type Shipment,
  shippedOf,
} from './orderRecord'

type Wish = Pick<ReverseOrder, 'type' | 'reason'> & {
  parts: { line: OrderLine; quantity: number; wanted?: Sku }[]
  pictures?: ReverseOrder['pictures']
}

/** Files a request to cancel or return goods, which the merchant has to approve. */
export function fileRequest(world: World, order: OrderFields, wish: Wish) {
  if (!wish.parts.length) refuse('请选择售后商品')
  for (const { line, quantity } of wish.parts) {
    const most = availableOf(order, line, wish.type)
    if (!(quantity > 0 && quantity <= most)) refuse(`${line.item.name}最多可申请${most}${line.item.saleUnit.unitName}`)
  }
  return addRequest(world, order, wish)
}

function addRequest(world: World, order: OrderFields, { type, reason, parts, pictures = [] }: Wish) {
  const key = world.newId()
  const asked = parts.map(part => {
    const { money, rebate } = refundAmountOf(part)
    return { ...part, id: world.newId(), cents: money + rebate }
  })
  const reverse: ReverseOrder = {
    id: key,
    code: `TK${key}`,
    type,
    isFull: order.lines.every(line => piecesOf([{ parts }], line) === line.quantity),
    status: 'WAITING_FOR_AUDIT_BY_SELLER',
    parts: asked,
    reason,
    pictures,
    history: [],
    // The refund cannot exceed the payments.
    applyCents:
      type === 'SALE_EXCHANGE'
        ? 0
        : Math.min(
            spentCents(order),
            sum(asked, ({ cents }) => cents),
          ),
    refunds: [],
    shipments: [],
    remarks: [],
  }
  setStatus(world, reverse, reverse.status)
  order.reverseOrders.push(reverse)
  order.updatedAt = world.now()
  return reverse
}

/** Carriers for returned goods. */
export const carriers = ['顺丰速运', '德邦快递', '京东物流', '中通快递'].map((entityName, index) => ({
  id: 301 + index,
  entityCode: ['SF', 'DBL', 'JD', 'ZTO'][index] ?? '',
  entityName,
}))

export type StepDetails = {
  /** Reason for a rejection. */
  reason?: string
  /** Shipment of the returned goods. Optional, since buyers can also just confirm that they have sent them. */
  carrier?: Shipment['carrier']
  trackingNumber?: string
}

/** Moves a request to its next status. */
export function moveRequest(
  world: World,
  order: OrderFields,
  reverse: ReverseOrder,
  action: ReverseAction,
  { reason = '', carrier, trackingNumber = '' }: StepDetails = {},
) {
  const { from, to, name } = reverseSteps[action]
  if (!from.some(status => status === reverse.status)) refuse(`售后单${reverseStatusNames[reverse.status]}，不能${name}`)
  const isOfOrder = order.status === 'CANCELING_TO_CONFIRM'
  if (action === 'refuse') reverse.auditRefusal = reason
  if (action === 'refuseGoods') reverse.inspectionRefusal = reason
  if (action === 'sendBack' && carrier) {
    const { parts, shipments } = reverse
    shipments.push({ id: world.newId(), parts, carrier, trackingNumber, shippedAt: world.now() })
  }
  if (action === 'receive') for (const shipment of reverse.shipments) shipment.signedAt ??= world.now()
  if (action === 'exchange') {
    for (const { line, quantity, wanted = line.sku } of reverse.parts) {
      world.moveStock(line.sku, line.storeHouseId, quantity)
      world.moveStock(wanted, line.storeHouseId, -quantity)
    }
  }
  if (action === 'refund') {
    const kept = reverse.type === 'CANCEL_BEFORE_DELIVERY' ? 'cancelled' : 'returned'
    reverse.refunds = isOfOrder ? moveOrder(world, order, 'cancel') : returnParts(world, order, reverse.parts, kept)
  }
  order.updatedAt = world.now()
  if (action === 'agree' && reverse.type === 'CANCEL_BEFORE_DELIVERY') {
    setStatus(world, reverse, 'WAITING_FOR_REFUND')
    return moveRequest(world, order, reverse, 'refund')
  }
  setStatus(world, reverse, action === 'receive' && reverse.type === 'SALE_EXCHANGE' ? 'WAITING_FOR_SELLER_SHIP' : to)
  if (isOfOrder && !isOpen(reverse) && action !== 'refund') moveOrder(world, order, 'keep')
  if (action === 'refund') completeOrder(world, order)
}

function setStatus(world: World, reverse: ReverseOrder, status: ReverseStatus) {
  reverse.status = status
  reverse.history.push({ id: world.newId(), status, at: world.now() })
}

/** Completes an order once all remaining pieces were cancelled or returned. */
function completeOrder(world: World, order: OrderFields) {
  if (order.status !== 'TO_BE_RECEIVED' || openPartsOf(order).length) return
  const isBack = order.lines.every(line => line.returned === shippedOf(order, line))
  if (isBack || order.shipments.every(({ signedAt }) => signedAt)) moveOrder(world, order, 'sign')
}

// Cancellation of whole orders

const endings = { cancel: '买家取消订单', reject: '商家拒绝订单', close: '商家关闭订单' }

export const isEnding = (action: string): action is keyof typeof endings => Object.hasOwn(endings, action)

const cancellation = (order: OrderFields, reason: string) =>
  ({ type: 'CANCEL_BEFORE_DELIVERY', reason, parts: openPartsOf(order) }) as const

/**
 * Buyers can cancel an order until the merchant has confirmed it, merchants can close it later. Refunds are recorded as a
 * request.
 */
export function endOrder(world: World, order: OrderFields, by: keyof typeof endings) {
  const wish = cancellation(order, endings[by])
  // Unpaid orders have only reserved rebate and gift cards. Releasing them is not recorded as a refund.
  const isPaid = !!order.steps.pay || paidCents(order) > 0
  const refunds = moveOrder(world, order, by)
  if (!isPaid || !refunds.length) return
  const reverse = addRequest(world, order, wish)
  reverse.refunds = refunds
  setStatus(world, reverse, 'REVERSE_DONE')
}

export function askToCancelOrder(world: World, order: OrderFields) {
  moveOrder(world, order, 'askCancel')
  fileRequest(world, order, cancellation(order, endings.cancel))
}
