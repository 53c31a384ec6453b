import { setUsed } from '../coupons'
import { recordCardUses } from '../giftCards'
import { refuse } from '../mall'
import { sum } from '../world/money'
import type { World } from '../world/world'
import {
  isOver,
  type OrderAction,
  type OrderFields,
  orderSteps,
  type Part,
  type Payment,
  type Refund,
  shippedOf,
  statusNames,
} from './orderRecord'

/**
 * Moves an order to its next status, and returns the refunds by account. `parts` are the pieces to ship, by default all that
 * remain.
 */
export function moveOrder(world: World, order: OrderFields, action: OrderAction, parts = openPartsOf(order)) {
  const { from, to, name } = orderSteps[action]
  if (!from.some(status => status === order.status)) refuse(`订单${statusNames[order.status]}，不能${name}`)
  const at = world.now()
  if (action === 'ship') ship(world, order, parts)
  for (const shipment of order.shipments) {
    if (action === 'deliver' || action === 'sign') shipment.deliveredAt ??= at
    if (action === 'sign') shipment.signedAt ??= at
  }
  // The order stays open until all pieces have arrived.
  const isWaiting = action === 'sign' && openPartsOf(order).length > 0
  Object.assign(order, { status: isWaiting ? order.status : to, updatedAt: at, steps: { ...order.steps, [action]: at } })
  if (!isOver(order)) return []
  if (order.coupons.length) setUsed(world, order.coupons, false)
  return returnParts(world, order, openPartsOf(order), 'cancelled')
}

/** Pieces that were neither shipped nor cancelled. */
export const openPartsOf = (order: OrderFields): Part[] =>
  order.lines
    .map(line => ({ line, quantity: line.quantity - line.cancelled - shippedOf(order, line) }))
    .filter(({ quantity }) => quantity > 0)

/** Creates one package per warehouse. */
function ship(world: World, order: OrderFields, parts: Part[]) {
  if (!parts.length) refuse('没有待发货的商品')
  const left = openPartsOf(order)
  for (const { line, quantity } of parts) {
    const most = left.find(part => part.line === line)?.quantity ?? 0
    if (quantity > most) refuse(`${line.item.name}待发货${most}${line.item.saleUnit.unitName}`)
  }
  for (const storeHouseId of new Set(parts.map(({ line }) => line.storeHouseId))) {
    const id = world.newId()
    order.shipments.push({
      id,
      parts: parts.filter(({ line }) => line.storeHouseId === storeHouseId),
      carrier: ownTrucks,
      trackingNumber: `ZC${id}`,
      shippedAt: world.now(),
    })
  }
}

const ownTrucks = { entityCode: 'ZHUANCHE', entityName: '建材专车' }

/**
 * The only place that returns goods and money: pieces go back to their warehouse, and refunds to the accounts that have paid,
 * starting with the latest payment. Nothing is refunded twice.
 */
export function returnParts(world: World, order: OrderFields, parts: Part[], as: 'cancelled' | 'returned') {
  const due = { money: 0, rebate: 0 }
  for (const part of parts) {
    const { line, quantity } = part
    const { money, rebate } = refundAmountOf(part)
    due.money += money
    due.rebate += rebate
    line[as] += quantity
    world.moveStock(line.sku, line.storeHouseId, quantity)
  }
  const refunds: Refund[] = order.payments.toReversed().flatMap(payment => {
    const { kind, cents, refundedCents = 0 } = payment
    const source = kind === 'REBATE' ? 'rebate' : 'money'
    const refund = Math.min(due[source], cents - refundedCents)
    if (!refund) return []
    due[source] -= refund
    payment.refundedCents = refundedCents + refund
    const fund = world.funds.find(known => known.kind === kind && known.entityId === order.entityId)
    if (fund) fund.cents += refund
    return [{ kind, cents: refund }]
  })
  for (const card of order.cards) {
    const cents = Math.min(due.money, card.cents - (card.refundedCents ?? 0))
    due.money -= cents
    card.refundedCents = (card.refundedCents ?? 0) + cents
    if (!cents) continue
    recordCardUses(world, order.code, [{ ...card, cents }], 2)
    refunds.push({ kind: 'SHOPPING_CARD', cents })
  }
  return refunds
}

/** The price of the next returned pieces of a line. The last piece includes the rounding difference. */
export function refundAmountOf({ line, quantity }: Part) {
  const before = line.cancelled + line.returned
  const shareOf = (cents: number) =>
    Math.round((cents * (before + quantity)) / line.quantity) - Math.round((cents * before) / line.quantity)
  return { money: shareOf(line.payCents), rebate: shareOf(line.rebateCents) }
}

export const paidCents = ({ payments }: OrderFields) =>
  sum(
    payments.filter(({ kind }) => kind !== 'REBATE'),
    ({ cents }) => cents,
  )

/** Includes payments by rebate and gift cards. This is the maximum refund. */
export const spentCents = ({ payments, cards }: OrderFields) => sum([...payments, ...cards], ({ cents }) => cents)

/** Completes a payment. After the deposit of a presale, the balance becomes due. */
export function completePayment(world: World, order: OrderFields) {
  if (!order.balanceCents) return moveOrder(world, order, 'pay')
  Object.assign(order, { needPayCents: order.balanceCents, balanceCents: undefined, updatedAt: world.now() })
}

/** Payments on credit are due a month later. */
export const isCredit = (kind: Payment['kind']) => ['BUSINESS', 'PROMOTION', 'PROJECT'].includes(kind)
/** Large purchases on credit use a separate quota, called 宏 in the client and `great` in responses. */
export const usesSeparateQuota = ({ kind, cents }: Payment) => kind === 'BUSINESS' && cents > 100000
