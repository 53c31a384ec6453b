import { defaultAddress } from './addresses'
import { setUsed, type UsedCoupon } from './coupons'
import { bookOnCards, type CardUse } from './giftCards'
import { defaultTitle } from './invoices'
import { type Caller, companyRecords, refuse } from './mall'
import {
  type Order,
  type OrderAction,
  type OrderFields,
  type OrderLine,
  orderSteps,
  type Payment,
  statusNames,
} from './orderRecord'
import { priceTogether, takeCouponsOff, type Wanted } from './pricing'
import { shareOut, sum } from './world/money'
import { type PastOrder, pastOrders } from './world/pastOrders'
import type { Account, World } from './world/world'

export const orders = companyRecords('订单', createOrders)

/** What is paid from them is owed, and due a month later. */
export const isCredit = (kind: Payment['kind']) => ['BUSINESS', 'PROMOTION', 'PROJECT'].includes(kind)

/** Minutes after which an unpaid order is cancelled. */
export const autoCancelDelay = 24 * 60

/** A free order waits for its buyer as long as he likes, and so does one whose deposit is paid. */
export const isAutoCancelled = (order: Order) => order.status === 'CREATED' && order.needPayCents > 0 && paidCents(order) === 0

/** The orders of the caller's company, newest change first. */
export function ownOrders(caller: Caller) {
  const { world } = caller
  const own = orders.own(caller)
  const overdue = Date.now() - autoCancelDelay * 60000
  for (const order of own) {
    if (isAutoCancelled(order) && order.createdAt < overdue) moveOrder(world, order, 'cancel')
  }
  return own.toSorted((a, b) => b.updatedAt - a.updatedAt || b.id - a.id)
}

/** One order of the caller's company by its id or code; refuses anybody else's. */
export const findOrder = (caller: Caller, key: unknown) =>
  ownOrders(caller).find(({ id, code }) => String(id) === String(key) || code === key) ?? refuse('订单不存在或无权查看')

// An order's way through the mall

/** Takes a step that the order's state allows; who does not get the goods gets the money back, and the mall the goods. */
export function moveOrder(world: World, order: Order, action: OrderAction) {
  takeStep(order, action, Date.now())
  if (!['CANCELED', 'CLOSED', 'ORDER_REJECTED'].includes(order.status)) return
  changeStock(order.lines, 1)
  setUsed(world, order.coupons, false)
  bookOnCards(world, order.code, order.cards, 2)
  for (const { kind, cents } of order.payments) {
    const fund = world.funds.find(candidate => candidate.kind === kind && candidate.entityId === order.ownerId)
    if (fund) fund.cents += cents
  }
  for (const reverse of order.reverseOrders) {
    Object.assign(reverse, { reverseTradeOrderStatus: 'REVERSE_DONE', actualRefundAmt: reverse.applyRefundAmt })
  }
}

function takeStep(order: OrderFields, action: OrderAction, at: number) {
  const { from, to, name } = orderSteps[action]
  if (!from.some(status => status === order.status)) refuse(`订单${statusNames[order.status]}，不能${name}`)
  Object.assign(order, { status: to, updatedAt: at, steps: { ...order.steps, [action]: at } })
}

/** Takes goods out of their warehouses (-1) or puts them back (1). */
export function changeStock(lines: OrderLine[], sign: 1 | -1) {
  for (const { sku, storeHouseId, quantity } of lines) sku.stock[storeHouseId] = (sku.stock[storeHouseId] ?? 0) + sign * quantity
}

export const paidCents = ({ payments }: OrderFields) =>
  sum(
    payments.filter(({ kind }) => kind !== 'REBATE'),
    ({ cents }) => cents,
  )

// Making one

export type OrderDraft = Pick<Order, 'shopId' | 'createdFrom' | 'deliveryWay' | 'address' | 'buyerRemark' | 'invoice'> & {
  lines: (Omit<Wanted, 'deliveryType' | 'provinceId'> & { storeHouseId: number })[]
  coupons?: UsedCoupon[]
  rebateLimitCents?: number
  cards?: CardUse[]
}

/** What an order costs: the confirmation page shows it and the order keeps it. */
export function priceOrder(draft: OrderDraft, world: World, buyer: Account) {
  const { lines, deliveryWay, address, rebateLimitCents = 0, cards = [] } = draft
  const provinceId = address?.districtList[0]?.id
  const priced = priceTogether(
    lines.map(line => ({ ...line, deliveryType: deliveryWay, provinceId })),
    world,
    buyer,
  )
  const coupons = takeCouponsOff(draft.coupons ?? [], priced.lines)
  const goodsCents = sum(priced.lines, ({ payCents }) => payCents)
  // Rebate pays for a tenth of an order at most.
  const rebateCents = Math.min(rebateLimitCents, Math.floor(goodsCents / 10))
  const shares = shareOut(
    rebateCents,
    priced.lines.map(({ payCents }) => payCents),
  )
  return {
    lines: priced.lines.map((line, index) => ({ ...line, payCents: line.payCents - (shares[index] ?? 0) })),
    skuCents: priced.originCents,
    discountCents: priced.discountCents,
    coupons,
    rebateCents,
    cards,
    needPayCents: goodsCents - rebateCents - sum(cards, ({ cents }) => cents),
  }
}

