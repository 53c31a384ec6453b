import { flow, func } from '@/core/operations'
import { type RequestOptions, request } from '@/core/request'
import type { MallAddress } from '@/shared/addresses/bookCalls'
import { deliveryRegion } from '@/shared/addresses/deliveryPlace'
import type { ShopKind } from '@/shared/goods/ShopTags'
import type { SaleStockEntry } from '@/shared/goods/saleStock'
import type { CartCampaign, GiftPromotion } from '@/vocabulary/cartCampaigns'
import type { CouponRecord } from '@/vocabulary/coupons'
import type { ValueOf } from '@/vocabulary/dictionary'
import type { Money } from '@/vocabulary/formatPrice'
import type { ITEM_BUSINESS_TYPE_DICT } from '@/vocabulary/items'
import type { LinePromotions, SkuPromotionCampaign } from '@/vocabulary/linePromotions'

/** A cart as the backend works it out. Every change is answered with the whole cart. */
export type CartRenderData = {
  cartGroup?: CartGroupNode
  /** Of the selected lines. */
  cartSummary?: {
    summaryRealPrice?: Money
    originAmt?: Money
    skuDiscountAmt?: Money
    shopDiscountAmt?: Money
    platformDiscountAmt?: Money
    selectedItemQty?: number
    extra?: { hasSelectedGiftLineInventoryShortage?: 'true' | 'false' }
  }
}

/** Groups of groups: valid and invalid goods, shops, combinations, lines. */
export type CartGroupNode = {
  /** One of `CART_GROUP_TYPE`; the root has none. */
  groupTypeDict?: string
  childGroupList?: CartGroupNode[]
  totalLineCnt?: number
  selectedLineCnt?: number
  // The root
  validLineCnt?: number
  hitPlatformCampaignList?: CartCampaign[]
  platformCartCouponList?: CartCouponEntry[]
  // A shop
  shop?: ShopKind & { id: number; shopName?: string }
  shopCouponList?: CartCouponEntry[]
  /** False: its lines cannot be selected together. */
  isEnable?: boolean
  // A line
  cartLine?: CartLine
}

/** A coupon that the buyer may claim from the cart. */
export type CartCouponEntry = Pick<CouponRecord, 'discount' | 'promotionCampaignID'> & {
  coupon?: CouponRecord['coupon'] & {
    campaign?: { id?: number; campaignName?: string; startTime?: number; endTime?: number }
    benefit?: CouponRecord['benefit']
  }
}

type Unit = { unitName?: string; unitStatus?: string }

export type CartLine = LinePromotions & {
  id: number
  isSelected?: boolean
  /** In sale units, and the same in the units that the price is for. */
  skuQty: number
  salePrcQty?: number
  /** Ours: the mall has not yet worked out the amounts for this quantity. */
  isAhead?: boolean
  /** One of `CART_LINE_TAG`. */
  cartLineSourceDict?: string
  /** One of `CART_INVALID_TYPE`. */
  invalidTypeDict?: string
  isPaidMemberPrice?: boolean
  priceJson?: { actualAmt?: Money; unitOriginAmt?: Money; actualTotalAmt?: Money }
  skuJson?: {
    skuId?: number
    skuName?: string
    skuMainImage?: string
    itemId?: number
    itemName?: string
    itemMainImage?: string
    businessTypeDict?: ValueOf<typeof ITEM_BUSINESS_TYPE_DICT>
    attributes?: { attrVal?: string }[]
    marketingUnit?: Unit
    salePrcUnit?: Unit
    saleUnit?: Unit
    /** What one press of plus adds; of weighed goods, the weight of one sale unit. */
    adjustStep?: number
    minSaleQty?: number
    minSaleStepQty?: number
    /** Paid in advance. */
    isAdvance?: boolean
  }
  shop?: { id: number }
  shopSku?: { id: number }
  sku?: { id: number }
  /** Where it goes, how, and where it is sent from. */
  address?: Partial<MallAddress>
  deliveryTypeDict?: string
  storeHouseId?: number
  storeJson?: SaleStockEntry & { isCanOverSale?: boolean }
  matchedSkuCampaign?: CartCampaign
  cartGiftLines?: CartGiftLine[]
  extra?: { giftLineInventoryStatus?: string }
}

export type CartGiftLine = {
  skuJson?: {
    id?: number
    skuId?: number
    skuName?: string
    image?: string
    attributes?: { attrVal?: string }[]
    volumeUnit?: Unit
    weightUnit?: Unit
  }
  item?: { id?: number; itemName?: string; mainImage?: string }
  skuQty?: number
  priceJson?: { unitOriginAmt?: Money }
  salePrcUnit?: Unit
  saleUnit?: Unit
}

type ChangeOf<Line> = { businessType?: string; cartLineList: ({ id: number } & Line)[] }

/** The whole cart, or what it holds of one shop. */
export const getCartRenderData = async (scope: { shop?: { id: number } }) => (await ask('RenderCartFlow', scope)) ?? {}

// Changes are answered with the whole cart.

/** Selects lines, and chooses their promotions. */
export const updateCheckStatus = (change: ChangeOf<{ isSelected: boolean; selectShopCampaign?: SkuPromotionCampaign }>) =>
  ask('BatchUpdateCartLinesSelectedFlow', change, { keepalive: true })

export const updateCartLineQuantity = (change: ChangeOf<{ skuQty: number }>) =>
  ask('UpdateCartLineQuantityFlow', change, { keepalive: true })
export const updateCartLineStore = (change: ChangeOf<{ storeHouseId?: number }>) => ask('UpdateCartLineQuantityFlow', change)
export const changeProductSku = (change: ChangeOf<{ sku: { id: number } }>) => ask('UpdateCartLineSkuFlow', change)
export const deleteProducts = (change: ChangeOf<object>) => ask('BatchDeleteCartLineListFlow', change)
export const clearInvalidProducts = (change: ChangeOf<object>) => ask('BatchDeleteInvalidCartLineListFlow', change)

/** Takes these gifts of a campaign in place of those chosen before. */
export async function changeGift({ activityId, activityCode, matchCartLineIds }: GiftPromotion, skuIds: number[]) {
  const data = {
    receiveLocation: await deliveryRegion(),
    promotionActivityId: activityId,
    promotionActivityCode: activityCode,
    selectedGiftSkuIdSet: skuIds,
    cartLineIdSet: matchCartLineIds,
  }
  return request('/api/trade/cart/action/activity-operation', { method: 'POST', data })
}

/** The goods of a past order as a cart. Without lines it is as it was ordered, else as these say. */
export const getRepurchase = (order: { tradeOrderCode: string; cartLineList?: RepurchasedLine[] }) =>
  func<CartRenderData>('domain_trade2b_RepurchaseTradeOrderFunc', order)

type RepurchasedLine = Pick<CartLine, 'id' | 'storeHouseId' | 'skuQty' | 'selectShopCampaign'> & { isSelected: boolean }

/** Prices and stock follow the region that the mall delivers to. */
async function ask(name: string, argument: object, options?: RequestOptions) {
  const receiveLocation = await deliveryRegion()
  return flow<CartRenderData>(`domain_trade2b_${name}`, { receiveLocation, ...argument }, options)
}
