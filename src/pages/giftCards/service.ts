import type { Paged, PageQuery } from '@/core/operations'
import { request } from '@/core/request'
import type { GiftCard } from '@/vocabulary/giftCards'

type CardSummary = { availableCount?: number; expiredCount?: number; usedCount?: number }

/** A payment from a gift card, or a refund to it. */
export type CardUseRecord = {
  id: number
  /** Order number. */
  eventId?: string
  /** 1: payment; any other value: refund. */
  type?: number
  delta?: number
  /** Balance after the transaction. */
  remain?: number
  createdAt?: number
}

const get = <T>(path: string, data?: object) => request<T>(`/api/promotion/user/card/${path}`, { method: 'GET', data })

export const getCardSummary = () => get<CardSummary>('summary')
/** The usable cards, or with `history` the others. */
export const getCardList = (query: { history: boolean } & PageQuery) => get<Paged<GiftCard & { id: number }>>('paging', query)
export const getCardUseRecord = (query: { benefitId: string | number } & PageQuery) => get<Paged<CardUseRecord>>('usage', query)
