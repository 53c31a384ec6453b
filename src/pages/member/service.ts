import { controller, flow, func } from '@/core/request'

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
