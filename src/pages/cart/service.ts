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

/** The cart as calculated by the backend. Every change returns the whole cart. */
export type CartRenderData = {
  cartGroup?: CartGroupNode
  /** Totals of the selected lines. */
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

/** Nested groups: valid and invalid goods, shops, combinations, lines. */
export type CartGroupNode = {
  /** One of `CART_GROUP_TYPE`; undefined for the root. */
  groupTypeDict?: string
  childGroupList?: CartGroupNode[]
  totalLineCnt?: number
  selectedLineCnt?: number
  // Root only
  validLineCnt?: number
  hitPlatformCampaignList?: CartCampaign[]
  platformCartCouponList?: CartCouponEntry[]
  // Shops only
  shop?: ShopKind & { id: number; shopName?: string }
  shopCouponList?: CartCouponEntry[]
  /** If false, its lines cannot be selected together. */
  isEnable?: boolean
  // Lines only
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
  /** The quantity in sale units, and in units of the price. */
  skuQty: number
  salePrcQty?: number
  /** Set by the client: the backend has not calculated the amounts for this quantity yet. */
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
    /** Step of the plus button. For weighed goods the weight of one sale unit. */
    adjustStep?: number
    minSaleQty?: number
    minSaleStepQty?: number
    /** Paid in advance. */
    isAdvance?: boolean
  }
  shop?: { id: number }
  shopSku?: { id: number }
  sku?: { id: number }
  /** Delivery address, delivery method and warehouse. */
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

/** The whole cart, or only the goods of one shop. */
export const getCartRenderData = async (scope: { shop?: { id: number } }) => (await requestCart('RenderCartFlow', scope)) ?? {}

// Every change returns the whole cart.

/** Selects lines and their promotions. */
export const updateCheckStatus = (change: ChangeOf<{ isSelected: boolean; selectShopCampaign?: SkuPromotionCampaign }>) =>
  requestCart('BatchUpdateCartLinesSelectedFlow', change, { keepalive: true })

export const updateCartLineQuantity = (change: ChangeOf<{ skuQty: number }>) =>
  requestCart('UpdateCartLineQuantityFlow', change, { keepalive: true })
export const updateCartLineStore = (change: ChangeOf<{ storeHouseId?: number }>) =>
  requestCart('UpdateCartLineQuantityFlow', change)
export const changeProductSku = (change: ChangeOf<{ sku: { id: number } }>) => requestCart('UpdateCartLineSkuFlow', change)
export const deleteProducts = (change: ChangeOf<object>) => requestCart('BatchDeleteCartLineListFlow', change)
export const clearInvalidProducts = (change: ChangeOf<object>) => requestCart('BatchDeleteInvalidCartLineListFlow', change)

/** Replaces the chosen gifts of a campaign. */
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

/** The goods of a past order as a cart: as ordered, or in the state of the given lines. */
export const getRepurchase = (order: { tradeOrderCode: string; cartLineList?: RepurchasedLine[] }) =>
  func<CartRenderData>('domain_trade2b_RepurchaseTradeOrderFunc', order)

type RepurchasedLine = Pick<CartLine, 'id' | 'storeHouseId' | 'skuQty' | 'selectShopCampaign'> & { isSelected: boolean }

/** Prices and stock depend on the delivery region. */
async function requestCart(name: string, argument: object, options?: RequestOptions) {
  const receiveLocation = await deliveryRegion()
  return flow<CartRenderData>(`domain_trade2b_${name}`, { receiveLocation, ...argument }, options)
}
