import { anyOf, id, list, looseRecord, number, one, oneOf, paged, period, record, text } from './arguments'
import { storeRecord } from './goodsRecords'
import { type Caller, companyRecords, controller, get, type Owned, page, refuse } from './mall'
import { orders } from './orders/orderBook'
import { moveOrder } from './orders/orderMoves'
import { availableOf, isOver, type Order, type OrderFields, type OrderLine, type Part } from './orders/orderRecord'
import { sum } from './world/money'
import { font, picture } from './world/pictures'
import type { World } from './world/world'

// Pick-up orders for goods of paid orders, which the dealer fetches or has delivered.

type Status = 'TO_CONFIRMED' | 'PENDING_ORDER' | 'TO_SHIPPING' | 'SHIPPING' | 'ARRIVAL' | 'SIGNED' | 'CANCELED' | 'REJECTED'
type Taken = Part & { order: Order; receivingArea?: Area; fullReceivingAddress?: string }
type Area = { id: number; districtName?: string }
type PickUp = {
  code: string
  status: Status
  shopId: number
  taken: Taken[]
  expectedAt: number
  contactName: string
  contactMode: string
  mode: '01' | '02'
  truck?: object
  remark: string
  createdAt: number
  updatedAt: number
  arrivedAt?: number
}

const day = 86400000
const modes = { '01': ['配送', '店铺配车'], '02': ['自提', '自行配车'] } as const

/** Initial pick-up orders of a dealer, some of them in progress. */
export const pickUps = companyRecords<PickUp>('提货单', ({ role, nickname, mobile, entity }, world) => {
  if (!['DEALER', 'BIG_CONSUMER_X'].includes(role)) return []
  const own = orders.all(world).filter(order => order.entityId === entity.entityId)
  const createPickUp = (order: Order, status: Status, daysAgo: number): PickUp => {
    const key = world.newId()
    return {
      code: `TH${key}`,
      status,
      shopId: order.shopId,
      taken: order.lines.map(line => ({ order, line, quantity: Math.ceil(line.quantity / 4) })),
      expectedAt: world.openedAt + (2 - daysAgo) * day,
      contactName: nickname,
      contactMode: mobile,
      mode: '01',
      remark: '',
      createdAt: world.openedAt - daysAgo * day,
      updatedAt: world.openedAt - daysAgo * day,
      arrivedAt: status === 'ARRIVAL' || status === 'SIGNED' ? world.openedAt - daysAgo * day : undefined,
    }
  }
  const open = own.filter(({ status }) => status === 'ORDER_CONFIRMED')
  const sent = own.filter(({ status }) => status === 'TO_BE_RECEIVED')
  const past = own.filter(({ status }) => status === 'DONE')
  return [
    ...open
      .slice(0, 1)
      .flatMap(order => [
        createPickUp(order, 'TO_CONFIRMED', 0),
        createPickUp(order, 'PENDING_ORDER', 1),
        createPickUp(order, 'REJECTED', 2),
      ]),
    ...sent.slice(0, 1).map(order => createPickUp(order, 'SHIPPING', 1)),
    ...sent.slice(1, 2).map(order => createPickUp(order, 'ARRIVAL', 2)),
    ...past.flatMap(order => [4, 9, 16].map(daysAgo => createPickUp(order, daysAgo === 16 ? 'CANCELED' : 'SIGNED', daysAgo * 2))),
  ]
})

/** The company's pick-up orders, latest change first. They are signed automatically a week after the arrival. */
function ownPickUps(caller: Caller) {
  const { world } = caller
  const own = pickUps.own(caller)
  for (const pickUp of own) {
    if (pickUp.status === 'ARRIVAL' && Number(pickUp.arrivedAt) < world.now() - 7 * day) move(world, pickUp, 'sign')
  }
  return own.toSorted((a, b) => b.updatedAt - a.updatedAt || b.id - a.id)
}
const find = (caller: Caller, key: number) => ownPickUps(caller).find(({ id }) => id === key) ?? refuse('提货单不存在')

/** Goods of cancelled orders drop out of the pick-up order. */
const goodsOf = ({ taken }: PickUp) => taken.filter(({ order }) => !isOver(order))
const statusOf = (pickUp: PickUp) => (goodsOf(pickUp).length ? pickUp.status : 'CANCELED')
const isApplying = (pickUp: PickUp) => ['TO_CONFIRMED', 'PENDING_ORDER', 'TO_SHIPPING'].includes(statusOf(pickUp))

