import { flow, func, listOf, once, type Paged, type PageQuery, paged, rowsOf } from '@/core/operations'
import type { Id } from '@/core/pages'
import { request } from '@/core/request'
import type { USER_TYPE_DICT } from '@/vocabulary/afterSales'
import type { Money } from '@/vocabulary/formatPrice'

// What buyers say of goods that they have received.

export type ReviewedGoods = {
  name?: string
  image?: string
  attributes?: { attrVal?: string }[]
  skuAttributes?: { attrVal?: string }[]
  item?: { id?: number }
  salePrc?: Money
}

export type ReviewLine = {
  id: number
  tradeQty?: number
  sku?: ReviewedGoods
  tradeOrder?: { id?: number; shop?: { id?: number } }
  inventoryLineBOList?: { inventoryBO?: { shop?: { id?: number } } }[]
}

/** An order that has been received. */
export type ReviewOrder = {
  id: number
  tradeOrderCode?: string
  tradeType?: string
  tradeOrderCommentStatus?: string
  shop?: { id?: number; siteName?: string }
  tradeOrderLineList?: ReviewLine[]
}

export type CommentRecord = {
  id: number
  /** In stars. */
  rate?: number
  createdAt?: number
  context?: string
  images?: string[]
  userTypeDict?: keyof typeof USER_TYPE_DICT
  user?: { userAvatar?: string; username?: string }
  tradeOrderLine?: ReviewLine
  /** What the shop says to it. */
  merchantReply?: CommentRecord[]
  /** What the buyer adds later. */
  reviewComment?: CommentRecord
}

export type NewComment = {
  /** The review that it adds to; -1 for a review of its own. */
  topId: Id
  rate: number
  context: string
  images: readonly string[]
  tradeOrderLine: { id: number }
}

export const queryUnCommentList = (query: PageQuery) =>
  flow<Paged<ReviewOrder>>(
    'bbc_trade_PageTradeOrderForBuyerIdFlow',
    paged({ ...query, tradeOrderStatus: { displayStatus: { value: 'DONE' } } }),
  )

export const queryCommentedList = (query: PageQuery) =>
  func<Paged<CommentRecord>>('b2b_item_PagingCommentForPersonFunc', paged(query))

/** What all buyers say of an item. */
export const getItemComments = async ({ itemId, ...query }: PageQuery & { itemId: Id }) => {
  const argument = paged({ ...query, shopItem: { id: { value: itemId } } })
  return (await func<{ commentBOPaging?: Paged<CommentRecord> }>('b2b_item_PagingCommentForItemDetailFunc', argument))
    ?.commentBOPaging
}

export const getCommentOrderLine = async (ids: readonly string[]) => {
  const lines = listOf(await flow<ReviewLine[]>('b2b_trade_TradeOrderLineForIdFlow', { id: { values: ids } }))
  return lines.filter(({ id }) => ids.includes(String(id)))
}

/** All of them or none: the list itself is what is sent. */
export const submitComment = (comments: readonly NewComment[]) =>
  request('/api/orvane/flow/bbc_trade_BatchCreateTradeOrderLineCommentFlow', {
    method: 'POST',
    data: comments.map(comment => ({ ...comment, parentId: -1, userTypeDict: 'BUYER' })),
    ...once,
  })

/** What the mall has of them by now: one is there when all are. */
export async function findComment([comment]: readonly NewComment[]) {
  const written = rowsOf(await queryCommentedList({ pageSize: 50 }))
  if (comment?.topId === -1) return written.find(({ tradeOrderLine }) => tradeOrderLine?.id === comment.tradeOrderLine.id)
  return written.find(({ id }) => id === Number(comment?.topId))?.reviewComment
}
