import Big from 'big.js'
import { FORMAT, formatDate } from '@/vocabulary/dates'
import { round } from '@/vocabulary/formatPrice'
import type { DeliveryMode, DeliveryOrder, DeliveryOrderLine, VehicleTransportation } from './service'
import { DELIVERY_MODEL_DICT } from './words'

// A pick-up order while it is being created.

export type PickUp = {
  shopId?: number
  /** A date without a time. */
  expectedDeliveryDate?: number
  contactName?: string
  contactMode?: string
  lines: DeliveryOrderLine[]
  vehicle?: Partial<VehicleTransportation>
  remark?: string
}

/** A step of the wizard. `check` resolves to its validated values, or shows the errors and resolves to undefined. */
export type StepHandle = { check: () => Promise<Partial<PickUp> | undefined> }

/** Exact totals in kilograms and cubic metres. */
export function totalsOf(lines: readonly DeliveryOrderLine[]) {
  const total = (each: 'grossWeight' | 'standardVolume') =>
    lines.reduce((sum, line) => sum.plus(new Big(line.thisDeliveryNum ?? 0).times(line[each] ?? 0)), new Big(0)).toNumber()
  return { totalDeliveryWeight: total('grossWeight'), totalDeliveryVolume: total('standardVolume') }
}

/** If the shop delivers one line, it delivers all of them. */
export const modeOf = (lines: readonly DeliveryOrderLine[]): DeliveryMode =>
  lines.some(({ deliveryMode }) => deliveryMode === '01') ? '01' : '02'

/** Maximum quantity of a line. Goods taken as ordered can be taken completely. */
export const maxQuantityOf = (line: DeliveryOrderLine, isInstant: boolean) =>
  isInstant
    ? (line.orderNum ?? 0)
    : (line.toDeliveryNum || line.deliveryStockNum || line.applyingDeliveryNum || 0) - (line.applyingDeliveryNum ?? 0)

/** The buyers' remarks on the sales orders of the goods. */
export function remarksOf(lines: readonly DeliveryOrderLine[]) {
  const codes = lines.map(orderCodeOf)
  return lines
    .filter((line, index) => line.orderBuyerRemarks && codes.indexOf(codes[index]) === index)
    .map(line => `${orderCodeOf(line)}:${line.orderBuyerRemarks};`)
    .join('')
}

export const orderCodeOf = ({ tradeOrderNo, tradeOrder }: DeliveryOrderLine) => tradeOrderNo ?? tradeOrder?.tradeOrderCode

/** Request body. Fields of `order` that cannot be edited here are sent back unchanged. */
export function toRequest(pickUp: PickUp, order: Partial<DeliveryOrder>) {
  const { lines, shopId, vehicle, remark = '', expectedDeliveryDate, contactName, contactMode } = pickUp
  const deliveryMode = modeOf(lines)
  const { deliveryOrderLineList, vehicleTransportation, ...unchanged } = order
  return {
    deliverySourceChannel: 'H5_MALL',
    ...unchanged,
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

export type PickUpOrder = ReturnType<typeof toRequest>

type Question = readonly [title: string, remark: string]

/** Questions to confirm before sending. Returns undefined if the goods do not fit on the truck. */
export function questionsBeforeSubmit(order: PickUpOrder): Question[] | undefined {
  const room = remainingCapacity(order)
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

/** Remaining capacity in kilograms and cubic metres. Negative if the goods exceed it. */
function remainingCapacity({ vehicleTransportation, totalDeliveryWeight, totalDeliveryVolume }: PickUpOrder) {
  const { fullCapacity = 0, fullVolume = 0 } = vehicleTransportation ?? {}
  return {
    weight: fullCapacity && new Big(fullCapacity).times(1000).minus(round(totalDeliveryWeight)).toNumber(),
    volume: fullVolume && new Big(fullVolume).minus(round(totalDeliveryVolume)).toNumber(),
  }
}
