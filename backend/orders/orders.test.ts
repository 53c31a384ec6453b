import { cartRows, linesOf } from '@/pages/cart/cartRows'
import { getCartRenderData, updateCartLineQuantity } from '@/pages/cart/service'
import { orderOf, reasonAgainstOrder } from '@/pages/cart/submission'
import { toOrderParams } from '@/pages/checkout/PreOrder/orderParams'
import * as checkout from '@/pages/checkout/service'
import * as customItems from '@/pages/customItems/service'
import { toRequest } from '@/pages/deliveries/pickUp'
import * as pickUps from '@/pages/deliveries/service'
import { getHistoryList } from '@/pages/finance/service'
import { getItemBaseInfo } from '@/pages/item/service'
import { getPayingMemberInfo } from '@/pages/membership/service'
import { getPackages } from '@/pages/orders/packages'
import * as orders from '@/pages/orders/service'
import { getPerformanceDone } from '@/pages/userCenter/service'
import { getUsableAddresses } from '@/shared/addresses/addressBook'
import { postAddCart, toCartLine } from '@/shared/goods/cartLines'
import { getItemDynamicInfo } from '@/shared/goods/itemSkus'
import { toPreOrder } from '@/shared/goods/preOrder'
import { purchaseTermsOf } from '@/shared/goods/purchase'
import { getUnreadCount } from '@/shared/page/UnreadBadge'
import type { Money } from '@/vocabulary/formatPrice'
import { visitMall } from '../../test/visitMall'
import type { createMall } from '../app'
import { type Item, membershipItemId } from '../world/goods'
import { orders as orderBook } from './orderBook'
import type { ReverseOrder } from './orderRecord'
import { fileRequest } from './reverseBook'

const total = (amounts: (Money | undefined)[]) =>
  Math.round(amounts.reduce((sum, amount) => sum + Number(amount?.value) * 100, 0)) / 100
const cents = (amount?: Money) => Math.round(Number(amount?.value) * 100)

/** An order for the selected lines of the cart, or for a single line. */
async function orderFromCart(only?: number) {
  const cart = await getCartRenderData({})
  const lines = linesOf(cartRows(cart), true).filter(({ id, isSelected }) => (only ? id === only : isSelected))
  const redirectParams = { tradeType: 'DISTRIBUTOR_SALE_MERCHANT', tradeSource: 'APP', ...orderOf(lines) } as const
  return { cart, lines, order: toOrderParams({ redirectParams }) }
}

const placeOrder = async (isUseRebate = false, only?: number) => submit((await orderFromCart(only)).order, isUseRebate)

async function submit(order: checkout.TradeOrderParams, isUseRebate = false) {
  const shown = await checkout.getOrderRenderData({ ...order, isUseRebate: isUseRebate ? 1 : 0 })
  const submission = { ...order, isUseRebate, needInvoice: false, invoiceInfo: {}, buyerRemark: '' }
  const placed = await checkout.createOrder(submission)
  return { submission, shown, tradeOrderCode: placed?.tradeOrderCode ?? '', entityId: placed?.buyer?.id ?? 0 }
}

async function pay({ tradeOrderCode, entityId }: Pick<Awaited<ReturnType<typeof placeOrder>>, 'tradeOrderCode' | 'entityId'>) {
  const counter = await checkout.getCashierInquiryAmount({ tradeOrderCode, entityId, isSelectedDeposit: false })
  const commit = () => checkout.applyPaymentMethod({ requestId: counter?.requestId ?? '', tradeOrderCode })
  return { counter, result: await commit(), commit }
}

function balancesOf({ world }: ReturnType<typeof createMall>) {
  // Creates the past orders, which use up credit.
  orderBook.all(world)
  return {
    stock: world.items.flatMap(({ skus }) => skus.map(({ stock }) => stock[801])),
    money: world.funds.map(({ cents: left }) => left),
  }
}
const sumOf = (numbers: (number | undefined)[]) => numbers.reduce<number>((sum, number) => sum + (number ?? 0), 0)

