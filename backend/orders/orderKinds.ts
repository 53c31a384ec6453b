import type { Presale } from '@/pages/orders/presale'
import type { FieldsReadOf } from '../mall'
import { amount, sum } from '../world/money'
import { isOver, type Order } from './orderRecord'

/** Additional fields of presales and services. */
export const kindRecord = (order: Order) => ({
  ...(order.depositCents && presaleRecord(order, order.depositCents)),
  ...serviceRecord(order),
})

/** Presales are paid in two stages. Their pages expect plain amounts in yuan. */
function presaleRecord({ code, status, steps, lines, payments, ...order }: Order, depositCents: number) {
  const [deposit] = payments.filter(({ kind }) => kind !== 'REBATE')
  const couponCents = sum(order.coupons, ({ cents }) => cents)
  const stage = (number: 1 | 2, cents: number, payAt?: number) => ({
    stage: number,
    payAt,
    originAmount: cents / 100,
    paymentAmount: cents / 100,
    paymentChannelText: '线下支付',
    externalTradeNo: `${code}-${number}`,
  })
  return {
    status: order.balanceCents ? 100 : (presaleStates[status] ?? 500),
    paymentInfos: [stage(1, depositCents, deposit?.at), stage(2, order.balanceCents ?? order.needPayCents, steps.pay)],
    shippingAt: steps.ship,
    presaleLastPayStartTime: order.createdAt,
    totalQuantity: sum(lines, ({ quantity }) => quantity),
    totalFee: amount(order.skuCents).value,
    paidFee: amount(sum(payments, ({ cents }) => cents)).value,
    originalShippingFee: freight,
    shippingFeeDiscount: freight,
    shopDiscount: amount(couponCents).value,
    platformDiscount: amount(order.discountCents - couponCents).value,
    benefitDiscount: amount(sum(order.cards, ({ cents }) => cents)).value,
    memberPointsDiscount: amount(order.pointCents ?? 0).value,
    bizCode: order.coins && 'on_olpay_none_course',
    extraInfo: { virtualCoinAmount: order.coins },
  } satisfies FieldsReadOf<Presale>
}

/** In yuan, paid by the mall. */
const freight = 80

const presaleStates: Partial<Record<Order['status'], number>> = {
  CREATED: 201,
  PENDING_ORDER: 200,
  ORDER_CONFIRMED: 200,
  TO_BE_RECEIVED: 300,
  ORDER_SIGNED: 403,
  DONE: 403,
}

const serviceRecord = (order: Order) => ({
  itemBusinessType: order.vouchers && 'SERVICE',
  serviceRemainingTimes: order.vouchers && vouchersOf(order).filter(({ usedAt }) => !usedAt).length,
  expirationTime: order.vouchers && order.createdAt + 180 * 86400000,
})

/** Unused vouchers expire with a cancelled order. */
const vouchersOf = (order: Order) => (order.vouchers ?? []).filter(({ usedAt }) => usedAt || !isOver(order))

export const voucherRecords = (order: Order) =>
  vouchersOf(order).map(({ id, code, password, usedAt }) => ({
    id,
    couponCode: code,
    couponsPassword: password,
    usedStatus: usedAt ? 'USED' : 'NOT_USED',
    useTime: usedAt,
  }))
