import { flow } from '@/core/operations'
import { type DeliveryPlace, toPlace } from '@/shared/addresses/deliveryPlace'
import type { Money } from '@/vocabulary/formatPrice'
import type { SaleTerms, SkuPrices, Unit, UnitConversion } from '@/vocabulary/itemArithmetic'
import type { SkuAttribute, SkuAttributeGroup } from '@/vocabulary/skuMatrix'
import type { SaleStockEntry } from './saleStock'

/** One variant of a product. */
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

/** The attributes and SKUs of a product. */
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
  /** The buyer has joined the auction. */
  isPayDeposit?: boolean
  preheatStartTime?: number
  activityStartTime?: number
  activityEndTime?: number
  actualEndTime?: number
  auctionSkuList?: { activityStatusDict?: string }[]
}

/** A SKU with its price and stock for this buyer and address. */
export type ItemDynamicData = Omit<SaleTerms, 'storeInfo'> & {
  skuStatusDict?: string
  /** The id of the SKU itself, not of the shop's listing. */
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
  /** The buyer may purchase it. */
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
/** A warehouse that can ship the SKU. */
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

/** Loads a SKU's price and stock for this buyer and address. `skuId` is the id of the shop's listing. */
export const getItemDynamicInfo = async (skuId: number | undefined, place: DeliveryPlace) =>
  (await flow<ItemDynamicData>('b2b_item_RenderDynamicFlow', { id: skuId, address: toPlace(place) })) ?? {}
