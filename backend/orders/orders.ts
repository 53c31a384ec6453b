import type { Presale } from '@/pages/orders/presale'
import type { TradeOrder } from '@/pages/orders/service'
import type { TradeOrderLine } from '@/vocabulary/orderLines'
import { addresses } from '../addresses'
import { requestRecord } from '../afterSales'
import { codes, id, list, looseRecord, one, oneOf, paged, period, record, text } from '../arguments'
import { deliveryWay } from '../cart'
import { cardAmount, couponAmount, tradeTypeOf } from '../checkout'
import { contractReference } from '../contracts'
import { customRequestOf } from '../customItems'
import { shopRecord, skuRecord, storehouseOf } from '../goodsRecords'
import { groupDiscounts } from '../groupBook'
import { titleRecord, titles } from '../invoices'
import { controller, type FieldsReadOf, flow, func, get, page, refuse } from '../mall'
import { amount, sum } from '../world/money'
import { escapeText, font, picture } from '../world/pictures'
import type { World } from '../world/world'
import { findOrder, orders, ownOrders } from './orderBook'
import { kindRecord, voucherRecords } from './orderKinds'
import { moveOrder, paidCents, usesSeparateQuota } from './orderMoves'
import { availableOf, isOver, type Order, type OrderLine, shippedOf, statusNames } from './orderRecord'
import { askToCancelOrder, endOrder } from './reverseBook'

const conditions = {
  id: id.optional(),
  orderStatus: codes.optional(),
  tradeOrderCode: text.optional(),
  tradeViewType: text.optional(),
  deliveryWayDict: text.optional(),
  payWays: record({ value: list(text) }).optional(),
  createdAt: period.optional(),
}

func('domain_trade2b_PageTradeOrderWebFunc', paged(conditions), (query, caller) => {
  const { queryParams, tradeOrderCode = '', payWays, createdAt } = query
  const rows = ownOrders(caller).filter(
    order =>
      (!query.id || query.id === order.id) &&
      (!query.orderStatus || query.orderStatus.includes(order.status)) &&
      (!query.tradeViewType || query.tradeViewType === viewTypeOf(order)) &&
      (!query.deliveryWayDict || query.deliveryWayDict === order.deliveryWay) &&
      (!payWays || order.payments.some(({ kind }) => payWays.value.includes(kind))) &&
      order.code.includes(tradeOrderCode.trim()) &&
      (!createdAt || createdAt.includes(order.createdAt)),
  )
  if (queryParams.order?.field === 'createdAt') rows.sort((a, b) => b.createdAt - a.createdAt || b.id - a.id)
  const { data, total } = page(rows, query)
  return { data: data.map(order => orderRecord(order, caller.world)), total }
})

func('domain_trade2b_FindByTradeOrderWebFunc', { tradeOrderCode: text }, ({ tradeOrderCode }, caller) =>
  orderRecord(findOrder(caller, tradeOrderCode), caller.world),
)

// Actions of the buyer

const cancellation = {
  tradeOrderId: id,
  tradeOrderStatus: text,
  reverseTradeOrderCancelTypeDict: oneOf('FULL_CANCEL'),
  reverseTradeOrderType: oneOf('CANCEL_BEFORE_DELIVERY'),
  reverseTradeSource: oneOf('PC_MALL'),
}

func('domain_trade2b_CancelB2BSaleOrderBeforeOrderConfirmFunc', cancellation, ({ tradeOrderId }, caller) => {
  endOrder(caller.world, findOrder(caller, tradeOrderId), 'cancel')
  return true
})

/** Cancelling a confirmed order needs the merchant's approval. */
func('domain_trade2b_CancelB2BSaleOrderAfterOrderConfirmFunc', cancellation, ({ tradeOrderId }, caller) => {
  askToCancelOrder(caller.world, findOrder(caller, tradeOrderId))
  return true
})

