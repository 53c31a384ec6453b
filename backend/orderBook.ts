import { type Address, addresses } from './addresses'
import { defaultTitle, type InvoiceTitle } from './invoices'
import { type Caller, records, refuse } from './mall'
import { type PromotionChoice, priceTogether, type Wanted } from './pricing'
import type { Role } from './world/accounts'
import type { Fund } from './world/funds'
import type { DeliveryWay, Item, Sku } from './world/goods'
import { shareOut, sum } from './world/money'
import type { Account, World } from './world/world'

export type OrderStatus = keyof typeof statusNames

const statusNames = {
  CREATED: '待付款',
  PENDING_ORDER: '待商家接单',
  ORDER_CONFIRMED: '待发货',
  TO_BE_RECEIVED: '待收货',
  ORDER_SIGNED: '已签收',
  DONE: '已完成',
  CANCELED: '已取消',
  CLOSED: '已关闭',
  ORDER_REJECTED: '已驳回',
  CANCELING_TO_CONFIRM: '取消确认中',
}

export type OrderLine = {
  id: number
  code: string
  kind: 'NORMAL' | 'GIFT'
  item: Item
  sku: Sku
  quantity: number
  storeHouseId: number
  unitCents: number
  originCents: number
  /** Its share of what the order costs. */
  payCents: number
  promotions?: PromotionChoice
}

export type Payment = { id: number; kind: Fund['kind'] | 'OFFLINE'; cents: number; dueAt?: number }

export type Order = {
  id: number
  code: string
  status: OrderStatus
  /** The company that buys: its people share their orders. */
  entityId: number
  accountId: number
  role: Role
  shopId: number
  createdFrom: 'CART' | 'ITEM_DETAIL' | 'CONTRACT' | 'BACKEND_ORDER' | 'AUTO'
  deliveryWay: DeliveryWay
  address?: Address
  lines: OrderLine[]
  skuCents: number
  discountCents: number
  rebateCents: number
  needPayCents: number
  payments: Payment[]
  invoice?: InvoiceTitle
  buyerRemark: string
  evaluation: string
  evaluationScore?: number
  refuseReason?: string
  createdAt: number
  updatedAt: number
  /** When it went through each step. */
  steps: Partial<Record<OrderAction, number>>
  /** Orders that are paid and cancelled together have one. */
  contractId?: number
  reverseOrders: ReverseOrder[]
  /** What only some kinds of orders have, as the client reads it: pre-sale, group buying, services. */
  extra?: { order?: object; firstLine?: object }
}

/** A cancellation or return of an order. */
export type ReverseOrder = {
  id: number
  reverseTradeOrderId: string
  reverseTradeOrderStatus: string
  reverseTradeOrderType: 'CANCEL_BEFORE_DELIVERY' | 'CANCEL_AFTER_DELIVERY'
  reverseTradeOrderCancelTypeDict: string
  reverseTradeSource: 'PC_MALL' | 'H5_MALL' | 'BACK_END'
  orderTime: number
  paidAmt: { value: number }
  applyRefundAmt: { value: number }
  actualRefundAmt: { value: number }
  reverseReason: string
}

export const orders = records(createOrders)

/** Minutes after which an unpaid order is cancelled. */
export const autoCancelDelay = 24 * 60

/** The orders of the caller's company, newest change first. */
export function ownOrders({ world, user }: Caller) {
  const own = orders(world).filter(({ entityId }) => entityId === user.entity.entityId)
  for (const order of own) {
    if (order.status === 'CREATED' && order.createdAt + autoCancelDelay * 60000 < Date.now()) moveOrder(world, order, 'cancel')
  }
  return own.toSorted((a, b) => b.updatedAt - a.updatedAt || b.id - a.id)
}

/** One order of the caller's company by its id or code; refuses anybody else's. */
export const findOrder = (caller: Caller, key: unknown) =>
  ownOrders(caller).find(({ id, code }) => String(id) === String(key) || code === key) ?? refuse('订单不存在或无权查看')

// An order's way through the mall

