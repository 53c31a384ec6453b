import { commitOptions, equals, flow, mapRows, type Paged, type PageQuery, pagedQuery } from '@/core/operations'
import type { Id } from '@/core/pages'
import type { AffiliateOffer } from '@/shared/affiliates/AffiliateItem'
import { getDistributor } from '@/shared/affiliates/distributor'
import type { DISTRIBUTION_REWARD, DISTRIBUTOR_APPLY_CONFIG, RankingPeriod } from '@/vocabulary/affiliates'
import type { ValueOf } from '@/vocabulary/dictionary'
import type { Money } from '@/vocabulary/formatPrice'

// Application

/** Settings of the affiliate programme. */
export type Programme = {
  distributeApplyEnable?: string
  /** "ON": applicants must meet the conditions below. */
  distributeApplyFree?: string
  /** Designed page above the application form. */
  applyLink?: string
  requireAgreementId?: number
  /** Title of the conditions. */
  spreadName?: string
  requireOrderAmount?: number
  requireOrderQuantity?: number
  requirePurchaseItemId?: number
  requirePurchaseItemName?: string
  /** Shop that sells the item. */
  shopId?: number
  /** Requested fields: NAME, SEX, IDENTITY. */
  requireMsg?: string[]
  /** Home page for affiliates. */
  distributeIndexUrl?: string
  customerBindingEnable?: keyof typeof DISTRIBUTOR_APPLY_CONFIG
}
export const getProgramme = async () => (await flow<Programme>('bbc_customer_QueryDistributorConfigFlow', {})) ?? {}

export type Applicant = { userName?: string; sex?: string; idNumber?: string }
export type Application = Applicant & { isRepeat: boolean; distributorId?: Id }
/** The response has no payload, so this returns the bare envelope. */
export const apply = (application: Application) => flow('bbc_customer_ApplyDistributorFlow', application, commitOptions)

// Account, level and shop

export type Account = { totalAmt?: Money; settlementAmt?: Money; frozenAmt?: Money }
export const getAccount = async () => {
  const { distributorId } = await getDistributor()
  return (await flow<Account>('bbc_settlement_QueryDistributorAccountFlow', { id: distributorId })) ?? {}
}

export type Grade = {
  level?: { id?: number; levelName?: string; levelIcon?: string }
  /** Missing conditions for the next level. */
  upgradeCondition?: { displayName: string; difference: number; businessKey: string }[]
}
export const getGrade = async () => (await flow<Grade>('bbc_customer_QueryDistributorLevelUpgradeInfoFlow', {})) ?? {}

export type VirtualShop = { id?: number; shopName?: string; logo?: string; desc?: string }
/** Empty for affiliates without a shop. */
export async function getOwnShop() {
  const { virtualShopId } = await getDistributor()
  if (!virtualShopId) return {}
  return (await flow<VirtualShop>('bbc_item_QueryVirtualShopByDistributorIdFlow', { id: equals(virtualShopId) })) ?? {}
}
export const saveShop = (shop: VirtualShop) => flow('bbc_item_UpdateVirtualShopByDistributorIdFlow', shop)

type ShopAnswer = VirtualShop & {
  distributor?: { id?: number }
  virtualShopItemBOPaging?: { data?: AffiliateOffer[]; count?: number; total?: number }
}
/** Any affiliate's shop, with a page of its items. */
export async function getVirtualShop({ id, ...page }: PageQuery & { id: number }) {
  const answer = await flow<ShopAnswer>('bbc_item_QueryVirtualShopFlow', pagedQuery({ ...page, id }))
  if (!answer) return undefined
  const { virtualShopItemBOPaging, ...shop } = answer
  const { data = [], count, total } = virtualShopItemBOPaging ?? {}
  return { ...shop, data, total: count ?? total ?? 0 }
}
export const removeFromShop = (itemId: Id | undefined, virtualShopId: Id | undefined) =>
  flow('bbc_item_UpdateItemVirtualShopByUserIdFlow', {
    item: { id: itemId },
    isDistributionItem: true,
    virtualShopItemStatus: 'REMOVE',
    virtualShop: { id: virtualShopId },
  })

// Customers and their orders

export type BoundCustomer = {
  id: number
  buyer?: { id: number; nickname?: string }
  bindingTime?: number
  orderRecentTime?: number
  orderQuantity?: number
}
/** 1: all customers, 2: the affiliate's own, 3: those of subordinates. */
export const getCustomers = ({ range, ...page }: PageQuery & { range: number }) =>
  flow<Paged<BoundCustomer>>('bbc_customer_PageCustomerByUserIdFlow', pagedQuery({ ...page, range: { value: range } }))

export type Subordinate = {
  id: number
  createdAt?: number
  /** Number of orders that have earned a commission. */
  profitOrderQuantity?: number
  user?: { avatar?: string; nickname?: string; mobile?: string }
}
export const getSubordinates = (page: PageQuery) =>
  flow<Paged<Subordinate>>('bbc_customer_PageSubordinateByUserIdFlow', pagedQuery(page))

