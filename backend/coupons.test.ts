import { request } from '@/core/request'
import { cartRows, linesOf } from '@/pages/cart/cartRows'
import { getCartRenderData } from '@/pages/cart/service'
import { orderOf } from '@/pages/cart/submission'
import { couponParams } from '@/pages/checkout/PreOrder/couponChoice'
import { toOrderParams } from '@/pages/checkout/PreOrder/orderParams'
import {
  applyPaymentMethod,
  createOrder,
  getCashierInquiryAmount,
  getOrderRenderData,
  type TradeOrderParams,
} from '@/pages/checkout/service'
import { exchange, getCouponNum, getOwnCoupons } from '@/pages/coupons/service'
import { getCardList } from '@/pages/giftCards/service'
import { getOrderDetail } from '@/pages/orders/service'
import { visitMall } from '../test/visitMall'

/** The selected lines of the dealer's cart: 3,433.63 yuan after all campaigns. */
async function orderFromCart(): Promise<TradeOrderParams> {
  const lines = linesOf(cartRows(await getCartRenderData({})), true).filter(({ isSelected }) => isSelected)
  return toOrderParams({ redirectParams: { tradeType: 'DISTRIBUTOR_SALE_MERCHANT', tradeSource: 'APP', ...orderOf(lines) } })
}

test('exchanging an invalid code returns the reason', async () => {
  const mall = await visitMall('customer')
  await exchange({ benefitCode: 'KAIYE20YUAN00001' })
  await visitMall('dealer', mall)
  const refusals = ['KAIYE20YUAN00009', 'KAIYE20YUAN00001', 'ZHUANSHU20260001', 'KAIGONG80YUAN001']
  const told = await Promise.all(refusals.map(benefitCode => exchange({ benefitCode }).catch(({ message }) => message)))
  expect(told).toEqual(['兑换码不存在，请核对后重试', '该兑换码已被使用', '该兑换码仅限指定用户使用', '您已领取过该优惠券'])
})

test('the best coupon applies unless the buyer selects another, and the order costs what was shown', async () => {
  const mall = await visitMall('dealer')
  await exchange({ benefitCode: 'LAOKE95ZHE202601' })
  const order = await orderFromCart()
  const price = (coupons = {}) => getOrderRenderData({ ...order, ...coupons, isUseRebate: 0 })

  const best = await price()
  expect(best).toMatchObject({ needPayAmt: { value: 3261.95 }, platformCouponInfo: { discountValue: 171.68 } })
  const none = await price(couponParams({ platform: 'none' }))
  expect(none).toMatchObject({ needPayAmt: { value: 3433.63 }, platformCouponInfo: { discountValue: 0 } })

  // The coupon expires between pricing and ordering.
  const [claimed] = best?.platformCouponInfo?.availableList ?? []
  const coupon = mall.world.campaigns.otherCoupons.find(({ id }) => id === claimed?.coupon?.couponId)
  if (!coupon) throw new Error('Coupon not found')
  await price()
  coupon.endAt = Date.now() - 1
  const submission = { ...order, isUseRebate: false, needInvoice: false, invoiceInfo: {}, buyerRemark: '' }
  await expect(createOrder(submission)).rejects.toThrow('所选优惠券已不可用，请重新选择')
  expect((await price())?.needPayAmt).toEqual(none?.needPayAmt)
  expect((await getOwnCoupons({ statuses: ['INVALID'] }))?.total).toBe(2)
  expect(await getCouponNum()).toEqual({ availableQty: 2, usedQty: 1, invalidQty: 2 })
})

test('gift cards pay up to their balance, one after the other', async () => {
  await visitMall('dealer')
  const order = await orderFromCart()
  const cards = (await getCardList({ history: false, pageNo: 1, pageSize: 5 }))?.data ?? []
  const benefitParams = cards.map(({ id }) => ({ activityId: 8001, benefitId: id, benefitType: 'SHOPPING_CARD' as const }))
  const priced = await getOrderRenderData({ ...order, benefitParams, isUseRebate: 0 })
  expect(priced?.benefitInfo?.availableList?.map(({ currentUse }) => currentUse)).toEqual([196.7, 1000])
  expect(priced).toMatchObject({ needPayAmt: { value: 2236.93 }, cardAmt: { value: 1196.7 } })
})

test('an order paid only with gift cards shows their refunds', async () => {
  const mall = await visitMall('dealer')
  await request('/api/promotion/user/card/exchange', { method: 'POST', data: { resourceCode: 'CARD000000005000' } })
  const { data = [] } = (await getCardList({ history: false, pageNo: 1, pageSize: 5 })) ?? {}
  const benefitParams = data.map(({ id }) => ({ activityId: 8001, benefitId: id, benefitType: 'SHOPPING_CARD' as const }))
  const order = { ...(await orderFromCart()), benefitParams }
  const priced = await getOrderRenderData({ ...order, isUseRebate: 0 })
  expect(priced?.needPayAmt).toMatchObject({ value: 0 })
  const submission = { ...order, isUseRebate: false, needInvoice: false, invoiceInfo: {}, buyerRemark: '' }
  const { tradeOrderCode = '', buyer } = (await createOrder(submission)) ?? {}
  const counter = await getCashierInquiryAmount({ tradeOrderCode, entityId: buyer?.id ?? 0, isSelectedDeposit: false })
  await applyPaymentMethod({ requestId: counter?.requestId ?? '', tradeOrderCode })
  mall.handleOrder(tradeOrderCode, 'reject')
  const { reverseTradeOrderList } = (await getOrderDetail(tradeOrderCode)) ?? {}
  expect(reverseTradeOrderList).toMatchObject([{ actualRefundAmt: priced?.cardAmt }])
})
