import { flow } from '@/core/operations'
import { type DeliveryPlace, toPlace } from '@/shared/addresses/deliveryPlace'
import type { Money } from '@/vocabulary/formatPrice'
import type { SaleTerms, SkuPrices, Unit, UnitConversion } from '@/vocabulary/itemArithmetic'
import type { SkuAttribute, SkuAttributeGroup } from '@/vocabulary/skuMatrix'
import type { SaleStockEntry } from './saleStock'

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

type ItemSkus = { itemTypeDict?: string; itemStatusDict?: string; skuAttributes?: SkuAttributeGroup[]; skuList?: SkuRecord[] }
type ItemKey = { itemId?: number | string; shopId?: number | string }

/** What a product can be chosen from. */
export async function getItemStaticInfo({ itemId, shopId }: ItemKey): Promise<ItemSkus> {
  const answer = await flow<ItemSkus>('b2b_item_RenderStaticFlow', {
    id: { value: itemId },
    site: { id: { value: shopId } },
  })
  return answer ?? {}
}

export type AuctionActivity = {
  id?: number
  auctionTypeDict?: string
  depositAmt?: number
  /** The buyer takes part. */
  isPayDeposit?: boolean
  preheatStartTime?: number
  activityStartTime?: number
  activityEndTime?: number
  actualEndTime?: number
  auctionSkuList?: { activityStatusDict?: string }[]
}

/** One SKU as it is sold to this buyer at one address. */
export type ItemDynamicData = Omit<SaleTerms, 'storeInfo'> & {
  skuStatusDict?: string
  /** Of the SKU itself, not of its record. */
  skuId?: number
  shopId?: number
  name?: string
  image?: string
  skuPrc?: SkuPrices
  saleUnit?: Unit
  salePrcUnit?: Unit
  baseUnit?: Unit
  unitConvertList?: UnitConversion[]
  storeInfo?: { saleStockList?: SaleStock[]; isCanOverSale?: boolean; stockHintQty?: number }
  isAdvance?: boolean
  /** The buyer may buy it. */
  isAuthPass?: boolean
  coupons?: ItemCoupon[]
  auctionActivityBO?: AuctionActivity
  auctionSkuBO?: { id?: number; sku?: { id?: number }; activityNumber?: number; activityStatusDict?: string }
  skuCode?: string
  brand?: { brandName?: string }
  specification?: string
  materialCode?: string
  length?: number
  width?: number
  height?: number
  volume?: number
  grossWeight?: number
  netWeight?: number
  weightUnit?: Unit
}
/** A warehouse that the SKU can be sent from. */
export type SaleStock = SaleStockEntry & {
  saleStockName?: string
  address?: SaleStockEntry['address'] & { detailAddress?: string }
}
export type ItemCoupon = {
  benefitCampaignLink?: {
    benefit?: { id?: number; group?: string }
    campaign?: { id?: number; campaignName?: string }
    playTags?: string
    playDescription?: string
    playStartTime?: number
    playEndTime?: number
  }
  display?: { details?: { fee?: number; needFee?: number } }
}

/** On what terms a SKU is sold to this buyer where he wants it. `skuId` is that of the SKU's record. */
export const getItemDynamicInfo = async (skuId: number | undefined, place: DeliveryPlace) =>
  (await flow<ItemDynamicData>('b2b_item_RenderDynamicFlow', { id: skuId, address: toPlace(place) })) ?? {}
