import type { Money } from './formatPrice'
import type { SkuPromotionCampaign } from './linePromotions'

type Id = number | string

/** Something that the buyer may do with an order, a line or a package. */
export type OrderOperation = { operation?: string }

/** Goods as they were ordered: a line of an order, wherever one is listed. */
export type TradeOrderLine = {
  id: number
  status?: string
  tradeQty?: number
  deliveredQty?: number
  /** How much of the line is in one package. */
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
  /** The goods as their shop sells them. */
  skuShopRelation?: { id?: number }
  /** The SKU in the answers about related orders and about reviews. */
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
  /** What a voucher or a service is redeemed with. */
  tradeOrderLineCouponsBOList?: VoucherCode[]
}

export type VoucherCode = {
  id?: Id
  couponCode?: string
  couponsPassword?: string
  usedStatus?: 'NOT_USED' | 'USED'
  useTime?: number
}
