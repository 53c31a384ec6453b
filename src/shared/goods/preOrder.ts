import { refresh } from '@/core/commonData'
import { NavigationService } from '@/core/navigation'
import { isNative } from '@/platform/flags'
import type { MallAddress } from '@/shared/addresses/bookCalls'
import type { SkuPromotionCampaign } from '@/vocabulary/linePromotions'

/** One line of an order that is to be confirmed. */
export type TradeOrderLineInput = {
  /** Of the record it was made from: cart line, offered SKU, contract line. */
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

/** An order as the page that begins it hands it to order confirmation. */
export type PreOrderRedirectParams = {
  shopId?: number
  tradeType: 'DISTRIBUTOR_SALE_MERCHANT' | 'DSM_CUSTOM_ITEM'
  tradeSource: 'APP' | 'APPLET'
  orderCreatedFrom: 'CART' | 'ITEM_DETAIL' | 'CONTRACT'
  receiveAddress?: Partial<MallAddress>
  deliveryWayDict?: string
  /** Paid in advance. */
  isAdvance: boolean
  tradeOrderLineList: TradeOrderLineInput[]
  invoiceType?: string
  repurchaseOrderCode?: string
  tradeContractId?: number
  customItemApplyOrderId?: number | string
}

/** What is handed to order confirmation. Whoever adds a field declares it by merging into this interface. */
export interface PreOrderCommonData {
  redirectParams?: PreOrderRedirectParams
}

declare module '@/core/commonData' {
  interface CommonDataEntries {
    preOrderCommonData: PreOrderCommonData
  }
}

type Order = Omit<PreOrderRedirectParams, 'tradeType' | 'tradeSource'> & Partial<Pick<PreOrderRedirectParams, 'tradeType'>>

/** An order with what they all have. */
export const toPreOrder = (order: Order): PreOrderRedirectParams => ({
  tradeType: 'DISTRIBUTOR_SALE_MERCHANT',
  tradeSource: isNative ? 'APP' : 'APPLET',
  ...order,
})

/** Opens order confirmation. What an earlier order left behind does not get into this one. */
export async function openPreOrder(order: Order, from: 'cart' | 'itemDetail' | 'contract-order' | 'customItem') {
  await refresh('preOrderCommonData', { redirectParams: toPreOrder(order) })
  NavigationService.navigate('PreOrder', { from })
}

/** For every change of the cart: who goes forward in the browser must not order what it held before. */
export const forgetCartOrder = () =>
  void refresh('preOrderCommonData', current => (current?.redirectParams?.orderCreatedFrom === 'CART' ? {} : current))
