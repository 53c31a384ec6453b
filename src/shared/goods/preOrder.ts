import { refresh } from '@/core/commonData'
import { NavigationService } from '@/core/navigation'
import { isNative } from '@/platform/flags'
import type { MallAddress } from '@/shared/addresses/bookCalls'
import type { SkuPromotionCampaign } from '@/vocabulary/linePromotions'

export type TradeOrderLineInput = {
  /** The id of the source record: cart line, shop listing or contract line. */
  outLineId: number
  skuId?: number
  shopSkuId?: number
  skuPrice?: number
  /** In sale units. */
  skuQty: number
  tradeOrderLineBusinessType: 'NORMAL'
  deliverStorehouseId?: number
  skuPromotionCampaignTO?: SkuPromotionCampaign
}

/** The order that a page passes to the order confirmation. */
export type PreOrderRedirectParams = {
  shopId?: number
  tradeType: 'DISTRIBUTOR_SALE_MERCHANT' | 'DSM_CUSTOM_ITEM'
  tradeSource: 'APP' | 'APPLET'
  orderCreatedFrom: 'CART' | 'ITEM_DETAIL' | 'CONTRACT'
  receiveAddress?: Partial<MallAddress>
  deliveryWayDict?: string
  /** Requires payment in advance. */
  isAdvance: boolean
  tradeOrderLineList: TradeOrderLineInput[]
  invoiceType?: string
  repurchaseOrderCode?: string
  tradeContractId?: number
  customItemApplyOrderId?: number | string
}

/** Data passed to the order confirmation. Modules that need more fields declare them by merging into this interface. */
export interface PreOrderCommonData {
  redirectParams?: PreOrderRedirectParams
}

declare module '@/core/commonData' {
  interface CommonDataEntries {
    preOrderCommonData: PreOrderCommonData
    /** Code of the order that was placed last. */
    latestOrder?: string
  }
}

type Order = Omit<PreOrderRedirectParams, 'tradeType' | 'tradeSource'> & Partial<Pick<PreOrderRedirectParams, 'tradeType'>>

/** Completes an order with the common fields. */
export const toPreOrder = (order: Order): PreOrderRedirectParams => ({
  tradeType: 'DISTRIBUTOR_SALE_MERCHANT',
  tradeSource: isNative ? 'APP' : 'APPLET',
  ...order,
})

/** Opens the order confirmation and drops the data of any earlier order. */
export async function openPreOrder(order: Order, from: 'cart' | 'itemDetail' | 'contract-order' | 'customItem') {
  await refresh('preOrderCommonData', { redirectParams: toPreOrder(order) })
  NavigationService.navigate('PreOrder', { from })
}

/** Call this on every change of the cart. Otherwise the browser's forward button would open an order with the old cart. */
export const forgetCartOrder = () =>
  void refresh('preOrderCommonData', current => (current?.redirectParams?.orderCreatedFrom === 'CART' ? {} : current))
