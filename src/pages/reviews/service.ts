import { commitOptions, flow, func, listOf, type Paged, type PageQuery, pagedQuery, rowsOf } from '@/core/operations'
import type { Id } from '@/core/pages'
import { request } from '@/core/request'
import type { USER_TYPE_DICT } from '@/vocabulary/afterSales'
import type { Money } from '@/vocabulary/formatPrice'

// Reviews of received goods.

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
  /** Replies of the shop. */
  merchantReply?: CommentRecord[]
  /** The buyer's later addition. */
  reviewComment?: CommentRecord
}

export type NewComment = {
  /** The review to extend; -1 for a new one. */
  topId: Id
  rate: number
  context: string
  images: readonly string[]
  tradeOrderLine: { id: number }
}

export const queryUnCommentList = (query: PageQuery) =>
  flow<Paged<ReviewOrder>>(
    'bbc_trade_PageTradeOrderForBuyerIdFlow',
    pagedQuery({ ...query, tradeOrderStatus: { displayStatus: { value: 'DONE' } } }),
  )

export const queryCommentedList = (query: PageQuery) =>
  func<Paged<CommentRecord>>('b2b_item_PagingCommentForPersonFunc', pagedQuery(query))

/** All buyers' reviews of an item. */
export const getItemComments = async ({ itemId, ...query }: PageQuery & { itemId: Id }) => {
  const argument = pagedQuery({ ...query, shopItem: { id: { value: itemId } } })
  return (await func<{ commentBOPaging?: Paged<CommentRecord> }>('b2b_item_PagingCommentForItemDetailFunc', argument))
    ?.commentBOPaging
}

export const getCommentOrderLine = async (ids: readonly string[]) => {
  const lines = listOf(await flow<ReviewLine[]>('b2b_trade_TradeOrderLineForIdFlow', { id: { values: ids } }))
  return lines.filter(({ id }) => ids.includes(String(id)))
}

/** Saves all reviews or none. The request body is the plain list. */
export const submitComment = (comments: readonly NewComment[]) =>
  request('/api/orvane/flow/bbc_trade_BatchCreateTradeOrderLineCommentFlow', {
    method: 'POST',
    data: comments.map(comment => ({ ...comment, parentId: -1, userTypeDict: 'BUYER' })),
    ...commitOptions,
  })

/** Finds the submitted reviews. They are saved together, so it looks only for the first. */
export async function findComment([comment]: readonly NewComment[]) {
  const written = rowsOf(await queryCommentedList({ pageSize: 50 }))
  if (comment?.topId === -1) return written.find(({ tradeOrderLine }) => tradeOrderLine?.id === comment.tradeOrderLine.id)
  return written.find(({ id }) => id === Number(comment?.topId))?.reviewComment
}
