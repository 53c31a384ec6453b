import { flow } from '@/core/operations'
import { getAddressFromStorage } from '@/vocabulary/addresses'
import type { Money } from '@/vocabulary/formatPrice'
import type { SaleTerms, SkuPrices, Unit } from '@/vocabulary/itemArithmetic'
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

/** On what terms a SKU is sold where the buyer wants it delivered, and whether it is. */
type SkuTerms = Pick<SaleTerms, 'minSaleQty' | 'minSaleStepQty'> & {
  skuStatusDict?: string
  skuPrc?: SkuPrices
  saleUnit?: Unit
}

export async function getItemDynamicInfo({ skuId, shopId }: { skuId?: number; shopId?: number | string }): Promise<SkuTerms> {
  const { provinceId, cityId, regionId } = await getAddressFromStorage()
  const answer = await flow<SkuTerms>('b2b_item_RenderDynamicFlow', {
    provinceId: { value: provinceId },
    cityId: { value: cityId },
    regionId: { value: regionId },
    id: { value: skuId },
    site: { id: { value: shopId } },
  })
  return answer ?? {}
}
