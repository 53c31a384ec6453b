import type { Money } from './formatPrice'
import type { SkuPromotionCampaign } from './linePromotions'

type Id = number | string

/** Something that the buyer can do with an order, a line or a package. */
export type OrderOperation = { operation?: string }

/** A line of an order. */
export type TradeOrderLine = {
  id: number
  status?: string
  tradeQty?: number
  deliveredQty?: number
  /** The quantity of this line in one package. */
  pkgQty?: number
  isPreSale?: boolean
  tradeContactOrderLineBusinessType?: string
  skuJson?: {
    skuName?: string
    itemName?: string
    skuMainImage?: string
    itemMainImage?: string
    attributes?: { attrKey?: string; attrVal?: string }[]
    itemId?: number
    skuId?: number
    saleUnit?: { unitName?: string }
    marketingUnit?: { unitName?: string }
    specification?: string
  }
  /** The shop's listing of the goods. */
  skuShopRelation?: { id?: number }
  /** Used instead of `skuJson` by the responses for related orders and reviews. */
  sku?: {
    id?: number
    name?: string
    image?: string
    attributes?: { attrVal?: string }[]
    item?: { id?: number }
    salePrc?: Money
  }
  baseTradeOrderLinePrice?: { needPayAmt?: Money }
  tradeOrderLinePrice?: { displayUnitAmt?: Money }
  deliverStorehouse?: { fullAddress?: string }
  skuPromotionCampaignTO?: SkuPromotionCampaign
  discounts?: { campaignId?: Id; campaignSubId?: Id }[]
  operationList?: OrderOperation[]
  /** Codes for redeeming a voucher or a service. */
  tradeOrderLineCouponsBOList?: VoucherCode[]
}

export type VoucherCode = {
  id?: Id
  couponCode?: string
  couponsPassword?: string
  usedStatus?: 'NOT_USED' | 'USED'
  useTime?: number
}
