import { type Caller, records } from './mall'
import { orders } from './orders/orderBook'
import { isOver, keptOf } from './orders/orderRecord'
import type { AccountKey } from './world/accounts'
import { type Item, priceOf, type Sku } from './world/goods'
import { sum } from './world/money'
import type { World } from './world/world'

// The affiliate programme: members, their customers, and the customers' purchases.

const hour = 3600000

export type Application = { userName?: string; sex?: 'MALE' | 'FEMALE'; idNumber?: string }

export type Affiliate = {
  id: number
  /** Only set for members with an account. The others fill the rankings, and some are subordinates. */
  accountId?: number
  name: string
  mobile: string
  avatar: string
  status: 'INITIAL' | 'REJECT' | 'ENABLE' | 'DISABLE'
  reason?: string
  application: Application
  inviterId?: number
  joinedAt: number
  /** Opened when the application is approved. Newest item first. */
  shop?: { id: number; shopName?: string; logo?: string; desc?: string; itemIds: number[] }
}

type Customer = { id: number; accountId?: number; name: string; affiliateId: number; boundAt: number }

export type Sale = {
  id: number
  orderId: number
  affiliateId: number
  customer: Customer
  item: Item
  sku: Sku
  quantity: number
  paidCents: number
  /** Status as shown to buyers. */
  status: string
  createdAt: number
  settledAt?: number
}

/** An item opened through an affiliate's link. */
type Visit = { accountId: number; affiliateId: number; itemId: number; at: number }

export const affiliateData = records(createBook)

const avatarOf = (name: string) => `/pictures/avatar/${encodeURIComponent(name)}.svg`

const surnames = [...'王李张刘陈杨黄赵周吴徐孙马朱胡郭何林高罗']
const givenNames = [
  '建国',
  '秀英',
  '伟',
  '丽娟',
  '志强',
  '敏',
  '国庆',
  '晓东',
  '玉兰',
  '海涛',
  '倩',
  '永刚',
  '小红',
  '俊杰',
  '春梅',
  '磊',
]
const nameOf = (number: number) => `${surnames[number % 20]}${givenNames[(number * 7) % 16]}`

function createBook(world: World) {
  const affiliates: Affiliate[] = []
  const customers: Customer[] = []
  const sales: Sale[] = []

  const join = (name: string, fields: Partial<Affiliate> = {}) => {
    const id = 8001 + affiliates.length
    const joined: Affiliate = {
      id,
      name,
      mobile: `139${String(id * 7919).padStart(8, '0')}`,
      avatar: avatarOf(name),
      status: 'ENABLE',
      application: {},
      joinedAt: world.openedAt - 400 * 24 * hour,
      ...fields,
    }
    affiliates.push(joined)
    return joined
  }
  const joinAccount = (key: AccountKey, fields: Partial<Affiliate>) => {
    const account = world.accounts.find(known => known.key === key)
    return join(account?.nickname ?? key, { accountId: account?.id, mobile: account?.mobile, ...fields })
  }

  const addSale = (affiliate: Affiliate, buyer: string, number: number, hoursAgo: number) => {
    const createdAt = world.openedAt - hoursAgo * hour
    let customer = customers.find(({ name, affiliateId }) => name === buyer && affiliateId === affiliate.id)
    if (!customer) {
      customer = { id: world.newId(), name: buyer, affiliateId: affiliate.id, boundAt: createdAt }
      customers.push(customer)
    }
    // The first visit was a few minutes before the first purchase.
    customer.boundAt = Math.min(customer.boundAt, createdAt - (5 + (number % 50)) * 60000)
    const item = world.items[(number * 37) % 180]
    const sku = item?.skus[0]
    if (!item || !sku) return
    const quantity = item.minSaleQty * (1 + (number % 5))
    const isClosed = number % 19 === 7 && hoursAgo > 48
    sales.push({
      id: world.newId(),
      orderId: world.newId(),
      affiliateId: affiliate.id,
      customer,
      item,
      sku,
      quantity,
      paidCents: Math.round(priceOf(sku, 'CUSTOMER') * quantity * 100),
      status: isClosed ? 'CLOSED' : (statusAges.find(([age]) => hoursAgo < age)?.[1] ?? 'DONE'),
      createdAt,
      settledAt: !isClosed && hoursAgo >= SETTLED_AFTER ? createdAt + SETTLED_AFTER * hour : undefined,
    })
  }

  // The foreman has been an affiliate for more than a year, with a growing number of customers and some subordinates.
  const foreman = joinAccount('foreman', {
    shop: {
      id: 9001,
      shopName: '赵师傅选材',
      desc: '二十年工长，材料亲自把关',
      logo: avatarOf('赵师傅'),
      itemIds: world.items.filter((_, index) => index % 13 === 4).map(({ id }) => id),
    },
  })
  for (let index = 0; index < 240; index++) {
    addSale(foreman, nameOf(Math.floor(index / 5) + (index % 2)), index, 2 + index * 4 + (index * index) / 6)
  }
  for (let index = 0; index < 27; index++) {
    const joinedAt = world.openedAt - (3 + index * 11) * 24 * hour
    const subordinate = join(nameOf(60 + index), { inviterId: foreman.id, joinedAt })
    for (let sale = 0; sale < index % 7; sale++) {
      addSale(subordinate, nameOf(100 + index * 3 + (sale % 3)), 300 + index * 7 + sale, 9 + sale * 31 + index * 3)
    }
  }
  joinAccount('purchaser', {
    status: 'REJECT',
    reason: '姓名与身份证号不一致，请核对后重新提交',
    application: { userName: '周敏', sex: 'FEMALE', idNumber: '110101199003074514' },
  })
  joinAccount('supplier', { status: 'DISABLE' })
  for (let index = 0; index < 130; index++) {
    const other = join(nameOf(200 + index * 3))
    for (const [sale, days] of [1, 1, 5 + (index % 4), 9 + (index % 3), 12 + (index % 25), 25 + (index % 20)].entries()) {
      addSale(other, nameOf(index + Math.min(sale, index % 4)), 500 + index * 17 + sale * 3, days * 24 - (index % 9) + (sale % 2))
    }
  }
  return { affiliates, customers, sales, visits: [] as Visit[] }
}

