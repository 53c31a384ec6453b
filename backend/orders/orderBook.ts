import { type Caller, companyRecords, refuse } from '../mall'
import { moveOrder, paidCents } from './orderMoves'
import type { OrderFields } from './orderRecord'
import { createPastOrders } from './pastOrders'

export const orders = companyRecords('订单', createPastOrders)

/** Minutes until an unpaid order is cancelled. */
export const autoCancelDelay = 24 * 60

/** Free orders and those with a paid deposit are never cancelled automatically. */
export const isAutoCancelled = (order: OrderFields) => order.status === 'CREATED' && order.needPayCents > 0 && !paidCents(order)

/** The orders of the user's company, latest change first. */
export function ownOrders(caller: Caller) {
  const { world } = caller
  const own = orders.own(caller)
  const overdue = Date.now() - autoCancelDelay * 60000
  for (const order of own) {
    if (isAutoCancelled(order) && order.createdAt < overdue) moveOrder(world, order, 'cancel')
  }
  return own.toSorted((a, b) => b.updatedAt - a.updatedAt || b.id - a.id)
}

/** Finds an order of the user's company by id or code. */
export const findOrder = (caller: Caller, key: unknown) =>
  ownOrders(caller).find(({ id, code }) => String(id) === String(key) || code === key) ?? refuse('订单不存在，或不属于当前账号')