const steps = {
  pay: { from: ['CREATED'], to: 'PENDING_ORDER', name: '支付' },
  accept: { from: ['PENDING_ORDER'], to: 'ORDER_CONFIRMED', name: '接单' },
  reject: { from: ['PENDING_ORDER', 'ORDER_CONFIRMED'], to: 'ORDER_REJECTED', name: '驳回' },
  ship: { from: ['PENDING_ORDER', 'ORDER_CONFIRMED'], to: 'TO_BE_RECEIVED', name: '发货' },
  deliver: { from: ['TO_BE_RECEIVED'], to: 'TO_BE_RECEIVED', name: '送达' },
  sign: { from: ['TO_BE_RECEIVED'], to: 'ORDER_SIGNED', name: '签收' },
  complete: { from: ['ORDER_SIGNED'], to: 'DONE', name: '完成' },
  askCancel: { from: ['ORDER_CONFIRMED'], to: 'CANCELING_TO_CONFIRM', name: '申请取消' },
  cancel: { from: ['CREATED', 'PENDING_ORDER', 'CANCELING_TO_CONFIRM'], to: 'CANCELED', name: '取消' },
  close: { from: ['CREATED', 'PENDING_ORDER', 'ORDER_CONFIRMED'], to: 'CLOSED', name: '关闭' },
} satisfies Record<string, { from: OrderStatus[]; to: OrderStatus; name: string }>

export type OrderAction = keyof typeof steps

export const orderActions = Object.keys(steps)
export const isOrderAction = (action: string): action is OrderAction => action in steps

/** Takes a step that the order's state allows; who does not get the goods gets the money back, and the mall the goods. */
export function moveOrder(world: World, order: Order, action: OrderAction) {
  takeStep(order, action, Date.now())
  if (!['CANCELED', 'CLOSED', 'ORDER_REJECTED'].includes(order.status)) return
  changeStock(order.lines, 1)
  for (const { kind, cents } of order.payments) {
    const fund = world.funds.find(candidate => candidate.kind === kind && candidate.entityId === order.entityId)
    if (fund) fund.cents += cents
  }
  for (const reverse of order.reverseOrders) {
    Object.assign(reverse, { reverseTradeOrderStatus: 'REVERSE_DONE', actualRefundAmt: reverse.applyRefundAmt })
  }
}

function takeStep(order: Order, action: OrderAction, at: number) {
  const { from, to, name } = steps[action]
  if (!from.some(status => status === order.status)) refuse(`订单${statusNames[order.status]}，不能${name}`)
  Object.assign(order, { status: to, updatedAt: at, steps: { ...order.steps, [action]: at } })
}

/** Takes goods out of their warehouses (-1) or puts them back (1). */
export function changeStock(lines: OrderLine[], sign: 1 | -1) {
  for (const { sku, storeHouseId, quantity } of lines) sku.stock[storeHouseId] = (sku.stock[storeHouseId] ?? 0) + sign * quantity
}

export const paidCents = ({ payments }: Order) =>
  sum(
    payments.filter(({ kind }) => kind !== 'REBATE'),
    ({ cents }) => cents,
  )

// Making one

export type OrderDraft = Pick<Order, 'shopId' | 'createdFrom' | 'deliveryWay' | 'address' | 'buyerRemark' | 'invoice'> & {
  lines: (Omit<Wanted, 'deliveryType' | 'provinceId'> & { storeHouseId: number })[]
  rebateLimitCents?: number
}

/** What an order costs: the confirmation page shows it and the order keeps it. */
export function priceOrder({ lines, deliveryWay, address, rebateLimitCents = 0 }: OrderDraft, world: World, buyer: Account) {
  const provinceId = address?.districtList[0]?.id
  const priced = priceTogether(
    lines.map(line => ({ ...line, deliveryType: deliveryWay, provinceId })),
    world,
    buyer,
  )
  // Rebate pays for a tenth of an order at most.
  const rebateCents = Math.min(rebateLimitCents, Math.floor(priced.payCents / 10))
  const shares = shareOut(
    rebateCents,
    priced.lines.map(({ payCents }) => payCents),
  )
  return {
    lines: priced.lines.map((line, index) => ({ ...line, payCents: line.payCents - (shares[index] ?? 0) })),
    skuCents: priced.originCents,
    discountCents: priced.discountCents,
    rebateCents,
    needPayCents: priced.payCents - rebateCents,
  }
}