/** Pieces requested in other pick-up orders. */
const applyingOf = (world: World, line: OrderLine, but?: PickUp) =>
  sum(
    pickUps
      .all(world)
      .filter(pickUp => pickUp !== but && isApplying(pickUp))
      .flatMap(({ taken }) => taken.filter(part => part.line === line)),
    ({ quantity }) => quantity,
  )

const toTake = (order: OrderFields, line: OrderLine) => availableOf(order, line, 'CANCEL_BEFORE_DELIVERY')

/** Paid lines that are waiting for delivery. */
const openLines = ({ world, user }: Caller) =>
  orders
    .of(world, user)
    .filter(({ status }) => ['PENDING_ORDER', 'ORDER_CONFIRMED', 'TO_BE_RECEIVED'].includes(status))
    .flatMap(order => order.lines.map(line => ({ order, line })))
    .filter(({ order, line }) => toTake(order, line) > 0)

function lineRecord(order: Order, line: OrderLine, world: World, pickUp?: PickUp) {
  const { item, sku, quantity } = line
  const districtList = order.address?.districtList ?? []
  const at = (level: number) => districtList.find(({ districtLevel }) => districtLevel === level)
  const part = pickUp?.taken.find(known => known.line === line)
  const mode = order.deliveryWay === 'SELF' ? '02' : '01'
  const applying = applyingOf(world, line, pickUp)
  const store = storeRecord(line.storeHouseId).address
  const { length, width, height, weight } = item.measures
  return {
    id: line.id,
    tradeOrderLineId: line.id,
    tradeOrderNo: order.code,
    tradeOrder: { id: order.id, tradeOrderCode: order.code, deliveryModeDict: mode, receiveAddress: { districtList } },
    tradeOrderLineNo: line.code,
    tradeOrderLine: { id: line.id, tradeOrderLineCode: line.code },
    skuName: item.name,
    skuInfo: { skuName: item.name, attributes: sku.attributes },
    stockUnitName: item.saleUnit.unitName,
    orderNum: quantity,
    toDeliveryNum: pickUp && !isApplying(pickUp) && statusOf(pickUp) !== 'REJECTED' ? undefined : toTake(order, line),
    applyingDeliveryNum: applying,
    deliveryStockNum: part?.quantity,
    thisDeliveryNum: part?.quantity,
    grossWeight: weight,
    standardVolume: Math.round((length * width * height) / 100000) / 10000,
    deliveryMode: mode,
    deliveryModeName: modes[mode][0],
    deliveryAddress: { id: line.storeHouseId, districtList: store.districtList },
    receivingAddress: { id: order.address?.id, districtList },
    receivingProvince: at(1),
    receivingCity: at(2),
    receivingArea: part?.receivingArea ?? at(3),
    fullReceivingAddress: part?.fullReceivingAddress ?? order.address?.detailAddress,
    orderBuyerRemarks: order.buyerRemark,
  }
}

function pickUpRecord(pickUp: Owned<PickUp>, world: World) {
  const { mode, shopId } = pickUp
  const taken = goodsOf(pickUp).length ? goodsOf(pickUp) : pickUp.taken
  const shop = world.shops.find(known => known.id === shopId)
  const total = (of: (line: ReturnType<typeof lineRecord>) => number) =>
    Math.round(sum(taken, ({ order, line, quantity }) => quantity * of(lineRecord(order, line, world))) * 1000000) / 1000000
  return {
    id: pickUp.id,
    deliveryOrderNo: pickUp.code,
    deliveryStatus: statusOf(pickUp),
    shop: { id: shopId, shopName: shop?.shopName },
    deliveryMode: mode,
    deliveryModeName: modes[mode][0],
    distributeVehicleType: mode === '01' ? 'SHOP' : 'SELF',
    distributeVehicleTypeName: modes[mode][1],
    contactName: pickUp.contactName,
    contactMode: pickUp.contactMode,
    expectedDeliveryDate: pickUp.expectedAt,
    arrivalDate: pickUp.arrivedAt,
    createdAt: pickUp.createdAt,
    totalDeliveryWeight: total(({ grossWeight }) => grossWeight),
    totalDeliveryVolume: total(({ standardVolume }) => standardVolume),
    vehicleTransportation: pickUp.truck,
    orderBuyerRemarks: pickUp.remark,
    deliverySourceChannel: 'H5_MALL',
    deliveryOrderLineList: taken.map(({ order, line }) => lineRecord(order, line, world, pickUp)),
  }
}

const pickUpCall = 'domain_trade2b_FrontDeliveryOrderController'

const conditions = {
  deliveryStatus: anyOf(text).optional(),
  deliveryOrderNo: one(text).optional(),
  deliveryMode: anyOf(text).optional(),
  shop: record({ id: anyOf(id) }).optional(),
  createdAt: period.optional(),
  deliveryOrderLineList: record({ tradeOrder: record({ tradeOrderCode: one(text) }) }).optional(),
}

