import type { Order, OrderAction, Payment } from '../orderRecord'
import type { AccountKey } from './accounts'
import { amount, sum } from './money'

export type PastOrder = {
  /** Only this account's; everybody's unless said. */
  by?: AccountKey
  hoursAgo: number
  goods: [itemId: number, quantity: number][]
  /** What has happened to it since. */
  steps: OrderAction[]
  evaluation?: string
  /** Paid in advance in a pre-sale. */
  depositPercent?: number
  isGift?: boolean
  /** Fetched by the buyer, not brought. */
  isPickUp?: boolean
  /** From which of a company's accounts it was paid; its usual one unless said. */
  payWay?: Payment['kind']
  contractId?: number
  describe?: Order['describe']
}

export const groupBuying = { campaignId: 6001, campaignSubId: 6101, threshold: 3 }

const received: OrderAction[] = ['pay', 'accept', 'ship', 'deliver', 'sign']

/** One order in every state for everybody, and the rare kinds for some. */
export const pastOrders: PastOrder[] = [
  {
    hoursAgo: 1,
    goods: [
      [10002, 30],
      [10012, 24],
    ],
    steps: [],
  },
  {
    hoursAgo: 5,
    goods: [
      [10032, 60],
      [10092, 24],
    ],
    steps: ['pay'],
  },
  { hoursAgo: 26, goods: [[10021, 60]], steps: ['pay', 'accept'], payWay: 'BUSINESS' },
  {
    hoursAgo: 50,
    goods: [
      [10062, 12],
      [10072, 20],
    ],
    steps: ['pay', 'accept', 'ship'],
    payWay: 'PROMOTION',
  },
  { hoursAgo: 70, goods: [[10091, 40]], steps: ['pay', 'accept', 'ship', 'deliver'] },
  {
    hoursAgo: 120,
    goods: [
      [10101, 30],
      [10106, 60],
    ],
    steps: received,
    payWay: 'PROJECT',
  },
  { hoursAgo: 160, goods: [[10022, 50]], steps: ['pay', 'accept', 'askCancel'] },
  { hoursAgo: 200, goods: [[10142, 8]], steps: ['cancel'] },
  { hoursAgo: 260, goods: [[10121, 6]], steps: ['pay', 'reject'] },
  { hoursAgo: 400, goods: [[10006, 100]], steps: [...received, 'complete'], isPickUp: true, payWay: 'ADVANCE_DEPOSIT' },
  {
    hoursAgo: 600,
    goods: [
      [10043, 10],
      [10048, 5],
    ],
    steps: [...received, 'complete'],
    evaluation: '包装完好，送货及时，师傅帮忙搬到了工地。',
  },
  { hoursAgo: 900, goods: [[10161, 2]], steps: ['close'] },
  { by: 'customer', hoursAgo: 3, goods: [[10198, 1]], steps: [], contractId: 7001 },
  { by: 'customer', hoursAgo: 3, goods: [[10122, 2]], steps: [], contractId: 7001 },
  { by: 'customer', hoursAgo: 8, goods: [[10166, 1]], steps: [], depositPercent: 20, describe: describePresale },
  { by: 'customer', hoursAgo: 10, goods: [[10186, 1]], steps: ['pay'], describe: describeGroupBuying },
  { by: 'customer', hoursAgo: 12, goods: [[10197, 1]], steps: ['pay', 'accept'], describe: describeService },
  {
    by: 'dealer',
    hoursAgo: 20,
    goods: [[10007, 20]],
    steps: [],
    isGift: true,
  },
]

/** A pre-sale is paid in two stages; its pages read plain amounts in yuan. */
function describePresale({ code, status, steps, lines, payments, skuCents, discountCents, needPayCents, createdAt }: Order) {
  const states: Partial<Record<Order['status'], number>> = {
    CREATED: 201,
    PENDING_ORDER: 200,
    ORDER_CONFIRMED: 200,
    TO_BE_RECEIVED: 300,
    ORDER_SIGNED: 403,
    DONE: 403,
  }
  const stage = (number: 1 | 2, cents: number, payAt?: number) => ({
    stage: number,
    payAt,
    originAmount: cents / 100,
    paymentAmount: cents / 100,
    paymentChannelText: '线下支付',
    externalTradeNo: `${code}-${number}`,
  })
  const order = {
    isPreSale: true,
    orderId: code,
    status: states[status] ?? 500,
    paymentInfos: [stage(1, payments[0]?.cents ?? 0, createdAt), stage(2, needPayCents, steps.pay)],
    shippingAt: steps.ship,
    presaleLastPayStartTime: createdAt,
    totalQuantity: sum(lines, ({ quantity }) => quantity),
    totalFee: amount(skuCents).value,
    paidFee: amount(sum(payments, ({ cents }) => cents)).value,
    originalShippingFee: 0,
    platformDiscount: amount(discountCents).value,
  }
  return { order, firstLine: { isPreSale: true } }
}

function describeGroupBuying() {
  const { campaignId, campaignSubId } = groupBuying
  return { firstLine: { discounts: [{ campaignId, campaignSubId }] } }
}

/** A service is used up voucher by voucher. */
function describeService({ id, createdAt }: Order) {
  const day = 86400000
  const order = { itemBusinessType: 'SERVICE', serviceRemainingTimes: 2, expirationTime: createdAt + 180 * day }
  const vouchers = [1, 2, 3].map(number => ({
    id: id * 10 + number,
    couponCode: `FW${id}${number}`,
    couponsPassword: String((id * 7919 * number) % 1000000).padStart(6, '0'),
    usedStatus: number === 1 ? 'USED' : 'NOT_USED',
    useTime: number === 1 ? createdAt + day / 4 : undefined,
  }))
  return { order, firstLine: { tradeOrderLineCouponsBOList: vouchers, operationList: [{ operation: 'checkCouponCode' }] } }
}
