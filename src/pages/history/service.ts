import { flow, type Paged, type PageQuery, pagedQuery } from '@/core/operations'
import { request } from '@/core/request'
import type { ProductCardItem } from '@/shared/goods/ProductFrame'

/** An item that the buyer has viewed, with the time of the latest visit. */
export type BrowseFootprint = { id: number; updatedAt?: number; frontShopItemTO?: ProductCardItem }

export const getHistory = (query: PageQuery) => flow<Paged<BrowseFootprint>>('b2b_item_PageFootPrintFlow', pagedQuery(query))

/** Takes the plain records instead of the platform's argument list. */
export const deleteHistory = (ids: readonly number[]) =>
  request('/api/orvane/func/b2b_item_BatchCancelItemFootPrintFunc', { method: 'POST', data: ids.map(id => ({ id })) })
