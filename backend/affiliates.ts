import { type RankingPeriod, rankingRange } from '../src/vocabulary/affiliates'
import {
  type Affiliate,
  affiliateData,
  centsOf,
  pointsFor,
  rateOf,
  rewardKindOf,
  type Share,
  sharesByAffiliate,
} from './affiliateBook'
import { flag, id, number, one, oneOf, paged, record, reference, text } from './arguments'
import { type Caller, flow, page, refuse } from './mall'
import { itemRow, search, searchArgs } from './search'
import type { Item } from './world/goods'
import { amount, sum } from './world/money'
import type { World } from './world/world'

const affiliateOf = ({ world, user }: Caller) => affiliateData(world).affiliates.find(({ accountId }) => accountId === user.id)
const sharesOf = (caller: Caller): Share[] => sharesByAffiliate(caller.world).get(affiliateOf(caller)?.id ?? 0) ?? []

// Application

flow('bbc_customer_QueryDistributorByUserIdFlow', {}, (_, caller) => {
  const own = affiliateOf(caller)
  if (!own) return null
  const { status, reason, application } = own
  return {
    status,
    reason,
    distributorId: status === 'ENABLE' ? own.id : undefined,
    virtualShopId: status === 'ENABLE' ? own.shop?.id : undefined,
    // The form is only needed again after a rejection.
    ...(status === 'REJECT' && application),
  }
})

flow('bbc_customer_QueryDistributorConfigFlow', {}, (_, { world }) => {
  const item = world.items[20]
  return {
    distributeApplyEnable: 'ON',
    distributeApplyFree: 'ON',
    applyLink: '/affiliate/join',
    requireAgreementId: 30007,
    spreadName: '加入条件',
    requireOrderAmount: 1000,
    requireOrderQuantity: 3,
    requirePurchaseItemId: item?.id,
    requirePurchaseItemName: item?.name,
    shopId: item?.shopId,
    requireMsg: ['IDENTITY', 'NAME', 'SEX'],
    distributeIndexUrl: '/affiliate',
    customerBindingEnable: 'ON',
  }
})

const application = {
  userName: text.max(10),
  sex: oneOf('MALE', 'FEMALE'),
  idNumber: text.max(18),
  isRepeat: flag,
  distributorId: id.optional(),
}

flow('bbc_customer_ApplyDistributorFlow', application, ({ isRepeat, distributorId, ...written }, caller) => {
  const { world, user } = caller
  const { affiliates } = affiliateData(world)
  const own = affiliateOf(caller)
  if (own && own.status !== 'REJECT') refuse(own.status === 'INITIAL' ? '您的申请正在审核中' : '您已经是分销员')
  if (isRepeat !== !!own) refuse('申请状态有变动，请刷新后重试')
  const inviter = affiliates.find(known => known.id === distributorId && known.status === 'ENABLE')
  const { nickname: name, mobile, avatar } = user
  const applied: Affiliate = {
    ...(own ?? { id: 8001 + affiliates.length, accountId: user.id, name, mobile, avatar, inviterId: inviter?.id }),
    status: 'INITIAL',
    reason: undefined,
    application: written,
    joinedAt: Date.now(),
  }
  if (own) Object.assign(own, applied)
  else affiliates.push(applied)
  return true
})

/** Decides the newest application on behalf of a tester. A reason means rejection. */
export function decideAffiliate(world: World, reason?: string) {
  const waiting =
    affiliateData(world).affiliates.findLast(({ status }) => status === 'INITIAL') ?? refuse('没有待审核的分销员申请')
  Object.assign(waiting, { status: reason ? 'REJECT' : 'ENABLE', reason })
  if (!reason) waiting.shop ??= { id: waiting.id + 1000, itemIds: [] }
  return reason ? '已拒绝' : '已通过'
}

// Customers and subordinates

