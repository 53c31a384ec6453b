import { flowCall } from '@/core/operations'

/** A search for nothing but words, as most shared links ask for it: in browsers it leaves before the page's code has come. */
export const wordSearch = (keyword: string, addressId: number) =>
  flowCall('b2b_item_ItemPrimaryAggSearchFlow', { pageNo: 1, pageSize: 20, addressId, keyword })
