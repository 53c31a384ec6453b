import type { ReverseTradeOrder } from '@/pages/afterSales/service'
import { anyOf, file, id, list, looseRecord, none, number, oneOf, paged, period, record, reference, text } from './arguments'
import { shopRecord, skuRecord } from './goodsRecords'
import { type Caller, controller, type FieldsReadOf, flow, func, page, refuse } from './mall'
import { findOrder, ownOrders } from './orders/orderBook'
import { spentCents } from './orders/orderMoves'
import {
  availableOf,
  isOpen,
  type Order,
  type OrderFields,
  type OrderLine,
  type ReverseAction,
  type ReverseOrder,
  type ReverseStatus,
} from './orders/orderRecord'
import { carriers, fileRequest, moveRequest, type StepDetails } from './orders/reverseBook'
import { amount, sum } from './world/money'
import type { World } from './world/world'

// Pages for cancelled and returned goods.

const ownRequests = (caller: Caller) =>
  ownOrders(caller).flatMap(order => order.reverseOrders.map(request => ({ order, request })))

const find = (caller: Caller, key: unknown) =>
  ownRequests(caller).find(({ request }) => request.id === Number(key)) ?? refuse('售后单不存在')

const conditions = {
  reverseTradeOrderType: text.optional(),
  reverseTradeOrderId: record({ value: text }).optional(),
  shopBO: record({ id: anyOf(id) }).optional(),
  reverseTradeOrderStatus: text.optional(),
  createdAt: period.optional(),
}

func('domain_trade2b_PagingB2BSaleReverseOrderForMallFrontFunc', paged(conditions), (query, caller) => {
  const { reverseTradeOrderType: type, reverseTradeOrderStatus: status, shopBO, createdAt } = query
  const word = query.reverseTradeOrderId?.value.trim() ?? ''
  const rows = ownRequests(caller)
    .filter(
      ({ order, request }) =>
        (!type || request.type === type) &&
        (!status || request.status === status) &&
        [request.code, order.code].some(code => code.includes(word)) &&
        (!shopBO || shopBO.id.includes(order.shopId)) &&
        (!createdAt || createdAt.includes(request.history[0]?.at ?? 0)),
    )
    .toSorted((a, b) => changedAt(b.request) - changedAt(a.request) || b.request.id - a.request.id)
  const { data, total } = page(rows, query)
  return { data: data.map(row => requestRecord(row, caller.world)), total }
})

const changedAt = ({ history }: ReverseOrder) => history.at(-1)?.at ?? 0

func('domain_trade2b_DetailB2BSaleReverseOrderFunc', { id }, (asked, caller) =>
  requestRecord(find(caller, asked.id), caller.world),
)

/** A request as shown on its own pages and on the order page. */
export function requestRecord({ order, request }: { order: Order; request: ReverseOrder }, world: World) {
  const shop = world.shops.find(({ id: key }) => key === order.shopId)
  const { parts, history, refunds, status } = request
  return {
    id: request.id,
    reverseTradeOrderId: request.code,
    tradeOrderBO: { id: order.id, tradeOrderCode: order.code },
    tradeOrderCode: order.code,
    reverseTradeOrderType: request.type,
    reverseTradeOrderStatus: status,
    reverseTradeOrderCancelTypeDict: request.isFull ? 'FULL_CANCEL' : 'PARTITION_CANCEL',
    reverseTradeSource: 'PC_MALL',
    shopBO: shop && shopRecord(shop),
    receiveAddress: order.address && { districtList: order.address.districtList },
    isQCApproveReject: !!request.inspectionRefusal,
    operationList: offers[status] ?? [],
    reverseTradeOrderLineBOList: parts.map(({ id: key, line, quantity, cents }) => ({
      id: key,
      skuBO: {
        id: line.sku.skuId,
        name: line.item.name,
        image: line.item.mainImage,
        attributes: line.sku.attributes,
        item: { id: line.item.id },
      },
      shopBO: { id: order.shopId },
      reverseLineSaleNum: quantity,
      reverseLineAmt: amount(cents),
      tradeOrderLineBO: { skuPromotionCampaignTO: line.promotions },
    })),
    createdAt: history[0]?.at,
    orderTime: history[0]?.at,
    paidAmt: amount(spentCents(order)),
    applyRefundAmt: amount(request.applyCents),
    // The expected amount until the refund was made.
    actualRefundAmt: amount(refunds.length ? sum(refunds, ({ cents }) => cents) : request.applyCents),
    reverseTradeOrderRefundBOList: refunds
      .filter(({ kind }) => kind !== 'OFFLINE')
      .map(({ kind, cents }) => ({ reverseOrderModeDict: kind, refundAmt: amount(cents) })),
    reverseReason: request.reason,
    reverseAttachment: { files: request.pictures },
    reverseNotes: { auditRejectReason: request.auditRefusal, qcRejectReason: request.inspectionRefusal },
    remarksList: request.remarks.map(({ text: remarks, at }) => ({ remarks, createdAt: at })),
    reverseTradeOrderStatusTimeLineBOS: history.map(({ id: key, status: reached, at }) => ({
      id: key,
      currentReverseTradeOrderStatus: reached,
      currentStatus: reached,
      createdAt: at,
    })),
    fulfillmentProgressList: request.shipments.map(shipment => ({
      id: shipment.id,
      fulfillmentProgressBusinessType: 'AFTER_SALE_RETURN',
      fulfillmentProgressStatus: shipment.signedAt ? 'SIGN_IN' : 'SEND_DELIVERY',
    })),
  } satisfies FieldsReadOf<ReverseTradeOrder>
}