const subordinatesOf = (caller: Caller) => {
  const own = affiliateOf(caller)
  return affiliateData(caller.world).affiliates.filter(
    ({ inviterId, status }) => own && inviterId === own.id && status === 'ENABLE',
  )
}

const ranges = paged({ range: record({ value: oneOf(1, 2, 3) }) })

flow('bbc_customer_PageCustomerByUserIdFlow', ranges, ({ range, ...query }, caller) => {
  const own = affiliateOf(caller)
  const direct = range.value === 3 ? [] : [own?.id]
  const indirect = range.value === 2 ? [] : subordinatesOf(caller).map(affiliate => affiliate.id)
  const affiliateIds = [...direct, ...indirect]
  const shares = sharesOf(caller)
  const rows = affiliateData(caller.world)
    .customers.filter(({ affiliateId }) => affiliateIds.includes(affiliateId))
    .toSorted((a, b) => b.boundAt - a.boundAt)
    .map(customer => {
      const bought = shares.filter(({ sale }) => sale.customer === customer)
      return {
        id: customer.id,
        buyer: { id: customer.accountId ?? customer.id, nickname: customer.name },
        bindingTime: customer.boundAt,
        orderRecentTime: bought[0]?.sale.createdAt,
        orderQuantity: new Set(bought.map(({ sale }) => sale.orderId)).size,
      }
    })
  return page(rows, query)
})

flow('bbc_customer_PageSubordinateByUserIdFlow', paged(), (query, caller) => {
  const shares = sharesOf(caller).filter(({ level }) => level === 2)
  const rows = subordinatesOf(caller)
    .toSorted((a, b) => b.joinedAt - a.joinedAt)
    .map(({ id: key, name: nickname, mobile, avatar, joinedAt }) => ({
      id: key,
      createdAt: joinedAt,
      profitOrderQuantity: new Set(shares.filter(({ sale }) => sale.affiliateId === key).map(({ sale }) => sale.orderId)).size,
      user: { avatar, nickname, mobile },
    }))
  return page(rows, query)
})

// Orders and commissions

const orderQuery = paged({
  distributor: record({ id: id.optional() }),
  status: oneOf('UNFINISHED', 'FINISHED').nullable(),
  tradeOrderLine: record({ tradeOrder: record({ id: number.nullable() }) }),
})

flow('bbc_trade_PagingDistributionOrderFlow', orderQuery, ({ status, tradeOrderLine, ...query }, caller) => {
  const orderId = tradeOrderLine.tradeOrder.id
  const rows = sharesOf(caller)
    .filter(({ sale }) => !status || (status === 'FINISHED') === ['DONE', 'CLOSED'].includes(sale.status))
    .filter(({ sale }) => !orderId || sale.orderId === orderId)
  const { data, total } = page(rows, query)
  return { data: data.map(orderRecord), total }
})

const orderRecord = ({ sale, level, cents, points }: Share) => ({
  id: sale.id,
  distributeLevel: level,
  paidQty: sale.quantity,
  paidAmt: amount(sale.paidCents),
  rewardType: rewardKindOf(sale.item),
  cashAmt: amount(cents),
  integral: points,
  tradeOrderLine: {
    tradeOrder: { id: sale.orderId, buyer: { traderEntity: { entityName: sale.customer.name } } },
    sku: {
      name: sale.item.name,
      image: sale.item.mainImage,
      salePrc: amount(Math.round(sale.paidCents / sale.quantity)),
      item: { skuAttributes: sale.sku.attributes.map(({ attrVal }) => attrVal).join(' ') },
    },
    tradeOrderLineStatus: { displayStatus: sale.status },
  },
})

const day = 86400000
const midnight = () => new Date().setHours(0, 0, 0, 0)
const isWithin = (moment: number, { from, to }: { from: number; to: number }) => moment >= from && moment <= to

const profitQuery = {
  distributorId: id.optional(),
  timeDimension: oneOf('TODAY', 'YESTERDAY', 'NEAR_SEVEN_DAYS').optional(),
  settleStatus: oneOf('WAITING_SETTLE', 'SUCCESS_SETTLE').optional(),
  page: record({ no: number, size: number }),
}

