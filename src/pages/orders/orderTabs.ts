import { defineMessage } from '@/core/intl'
import { anyOf } from '@/core/operations'
import type { OrderStatus } from '@/vocabulary/orderStatus'
import { isDtbOrBcsx, type Role } from '@/vocabulary/roles'

/** The tabs of the order list, by the key that links to the list name. Several share a message id without a text of its own. */
const tabs = {
  all: tab('全部', 'trade.itemDetail.all'),
  unpaid: tab('已创建', 'common.helper.orderCreated'),
  submitted: tab('已提交', 'common.helper.orderSubmitted'),
  shipped: tab('待收货', 'common.helper.orderShipped'),
  delivered: tab('已签收'),
  completed: tab('已完成'),
  canceled: tab('已取消'),
  closed: tab('已关闭'),
  rejected: tab('已拒绝'),
  canceling: tab('取消确认中'),
}

/** Only those whose orders are concluded by the mall have a tab for concluded ones. */
export const orderTabsOf = (role: Role) =>
  Object.entries(tabs)
    .filter(([key]) => key !== 'completed' || isDtbOrBcsx(role))
    .map(([key, title]) => ({ key, title }))

/** The states that a tab lists. Links may also name keys that have no tab. */
const statuses = {
  unpaid: ['CREATED'],
  submitted: ['PENDING_ORDER', 'ORDER_CONFIRMED'],
  shipped: ['TO_BE_RECEIVED'],
  delivered: ['ORDER_SIGNED'],
  completed: ['DONE'],
  canceled: ['CANCELED'],
  closed: ['CLOSED'],
  rejected: ['ORDER_REJECTED'],
  canceling: ['CANCELING_TO_CONFIRM'],
  finished: ['DONE'],
  fulflling: ['FULFILLING'],
  pending: ['PENDING_ORDER'],
  accepted: ['ORDER_CONFIRMED'],
  refundPending: ['TO_BE_REFUND'],
} satisfies Record<string, readonly OrderStatus[]>

/** The condition that the order query takes for a tab; none for all orders. */
export function statusFilter(key: string) {
  const values = Object.hasOwn(statuses, key) ? statuses[key as keyof typeof statuses] : undefined
  return values && anyOf(...values)
}

function tab(defaultMessage: string, id = 'common.helper.orderDelivered') {
  return defineMessage({ id, defaultMessage })
}
