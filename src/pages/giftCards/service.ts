import type { Paged, PageQuery } from '@/core/operations'
import { request } from '@/core/request'
import type { GiftCard } from '@/vocabulary/giftCards'

type CardSummary = { availableCount?: number; expiredCount?: number; usedCount?: number }

/** Money that has left a card, or come back to it. */
export type CardUseRecord = {
  id: number
  /** The number of the order. */
  eventId?: string
  /** 1: spent; any other: given back. */
  type?: number
  delta?: number
  /** What was left on the card afterwards. */
  remain?: number
  createdAt?: number
}

const get = <T>(path: string, data?: object) => request<T>(`/api/promotion/user/card/${path}`, { method: 'GET', data })

export const getCardSummary = () => get<CardSummary>('summary')
/** The cards that can be used, or with `history` those that no longer can. */
export const getCardList = (query: { history: boolean } & PageQuery) => get<Paged<GiftCard & { id: number }>>('paging', query)
export const getCardUseRecord = (query: { benefitId: string | number } & PageQuery) => get<Paged<CardUseRecord>>('usage', query)
