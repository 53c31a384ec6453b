import { defineMessage } from '@/core/intl'
import { anyOf } from '@/core/operations'
import type { OrderStatus } from '@/vocabulary/orderStatus'
import { isDtbOrBcsx, type Role } from '@/vocabulary/roles'

/** The tabs of the order list by their key in links. Some have no message id of their own and share one. */
const tabs = {
  all: createTab('全部', 'trade.itemDetail.all'),
  unpaid: createTab('已创建', 'common.helper.orderCreated'),
  submitted: createTab('已提交', 'common.helper.orderSubmitted'),
  shipped: createTab('待收货', 'common.helper.orderShipped'),
  delivered: createTab('已签收'),
  completed: createTab('已完成'),
  canceled: createTab('已取消'),
  closed: createTab('已关闭'),
  rejected: createTab('已拒绝'),
  canceling: createTab('取消确认中'),
}

/** Only some roles have orders that end as completed, and a tab for them. */
export const orderTabsOf = (role: Role) =>
  Object.entries(tabs)
    .filter(([key]) => key !== 'completed' || isDtbOrBcsx(role))
    .map(([key, title]) => ({ key, title }))

/** The order statuses of each tab. Links may also use keys without a tab. */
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

/** The query filter of a tab; undefined for all orders. */
export function statusFilter(key: string) {
  const values = Object.hasOwn(statuses, key) ? statuses[key as keyof typeof statuses] : undefined
  return values && anyOf(...values)
}

function createTab(defaultMessage: string, id = 'common.helper.orderDelivered') {
  return defineMessage({ id, defaultMessage })
}