test('a cart is ordered, paid, shipped and received, and balances and stock match to the cent and piece', async () => {
  const mall = await visitMall('dealer')
  const { cart, lines, order } = await orderFromCart()
  const { summaryRealPrice, originAmt } = cart?.cartSummary ?? {}
  expect(total(lines.map(({ priceJson }) => priceJson?.actualTotalAmt))).toBe(summaryRealPrice?.value)
  expect(cents(summaryRealPrice)).toBeLessThan(cents(originAmt))
  expect((await checkout.getOrderRenderData({ ...order, isUseRebate: 0 }))?.needPayAmt).toEqual(summaryRealPrice)
  const withRebate = await checkout.getOrderRenderData({ ...order, isUseRebate: 1 })
  expect(total([withRebate?.needPayAmt, withRebate?.useRebateAmt])).toBe(summaryRealPrice?.value)

  const before = balancesOf(mall)
  const placed = await placeOrder()
  await expect(checkout.createOrder(placed.submission)).rejects.toThrow('订单已提交，请勿重复提交')
  const gifts = sumOf(lines.flatMap(({ cartGiftLines = [] }) => cartGiftLines.map(({ skuQty }) => skuQty)))
  expect(gifts).toBe(2)
  expect(sumOf(before.stock) - sumOf(balancesOf(mall).stock)).toBe(sumOf(lines.map(({ skuQty }) => skuQty)) + gifts)
  expect((await getCartRenderData({}))?.cartGroup?.totalLineCnt).toBe(Number(cart?.cartGroup?.totalLineCnt) - lines.length)

  const { counter, result, commit } = await pay(placed)
  expect(total((counter?.payList ?? []).map(({ usedAmt }) => usedAmt))).toBe(summaryRealPrice?.value)
  expect(counter?.payList?.[0]).toMatchObject({ payWayDict: 'ADVANCE_DEPOSIT', isShow: true, usedAmt: { value: 0 } })
  expect(result).toMatchObject({ payStatus: 'PAY_SUCCESS', hasCreditPay: true })
  await commit()
  expect(sumOf(before.money) - sumOf(balancesOf(mall).money)).toBe(cents(summaryRealPrice))

  const { tradeOrderCode } = placed
  const letters = await getUnreadCount()
  expect(mall.handleOrder(tradeOrderCode, 'ship')).toBe('待收货')
  expect((await getUnreadCount())?.unReadCount).toBe(Number(letters?.unReadCount) + 1)
  const shipped = await orders.getOrderDetail(tradeOrderCode)
  expect(await getPackages({ id: shipped?.id })).toMatchObject([{ fulfillmentProgressStatus: 'SEND_DELIVERY' }])
  await orders.buyerConfirmReceivingOMS(shipped?.id ?? 0)
  const received = await orders.getOrderDetail(tradeOrderCode)
  expect(received).toMatchObject({ orderStatus: 'ORDER_SIGNED', paidAmt: summaryRealPrice })
  const bought = received?.tradeOrderLineList ?? []
  expect(bought.map(line => line.tradeContactOrderLineBusinessType)).toContain('GIFT')
  expect(total(bought.map(line => line.baseTradeOrderLinePrice?.needPayAmt))).toBe(summaryRealPrice?.value)
  expect((await orders.getOrderList({}))?.data?.[0]?.tradeOrderCode).toBe(tradeOrderCode)
})

test.each([
  ['in steps, the last of which is not full', 2002, 10022],
  ['weighed, and none is left for its gifts', 2002, 10084],
])('the maximum quantity of the item page can be ordered from the cart: %s', async (_, shopId, itemId) => {
  const { world } = await visitMall('dealer')
  const item = await getItemBaseInfo({ shopId, itemId })
  const sku = item?.skuList[0]
  const [address = {}] = await getUsableAddresses()
  const offer = await getItemDynamicInfo(sku?.id, address)
  const settled = { isCurrent: true, hasFailed: false, role: 'DEALER', now: world.now(), asked: 1e6 } as const
  const { limits, method, store, obstacle } = purchaseTermsOf({ ...settled, item: item ?? undefined, sku, offer, address })
  expect(obstacle).toBeUndefined()
  const added = await postAddCart([
    toCartLine({
      shopId,
      shopSkuId: sku?.shopSkuId,
      quantity: limits.max,
      deliveryTypeDict: method?.value,
      address,
      storeHouseId: store?.storeHouseId,
    }),
  ])
  const { lines } = await orderFromCart(added?.[0]?.id)
  expect(lines).toMatchObject([{ skuQty: limits.max }])
  expect(reasonAgainstOrder(lines)).toBeUndefined()
  const { tradeOrderCode } = await placeOrder(false, lines[0]?.id)
  const order = await orders.getOrderDetail(tradeOrderCode)
  expect(order?.tradeOrderLineList).toMatchObject([{ tradeQty: limits.max }])
})

