import { flowCall } from '@/core/operations'

type Id = number | string

/** Request for the item data that is the same for all SKUs and buyers. */
export const staticItem = ({ itemId, shopId }: { itemId?: Id; shopId?: Id }) =>
  flowCall('b2b_item_RenderStaticFlow', { id: { value: itemId }, site: { id: { value: shopId } } })