flow('bbc_settlement_PageDistributorProfitInfoFlow', profitQuery, ({ timeDimension, settleStatus, page: asked }, caller) => {
  const times = {
    TODAY: { from: midnight(), to: Date.now() },
    YESTERDAY: rankingRange('DAY'),
    NEAR_SEVEN_DAYS: { from: midnight() - 6 * day, to: Date.now() },
  }
  const rows = profitsOf(sharesOf(caller))
    .filter(({ sale }) => !timeDimension || isWithin(sale.createdAt, times[timeDimension]))
    .filter(({ sale }) => !settleStatus || (settleStatus === 'SUCCESS_SETTLE') === !!sale.settledAt)
  const { data, total } = page(rows, { queryParams: { page: asked } })
  return {
    totalAmt: amount(sum(rows, ({ cents }) => cents)),
    arApOrderPaging: {
      total,
      data: data.map(({ sale, cents, paidCents }) => ({
        id: sale.id,
        orderId: sale.orderId,
        createdAt: sale.createdAt,
        settlementTime: sale.settledAt,
        totalAmt: amount(cents),
        sourceOrderAmt: amount(paidCents),
        settlementOrderBO: sale.settledAt ? { id: sale.id } : undefined,
      })),
    },
  }
})

function groupBy<Row, Key>(rows: Row[], keyOf: (row: Row) => Key) {
  const groups = new Map<Key, Row[]>()
  for (const row of rows) groups.set(keyOf(row), [...(groups.get(keyOf(row)) ?? []), row])
  return groups
}

/** One row per order that earns money. */
function profitsOf(shares: Share[]) {
  const byOrder = groupBy(
    shares.filter(({ cents }) => cents),
    ({ sale }) => sale.orderId,
  )
  return [...byOrder.values()].flatMap(of =>
    of[0] ? [{ sale: of[0].sale, cents: centsOf(of), paidCents: sum(of, ({ sale }) => sale.paidCents) }] : [],
  )
}

const firstOfMonth = (moment: number, later = 0) => {
  const date = new Date(moment)
  return new Date(date.getFullYear(), date.getMonth() + later, 1).getTime()
}

/** Everything settled in a month is paid out on the first of the next. */
const billsOf = (settled: Share[]) =>
  [...groupBy(settled, ({ sale }) => firstOfMonth(sale.settledAt ?? 0, 1))]
    .filter(([paidAt]) => paidAt <= Date.now())
    .map(([paidAt, shares]) => ({ paidAt, cents: centsOf(shares) }))
    .toSorted((a, b) => b.paidAt - a.paidAt)

const settledOf = (shares: Share[]) => shares.filter(({ sale, cents }) => sale.settledAt && cents)

flow('bbc_settlement_QueryDistributorAccountFlow', { id: id.optional() }, (_, caller) => {
  const shares = sharesOf(caller)
  const settled = settledOf(shares)
  const earned = centsOf(settled)
  return {
    totalAmt: amount(earned - sum(billsOf(settled), ({ cents }) => cents)),
    settlementAmt: amount(earned),
    frozenAmt: amount(centsOf(shares) - earned),
  }
})

const owner = { owner: record({ id: record({ value: id.optional() }) }) }

flow('bbc_settlement_ListDistributorWithdrawalInfoFlow', owner, (_, caller) =>
  [...groupBy(billsOf(settledOf(sharesOf(caller))), ({ paidAt }) => new Date(paidAt).getFullYear())].map(([year, bills]) => ({
    year,
    totalAmt: amount(sum(bills, ({ cents }) => cents)),
    monthSummaryArApOrderList: bills.map(({ paidAt, cents }) => ({ id: paidAt / 1000, sumTime: paidAt, sumAmt: amount(cents) })),
  })),
)