test.each(['cancel', 'reject', 'close'])('ending an order by "%s" returns goods and money, and records the refund', async by => {
  const mall = await visitMall('dealer')
  const before = balancesOf(mall)
  const placed = await placeOrder(true)
  await pay(placed)
  expect(balancesOf(mall)).not.toEqual(before)
  const paid = await orders.getOrderDetail(placed.tradeOrderCode)
  const cancel = () => orders.cancelBeforeConfirm({ tradeOrderId: paid?.id ?? 0, tradeOrderStatus: 'PENDING_ORDER' })
  if (by === 'cancel') await cancel()
  else mall.handleOrder(placed.tradeOrderCode, by)
  expect(balancesOf(mall)).toEqual(before)
  const account = mall.world.funds.find(({ kind, entityId }) => kind === 'ADVANCE_NORMAL' && entityId === placed.entityId)
  const [last] = (await getHistoryList({ accountId: account?.id ?? 0 }))?.data ?? []
  expect(last).toMatchObject({ operationType: 'REFUND_RETURN', relatedOrderNo: placed.tradeOrderCode })
  expect(cents(last?.afterAvailableAmt)).toBe(account?.cents)
  const [record] = (await orders.getOrderDetail(placed.tradeOrderCode))?.reverseTradeOrderList ?? []
  expect(cents(record?.actualRefundAmt)).toBe(cents(paid?.paidAmt) + cents(paid?.useRebateAmt))
  await expect(cancel()).rejects.toThrow(/^订单已..，不能取消$/)
})

/** An order for one piece, from the item page. */
async function orderForOne(item?: Item) {
  const { skuId = 0, shopSkuId = 0 } = item?.skus[0] ?? {}
  const line = { outLineId: skuId, skuId, shopSkuId, skuQty: 1, tradeOrderLineBusinessType: 'NORMAL' as const }
  const facts = { orderCreatedFrom: 'ITEM_DETAIL', isAdvance: false } as const
  const redirectParams = toPreOrder({ ...facts, shopId: item?.shopId, tradeOrderLineList: [line] })
  const [address] = await getUsableAddresses()
  return toOrderParams({ redirectParams }, address?.id)
}

test('renewing the paid membership early extends it by a year', async () => {
  const mall = await visitMall('customer')
  const expiryOf = async () => (await getPayingMemberInfo(1001)).expiredAt
  const before = Number(await expiryOf())
  const { tradeOrderCode } = await submit(await orderForOne(mall.world.items.find(({ id }) => id === membershipItemId)))
  mall.handleOrder(tradeOrderCode, 'pay')
  expect(await expiryOf()).toBe(before + 365 * 86400000)
  mall.handleOrder(tradeOrderCode, 'close')
  expect(await expiryOf()).toBe(before)
})

test('orders from two windows are placed and paid once, as each window has shown them', async () => {
  const { world } = await visitMall('dealer')
  const presale = await orderForOne(world.items.find(({ depositPercent }) => depositPercent))
  const { order } = await orderFromCart()
  await checkout.getOrderRenderData({ ...order, isUseRebate: 0 })
  const { shown, ...placed } = await submit(presale)
  await checkout.createOrder({ ...order, isUseRebate: false, needInvoice: false, invoiceInfo: {}, buyerRemark: '' })

  const { tradeOrderCode, entityId } = placed
  const early = await checkout.getCashierInquiryAmount({ tradeOrderCode, entityId, isSelectedDeposit: false })
  expect(early?.tradeOrder?.needPayAmt).toEqual(shown?.needPayAmt)
  const { result } = await pay(placed)
  expect(result?.tradeOrder?.needPayAmt).toEqual(shown?.needPayAmt)
  const again = checkout.applyPaymentMethod({ requestId: early?.requestId ?? '', tradeOrderCode })
  await expect(again).rejects.toThrow('应付金额有变动')
  expect(await orders.getOrderDetail(tradeOrderCode)).toMatchObject({ orderStatus: 'CREATED' })
})

