import { flowCall } from '@/core/operations'

/** A search by keyword only, as in most shared links. Browsers preload it before the page's code has loaded. */
export const keywordSearch = (keyword: string, addressId: number) =>
  flowCall('b2b_item_ItemPrimaryAggSearchFlow', { pageNo: 1, pageSize: 20, addressId, keyword })