const levels = [
  { id: 321, levelName: '铜牌分销员', yuan: 0, orders: 0 },
  { id: 322, levelName: '银牌分销员', yuan: 50000, orders: 50 },
  { id: 323, levelName: '金牌分销员', yuan: 2000000, orders: 500 },
]

flow('bbc_customer_QueryDistributorLevelUpgradeInfoFlow', {}, (_, caller) => {
  if (affiliateOf(caller)?.status !== 'ENABLE') return null
  const own = sharesOf(caller).filter(({ level, sale }) => level === 1 && sale.status !== 'CLOSED')
  const yuan = Math.floor(sum(own, ({ sale }) => sale.paidCents) / 100)
  const position = levels.findLastIndex(level => yuan >= level.yuan && own.length >= level.orders)
  const next = levels[position + 1]
  const missing = [
    { displayName: '累计推广成交额', difference: (next?.yuan ?? 0) - yuan, businessKey: 'TRADE_AMOUNT' },
    { displayName: '累计推广成交', difference: (next?.orders ?? 0) - own.length, businessKey: 'TRADE_TIMES' },
  ]
  return { level: levels[position], upgradeCondition: next && missing.filter(({ difference }) => difference > 0) }
})

// Ranking

const periods = oneOf('DAY', 'WEEK', 'MONTH')

function rank(world: World, figureOf: (affiliate: Affiliate) => number) {
  const rows = affiliateData(world)
    .affiliates.filter(({ status }) => status === 'ENABLE')
    .map(affiliate => ({ affiliate, figure: figureOf(affiliate) }))
    .filter(({ figure }) => figure > 0)
    .toSorted((a, b) => b.figure - a.figure)
  // Equal figures share a place.
  return rows.map(row => ({ ...row, ranking: 1 + rows.findIndex(({ figure }) => figure === row.figure) }))
}
type Ranked = Partial<ReturnType<typeof rank>[number]>

function byProfit(world: World, period: RankingPeriod) {
  const shares = sharesByAffiliate(world)
  const time = rankingRange(period)
  return rank(world, ({ id: key }) => centsOf((shares.get(key) ?? []).filter(({ sale }) => isWithin(sale.createdAt, time))))
}
const profitRecord = ({ affiliate, figure = 0, ranking }: Ranked) => ({
  ranking,
  profit: amount(figure),
  userLogo: affiliate?.avatar,
  distributorId: affiliate?.id,
  distributorName: affiliate?.name,
  distributorPhone: affiliate?.mobile,
})

function byCustomers(world: World, period: RankingPeriod) {
  const time = rankingRange(period)
  const { customers } = affiliateData(world)
  return rank(
    world,
    ({ id: key }) => customers.filter(({ affiliateId, boundAt }) => affiliateId === key && isWithin(boundAt, time)).length,
  )
}
const customersRecord = ({ affiliate, figure = 0, ranking }: Ranked) => ({
  id: affiliate?.id,
  ranking,
  accumulationQuantity: figure,
  distributor: { user: { username: affiliate?.name, mobile: affiliate?.mobile, avatar: affiliate?.avatar } },
})

/** Affiliates without a place are returned as well. */
const rankOf = (caller: Caller, ranked: Ranked[]) => {
  const affiliate = affiliateOf(caller)
  return ranked.find(row => row.affiliate === affiliate) ?? { affiliate }
}

const byPeriod = { timeDimension: record({ value: periods }) }

flow('bbc_customer_PageDistributorRankingFlow', paged(byPeriod), ({ timeDimension, ...query }, { world }) =>
  page(byCustomers(world, timeDimension.value).map(customersRecord), query),
)
flow('bbc_customer_QueryDistributorRankingByDistributorIdFlow', byPeriod, ({ timeDimension }, caller) =>
  customersRecord(rankOf(caller, byCustomers(caller.world, timeDimension.value))),
)

const profits = { sumDimensionDict: periods, page: record({ no: number, size: number }) }