controller(pickUpCall, 'paging', paged(conditions), (query, caller) => {
  const { deliveryStatus, deliveryOrderNo = '', deliveryMode, shop, createdAt, deliveryOrderLineList: lines } = query
  const rows = ownPickUps(caller).filter(
    pickUp =>
      (!deliveryStatus || deliveryStatus.includes(statusOf(pickUp))) &&
      pickUp.code.includes(deliveryOrderNo) &&
      (!deliveryMode || deliveryMode.includes(pickUp.mode)) &&
      (!shop || shop.id.includes(pickUp.shopId)) &&
      (!createdAt || createdAt.includes(pickUp.createdAt, day)) &&
      (!lines || pickUp.taken.some(({ order }) => order.code.includes(lines.tradeOrder.tradeOrderCode))),
  )
  const { data, total } = page(rows, query)
  return { data: data.map(pickUp => pickUpRecord(pickUp, caller.world)), total }
})

controller(pickUpCall, 'details', paged({ id }), (asked, caller) => {
  const { deliveryOrderLineList: lines, ...facts } = pickUpRecord(find(caller, asked.id), caller.world)
  return { ...facts, deliveryOrderLineList: lines.map(({ toDeliveryNum, tradeOrderLineId, thisDeliveryNum, ...taken }) => taken) }
})
controller(pickUpCall, 'detail4Edit', { id }, (asked, caller) => pickUpRecord(find(caller, asked.id), caller.world))

controller(pickUpCall, 'renderDeliveryOrder', { tradeOrderCode: text }, ({ tradeOrderCode }, caller) => {
  const lines = openLines(caller).filter(({ order }) => order.code === tradeOrderCode)
  const [first] = lines
  if (!first) return refuse('该订单没有可提货的商品')
  const shop = caller.world.shops.find(({ id: key }) => key === first.order.shopId)
  return {
    shop: { id: shop?.id, shopName: shop?.shopName },
    deliveryOrderLineList: lines.map(({ order, line }) => lineRecord(order, line, caller.world)),
  }
})

controller(pickUpCall, 'pageDeliveryShopByCurrentDealer', paged({ shopName: record({ value: text }) }), (query, caller) => {
  const own = new Set(openLines(caller).map(({ order }) => order.shopId))
  const shops = caller.world.shops.filter(({ id: key }) => own.has(key))
  return page(
    shops.map(({ id: key, shopName }) => ({ id: key, shopName })),
    query,
  )
})

const goods = { shop: record({ id: anyOf(id) }) }

controller(
  'domain_trade2b_FrontDeliveryGoodsLineController',
  'paging4SaveDeliveryOrderOnMobile',
  paged(goods),
  (query, caller) => {
    const word = query.queryParams?.fuzzyValue ?? ''
    const rows = openLines(caller).filter(
      ({ order, line }) =>
        query.shop.id.includes(order.shopId) && [order.code, line.code, line.item.name].some(known => known.includes(word)),
    )
    const { data, total } = page(rows, query)
    return { data: data.map(({ order, line }) => lineRecord(order, line, caller.world)), total }
  },
)

const area = looseRecord({ id, districtName: text.optional() })
const optionalText = text.optional()
const measure = number.optional()
const truck = looseRecord({
  ...{
    carrier: optionalText,
    vehicleType: optionalText,
    vehicleNo: optionalText,
    driverName: optionalText,
    driverContactPhone: optionalText,
  },
  ...{
    loadCapacity: measure,
    fullCapacity: measure,
    fullVolume: measure,
    vehicle: looseRecord({ id: id.optional() }).optional(),
  },
})
const line = looseRecord({
  tradeOrderLineId: id,
  thisDeliveryNum: number.positive(),
  receivingArea: area.optional(),
  fullReceivingAddress: text.optional(),
})
const saved = looseRecord({
  id: id.optional(),
  shop: record({ id }),
  expectedDeliveryDate: text.regex(/^\d{4}-\d\d-\d\d \d\d:\d\d:\d\d$/),
  contactName: text.min(1),
  contactMode: text.min(1),
  deliveryMode: oneOf('01', '02'),
  deliveryOrderLineList: list(line).min(1),
  vehicleTransportation: truck.optional(),
  orderBuyerRemarks: text.optional(),
})

