import type { OrderPackage } from '@/pages/orders/packages'
import { id, text } from './arguments'
import { shopRecord, storehouseOf } from './goodsRecords'
import { type FieldsReadOf, flow } from './mall'
import { findOrder, ownOrders } from './orders/orderBook'
import type { Order, Shipment } from './orders/orderRecord'
import { lineRecord } from './orders/orders'
import type { World } from './world/world'

flow('trade2b_ListPackageByOrderFlow', { id, tradeType: text.optional() }, (asked, caller) => {
  const order = findOrder(caller, asked.id)
  return order.shipments.map(shipment => packageRecord(shipment, order, caller.world))
})

/** A package by its id, including returned ones. */
flow('trade2b_QueryFulfillmentProgressLogisticsFlow', { id }, (asked, caller) =>
  ownOrders(caller).flatMap(order =>
    [order, ...order.reverseOrders]
      .flatMap(({ shipments }) => shipments)
      .filter(shipment => shipment.id === asked.id)
      .map(shipment => packageRecord(shipment, order, caller.world)),
  ),
)

function packageRecord(shipment: Shipment, order: Order, world: World) {
  const shop = world.shops.find(known => known.id === order.shopId)
  const { parts, carrier, shippedAt, deliveredAt, signedAt } = shipment
  const from = storehouseOf(parts[0]?.line.storeHouseId ?? 0).fullAddress
  const isReturn = !order.shipments.includes(shipment)
  const events = [
    { at: shippedAt, context: isReturn ? '买家已寄出退货' : `【${from}】商品已出库，由专车配送`, signForStatus: '已发货' },
    { at: deliveredAt, context: '已送达收货地址，请验货后签收', signForStatus: '待签收' },
    { at: signedAt, context: `已签收，签收人：${order.address?.personName ?? '本人'}`, signForStatus: '已签收' },
  ]
  return {
    id: shipment.id,
    shop: shop && shopRecord(shop),
    fulfillmentProgressStatus: signedAt ? 'SIGN_IN' : 'SEND_DELIVERY',
    fulfillmentProgressLineList: parts.map(({ line, quantity }) => ({
      tradeOrderLine: lineRecord(line, order, world),
      actualExecuteQty: quantity,
      itemId: line.item.id,
    })),
    operationList: deliveredAt && !signedAt && order.role !== 'DEALER' ? [{ operation: 'signFor' }] : [],
    serviceCode: shipment.trackingNumber,
    fulfillmentServiceProvider: carrier,
    logisticsList: events.flatMap(({ at, ...event }) => (at ? [{ ...event, ftime: timeText(at) }] : [])).toReversed(),
  } satisfies FieldsReadOf<OrderPackage>
}

const timeText = (at: number) => new Date(at + 8 * 3600000).toISOString().slice(0, 19).replace('T', ' ')
