import type { TradeOrder } from '@/pages/orders/service'

/** The voucher codes of an order, which are stored in its first line. */
export const codesOf = ({ tradeOrderLineList }: TradeOrder) => tradeOrderLineList?.[0]?.tradeOrderLineCouponsBOList ?? []