function save(status: Status) {
  return (order: (typeof saved)['_output'], caller: Caller) => {
    const { world } = caller
    const former = order.id ? find(caller, order.id) : undefined
    if (former && !['REJECTED', 'PENDING_ORDER'].includes(statusOf(former))) refuse('提货单状态有变动，请刷新后重试')
    const taken = order.deliveryOrderLineList.map(({ tradeOrderLineId, thisDeliveryNum: quantity, ...changes }) => {
      const found = openLines(caller).find(known => known.line.id === tradeOrderLineId) ?? refuse('商品已全部提走，请刷新后重试')
      const most = toTake(found.order, found.line) - applyingOf(world, found.line, former)
      if (quantity > most) refuse(`${found.line.item.name}最多可提${most}${found.line.item.saleUnit.unitName}`)
      return { ...found, ...changes, quantity }
    })
    const facts = {
      status,
      shopId: order.shop.id,
      taken,
      expectedAt: Date.parse(`${order.expectedDeliveryDate.replace(' ', 'T')}+08:00`),
      contactName: order.contactName,
      contactMode: order.contactMode,
      mode: order.deliveryMode,
      truck: order.vehicleTransportation,
      remark: order.orderBuyerRemarks ?? '',
      updatedAt: world.now(),
    }
    if (former) Object.assign(former, facts)
    else pickUps.add(caller, { code: `TH${world.newId()}`, createdAt: world.now(), ...facts })
    return true
  }
}

controller(pickUpCall, 'saveDeliveryOrder', saved, save('TO_CONFIRMED'))
controller(pickUpCall, 'saveImmediateDeliveryOrder', saved, save('PENDING_ORDER'))

// Status changes

const steps = {
  accept: { from: ['TO_CONFIRMED', 'PENDING_ORDER'], to: 'TO_SHIPPING' },
  reject: { from: ['TO_CONFIRMED', 'PENDING_ORDER'], to: 'REJECTED' },
  ship: { from: ['TO_SHIPPING'], to: 'SHIPPING' },
  arrive: { from: ['SHIPPING'], to: 'ARRIVAL' },
  sign: { from: ['SHIPPING', 'ARRIVAL'], to: 'SIGNED' },
  cancel: { from: ['TO_CONFIRMED', 'REJECTED'], to: 'CANCELED' },
} satisfies Record<string, { from: Status[]; to: Status }>

/** Shipping and signing also apply to the orders that the goods come from. */
function move(world: World, pickUp: PickUp, step: keyof typeof steps) {
  const { from, to } = steps[step]
  if (!from.some(status => status === statusOf(pickUp))) refuse('提货单状态有变动，请刷新后重试')
  const taken = goodsOf(pickUp)
  for (const order of new Set(taken.map(part => part.order))) {
    const parts = taken.filter(part => part.order === order)
    if (step === 'ship') moveOrder(world, order, 'ship', parts)
    if (step === 'arrive' || step === 'sign') {
      if (order.status === 'TO_BE_RECEIVED') moveOrder(world, order, step === 'arrive' ? 'deliver' : 'sign')
    }
  }
  Object.assign(pickUp, { status: to, updatedAt: world.now(), ...(step === 'arrive' && { arrivedAt: world.now() }) })
  return true
}

controller(pickUpCall, 'cancelDelivery', { id }, (asked, caller) => move(caller.world, find(caller, asked.id), 'cancel'))
controller(pickUpCall, 'confirmSign', { id }, (asked, caller) => move(caller.world, find(caller, asked.id), 'sign'))

/** Moves the most recently changed pick-up order on behalf of a tester. */
export function movePickUp(world: World, action: string) {
  const [last] = pickUps.all(world).toSorted((a, b) => b.updatedAt - a.updatedAt || b.id - a.id)
  if (!isStep(action)) return refuse(`未知操作：${action}，可用操作：${Object.keys(steps).join('、')}`)
  move(world, last ?? refuse('没有提货单'), action)
  return steps[action].to
}

const isStep = (action: string): action is keyof typeof steps => action in steps

controller('domain_trade2b_DeliveryOrderController', 'queryTrack', { id }, (asked, caller) => ({
  value: `${caller.origin}/pictures/track/${find(caller, asked.id).code}.svg`,
}))

get('/pictures/track/:file', looseRecord({ file: text }), ({ file }) =>
  picture(
    390,
    600,
    `<rect width="390" height="600" fill="#EEF3EA"/><path d="M40 520 C 120 400 200 420 240 260 S 330 140 350 80" fill="none" stroke="#4A90D9" stroke-width="8"/>
    <circle cx="240" cy="260" r="12" fill="#D0010E"/><text x="195" y="40" font-size="18" text-anchor="middle" fill="#333" ${font}>${file.replace('.svg', '')} 运输中</text>`,
  ),
)
