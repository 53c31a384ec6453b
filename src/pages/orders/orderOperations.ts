import type { OrderOperation } from '@/vocabulary/orderLines'
import type { OrderStatus } from '@/vocabulary/orderStatus'
import { isDistributor, isDtbOrBcsx } from '@/vocabulary/roles'
import { isGiftOrder, isOneOf } from './orderState'
import type { KnownOrder } from './service'

/** The buyer's actions for an order, in the order of the buttons. Depends on the role stored in the order, not on the user's. */
export function generateOperationList(order: Partial<KnownOrder>): OrderOperation[] {
  const { isConfirmArrival, orderCreatedFrom } = order
  const role = order.buyerJson?.roleType || 'DEALER'
  const is = (...statuses: OrderStatus[]) => isOneOf(order, ...statuses)
  const signFor = { signFor: !isDistributor(role) && is('TO_BE_RECEIVED') && isConfirmArrival }

  if (isGiftOrder(order)) {
    return allowedOperations({
      ...signFor,
      giftEdit: orderCreatedFrom === 'AUTO' && is('CREATED'),
      buyerCancelBeforePay: is('ORDER_CONFIRMED'),
    })
  }

  const contractStatus = order.tradeContract?.contractStatusDict
  const isContractOver = !!contractStatus && contractStatus !== 'UN_EXECUTED' && contractStatus !== 'EXECUTING'
  const isOver = is('ORDER_SIGNED', 'DONE')
  return allowedOperations({
    comment: isOver && !order.evaluation,
    showComment: isOver && order.evaluation,
    buyerCancelBeforePay: is('CREATED', 'PENDING_ORDER', 'ORDER_CONFIRMED'),
    buyerApplyReverse:
      is('TO_BE_RECEIVED') || (isOver && isDtbOrBcsx(role) && !(is('DONE') && orderCreatedFrom === 'BACKEND_ORDER')),
    showReason: is('ORDER_REJECTED'),
    ...signFor,
    repurchase: !isContractOver,
    notRepurchase: isContractOver,
    pay: is('CREATED'),
    invoiceApply: is('ORDER_CONFIRMED', 'TO_BE_RECEIVED') && !order.invoiceInfo?.id,
  })
}

const allowedOperations = (conditions: Record<string, unknown>): OrderOperation[] =>
  Object.entries(conditions).flatMap(([operation, isAllowed]) => (isAllowed ? [{ operation }] : []))