test('a gift order can only be confirmed once', async () => {
  const { world } = await visitMall('dealer')
  const gift = orderBook.all(world).find(({ createdFrom, status }) => createdFrom === 'AUTO' && status === 'CREATED')
  const [first, second] = await getUsableAddresses()
  const confirm = (address = first) =>
    orders.giftTradeOrderEdit({
      tradeOrderId: gift?.id ?? 0,
      receiveAddressId: address?.id,
      deliveryWayDict: 'PS_BIG_CAR',
      orderLineList: [],
    })
  await confirm()
  await expect(confirm(second)).rejects.toThrow('赠品订单已确认')
  expect(gift?.address?.id).toBe(first?.id)
})

test('closing an order cancels its pick-up order, and its made-to-measure goods can be ordered again', async () => {
  const mall = await visitMall('dealer')
  const placed = await placeOrder()
  await pay(placed)
  const [made] = (await customItems.getDataList({ applyStatus: 'TO_TRADE' }))?.data ?? []
  const order = orderBook.all(mall.world).find(({ code }) => code === placed.tradeOrderCode)
  Object.assign(order ?? {}, { customApplyId: made?.id })
  const ofOrder = async () => {
    const pickUp = (await pickUps.getDeliveryOrderList({ tradeOrderCode: placed.tradeOrderCode }))?.data?.[0]
    const apply = await customItems.getDetailById(made?.id ?? 0)
    return { pickUp, states: [pickUp?.deliveryStatus, apply?.applyStatus, apply?.tradeOrderCode] }
  }

  const { deliveryOrderLineList = [], shop } = (await pickUps.getImmediateDeliveryInfoByOrderCode(placed.tradeOrderCode)) ?? {}
  const receivingArea = { id: 110106, districtName: '丰台区' }
  const lines = deliveryOrderLineList.map(line => ({ ...line, deliveryMode: '02' as const, receivingArea, thisDeliveryNum: 1 }))
  const truck = { vehicleNo: '京A1001', driverName: '赵师傅' }
  const facts = { shopId: shop?.id, contactName: '王建国', contactMode: '13800000002', expectedDeliveryDate: Date.now() }
  await pickUps.saveImmediateDeliveryOrder(toRequest({ ...facts, lines, vehicle: truck }, {}))
  const { pickUp, states } = await ofOrder()
  expect(states).toEqual(['PENDING_ORDER', 'HAS_TRADE', placed.tradeOrderCode])
  const kept = await pickUps.getOrderEditDetail(pickUp?.id ?? 0)
  expect(kept).toMatchObject({ vehicleTransportation: truck, deliveryOrderLineList: lines.map(() => ({ receivingArea })) })

  mall.handleOrder(placed.tradeOrderCode, 'close')
  expect((await ofOrder()).states).toEqual(['CANCELED', 'TO_TRADE', undefined])
  expect(() => mall.handleOrder('pick-up', 'accept')).toThrow('提货单状态有变动')

  const arrived = async () => (await pickUps.getDeliveryOrderList({ deliveryStatus: 'ARRIVAL' }))?.total
  expect(await arrived()).toBe(1)
  mall.world.now = () => Date.now() + 8 * 86400000
  expect(await arrived()).toBe(0)
})