/**
 * Affiliate links contain the affiliate's id. Users who open an item through one become customers of this affiliate, unless
 * they already belong to another one.
 */
export function recordVisit({ world, visitor, request }: Caller, item: Item) {
  const link = request.headers.get('referer')
  const affiliateId = Number(link && new URL(link).searchParams.get('dId'))
  const { affiliates, customers, visits } = affiliateData(world)
  const affiliate = affiliates.find(({ id, status }) => id === affiliateId && status === 'ENABLE')
  // Affiliates are not their own customers.
  if (!visitor || !affiliate || affiliate.accountId === visitor.id) return
  visits.push({ accountId: visitor.id, affiliateId, itemId: item.id, at: Date.now() })
  if (customers.some(({ accountId }) => accountId === visitor.id)) return
  customers.push({ id: world.newId(), accountId: visitor.id, name: visitor.nickname, affiliateId, boundAt: Date.now() })
}

/** Maximum age in hours of a past sale in each status. Older ones are done. */
const statusAges: [age: number, status: string][] = [
  [20, 'PENDING_ORDER'],
  [72, 'TO_BE_RECEIVED'],
  [200, 'ORDER_SIGNED'],
]
const SETTLED_AFTER = 200

/** All sales through affiliates: the generated ones, and the orders that accounts have placed and paid since. */
function getAllSales(world: World): Sale[] {
  const { sales, customers, visits } = affiliateData(world)
  if (!customers.some(({ accountId }) => accountId)) return sales
  const live = orders.all(world).flatMap(order => {
    const customer = customers.find(({ accountId, boundAt }) => accountId === order.accountId && boundAt <= order.createdAt)
    if (!customer || !order.steps.pay) return []
    return order.lines
      .filter(({ kind }) => kind === 'NORMAL')
      .map((line): Sale => {
        const { id, item, sku } = line
        const came = visits.findLast(
          visit => visit.accountId === order.accountId && visit.itemId === item.id && visit.at <= order.createdAt,
        )
        const { quantity, payCents } = isOver(order) ? line : keptOf(line)
        return {
          id,
          orderId: order.id,
          affiliateId: came?.affiliateId ?? customer.affiliateId,
          customer,
          item,
          sku,
          quantity,
          paidCents: payCents,
          status: isOver(order) ? 'CLOSED' : order.status,
          createdAt: order.createdAt,
          settledAt: order.status === 'DONE' ? order.steps.complete : undefined,
        }
      })
  })
  return [...sales, ...live]
}

/** Commission in percent. Most items pay money, some a coupon or points. */
export const rateOf = ({ id }: Item) => 2 + (id % 4)
export const rewardKindOf = ({ id }: Item) => (id % 11 === 0 ? 'COUPON' : id % 11 === 1 ? 'INTEGRAL' : 'CASH')
export const pointsFor = (cents: number) => Math.round(cents / 1000)
const SECOND_LEVEL_RATE = 1

/** A sale from the perspective of one affiliate: their own (level 1), or that of a subordinate (2). */
export type Share = { sale: Sale; level: 1 | 2; cents: number; points: number }

function shareOf(sale: Sale, level: 1 | 2): Share {
  const kind = rewardKindOf(sale.item)
  const paid = sale.status === 'CLOSED' ? 0 : sale.paidCents
  return {
    sale,
    level,
    cents: kind === 'CASH' ? Math.round((paid * (level === 1 ? rateOf(sale.item) : SECOND_LEVEL_RATE)) / 100) : 0,
    points: kind === 'INTEGRAL' ? pointsFor(paid) : 0,
  }
}

/** All sales by affiliate, newest first. */
export function sharesByAffiliate(world: World) {
  const { affiliates } = affiliateData(world)
  const inviters = new Map(affiliates.map(({ id, inviterId }) => [id, inviterId]))
  const shares = new Map<number, Share[]>(affiliates.map(({ id }) => [id, []]))
  for (const sale of getAllSales(world).toSorted((a, b) => b.createdAt - a.createdAt || b.id - a.id)) {
    shares.get(sale.affiliateId)?.push(shareOf(sale, 1))
    shares.get(inviters.get(sale.affiliateId) ?? 0)?.push(shareOf(sale, 2))
  }
  return shares
}

export const centsOf = (shares: Share[]) => sum(shares, ({ cents }) => cents)
