import { controller, flow, func, type Paged } from '@/core/request'
import type { TradeOrderLine } from '@/pages/orders/service'

type Total = { total?: number } | null

const firstRow = { page: { no: 1, size: 1 } }
const newestFirst = { field: 'updatedAt', asc: false }

/** The numbers behind the badges of the user centre. */
export const getMessageCount = () =>
  flow<Total>('notice2b_PageUserStationLetterDetailFlow', { queryParams: firstRow, isRead: { value: 'UNREAD' } })

export const getContractList = () =>
  flow<Total>('contract2b_PagingPCContractListFlow', {
    deliveryBusinessGroups: {},
    queryParams: { page: { no: 1, size: 10 }, order: newestFirst },
  })

export const getPagingList = () =>
  controller<Total>('domain_trade2b_FrontDeliveryOrderController', 'paging', {
    queryParams: {
      select: deliveryOrderFields,
      order: { ...newestFirst, fields: ['updatedAt', 'id'] },
      page: { no: 1, size: 10 },
    },
  })

export const getUserCollection = () =>
  controller<Total>('item2b_AppItemFavoriteController', 'paging', {
    queryParams: { ...firstRow, select: { fields: [{ name: 'id' }] } },
  })

/** How many orders are in one of these states. */
export const getTradeOrderCount = (...values: string[]) =>
  func<Total>('domain_trade2b_PageTradeOrderWebFunc', {
    queryParams: firstRow,
    orderStatus: values.length > 1 ? { type: 'Collection', values } : values[0],
  })

export type ContentCategory = { id: number; name: string }

export const getContentFirstCategory = () => func<ContentCategory[] | null>('cms2b_AnonymousQuerySortBOListFunc', {})

// What a dealer has sold and owes

/** The previous day, this month, this year, or all. */
export type Period = 'ON_DAY' | 'ON_MONTH' | 'ON_YEAR' | 'ON_TOTAL'

/** A product tag's figure for a period, with those of its sub-tags. */
export type TradeTagSaleData = {
  tagId?: number
  id?: number
  tagName?: string
  value?: number
  unitName?: string
  childTradeTagSaleDataList?: TradeTagSaleData[]
}

export const getTradeAmtAndCount = (statisticStrategy: Period) =>
  func<{ tradeTagSaleAmtList?: TradeTagSaleData[]; tradeTagSaleCountList?: TradeTagSaleData[] }>(
    'domain_trade2b_QueryTradeAmtAndCountFunc',
    { statisticStrategy },
  )

export const getPerformanceDone = () =>
  func<{ yearRebateDoneRate?: number; monthPromoteCount?: number }>('domain_trade2b_QueryPerformanceDoneFunc')

export const getBillData = (statisticStrategy: Period) =>
  func<{ needPayAmt?: number; paidAmt?: number; amtUnitName?: string }>('domain_trade2b_QueryBillDataFunc', { statisticStrategy })

type DetailQuery = { tagId: number; statisticStrategy: Period; page?: number; size?: number }

/** The order lines behind a tag's figure. */
export const getDetailList = ({ tagId, statisticStrategy, page = 1, size = 10 }: DetailQuery) =>
  func<Paged<TradeOrderLine>>('domain_trade2b_GetStatisticTradeOrderLineFunc', {
    queryParams: { page: { no: page, size } },
    statisticStrategy: { type: 'One', value: statisticStrategy },
    tagId: { type: 'One', value: tagId },
  })

const deliveryOrderFields = [
  { name: 'id' },
  { name: 'plate', fields: [{ name: 'id' }, { name: 'bizGroupName' }] },
  { name: 'shop', fields: [{ name: 'id' }, { name: 'shopName' }] },
  ...[
    'deliveryOrderNo',
    'deliverySourceChannel',
    'contactName',
    'deliveryMode',
    'expectedDeliveryDate',
    'totalDeliveryWeight',
    'totalDeliveryVolume',
    'deliveryStatus',
    'entrunkingStatus',
    'carpool',
    'createdAt',
  ].map(name => ({ name })),
]