/** Orders that share a contract can only be cancelled together. */
flow('domain_trade2b_CloseB2bContractFlow', { id }, (contract, caller) => {
  const group = ownOrders(caller).filter(({ contractId }) => contractId === contract.id)
  if (!group.length) refuse('订单不存在，或不属于当前账号')
  const fixed = group.find(({ status }) => !['CREATED', 'PENDING_ORDER', 'ORDER_CONFIRMED'].includes(status))
  if (fixed) refuse(`订单${statusNames[fixed.status]}，不能取消`)
  for (const order of group) {
    if (order.status === 'ORDER_CONFIRMED') askToCancelOrder(caller.world, order)
    else endOrder(caller.world, order, 'cancel')
  }
  return true
})

func('trade2b_QueryAndValidateTradeContractDetailByIdFunc', { id: one(id) }, (query, caller) => {
  const pressed = findOrder(caller, query.id)
  const group = ownOrders(caller).filter(
    order => order === pressed || (pressed.contractId && order.contractId === pressed.contractId),
  )
  return {
    tradeOrderList: group.map(order => orderRecord(order, caller.world)),
    needPayAmt: amount(sum(group, ({ needPayCents }) => needPayCents)),
  }
})

controller('domain_trade2b_FrontDeliveryOrderController', 'confirmMallSign', { id }, (order, caller) => {
  moveOrder(caller.world, findOrder(caller, order.id), 'sign')
  return true
})

const rating = { id, evaluation: text.max(200), evaluationScore: oneOf(1, 2, 3, 4, 5) }

func('domain_trade2b_EvaluateOrderFunc', rating, ({ evaluation, evaluationScore, ...rated }, caller) => {
  const order = findOrder(caller, rated.id)
  if (!['ORDER_SIGNED', 'DONE'].includes(order.status)) refuse('签收后才能评价')
  if (order.evaluation) refuse('该订单已评价')
  if (!evaluation.trim()) refuse('请输入评价')
  Object.assign(order, { evaluation, evaluationScore })
  return true
})

func('domain_trade2b_ApplyOrderInvoiceWebFunc', { id, invoiceInfo: looseRecord({ id }) }, ({ invoiceInfo, ...asked }, caller) => {
  const order = findOrder(caller, asked.id)
  if (order.invoice) refuse('该订单已申请开票')
  order.invoice = { ...titles.find(caller, invoiceInfo.id) }
  return true
})

const supplement = {
  tradeOrderId: id,
  buyerSelectedInvoiceTO: record({
    shop: record({ entity: record({}) }),
    invoice: record({ userEntity: record({}), invoiceBO: looseRecord({ id }) }),
  }),
}

flow('trade2b_SupplementalInvoiceFlow', supplement, ({ tradeOrderId, buyerSelectedInvoiceTO }, caller) => {
  findOrder(caller, tradeOrderId).invoice = { ...titles.find(caller, buyerSelectedInvoiceTO.invoice.invoiceBO.id) }
  return true
})

const giftChange = {
  tradeOrderId: id,
  receiveAddressId: id,
  deliveryWayDict: deliveryWay,
  orderLineList: list(record({ tradeOrderLineId: id, deliverStorehouseId: id.optional() })),
}

func('domain_trade2b_GiftTradeOrderConfirmWebFunc', giftChange, (change, caller) => {
  const order = findOrder(caller, change.tradeOrderId)
  if (order.status !== 'CREATED') refuse('赠品订单已确认，不能修改')
  const address = { ...addresses.find(caller, change.receiveAddressId) }
  Object.assign(order, { address, deliveryWay: change.deliveryWayDict })
  for (const { tradeOrderLineId, deliverStorehouseId } of change.orderLineList) {
    const line = order.lines.find(known => known.id === tradeOrderLineId) ?? refuse('订单商品不存在')
    line.storeHouseId = deliverStorehouseId ?? line.storeHouseId
  }
  moveOrder(caller.world, order, 'pay')
  return true
})

const issuedInvoice = (order: Order) => ({
  invoiceCode: `0110022${order.ownerId}`,
  invoiceNum: String(order.id * 11).padStart(8, '0'),
  invoiceAmt: amount(order.needPayCents),
  invoiceStatusDict: 'INVOICED',
  attachment: { files: [{ url: `/pictures/invoice/${order.code}.svg` }] },
})

