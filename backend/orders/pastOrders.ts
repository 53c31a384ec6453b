import { defaultAddress } from '../addresses'
import { defaultTitle } from '../invoices'
import { type PastOrder, pastOrders } from '../world/pastOrders'
import type { Account, World } from '../world/world'
import { createOrder } from './newOrder'
import { completePayment, isCredit, moveOrder } from './orderMoves'
import type { OrderFields } from './orderRecord'
import { askToCancelOrder, carriers, endOrder, fileRequest, isEnding, moveRequest } from './reverseBook'

const hour = 3600000

/** The orders that a company has placed before the start. */
export function createPastOrders(buyer: Account, world: World): OrderFields[] {
  if (buyer.role === 'SUPPLIER') return []
  const own = pastOrders.filter(({ by }) => !by || by === buyer.key).map(past => createPastOrder(past, world, buyer))
  for (const gift of own.filter(({ createdFrom }) => createdFrom === 'AUTO')) {
    gift.giftOf = own.find(({ status }) => status === 'ORDER_CONFIRMED')?.code
  }
  return own
}

function createPastOrder(past: PastOrder, opened: World, buyer: Account) {
  let now = opened.openedAt - past.hoursAgo * hour
  const steps = [...past.steps, ...(past.request?.steps ?? [])]
  const pause = (past.hoursAgo * hour) / (steps.length + 3)
  /** These goods were taken from the stock long ago. */
  const world: World = { ...opened, now: () => now, funds: [], moveStock: () => {} }

  const order = createOrder(draftOf(past, opened, buyer), world, buyer)
  if (past.isGift) {
    Object.assign(order, { skuCents: 0, discountCents: 0, needPayCents: 0 })
    for (const line of order.lines) line.payCents = 0
  }
  const hasAccounts = opened.funds.some(({ entityId }) => entityId === order.entityId)
  const kind = hasAccounts ? (past.payWay ?? 'ADVANCE_NORMAL') : 'OFFLINE'
  const pay = (cents: number) => {
    order.payments.push({ id: world.newId(), kind, cents, at: now, ...(isCredit(kind) && { dueAt: now + 30 * 24 * hour }) })
  }
  if (order.balanceCents) {
    pay(order.needPayCents)
    completePayment(world, order)
    order.needPayCents -= past.pointCents ?? 0
  }

  for (const step of past.steps) {
    now += pause
    if (step === 'pay') pay(order.needPayCents)
    if (step === 'askCancel') askToCancelOrder(world, order)
    else if (isEnding(step)) endOrder(world, order, step)
    else if (step !== 'ship') moveOrder(world, order, step)
    else moveOrder(world, order, step, past.sent && partsOf(order, past.sent))
    if (step === 'reject') order.refuseReason = '所选仓库近期停运，请更换发货仓后重新下单。'
  }
  if (past.request) {
    const { quantities, reason, refusal, steps: answers } = past.request
    now += pause
    const pictures = order.lines
      .slice(0, 2)
      .map(({ item }, index) => ({ url: item.mainImage, name: `凭证${index + 1}.svg`, type: 'svg' }))
    const reverse = fileRequest(world, order, {
      type: 'CANCEL_AFTER_DELIVERY',
      reason,
      parts: partsOf(order, quantities),
      pictures,
    })
    for (const step of answers) {
      now += pause
      moveRequest(world, order, reverse, step, { reason: refusal, carrier: carriers[0], trackingNumber: `SF${reverse.id}` })
    }
  }
  for (const payment of order.payments) {
    const fund = opened.funds.find(known => known.kind === payment.kind && known.entityId === order.entityId)
    const spentCents = payment.cents - (payment.refundedCents ?? 0)
    // Used credit reduces the balance. Prepaid money was deposited in addition to the current balance.
    if (fund && isCredit(fund.kind)) fund.cents -= spentCents
    else if (fund) fund.limitCents += spentCents
  }
  const { contractId, groupId, vouchers, evaluation, pointCents, coins } = past
  const voucher = (isUsed: boolean, index: number) => ({
    id: world.newId(),
    code: `FW${order.code.slice(-6)}${index + 1}`,
    password: String((world.newId() * 7919) % 1000000).padStart(6, '0'),
    usedAt: isUsed ? now : undefined,
  })
  return Object.assign(order, {
    contractId,
    groupId,
    pointCents,
    coins,
    vouchers: vouchers?.map(voucher),
    ...(evaluation && { evaluation, evaluationScore: 5 }),
  })
}

const partsOf = ({ lines }: OrderFields, quantities: number[]) =>
  lines.flatMap((line, index) => (quantities[index] ? [{ line, quantity: quantities[index] }] : []))

function draftOf({ goods, isGift, isPickUp, steps }: PastOrder, world: World, buyer: Account) {
  const lines = goods.flatMap(([itemId, quantity], index) => {
    const item = world.items.find(({ id }) => id === itemId)
    const sku = item?.skus[0]
    return item && sku ? [{ item, sku, quantity, storeHouseId: 801 + index }] : []
  })
  const isPrivate = ['CUSTOMER', 'FOREMAN'].includes(buyer.role)
  return {
    shopId: lines[0]?.item.shopId ?? 0,
    createdFrom: isGift ? ('AUTO' as const) : ('CART' as const),
    deliveryWay: isPickUp ? 'SELF' : isPrivate ? 'PS' : goods.length > 1 ? 'PS_BIG_CAR' : 'PS_SMALL_CAR',
    address: defaultAddress(world, buyer),
    buyerRemark: steps.length % 2 ? '送货前请提前一小时电话联系' : '',
    invoice: buyer.role === 'DEALER' ? defaultTitle(world, buyer) : undefined,
    lines,
  } as const
}
