import { controller, flow, func } from '@/core/operations'
import { request } from '@/core/request'
import type { AuctionActivity, SkuRecord } from '@/shared/goods/itemSkus'
import type { ValueOf } from '@/vocabulary/dictionary'
import type { Money } from '@/vocabulary/formatPrice'
import { moneyValue, type PriceRules } from '@/vocabulary/itemArithmetic'
import type { ITEM_BUSINESS_TYPE_DICT } from '@/vocabulary/items'
import type { CampaignType, DISCOUNT_TYPE_DICT } from '@/vocabulary/promotionRules'
import type { SkuAttribute, SkuAttributeGroup } from '@/vocabulary/skuMatrix'
import { staticItem } from './staticItem'

type Id = number | string

export type ItemSku = SkuRecord & { shopSkuId?: number; originalPrice?: number }

/** Item data shared by all SKUs. */
export type ItemStaticData = {
  id: number
  itemName?: string
  advertise?: string
  mainImage?: string
  mainImageAttachment?: { files?: { url?: string }[] }
  videoUrl?: string
  shopId?: number
  lowPrc?: Money
  highPrc?: Money
  /** Type of the item, e.g. "GIFT". */
  itemTypeDict?: string
  /** How the item is sold, e.g. "WEIGH". */
  businessTypeDict?: ValueOf<typeof ITEM_BUSINESS_TYPE_DICT>
  itemStatusDict?: string
  /** Minimum order as entered by the merchant. */
  initPurchase?: number
  skuAttributes?: SkuAttributeGroup<SkuAttribute & { image?: string; showImage?: boolean }>[]
  skuList?: ItemSku[]
  itemRelation?: { itemRelationDetailInfoList?: RelatedItem[] }
  auctionActivityBO?: AuctionActivity
}
/** Another item of the same series. */
export type RelatedItem = { itemId?: number; icon?: string; alias?: string; relationName?: string; itemName?: string }

/** The item with its SKUs, cheapest first. Returns null if the shop does not sell it. */
export async function getItemBaseInfo(ids: { itemId?: Id; shopId?: Id }) {
  const item = await request<ItemStaticData>(...staticItem(ids))
  const price = ({ salePrc }: ItemSku) => moneyValue(salePrc) ?? Number.MAX_VALUE
  return item?.skuList?.length ? { ...item, skuList: [...item.skuList].sort((a, b) => price(a) - price(b)) } : null
}

/** HTML fragments of the item's description. */
export async function getItemMoreInfo(itemId?: Id) {
  const argument = { item: { id: { value: itemId } }, itemDetailKindDict: { value: 'WAP' } }
  const answer = await flow<{ pcDetail?: { detail?: string }[] }>('item2b_RenderDetailStaticFlow', argument)
  return (answer?.pcDetail ?? []).flatMap(({ detail }) => detail || [])
}

export type ItemPromotion = PriceRules & {
  id?: number
  promotionCampaign?: {
    promotionCampaignId?: number
    promotionCampaignType?: CampaignType
    promotionCampaignStartTime?: number
    promotionCampaignEndTime?: number
  }
  /** Name and effect, separated by "：". */
  promotionCampaignTag?: string
  promotionCampaignCalculateRule?: { combinationRule?: CombinationRule }
  bindCampaignItemRule?: string
}
export type CombinationRule = {
  bundlingRatio?: number | string
  discountType?: keyof typeof DISCOUNT_TYPE_DICT
  mainSkuDiscountAmount?: number
  bindSkuDiscountAmount?: number
}

export type PromotionQuery = { shopId?: number; skuId?: number; addressId?: number; deliveryWay?: string; unitId?: number }
export async function getPromotionList({ shopId, skuId, addressId, deliveryWay, unitId }: PromotionQuery) {
  const answer = await func<ItemPromotion[]>('b2b_promotion_campaign_QueryPromotionCampaignForMallDetailV2Func', {
    businessGroupBO: { id: 2001 },
    shopBO: { id: shopId },
    skuBO: { id: skuId },
    addressBO: { id: addressId },
    deliveryWay,
    unitBO: { id: unitId },
  })
  return Array.isArray(answer) ? answer : []
}

const callFavourites = <T>(operation: string, shopSkuId?: number) =>
  controller<T>('item2b_AppItemFavoriteController', operation, { skuShopRelation: { id: shopSkuId } })
export const checkFavorite = async (shopSkuId?: number) =>
  !!(await callFavourites<{ value?: boolean }>('existBy', shopSkuId))?.value
export const createFavourite = (shopSkuId?: number) => callFavourites<unknown>('create', shopSkuId)
export const removeFavourite = (shopSkuId?: number) => callFavourites<unknown>('delete', shopSkuId)

export const joinAuction = (activityId?: number) => func('b2b_campaign_PurchaserJoinAuctionFunc', { activityId })
export const reservationAuction = (id?: number) => func('b2b_campaign_TakePartInAuctionRecordFunc', { auctionActivityBO: { id } })
