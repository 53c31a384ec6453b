import type { Order } from './orderRecord'
import { amount, sum } from './world/money'

/** What only its kind of order has, as the client reads it: pre-sales, group buying, services. */
export const kindRecord = (order: Order) => ({
  ...(order.depositCents && presaleRecord(order, order.depositCents)),
  ...(order.vouchers && serviceRecord(order.createdAt, order.vouchers)),
})

/** A pre-sale is paid in two stages; its pages read plain amounts in yuan. */
function presaleRecord({ code, status, steps, lines, payments, ...order }: Order, depositCents: number) {
  const stage = (number: 1 | 2, cents: number, payAt?: number) => ({
    stage: number,
    payAt,
    originAmount: cents / 100,
    paymentAmount: cents / 100,
    paymentChannelText: '线下支付',
    externalTradeNo: `${code}-${number}`,
  })
  return {
    isPreSale: true,
    status: presaleStates[status] ?? 500,
    paymentInfos: [stage(1, depositCents, order.createdAt), stage(2, order.needPayCents, steps.pay)],
    shippingAt: steps.ship,
    presaleLastPayStartTime: order.createdAt,
    totalQuantity: sum(lines, ({ quantity }) => quantity),
    totalFee: amount(order.skuCents).value,
    paidFee: amount(sum(payments, ({ cents }) => cents)).value,
    originalShippingFee: 0,
    platformDiscount: amount(order.discountCents).value,
  }
}

const presaleStates: Partial<Record<Order['status'], number>> = {
  CREATED: 201,
  PENDING_ORDER: 200,
  ORDER_CONFIRMED: 200,
  TO_BE_RECEIVED: 300,
  ORDER_SIGNED: 403,
  DONE: 403,
}

const serviceRecord = (createdAt: number, vouchers: NonNullable<Order['vouchers']>) => ({
  itemBusinessType: 'SERVICE',
  serviceRemainingTimes: vouchers.filter(({ usedAt }) => !usedAt).length,
  expirationTime: createdAt + 180 * 86400000,
})

export const voucherRecords = ({ vouchers = [] }: Order) =>
  vouchers.map(({ id, code, password, usedAt }) => ({
    id,
    couponCode: code,
    couponsPassword: password,
    usedStatus: usedAt ? 'USED' : 'NOT_USED',
    useTime: usedAt,
  }))