export function createOrder(draft: OrderDraft, world: World, buyer: Account, createdAt = Date.now()): Order {
  const id = world.newId()
  const day = new Date(createdAt).toISOString().slice(2, 10).replaceAll('-', '')
  const code = `DD${day}${id}`
  const { lines, ...amounts } = priceOrder(draft, world, buyer)
  const { shopId, createdFrom, deliveryWay, address, buyerRemark, invoice } = draft
  return {
    id,
    code,
    status: 'CREATED',
    entityId: buyer.entity.entityId,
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

// What everybody has ordered before: one order in every state, and some special ones.

type Past = { hoursAgo: number; goods: [itemId: number, quantity: number][]; steps: OrderAction[]; evaluation?: string }

const past: Past[] = [
  {
    hoursAgo: 1,
    goods: [
      [10002, 30],
      [10012, 24],
    ],
    steps: [],
  },
  { hoursAgo: 5, goods: [[10041, 4]], steps: ['pay'] },
  { hoursAgo: 26, goods: [[10021, 60]], steps: ['pay', 'accept'] },
  {
    hoursAgo: 50,
    goods: [
      [10062, 12],
      [10072, 20],
    ],
    steps: ['pay', 'accept', 'ship'],
  },
  { hoursAgo: 70, goods: [[10091, 40]], steps: ['pay', 'accept', 'ship', 'deliver'] },
  {
    hoursAgo: 120,
    goods: [
      [10101, 30],
      [10106, 60],
    ],
    steps: ['pay', 'accept', 'ship', 'deliver', 'sign'],
  },
  { hoursAgo: 160, goods: [[10022, 50]], steps: ['pay', 'accept', 'askCancel'] },
  { hoursAgo: 200, goods: [[10142, 8]], steps: ['cancel'] },
  { hoursAgo: 260, goods: [[10121, 6]], steps: ['pay', 'reject'] },
  { hoursAgo: 400, goods: [[10006, 100]], steps: ['pay', 'accept', 'ship', 'deliver', 'sign', 'complete'] },
  {
    hoursAgo: 600,
    goods: [
      [10043, 10],
      [10048, 4],
    ],
    steps: ['pay', 'accept', 'ship', 'deliver', 'sign', 'complete'],
    evaluation: '包装完好，送货及时，师傅帮忙搬到了工地。',
  },
  { hoursAgo: 900, goods: [[10161, 2]], steps: ['close'] },
]

function createOrders(world: World): Order[] {
  return world.accounts
    .filter(({ role, isSubAccount }) => role !== 'SUPPLIER' && !isSubAccount)
    .flatMap(buyer => past.map(order => createPastOrder(order, world, buyer)))
}

/** Its goods have left the stock long ago, its money the accounts. */
function createPastOrder({ hoursAgo, goods, steps: taken, evaluation = '' }: Past, world: World, buyer: Account) {
  const hour = 3600000
  const createdAt = world.openedAt - hoursAgo * hour
  const lines = goods.flatMap(([itemId, quantity]) => {
    const item = world.items.find(({ id }) => id === itemId)
    const sku = item?.skus[0]
    return item && sku ? [{ item, sku, quantity, storeHouseId: 801 }] : []
  })
  const draft: OrderDraft = {
    shopId: lines[0]?.item.shopId ?? 0,
    createdFrom: 'CART',
    deliveryWay: 'PS',
    address: addresses(world).find(({ entityId, isDefault }) => isDefault && entityId === buyer.entity.entityId),
    buyerRemark: taken.length % 2 ? '送货前请提前一小时电话联系' : '',
    invoice: buyer.role === 'DEALER' ? defaultTitle(world, buyer) : undefined,
    lines,
  }
  const order = createOrder(draft, world, buyer, createdAt)
  taken.forEach((step, index) => {
    takeStep(order, step, createdAt + ((index + 1) * hoursAgo * hour) / (taken.length + 2))
  })
  const paysFromAccounts = world.funds.some(({ entityId }) => entityId === order.entityId)
  if (order.steps.pay) {
    order.payments = [{ id: world.newId(), kind: paysFromAccounts ? 'ADVANCE_NORMAL' : 'OFFLINE', cents: order.needPayCents }]
  }
  if (evaluation) Object.assign(order, { evaluation, evaluationScore: 5 })
  if (order.steps.reject) order.refuseReason = '所选仓库近期停运，请更换发货仓后重新下单。'
  return order
}