export function createOrder(draft: OrderDraft, world: World, buyer: Account, createdAt = Date.now()): OrderFields {
  const day = new Date(createdAt).toISOString().slice(2, 10).replaceAll('-', '')
  const code = `DD${day}${world.newId()}`
  const { lines, ...amounts } = priceOrder(draft, world, buyer)
  const { shopId, createdFrom, deliveryWay, address, buyerRemark, invoice } = draft
  return {
    code,
    status: 'CREATED',
    accountId: buyer.id,
    role: buyer.role,
    shopId,
    createdFrom,
    deliveryWay,
    address: address && { ...address },
    buyerRemark,
    invoice: invoice && { ...invoice },
    ...amounts,
    lines: lines
      .flatMap(({ gifts, promotions, ...line }) => {
        const { promotionAmountList, promotionGiftList } = promotions
        const goods = { ...line, kind: 'NORMAL' as const, promotions: { promotionAmountList, promotionGiftList } }
        if (!gifts) return [goods]
        return [goods, { ...line, kind: 'GIFT' as const, quantity: gifts, originCents: 0, payCents: 0, promotions: undefined }]
      })
      .map(({ kind, item, sku, quantity, storeHouseId, unitCents, originCents, payCents, promotions: applied }, index) => ({
        id: world.newId(),
        code: `${code}-${index + 1}`,
        kind,
        item,
        sku,
        quantity,
        storeHouseId,
        unitCents,
        originCents,
        payCents,
        promotions: applied,
      })),
    payments: [],
    evaluation: '',
    createdAt,
    updatedAt: createdAt,
    steps: {},
    reverseOrders: [],
  }
}

// What everybody has ordered before the world began

function createOrders(buyer: Account, world: World): OrderFields[] {
  if (buyer.role === 'SUPPLIER') return []
  const own = pastOrders.filter(({ by }) => !by || by === buyer.key).map(order => createPastOrder(order, world, buyer))
  for (const gift of own.filter(({ createdFrom }) => createdFrom === 'AUTO')) {
    gift.giftOf = own.find(({ status }) => status === 'ORDER_CONFIRMED')?.code
  }
  return own
}

/** Its goods have left the stock long ago, its money the accounts. */
function createPastOrder(past: PastOrder, world: World, buyer: Account) {
  const { hoursAgo, goods, evaluation, depositPercent, isGift, isPickUp, payWay, contractId, describe } = past
  const hour = 3600000
  const createdAt = world.openedAt - hoursAgo * hour
  const lines = goods.flatMap(([itemId, quantity], index) => {
    const item = world.items.find(({ id }) => id === itemId)
    const sku = item?.skus[0]
    return item && sku ? [{ item, sku, quantity, storeHouseId: 801 + index }] : []
  })
  const draft: OrderDraft = {
    shopId: lines[0]?.item.shopId ?? 0,
    createdFrom: isGift ? 'AUTO' : 'CART',
    deliveryWay: isPickUp
      ? 'SELF'
      : ['CUSTOMER', 'FOREMAN'].includes(buyer.role)
        ? 'PS'
        : goods.length > 1
          ? 'PS_BIG_CAR'
          : 'PS_SMALL_CAR',
    address: defaultAddress(world, buyer),
    buyerRemark: past.steps.length % 2 ? '送货前请提前一小时电话联系' : '',
    invoice: buyer.role === 'DEALER' ? defaultTitle(world, buyer) : undefined,
    lines,
  }
  const order = createOrder(draft, world, buyer, createdAt)
  const hasAccounts = world.funds.some(({ entityId }) => entityId === buyer.entity.entityId)
  const kind = hasAccounts ? (payWay ?? 'ADVANCE_NORMAL') : 'OFFLINE'
  const dueAt = isCredit(kind) ? createdAt + 30 * 24 * hour : undefined
  const pay = (cents: number) => {
    order.payments.push({ id: world.newId(), kind, cents, dueAt })
  }
  if (isGift) {
    Object.assign(order, { skuCents: 0, discountCents: 0, needPayCents: 0 })
    for (const line of order.lines) line.payCents = 0
  }
  if (depositPercent) {
    const depositCents = Math.round((order.needPayCents * depositPercent) / 100)
    order.needPayCents -= depositCents
    pay(depositCents)
  }
  past.steps.forEach((step, index) => {
    takeStep(order, step, createdAt + ((index + 1) * hoursAgo * hour) / (past.steps.length + 2))
  })
  if (order.steps.pay) pay(order.needPayCents)
  if (order.steps.reject) order.refuseReason = '所选仓库近期停运，请更换发货仓后重新下单。'
  return Object.assign(order, { contractId, describe, ...(evaluation && { evaluation, evaluationScore: 5 }) })
}