test('partial shipments, cancellations and returns refund every piece and cent exactly once', async () => {
  const mall = await visitMall('dealer')
  const before = balancesOf(mall)
  const { yearRebateDoneRate: done = 0 } = await getPerformanceDone()
  const { tradeOrderCode, ...placed } = await placeOrder(true)
  await pay({ tradeOrderCode, ...placed })
  const { world, handleOrder } = mall
  const order = orderBook.all(world).find(({ code }) => code === tradeOrderCode)
  const [tile, ...others] = order?.lines ?? []
  if (!order || !tile) throw new Error('No such order')
  handleOrder(tradeOrderCode, 'accept')
  for (const step of ['ship', 'deliver', 'sign']) handleOrder(tradeOrderCode, step, '4')
  expect(await orders.getOrderDetail(tradeOrderCode)).toMatchObject({ orderStatus: 'TO_BE_RECEIVED', isConfirmArrival: false })
  handleOrder(tradeOrderCode, 'ship', '6')
  const shown = await orders.getOrderDetail(tradeOrderCode)
  expect(shown?.tradeOrderLineList?.map(({ deliveredQty }) => deliveredQty)).toEqual([10, ...others.map(() => 0)])
  expect(() => handleOrder(tradeOrderCode, 'ship', '15')).toThrow('待发货14片')

  const applyFor = (type: ReverseOrder['type'], quantity: number) =>
    fileRequest(world, order, { type, reason: '多买了', parts: [{ line: tile, quantity }] })
  expect(() => applyFor('CANCEL_AFTER_DELIVERY', 11)).toThrow('最多可申请10片')
  const unwanted = applyFor('CANCEL_AFTER_DELIVERY', 4)
  expect(() => applyFor('CANCEL_AFTER_DELIVERY', 7)).toThrow('最多可申请6片')
  for (const step of ['agree', 'sendBack', 'refuseGoods', 'sendBack', 'receive', 'refund']) handleOrder(unwanted.code, step)
  expect(() => handleOrder(unwanted.code, 'refund')).toThrow('售后单已完成，不能退款')
  handleOrder(applyFor('CANCEL_AFTER_DELIVERY', 6).code, 'refuse', '已拆封')
  const { reverseTradeOrderList = [] } = (await orders.getOrderDetail(tradeOrderCode)) ?? {}
  expect(reverseTradeOrderList.at(-1)).toMatchObject({ reverseTradeOrderStatus: 'REVERSE_CLOSE', actualRefundAmt: { value: 0 } })
  handleOrder(applyFor('CANCEL_BEFORE_DELIVERY', 14).code, 'agree')
  const rest = others.map(line => ({ line, quantity: line.quantity }))
  handleOrder(fileRequest(world, order, { type: 'CANCEL_BEFORE_DELIVERY', reason: '', parts: rest }).code, 'agree')

  const refunded = order.reverseOrders.filter(({ status }) => status === 'REVERSE_DONE')
  for (const { applyCents, refunds } of refunded) expect(refunds.reduce((all, { cents }) => all + cents, 0)).toBe(applyCents)
  const kept = tile.payCents - Math.round((tile.payCents * 18) / 24)
  const keptRebate = tile.rebateCents - Math.round((tile.rebateCents * 18) / 24)
  expect(sumOf(before.money) - sumOf(balancesOf(mall).money)).toBe(kept + keptRebate)
  expect(sumOf(before.stock) - sumOf(balancesOf(mall).stock)).toBe(6)
  // In percent of 500,000 yuan.
  expect((await getPerformanceDone()).yearRebateDoneRate).toBeCloseTo(done + kept / 500000, 1)
  expect(handleOrder(tradeOrderCode, 'sign')).toBe('已签收')
})

test('invalid orders are rejected', async () => {
  const mall = await visitMall('dealer')
  const { lines } = await orderFromCart()
  const tooMany = updateCartLineQuantity({ cartLineList: [{ id: lines[0]?.id ?? 0, skuQty: 99999 }] })
  await expect(tooMany).rejects.toThrow(/^库存不足，当前仅剩\d+片$/)
  const unpaid = await orders.getOrderList({ orderStatus: { type: 'Collection', values: ['CREATED'] } })
  const { tradeOrderCode = '', buyer } = unpaid?.data?.[0] ?? {}
  const order = { tradeOrderCode, entityId: buyer?.id ?? 0, isSelectedDeposit: false }
  for (const fund of mall.world.funds) fund.cents = 100
  const counter = await checkout.getCashierInquiryAmount(order)
  expect(counter?.hintMsg).toBe('可用额度不足')
  const payment = checkout.applyPaymentMethod({ requestId: counter?.requestId ?? '', tradeOrderCode })
  await expect(payment).rejects.toThrow('可用额度不足，请先还款或充值')

  await visitMall('customer', mall)
  await expect(orders.getOrderDetail(tradeOrderCode)).rejects.toThrow('订单不存在，或不属于当前账号')
  await expect(checkout.getCashierInquiryAmount(order)).rejects.toThrow('订单不存在，或不属于当前账号')
})
