import Big from 'big.js'
import { FORMAT, formatDate } from '@/vocabulary/dates'
import { round } from '@/vocabulary/formatPrice'
import type { DeliveryMode, DeliveryOrder, DeliveryOrderLine, VehicleTransportation } from './service'
import { DELIVERY_MODEL_DICT } from './words'

// What a pick-up order comes to while it is being made.

export type PickUp = {
  shopId?: number
  /** A day. */
  expectedDeliveryDate?: number
  contactName?: string
  contactMode?: string
  lines: DeliveryOrderLine[]
  vehicle?: Partial<VehicleTransportation>
  remark?: string
}

/** A step of its making gives what has been entered there once it is right; what is wrong has been said. */
export type StepHandle = { check: () => Promise<Partial<PickUp> | undefined> }

/** Of what is taken: kilograms and cubic metres, exactly. */
export function totalsOf(lines: readonly DeliveryOrderLine[]) {
  const total = (each: 'grossWeight' | 'standardVolume') =>
    lines.reduce((sum, line) => sum.plus(new Big(line.thisDeliveryNum ?? 0).times(line[each] ?? 0)), new Big(0)).toNumber()
  return { totalDeliveryWeight: total('grossWeight'), totalDeliveryVolume: total('standardVolume') }
}

/** Where the shop brings one line, it brings all of them. */
export const modeOf = (lines: readonly DeliveryOrderLine[]): DeliveryMode =>
  lines.some(({ deliveryMode }) => deliveryMode === '01') ? '01' : '02'

/** The most of a line that can be taken. Goods taken as ordered may be taken whole. */
export const mostOf = (line: DeliveryOrderLine, isInstant: boolean) =>
  isInstant
    ? (line.orderNum ?? 0)
    : (line.toDeliveryNum || line.deliveryStockNum || line.applyingDeliveryNum || 0) - (line.applyingDeliveryNum ?? 0)

/** What buyers have remarked on the orders that the goods are from. */
export function remarksOf(lines: readonly DeliveryOrderLine[]) {
  const codes = lines.map(orderCodeOf)
  return lines
    .filter((line, index) => line.orderBuyerRemarks && codes.indexOf(codes[index]) === index)
    .map(line => `${orderCodeOf(line)}:${line.orderBuyerRemarks};`)
    .join('')
}

export const orderCodeOf = ({ tradeOrderNo, tradeOrder }: DeliveryOrderLine) => tradeOrderNo ?? tradeOrder?.tradeOrderCode

/** As the mall takes it. `order` is the one that is changed: what is not entered here goes back as it came. */
export function toSave(pickUp: PickUp, order: Partial<DeliveryOrder>) {
  const { lines, shopId, vehicle, remark = '', expectedDeliveryDate, contactName, contactMode } = pickUp
  const deliveryMode = modeOf(lines)
  const { deliveryOrderLineList, vehicleTransportation, ...kept } = order
  return {
    deliverySourceChannel: 'H5_MALL',
    ...kept,
    contactName,
    contactMode,
    expectedDeliveryDate: formatDate(expectedDeliveryDate, '', FORMAT.dTime),
    shop: { id: shopId },
    deliveryMode,
    distributeVehicleType: DELIVERY_MODEL_DICT[deliveryMode].value,
    ...totalsOf(lines),
    deliveryOrderLineList: lines.map(({ deliveryAddress, receivingAddress, ...line }) => ({
      ...line,
      deliveryAddress: { id: deliveryAddress?.id },
      receivingAddress: { id: receivingAddress?.id },
    })),
    orderBuyerRemarks: remark,
    ...(deliveryMode === '02' && { vehicleTransportation: vehicle, orderMarks: remark }),
  }
}

export type PickUpOrder = ReturnType<typeof toSave>

type Question = readonly [title: string, remark: string]

/** What a dealer is asked before it is sent; nothing where the goods do not fit on the truck. */
export function questionsBefore(order: PickUpOrder): Question[] | undefined {
  const room = roomLeft(order)
  if (room.weight < 0 || room.volume < 0) return undefined
  const [first, ...others] = order.deliveryOrderLineList
  const differs = (of: (line: PickUpOrder['deliveryOrderLineList'][number]) => unknown) =>
    others.some(line => first && of(line) !== of(first))
  const questions: [when: boolean, ...Question][] = [
    [
      room.weight > 0 || room.volume > 0,
      '载重校验',
      `${room.weight ? `提货重量距离满载条件还差${room.weight}kg,` : ''}${room.volume ? `提货体积距离满载条件还差${room.volume}m³,` : ''}是否继续?`,
    ],
    [differs(line => line.deliveryAddress.id), '注意', '您所选择的提货商品存在不同的发货地区，可能存在额外运输费用，是否继续'],
    [
      differs(line => line.receivingAddress.id) || differs(line => line.fullReceivingAddress),
      '注意',
      '您所选择的提货商品存在不同的收货地区或者收货详情地址',
    ],
    [
      differs(line => line.deliveryMode),
      '注意',
      '您所选择的提货明细中同时包含了交货方式为“自提”和“配送”的订单，需要自行支付额外运输费用，是否继续',
    ],
    [true, '确认提交', '确认针对所选的商品发起提货，等待商家审核'],
  ]
  return questions.filter(([when]) => when).map(([, title, remark]) => [title, remark])
}

/** Kilograms and cubic metres that would still fit; below 0 where there is too much. */
function roomLeft({ vehicleTransportation, totalDeliveryWeight, totalDeliveryVolume }: PickUpOrder) {
  const { fullCapacity = 0, fullVolume = 0 } = vehicleTransportation ?? {}
  return {
    weight: fullCapacity && new Big(fullCapacity).times(1000).minus(round(totalDeliveryWeight)).toNumber(),
    volume: fullVolume && new Big(fullVolume).minus(round(totalDeliveryVolume)).toNumber(),
  }
}
