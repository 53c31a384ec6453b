import type { OrderAction, Payment, ReverseAction } from '../orders/orderRecord'
import type { AccountKey } from './accounts'

export type PastOrder = {
  /** The account that has ordered; all accounts by default. */
  by?: AccountKey
  hoursAgo: number
  goods: [itemId: number, quantity: number][]
  /** What has happened to the order since. */
  steps: OrderAction[]
  evaluation?: string
  /** Payments with member points, in cents, and with coins for courses. */
  pointCents?: number
  coins?: number
  isGift?: boolean
  /** Fetched by the buyer. */
  isPickUp?: boolean
  /** The fund that the company has paid from; its prepaid account by default. */
  payWay?: Payment['kind']
  contractId?: number
  groupId?: number
  /** Vouchers of a service, and whether each was used. */
  vouchers?: boolean[]
  /** Shipped quantity of each line; everything by default. */
  sent?: number[]
  /** A request to return goods: the quantity of each line, and its steps so far. */
  request?: { quantities: number[]; reason: string; refusal?: string; steps: ReverseAction[] }
}

const received: OrderAction[] = ['pay', 'accept', 'ship', 'deliver', 'sign']

/** An order in each status for every buyer, and special types for some. */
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
    sent: [12, 8],
    payWay: 'PROMOTION',
    request: { quantities: [2], reason: '有两件外包装破损，边角磕碰。', steps: ['agree'] },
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
    request: { quantities: [5], reason: '多买了5件，未拆封。', steps: ['agree', 'sendBack', 'receive', 'refund'] },
  },
  { hoursAgo: 160, goods: [[10022, 50]], steps: ['pay', 'accept', 'askCancel'] },
  { hoursAgo: 200, goods: [[10142, 8]], steps: ['cancel'] },
  { hoursAgo: 260, goods: [[10121, 6]], steps: ['pay', 'reject'] },
  {
    hoursAgo: 400,
    goods: [[10006, 100]],
    steps: [...received, 'complete'],
    isPickUp: true,
    payWay: 'ADVANCE_DEPOSIT',
    request: { quantities: [10], reason: '颜色与样品有偏差。', refusal: '同批次抽检无色差，不符合退货条件。', steps: ['refuse'] },
  },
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
  { by: 'customer', hoursAgo: 8, goods: [[10166, 1]], steps: [], pointCents: 1000 },
  { by: 'foreman', hoursAgo: 700, goods: [[10166, 1]], steps: [...received, 'complete'], coins: 1999 },
  { by: 'customer', hoursAgo: 10, goods: [[10186, 1]], steps: ['pay'], groupId: 6101 },
  { by: 'foreman', hoursAgo: 9, goods: [[10186, 1]], steps: ['pay'], groupId: 6101 },
  { by: 'customer', hoursAgo: 12, goods: [[10197, 1]], steps: ['pay', 'accept'], vouchers: [true, false, false] },
  {
    by: 'dealer',
    hoursAgo: 44,
    goods: [
      [10021, 40],
      [10022, 30],
    ],
    steps: ['pay', 'accept'],
    isPickUp: true,
    payWay: 'BUSINESS',
  },
  {
    by: 'dealer',
    hoursAgo: 20,
    goods: [[10007, 20]],
    steps: [],
    isGift: true,
  },
]
