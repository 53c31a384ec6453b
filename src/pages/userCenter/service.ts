import { anyOf, controller, equals, flow, func, listOf, type Paged, type PageQuery, pagedQuery } from '@/core/operations'
import type { Money } from '@/vocabulary/formatPrice'
import type { TradeOrderLine } from '@/vocabulary/orderLines'

type Total = { total?: number }

const firstRow = { pageSize: 1 }

/** Numbers for the badges of the user centre. */
export const getMessageCount = () =>
  flow<Total>('notice2b_PageUserStationLetterDetailFlow', pagedQuery({ ...firstRow, isRead: { value: 'UNREAD' } }))

export const getContractList = () =>
  flow<Total>(
    'contract2b_PagingPCContractListFlow',
    pagedQuery({ deliveryBusinessGroups: {} }, { field: 'updatedAt', asc: false }),
  )

export const getUserCollection = () =>
  controller<Total>('item2b_AppItemFavoriteController', 'paging', pagedQuery(firstRow, undefined, ['id']))

/** Number of orders in any of these states. */
export const getTradeOrderCount = (...values: string[]) =>
  func<Total>(
    'domain_trade2b_PageTradeOrderWebFunc',
    pagedQuery({ ...firstRow, orderStatus: values.length > 1 ? anyOf(...values) : values[0] }),
  )

export type ContentCategory = { id: number; name: string }

export const getContentFirstCategory = () => func<ContentCategory[]>('cms2b_AnonymousQuerySortBOListFunc', {}).then(listOf)

// Sales and debts of a dealer

/** The previous day, this month, this year, or everything. */
export type Period = 'ON_DAY' | 'ON_MONTH' | 'ON_YEAR' | 'ON_TOTAL'

/** Sales figure of a product tag in a period, with its sub-tags. */
export type TradeTagSaleData = {
  tagId?: number
  id?: number
  tagName?: string
  value?: number
  unitName?: string
  childTradeTagSaleDataList?: TradeTagSaleData[]
}

type TagSales = { tradeTagSaleAmtList?: TradeTagSaleData[]; tradeTagSaleCountList?: TradeTagSaleData[] }

// The response may be empty for dealers without sales.

export const getTradeAmtAndCount = async (statisticStrategy: Period) =>
  (await func<TagSales>('domain_trade2b_QueryTradeAmtAndCountFunc', { statisticStrategy })) ?? {}

export const getPerformanceDone = async () =>
  (await func<{ yearRebateDoneRate?: number; monthPromoteCount?: number }>('domain_trade2b_QueryPerformanceDoneFunc')) ?? {}

type Bill = { needPayAmt?: number; paidAmt?: number; amtUnitName?: string }

export const getBillData = async (statisticStrategy: Period) =>
  (await func<Bill>('domain_trade2b_QueryBillDataFunc', { statisticStrategy })) ?? {}

/** An order line with the statistics of its product. */
export type SoldLine = TradeOrderLine & {
  tradeOrderLineCode?: string
  tradeOrder?: { tradeOrderCode?: string }
  skuJson?: {
    skuCode?: string
    category?: { categoryDscp?: string }
    volume?: number
    netWeight?: number
  }
  skuSalePrice?: Money
  baseTradeOrderLinePrice?: { skuAmt?: Money }
}

type DetailQuery = PageQuery & { tagId: number; statisticStrategy: Period }

/** The order lines behind a tag's figure. */
export const getDetailList = ({ tagId, statisticStrategy, ...page }: DetailQuery) =>
  func<Paged<SoldLine>>(
    'domain_trade2b_GetStatisticTradeOrderLineFunc',
    pagedQuery({ ...page, statisticStrategy: equals(statisticStrategy), tagId: equals(tagId) }),
  )
