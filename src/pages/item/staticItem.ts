import { flowCall } from '@/core/operations'

type Id = number | string

/** What is the same for all SKUs of an item, and for all buyers. */
export const staticItem = ({ itemId, shopId }: { itemId?: Id; shopId?: Id }) =>
  flowCall('b2b_item_RenderStaticFlow', { id: { value: itemId }, site: { id: { value: shopId } } })