const offers: Partial<Record<ReverseStatus, string[]>> = {
  WAITING_FOR_AUDIT_BY_SELLER: ['cancelAfterSales'],
  WAITING_FOR_BUYER_RETURN: ['cancelAfterSales', 'returnItems', 'checkSellerRejectReason'],
  REVERSE_CLOSE: ['checkSellerRejectReason'],
}

// Actions of the buyer

/** Shipped and unshipped quantities of each line. Every request starts with these. */
controller('domain_trade2b_FrontReverseController', 'listTraderOrderLineReverseSku', { id }, (asked, caller) => {
  const order = findOrder(caller, asked.id)
  return order.lines.map(line => ({
    tradeOrderLineId: line.id,
    skuInfo: {
      ...skuRecord(line.item, line.sku),
      item: { id: line.item.id, defaultSkuId: line.item.skus[0]?.skuId },
      shopItem: { site: { id: order.shopId } },
    },
    skuName: line.item.name,
    tradeOrderQty: line.quantity,
    salePrc: amount(line.kind === 'GIFT' ? 0 : line.unitCents),
    deliveriedQty: availableOf(order, line, 'CANCEL_AFTER_DELIVERY'),
    notDeliveryQty: availableOf(order, line, 'CANCEL_BEFORE_DELIVERY'),
    resverseStatus: stateOf(order, line),
  }))
})

function stateOf({ reverseOrders }: OrderFields, line: OrderLine) {
  const own = reverseOrders.filter(({ parts }) => parts.some(part => part.line === line))
  if (own.some(isOpen)) return 'PROCESSING'
  const last = own.at(-1)?.status
  return !last ? 'NOT_REQUESTED' : last === 'REVERSE_DONE' ? 'DONE' : 'CANCELED'
}

const wish = looseRecord({
  tradeOrderLineBO: reference,
  reverseLineSaleNum: number.positive(),
  derivativeSku: looseRecord({ skuId: id }).optional(),
})

const application = {
  tradeOrderId: id,
  reverseTradeOrderType: oneOf('CANCEL_BEFORE_DELIVERY', 'CANCEL_AFTER_DELIVERY', 'SALE_EXCHANGE'),
  tradeOrderStatus: oneOf('TO_BE_RECEIVED'),
  reverseTradeSource: oneOf('PC_MALL'),
  reverseTradeOrderLineBOList: list(wish).min(1),
  reverseReason: text.max(500).optional(),
  reverseAttachment: record({ files: list(file) }).optional(),
}

func('domain_trade2b_CancelB2BSaleOrderAfterDeliveryFunc', application, (asked, caller) => {
  const order = findOrder(caller, asked.tradeOrderId)
  const type = asked.reverseTradeOrderType
  if (type === 'CANCEL_AFTER_DELIVERY' && !asked.reverseReason?.trim()) refuse('请输入问题描述')
  const parts = asked.reverseTradeOrderLineBOList.map(({ tradeOrderLineBO, reverseLineSaleNum: quantity, derivativeSku }) => {
    const line = order.lines.find(({ id: key }) => key === tradeOrderLineBO.id) ?? refuse('订单商品不存在')
    const wanted = line.item.skus.find(({ skuId }) => skuId === derivativeSku?.skuId)
    if (type === 'SALE_EXCHANGE' && !wanted) refuse('请选择换货商品')
    return { line, quantity, wanted }
  })
  fileRequest(caller.world, order, {
    type,
    reason: asked.reverseReason ?? (type === 'SALE_EXCHANGE' ? '买家换货' : '买家取消未发货商品'),
    parts,
    pictures: asked.reverseAttachment?.files,
  })
  return true
})

function move(caller: Caller, key: number, action: ReverseAction, details?: StepDetails) {
  const { order, request } = find(caller, key)
  moveRequest(caller.world, order, request, action, details)
  return true
}

flow('trade2b_CancelReverseTradeOrderForReturnOrExchangeFlow', { id }, (asked, caller) => move(caller, asked.id, 'withdraw'))
flow('trade2b_ConfirmReverseTradeOrderExchangeSkuFlow', { id }, (asked, caller) =>
  isOpen(find(caller, asked.id).request) ? refuse('没有待确认的换货商品') : true,
)
func('domain_trade2b_ReverseTradeOrderReturnGoodsFunc', { id, reverseTradeOrderStatus: text }, (asked, caller) =>
  move(caller, asked.id, 'sendBack'),
)

flow('tms_QueryCarrierByRoleTypeFlow', none, () => carriers.map(entity => ({ entity })))

const shipment = record({ serviceCode: text.regex(/^[a-zA-Z\d]+$/), fulfillmentServiceProvider: reference })

flow('trade2b_PostBackReverseTradeOrderFlow', { id, fulfillmentProgressList: list(shipment).length(1) }, (asked, caller) => {
  const [sent] = asked.fulfillmentProgressList
  const carrier = carriers.find(known => known.id === sent?.fulfillmentServiceProvider.id) ?? refuse('请选择快递公司')
  return move(caller, asked.id, 'sendBack', { carrier, trackingNumber: sent?.serviceCode })
})

func('domain_trade2b_QueryReverseTradeOrderApproveRejectFunc', { reverseTradeOrderBO: reference }, (asked, caller) => {
  const { auditRefusal, inspectionRefusal } = find(caller, asked.reverseTradeOrderBO.id).request
  const rejectedReason = inspectionRefusal ?? auditRefusal
  return rejectedReason ? [{ rejectedReason }] : []
})
