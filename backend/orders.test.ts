import { createMall } from './app'
import { cartLines } from './cart'
import { visitor } from './testBuyer'

type Money = { value: number }
type CartNode = { groupTypeDict: string; childGroupList?: CartNode[]; cartLine?: Line }
type Line = {
  id: number
  isSelected: boolean
  skuQty: number
  storeHouseId: number
  address: { id: number }
  shop: { id: number }
  sku: { id: number }
  shopSku: { id: number }
  priceJson: { actualTotalAmt: Money }
  cartGiftLines: { skuQty: number }[]
}
type Cart = { cartGroup: CartNode & { totalLineCnt: number }; cartSummary: Record<'summaryRealPrice' | 'originAmt', Money> }
type Order = {
  id: number
  tradeOrderCode: string
  orderStatus: string
  needPayAmt: Money
  buyer: { id: number }
  tradeOrderLineList: { baseTradeOrderLinePrice: { needPayAmt: Money }; tradeContactOrderLineBusinessType: string }[]
}

const paths = {
  cart: 'flow/domain_trade2b_RenderCartFlow',
  confirm: 'func/domain_trade2b_RenderTradeOrderFunc',
  order: 'func/domain_trade2b_CreateTradeOrderWebFunc',
  counter: 'func/domain_trade2b_RenderCounterFunc',
  pay: 'func/domain_trade2b_CommitCounterFunc',
  orders: 'func/domain_trade2b_PageTradeOrderWebFunc',
  detail: 'func/domain_trade2b_FindByTradeOrderWebFunc',
  cancel: 'func/domain_trade2b_CancelB2BSaleOrderBeforeOrderConfirmFunc',
  packages: 'flow/trade2b_ListPackageByOrderFlow',
  sign: 'logicController/domain_trade2b_FrontDeliveryOrderController/confirmMallSign',
  quantity: 'flow/domain_trade2b_UpdateCartLineQuantityFlow',
}

function open(...who: Parameters<ReturnType<typeof createMall>['visit']>) {
  const mall = createMall()
  const buyer = (...as: typeof who) => {
    const call = visitor(mall, ...as)
    return async <T>(name: keyof typeof paths, argument: object = {}) => {
      const answer = await call(`/api/orvane/${paths[name]}`, [argument])
      return { ...answer, data: answer.data as T }
    }
  }
  return { mall, buyer, call: buyer(...who) }
}

const linesOf = (node: CartNode): Line[] => [
  ...(node.cartLine ? [node.cartLine] : []),
  ...(node.childGroupList ?? []).flatMap(linesOf),
]
const total = (amounts: Money[]) => Math.round(amounts.reduce((sum, { value }) => sum + value * 100, 0)) / 100

const requestOf = (lines: Line[]) => ({
  shopId: lines[0]?.shop.id,
  orderCreatedFrom: 'CART',
  receiveAddressId: lines[0]?.address.id,
  deliveryWayDict: 'PS',
  tradeOrderLineList: lines.map(({ id, sku, shopSku, skuQty, storeHouseId }) => ({
    outLineId: id,
    skuId: sku.id,
    shopSkuId: shopSku.id,
    skuQty,
    deliverStorehouseId: storeHouseId,
  })),
})