flow('bbc_settlement_PageDistributorProfitRankingFlow', profits, ({ sumDimensionDict, page: asked }, { world }) =>
  page(byProfit(world, sumDimensionDict).map(profitRecord), { queryParams: { page: asked } }),
)
flow('bbc_settlement_QueryDistributorPersonalProfitRankingFlow', { sumDimensionDict: periods }, ({ sumDimensionDict }, caller) =>
  profitRecord(rankOf(caller, byProfit(caller.world, sumDimensionDict))),
)

// Shops

const findShop = (world: World, key: number) => {
  const owner = affiliateData(world).affiliates.find(({ shop, status }) => shop?.id === key && status === 'ENABLE')
  return { owner, shop: owner?.shop ?? refuse('店铺不存在或已关闭') }
}
const shopFields = ({ id: key, shopName, logo, desc }: NonNullable<Affiliate['shop']>) => ({ id: key, shopName, logo, desc })

function toOffer(item: Item, caller: Caller) {
  const { lowPrc } = itemRow(item, caller)
  const kind = rewardKindOf(item)
  const own = caller.visitor && affiliateOf(caller)
  const cents = Math.round(lowPrc.value * rateOf(item))
  return {
    shop: { id: item.shopId },
    distributionReward: kind === 'INTEGRAL' ? pointsFor(lowPrc.value * 100) : cents / 100,
    distributionRewardType: kind,
    inDistributionVirtualShop: !!own?.shop?.itemIds.includes(item.id),
  }
}

flow('bbc_item_QueryPrimarySearchDistributionItemsFlow', searchArgs, (query, caller) => {
  const { entities, ...facets } = search(query, caller)
  const data = entities.data.map(row => {
    const item = caller.world.items.find(known => known.id === row.id)
    return { ...row, ...(item && toOffer(item, caller)) }
  })
  return { distributionEntities: { data, total: entities.total }, ...facets }
})

flow('bbc_item_RenderDistributionItemFlow', { item: reference, shop: reference }, () => ({
  spreadText: '{name}推荐：{itemName}，装修用得上，价格也实在！',
}))

const placement = {
  isDistributionItem: flag,
  item: reference,
  virtualShopItemStatus: oneOf('ADD', 'REMOVE'),
  shop: reference.optional(),
  virtualShop: reference.optional(),
}

flow('bbc_item_UpdateItemVirtualShopByUserIdFlow', placement, ({ item, virtualShopItemStatus }, caller) => {
  const shop = affiliateOf(caller)?.shop ?? refuse('您还没有店铺')
  const others = shop.itemIds.filter(known => known !== item.id)
  shop.itemIds = virtualShopItemStatus === 'ADD' ? [item.id, ...others] : others
  return true
})

flow('bbc_item_QueryVirtualShopByDistributorIdFlow', { id: one(id) }, (asked, { world }) =>
  shopFields(findShop(world, asked.id).shop),
)

const shopChange = { id, shopName: text.min(1).max(10), logo: text.optional(), desc: text.max(20).optional() }

flow('bbc_item_UpdateVirtualShopByDistributorIdFlow', shopChange, ({ id: key, shopName, logo, desc }, caller) => {
  const { owner, shop } = findShop(caller.world, key)
  if (owner !== affiliateOf(caller)) refuse('只能修改自己的店铺')
  Object.assign(shop, { shopName, logo, desc })
  return true
})

flow('bbc_item_QueryVirtualShopFlow', paged({ id }), ({ id: key, ...query }, caller) => {
  const { owner, shop } = findShop(caller.world, key)
  const items = shop.itemIds.flatMap(itemId => caller.world.items.find(item => item.id === itemId) ?? [])
  const { data, total } = page(items, query)
  const rows = data.map(item => ({ item: itemRow(item, caller), ...toOffer(item, caller) }))
  return { ...shopFields(shop), distributor: { id: owner?.id }, virtualShopItemBOPaging: { data: rows, count: total, total } }
})