get('/pictures/invoice/:file', looseRecord({ file: text }), ({ file }, caller) => {
  const order = findOrder(caller, file.replace('.svg', ''))
  const { invoiceNum, invoiceAmt } = issuedInvoice(order)
  const rows = [`发票号码：${invoiceNum}`, `购买方：${order.invoice?.invoiceTitle}`, `价税合计：¥${invoiceAmt.value.toFixed(2)}`]
  const texts = rows.map(
    (row, index) => `<text x="48" y="${150 + index * 48}" font-size="22" fill="#5B3A29" ${font}>${escapeText(row)}</text>`,
  )
  return picture(
    640,
    320,
    `<rect width="640" height="320" fill="#FFFDF7"/><rect x="24" y="24" width="592" height="272" fill="none" stroke="#B5482E" stroke-width="2"/>
    <text x="320" y="84" font-size="30" text-anchor="middle" fill="#B5482E" ${font}>电子发票</text>${texts.join('')}`,
  )
})

// Records

/** An order for the list, the detail page and the after-sales pages. */
export function orderRecord(order: Order, world: World) {
  const shop = world.shops.find(({ id }) => id === order.shopId)
  const { status, steps, lines, invoice } = order
  const isPickUp = order.deliveryWay === 'SELF'
  return {
    id: order.id,
    tradeOrderCode: order.code,
    orderId: order.code,
    orderStatus: status,
    isPreSale: !!order.depositCents,
    payStatus: !steps.pay ? 'UNPAID' : isOver(order) ? 'REFUNDED' : 'PAID',
    createdAt: order.createdAt,
    updatedAt: order.updatedAt,
    orderCreatedFrom: order.createdFrom,
    tradeViewType: viewTypeOf(order),
    tradeType: tradeTypeOf(order),
    businessModeDict: order.createdFrom === 'AUTO' ? 'F2B_GIFT' : 'F2B',
    buyer: { id: order.ownerId },
    buyerJson: { roleType: order.role },
    isConfirmArrival: order.shipments.some(({ deliveredAt, signedAt }) => deliveredAt && !signedAt),
    evaluation: order.evaluation,
    evaluationScore: order.evaluationScore,
    refuseReason: order.refuseReason,
    invoiceInfo: invoice ? titleRecord(invoice) : null,
    invoiceStatus: invoice && (status === 'DONE' ? 'INVOICED' : 'WAIT_INVOICING'),
    invoiceLineList: invoice && status === 'DONE' ? [issuedInvoice(order)] : [],
    isInGroup: !!order.contractId,
    b2bContractStatus: order.contractId && (status === 'CREATED' ? 'PENDING_PAY' : status === 'CANCELED' ? 'CANCEL_ALL' : 'PAID'),
    tradeContract: order.salesContractId
      ? contractReference(world, order.salesContractId)
      : order.contractId
        ? { id: order.contractId, contractCode: `HT${order.contractId}`, contractStatusDict: 'EXECUTING' }
        : null,
    shop: shop && {
      ...shopRecord(shop),
      siteName: shop.siteName,
      siteAddress: shop.fullAddress,
      contactNumber: shop.phone,
    },
    merchant: { merchantName: '建材事业部' },
    deliveryWayDict: order.deliveryWay,
    fulfillmentType: isPickUp ? 'SITE_PICK_UP' : undefined,
    appointTimeStr: isPickUp ? '每天 08:00-18:00' : undefined,
    pickupPhone: isPickUp ? order.address?.personPhone : undefined,
    receiveAddress: order.address && { ...order.address, postcode: '100020' },
    totalItemQty: sum(lines, ({ quantity }) => quantity),
    // Only dealers see the discounts of promotions separately.
    skuAmt: amount(order.skuCents - (order.role === 'DEALER' ? 0 : order.discountCents)),
    discountAmt: amount(order.discountCents),
    shopCouponAmt: couponAmount(order, 'SHOP'),
    platformCouponAmt: couponAmount(order, 'PLATFORM'),
    useRebateAmt: amount(order.rebateCents),
    cardAmt: cardAmount(order),
    deductTheAnnualDiscountAmount: amount(0),
    deductTheAmountOfMonthlyRebate: amount(order.rebateCents),
    needPayAmt: amount(order.needPayCents),
    // The amount due while the order is unpaid.
    paidAmt: amount(status === 'CREATED' ? order.needPayCents : paidCents(order)),
    timeline: { paidTime: steps.pay },
    tradePayWayList: order.payments.map(payment => ({
      id: payment.id,
      payWay: payment.kind,
      displayName: payment.kind === 'OFFLINE' ? '线下支付' : undefined,
      payAmt: amount(payment.cents),
      latestAccountPeriod: payment.dueAt,
      isUsedGreat: usesSeparateQuota(payment),
    })),
    customItemApplyOrder: customRequestOf(world, order),
    relatedMainOrder: order.giftOf && { tradeOrderCode: order.giftOf },
    giftOrderCode: orders.all(world).find(({ giftOf }) => giftOf === order.code)?.code,
    reverseTradeOrderList: order.reverseOrders.map(request => ({
      ...requestRecord({ order, request }, world),
      actualRefundAmt: amount(sum(request.refunds, ({ cents }) => cents)),
    })),
    buyerRemark: order.buyerRemark,
    remarkList: steps.accept ? [{ id: order.id, remark: '已与仓库确认，按约定时间发货', addTime: steps.accept }] : [],
    tradeOrderLineList: lines.map(line => lineRecord(line, order, world)),
    ...kindRecord(order),
  } satisfies FieldsReadOf<Omit<TradeOrder, keyof Presale>>
}