test('what is in the cart is ordered, paid from the accounts, shipped and received, and every cent and piece is accounted for', async () => {
  const { mall, call } = open('dealer')
  const { data: cart } = await call<Cart>('cart')
  const selected = linesOf(cart.cartGroup).filter(({ isSelected }) => isSelected)
  const { summaryRealPrice } = cart.cartSummary
  expect(total(selected.map(({ priceJson }) => priceJson.actualTotalAmt))).toBe(summaryRealPrice.value)
  expect(summaryRealPrice.value).toBeLessThan(cart.cartSummary.originAmt.value)

  const request = requestOf(selected)
  const { data: confirmation } = await call<{ needPayAmt: Money; skuAmt: Money; discountAmt: Money }>('confirm', request)
  expect(confirmation.needPayAmt).toEqual(summaryRealPrice)
  const withRebate = await call<{ needPayAmt: Money; useRebateAmt: Money }>('confirm', { ...request, isUseRebate: 1 })
  expect(total([withRebate.data.needPayAmt, withRebate.data.useRebateAmt])).toBe(summaryRealPrice.value)

  const { sku } =
    cartLines
      .all(mall.world)
      .filter(({ id }) => id === selected.at(-1)?.id)
      .map(({ skuId }) => ({ sku: mall.world.items.flatMap(({ skus }) => skus).find(({ id }) => id === skuId) }))[0] ?? {}
  const stockBefore = sku?.stock[801] ?? 0
  const { data: created } = await call<Order>('order', request)
  const gifts = selected.at(-1)?.cartGiftLines[0]?.skuQty ?? 0
  expect(gifts).toBe(2)
  expect(sku?.stock[801]).toBe(stockBefore - 120 - gifts)
  expect(await call('order', request)).toMatchObject({ success: false, message: '订单已提交，请勿重复提交' })
  expect((await call<Cart>('cart')).data.cartGroup.totalLineCnt).toBe(cart.cartGroup.totalLineCnt - selected.length)

  const { tradeOrderCode } = created
  const money = () =>
    mall.world.funds.filter(({ entityId }) => entityId === created.buyer.id).reduce((sum, { cents }) => sum + cents, 0)
  const before = money()
  type Counter = { requestId: string; payList: { payWayDict: string; usedAmt: Money }[] }
  const { data: counter } = await call<Counter>('counter', {
    tradeOrderCode,
    entityId: created.buyer.id,
    isSelectedDeposit: false,
  })
  expect(total(counter.payList.map(({ usedAmt }) => usedAmt))).toBe(summaryRealPrice.value)
  expect(counter.payList[0]).toMatchObject({ payWayDict: 'ADVANCE_DEPOSIT', isShow: true, usedAmt: { value: 0 } })
  const commit = { requestId: counter.requestId, tradeOrderCode }
  expect(await call('pay', commit)).toMatchObject({ data: { payStatus: 'PAY_SUCCESS', hasCreditPay: true } })
  await call('pay', commit)
  expect(before - money()).toBe(Math.round(summaryRealPrice.value * 100))

  expect(mall.handleOrder(tradeOrderCode, 'ship')).toBe('TO_BE_RECEIVED')
  const { data: packages } = await call<object[]>('packages', { id: created.id })
  expect(packages).toMatchObject([{ fulfillmentProgressStatus: 'SEND_DELIVERY' }])
  await call('sign', { id: created.id })
  const { data: order } = await call<Order>('detail', { tradeOrderCode })
  expect(order).toMatchObject({ orderStatus: 'ORDER_SIGNED', paidAmt: summaryRealPrice })
  expect(order.tradeOrderLineList.map(line => line.tradeContactOrderLineBusinessType)).toContain('GIFT')
  expect(total(order.tradeOrderLineList.map(line => line.baseTradeOrderLinePrice.needPayAmt))).toBe(summaryRealPrice.value)
  const { data: newest } = await call<{ data: Order[] }>('orders')
  expect(newest.data[0]?.tradeOrderCode).toBe(tradeOrderCode)
})

test('a cancelled order gives goods and money back', async () => {
  const { mall, call } = open('dealer')
  const { data: cart } = await call<Cart>('cart')
  const stock = () => mall.world.items.flatMap(({ skus }) => skus.map(({ stock }) => stock[801]))
  const money = () => mall.world.funds.map(({ cents }) => cents)
  const before = [stock(), money()]
  const request = { ...requestOf(linesOf(cart.cartGroup).filter(({ isSelected }) => isSelected)), isUseRebate: true }
  await call('confirm', request)
  const { data: order } = await call<Order>('order', request)
  const { data: counter } = await call<{ requestId: string }>('counter', order)
  await call('pay', { ...counter, tradeOrderCode: order.tradeOrderCode })
  expect([stock(), money()]).not.toEqual(before)
  expect(await call('cancel', { tradeOrderId: order.id })).toMatchObject({ success: true })
  expect([stock(), money()]).toEqual(before)
  expect(await call('cancel', { tradeOrderId: order.id })).toMatchObject({ message: '订单已取消，不能取消' })
})

test('the mall refuses what a mall refuses', async () => {
  const { mall, buyer, call } = open('dealer')
  const { data: cart } = await call<Cart>('cart')
  const line = linesOf(cart.cartGroup).find(({ isSelected }) => isSelected)
  if (!line) throw new Error('An empty cart')
  expect(await call('quantity', { cartLineList: [{ id: line.id, skuQty: 99999 }] })).toMatchObject({
    success: false,
    message: expect.stringMatching(/^库存不足，当前仅剩\d+片$/),
  })
  const { data: unpaid } = await call<{ data: Order[] }>('orders', { orderStatus: { type: 'Collection', values: ['CREATED'] } })
  const order = unpaid.data[0]
  expect(order?.orderStatus).toBe('CREATED')
  const stranger = buyer('customer')
  for (const name of ['detail', 'counter'] as const) {
    expect(await stranger(name, { tradeOrderCode: order?.tradeOrderCode })).toMatchObject({ message: '订单不存在或无权查看' })
  }
  for (const fund of mall.world.funds) fund.cents = 100
  const { data: counter } = await call<{ requestId: string; hintMsg: string }>('counter', {
    tradeOrderCode: order?.tradeOrderCode,
  })
  expect(counter.hintMsg).toBe('可用额度不足')
  expect(await call('pay', { ...counter, tradeOrderCode: order?.tradeOrderCode })).toMatchObject({
    success: false,
    message: '可用额度不足，请先还款或充值',
  })
})
