import { decideAffiliate } from './affiliates'
import { decideCustomItem } from './customItems'
import { movePickUp } from './deliveries'
import { answerEnquiry, findEnquiry } from './enquiries'
import { refuse } from './mall'
import { decideMerchant } from './merchants'
import { orders } from './orders/orderBook'
import { moveOrder } from './orders/orderMoves'
import {
  isOpen,
  type OrderAction,
  orderSteps,
  type ReverseAction,
  reverseStatusNames,
  reverseSteps,
  statusNames,
} from './orders/orderRecord'
import { endOrder, isEnding, moveRequest } from './orders/reverseBook'
import { answerReviews } from './reviews'
import type { World } from './world/world'

/**
 * Lets a tester play the merchant: moves an enquiry, an order or an after-sales request, and returns its new status. Instead of a
 * code, a keyword selects the newest application of that type. `details` are the quantities to ship, the offered price and
 * quantity, or the reason of a rejection.
 */
export function playMerchant(world: World, code: string, action: string, ...details: string[]) {
  const decideNewest = newest[code]
  if (decideNewest) return decideNewest(world, action, details[0])
  const enquiry = findEnquiry(world, code)
  if (enquiry) return answerEnquiry(world, enquiry, action, ...details)
  const found = orders.all(world).find(order => [order, ...order.reverseOrders].some(known => known.code === code))
  const order = found ?? refuse(`订单不存在：${code}`)
  if (isOrderAction(action)) {
    const parts = order.lines.map((line, index) => ({ line, quantity: Number(details[index] ?? 0) }))
    const sent = parts.filter(({ quantity }) => quantity > 0)
    if (isEnding(action)) endOrder(world, order, action)
    else moveOrder(world, order, action, sent.length ? sent : undefined)
    if (action === 'reject') order.refuseReason = details[0] ?? '商品库存盘点中，暂时无法发货。'
    return statusNames[order.status]
  }
  if (action === 'answer') {
    answerReviews(world, order, details[0] ?? '感谢您的评价，欢迎再次选购！')
    return '已回复评价'
  }
  if (!isReverseAction(action))
    return refuse(`未知操作：${action}，可用操作：${[...Object.keys({ ...orderSteps, ...reverseSteps }), 'answer'].join('、')}`)
  const asked = order.reverseOrders.find(reverse => reverse.code === code) ?? order.reverseOrders.find(isOpen)
  const reverse = asked ?? refuse('该订单没有待处理的售后申请')
  moveRequest(world, order, reverse, action, { reason: details[0] ?? '经核实，不符合售后条件。' })
  return reverseStatusNames[reverse.status]
}

const newest: Record<string, (world: World, action: string, reason?: string) => string> = {
  affiliate: (world, action, reason = '资料不完整') => decideAffiliate(world, action === 'refuse' ? reason : undefined),
  merchant: (world, action, reason = '资料不完整') => decideMerchant(world, action === 'refuse' ? reason : undefined),
  'custom-item': decideCustomItem,
  'pick-up': movePickUp,
}

const isOrderAction = (action: string): action is OrderAction => action in orderSteps
const isReverseAction = (action: string): action is ReverseAction => action in reverseSteps