export const lineRecord = (line: OrderLine, order: Order, world: World) =>
  ({
    id: line.id,
    tradeOrderLineCode: line.code,
    status: order.status,
    isPreSale: !!order.depositCents,
    tradeQty: line.quantity,
    deliveredQty: shippedOf(order, line),
    tradeContactOrderLineBusinessType: line.kind,
    skuJson: {
      ...skuRecord(line.item, line.sku),
      marketingUnit: { unitName: line.item.saleUnit.unitName },
      specification: line.sku.attributes.map(({ attrVal }) => attrVal).join(' / '),
    },
    sku: {
      id: line.sku.skuId,
      name: line.item.name,
      image: line.item.mainImage,
      attributes: line.sku.attributes,
      item: { id: line.item.id },
      salePrc: amount(line.unitCents),
    },
    skuShopRelation: { id: line.sku.shopSkuId },
    skuSalePrice: amount(line.unitCents),
    baseTradeOrderLinePrice: { needPayAmt: amount(line.payCents), skuAmt: amount(line.originCents) },
    tradeOrderLinePrice: { displayUnitAmt: amount(line.kind === 'GIFT' ? 0 : line.unitCents) },
    deliverStorehouse: storehouseOf(line.storeHouseId),
    skuPromotionCampaignTO: line.promotions,
    discounts: groupDiscounts(world, order.groupId),
    tradeOrderLineCouponsBOList: voucherRecords(order),
    operationList: [
      // An order with a single line is returned as a whole.
      ...(canReturn(order) && order.lines.length > 1 && line.kind === 'NORMAL' && hasLeft(order, line)
        ? [{ operation: 'buyerApplyReverse' }]
        : []),
      ...(order.vouchers && !isOver(order) ? [{ operation: 'checkCouponCode' }] : []),
    ],
  }) satisfies FieldsReadOf<Omit<TradeOrderLine, 'pkgQty'>>

/** Whether pieces can still be cancelled or returned. */
const hasLeft = (order: Order, line: OrderLine) =>
  availableOf(order, line, 'CANCEL_BEFORE_DELIVERY') + availableOf(order, line, 'CANCEL_AFTER_DELIVERY') > 0

/** Goods can be returned until they are signed for. Companies can also return them later. */
const canReturn = ({ status, role }: Pick<Order, 'status' | 'role'>) =>
  status === 'TO_BE_RECEIVED' || (['ORDER_SIGNED', 'DONE'].includes(status) && ['DEALER', 'BIG_CONSUMER_X'].includes(role))

function viewTypeOf({ role, createdFrom, customApplyId }: Order) {
  if (createdFrom === 'AUTO') return 'F2B_GIFT'
  if (customApplyId) return 'DEALER_CUSTOM_ITEM'
  if (role === 'BIG_CONSUMER_X') return 'BC_F2B'
  return role === 'DEALER' ? 'F2B' : ['CUSTOMER', 'FOREMAN'].includes(role) ? 'C2B' : 'B2B'
}
