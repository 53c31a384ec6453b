import type { TradeOrder } from '@/pages/orders/service'

/** The codes that an order is redeemed with: they belong to its first line. */
export const codesOf = ({ tradeOrderLineList }: TradeOrder) => tradeOrderLineList?.[0]?.tradeOrderLineCouponsBOList ?? []
