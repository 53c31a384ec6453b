import { flow } from '@/core/operations'
import { getAddressFromStorage } from '@/vocabulary/addresses'
import type { Money } from '@/vocabulary/formatPrice'
import type { SkuAttribute, SkuAttributeGroup } from '@/vocabulary/skuMatrix'

/** One variant of a product as the choice of a SKU lists it and hands it on. */
export type SkuRecord = {
  id: number
  skuId?: number
  skuStatusDict?: string
  salePrc?: Money
  image?: string
  attributes?: SkuAttribute[]
  sku?: { id: number; attributes?: SkuAttribute[] }
  /** The seller. */
  entity?: { id: number }
}

type ItemSkus = { skuAttributes?: SkuAttributeGroup[]; skuList?: SkuRecord[] }
type ItemKey = { itemId?: number | string; shopId?: number | string }

/** What a product can be chosen from. */
export async function getItemStaticInfo({ itemId, shopId }: ItemKey): Promise<ItemSkus> {
  const answer = await flow<ItemSkus>('b2b_item_RenderStaticFlow', {
    id: { value: itemId },
    site: { id: { value: shopId } },
  })
  const { skuAttributes = [], skuList = [] } = answer ?? {}
  return { skuAttributes, skuList }
}

/** Whether a SKU is sold where the buyer wants it delivered. */
export async function getItemDynamicInfo({ skuId, shopId }: { skuId?: number; shopId?: number | string }) {
  const { provinceId, cityId, regionId } = await getAddressFromStorage()
  const answer = await flow<{ skuStatusDict?: string }>('b2b_item_RenderDynamicFlow', {
    provinceId: { value: provinceId },
    cityId: { value: cityId },
    regionId: { value: regionId },
    id: { value: skuId },
    site: { id: { value: shopId } },
  })
  return { skuStatusDict: answer?.skuStatusDict }
}
