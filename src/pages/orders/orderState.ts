import { defineMessage } from '@/core/intl'
import { themes } from '@/kit/themes'
import type { OrderStatus } from '@/vocabulary/orderStatus'
import { getBuyerOrderStatus } from '@/vocabulary/orderStatus'
import type { KnownOrder } from './service'

const unknown = defineMessage({ id: 'common.helper.orderUnknownStatus', defaultMessage: '未知状态' })

/** The status of an order, worded for buyers. */
export const statusOf = ({ orderStatus, isPreSale, fulfillmentType }: Partial<KnownOrder>) =>
  getBuyerOrderStatus(orderStatus, { isPreSale, deliveryMode: fulfillmentType }) ?? unknown

const colors: { [Status in OrderStatus]?: string } = {
  CANCELED: themes.$statusCancel,
  ORDER_SIGNED: themes.$statusFinish,
  DONE: themes.$statusFinish,
  ORDER_REJECTED: themes.$colorRedText,
}
export const statusColor = (status?: OrderStatus) => (status && colors[status]) ?? '#f8a306'

export const isOneOf = ({ orderStatus }: Partial<KnownOrder>, ...statuses: OrderStatus[]) =>
  !!orderStatus && statuses.includes(orderStatus)

/** Gift orders accompany another order and cost nothing. */
export const isGiftOrder = ({ businessModeDict }: Partial<KnownOrder>) => businessModeDict === 'F2B_GIFT'

/** Whether the buyer still has to pay. */
export const isUnpaid = (order: Partial<KnownOrder>) => order.orderStatus === 'CREATED' && !isGiftOrder(order)