export type AffiliateOrder = {
  id: number
  /** 1: through the affiliate's own link, 2: through a subordinate's. */
  distributeLevel?: number
  paidQty?: number
  paidAmt?: Money
  rewardType?: ValueOf<typeof DISTRIBUTION_REWARD>
  cashAmt?: Money
  integral?: number
  tradeOrderLine?: {
    tradeOrder?: { id: number; buyer?: { traderEntity?: { entityName?: string } } }
    sku?: { name?: string; image?: string; salePrc?: Money; item?: { skuAttributes?: string } }
    tradeOrderLineStatus?: { displayStatus?: string }
  }
}
type OrderQuery = PageQuery & { status?: string; orderNumber?: number }
export async function getAffiliateOrders({ status, orderNumber, ...page }: OrderQuery) {
  const { distributorId } = await getDistributor()
  return flow<Paged<AffiliateOrder>>(
    'bbc_trade_PagingDistributionOrderFlow',
    pagedQuery({
      ...page,
      distributor: { id: distributorId },
      status: status ?? null,
      tradeOrderLine: { tradeOrder: { id: orderNumber ?? null } },
    }),
  )
}

// Earnings

export type Profit = {
  id: number
  orderId?: number
  createdAt?: number
  settlementTime?: number
  totalAmt?: Money
  sourceOrderAmt?: Money
  /** Set once settled. */
  settlementOrderBO?: { id?: number }
}
type ProfitQuery = PageQuery & { settleStatus?: string; timeDimension?: string }
/** `subtotal` covers everything that matches the query. */
export async function getIncome({ pageNo, pageSize, ...filter }: ProfitQuery) {
  const { distributorId } = await getDistributor()
  const answer = await flow<{ arApOrderPaging?: Paged<Profit>; totalAmt?: Money }>(
    'bbc_settlement_PageDistributorProfitInfoFlow',
    {
      distributorId,
      ...filter,
      page: { no: pageNo, size: pageSize },
    },
  )
  return answer && { data: [], total: 0, ...answer.arApOrderPaging, subtotal: answer.totalAmt }
}

export type WithdrawalYear = {
  year?: number
  totalAmt?: Money
  monthSummaryArApOrderList?: { id: number; sumTime?: number; sumAmt?: Money }[]
}
export async function getWithdrawals() {
  const { distributorId } = await getDistributor()
  return (
    (await flow<WithdrawalYear[]>('bbc_settlement_ListDistributorWithdrawalInfoFlow', {
      owner: { id: { value: distributorId } },
    })) ?? []
  )
}

// Ranking

export type RankingKind = 'customers' | 'profit'
export type Place = {
  id?: number
  /** Name, or the number if there is none. */
  name?: string
  userLogo?: string
  ranking?: number
  accumulationQuantity?: number
  profit?: Money
  /** The ranking ends here. */
  isLast?: boolean
}
type Standing = { period: RankingPeriod; kind: RankingKind }

type ByCustomers = Pick<Place, 'id' | 'ranking' | 'accumulationQuantity'> & {
  distributor?: { user?: { username?: string; mobile?: string; avatar?: string } }
}
type ByProfit = Pick<Place, 'ranking' | 'profit' | 'userLogo'> & {
  distributorId?: number
  distributorName?: string
  distributorPhone?: string
}
const fromCustomers = ({ id, ranking, accumulationQuantity, distributor: { user } = {} }: ByCustomers): Place => ({
  id,
  ranking,
  accumulationQuantity,
  name: user?.username || user?.mobile,
  userLogo: user?.avatar,
})
const fromProfit = ({ distributorId, distributorName, distributorPhone, ...place }: ByProfit): Place => ({
  ...place,
  id: distributorId,
  name: distributorName || distributorPhone,
})

const MAX_PLACES = 100

export async function getRanking({ period, kind, pageNo = 1, pageSize = 10 }: PageQuery & Standing) {
  const page = { no: pageNo, size: pageSize }
  const answer =
    kind === 'customers'
      ? mapRows(
          await flow<Paged<ByCustomers>>('bbc_customer_PageDistributorRankingFlow', {
            queryParams: { page },
            timeDimension: { value: period },
          }),
          fromCustomers,
        )
      : mapRows(
          await flow<Paged<ByProfit>>('bbc_settlement_PageDistributorProfitRankingFlow', { page, sumDimensionDict: period }),
          fromProfit,
        )
  const total = Math.min(answer.total, MAX_PLACES)
  const offset = (pageNo - 1) * pageSize
  const data = answer.data.slice(0, total - offset).map((place, index) => ({ ...place, isLast: offset + index + 1 === total }))
  return { data, total }
}

/** The user's own place; empty without a ranking. */
export async function getOwnPlace({ period, kind }: Standing): Promise<Place> {
  if (kind === 'customers') {
    const time = { timeDimension: { value: period } }
    return fromCustomers((await flow<ByCustomers>('bbc_customer_QueryDistributorRankingByDistributorIdFlow', time)) ?? {})
  }
  const time = { sumDimensionDict: period }
  return fromProfit((await flow<ByProfit>('bbc_settlement_QueryDistributorPersonalProfitRankingFlow', time)) ?? {})
}
