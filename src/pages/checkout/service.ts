import { refetch } from '@/core/commonData'
import { controller, flow, func, type Paged, pagedQuery, rowsOf } from '@/core/operations'
import type { InvoiceInfo } from '@/pages/invoices/service'
import type { MallAddress } from '@/shared/addresses/bookCalls'
import type { UploadedFile } from '@/shared/files/uploadImage'
import type { PreOrderRedirectParams, TradeOrderLineInput } from '@/shared/goods/preOrder'
import type { CouponRecord } from '@/vocabulary/coupons'
import type { CodeOf, ValueOf } from '@/vocabulary/dictionary'
import type { Money } from '@/vocabulary/formatPrice'
import type { BenefitEntry, GiftCard } from '@/vocabulary/giftCards'
import type { ITEM_BUSINESS_TYPE_DICT } from '@/vocabulary/items'
import type { SkuPromotionCampaign } from '@/vocabulary/linePromotions'
import type { PAY_STATUS, PAYMENT_METHODS } from '@/vocabulary/payments'

// Order confirmation

/** The order in a pricing request. */
export type TradeOrderParams = CouponParams & {
  shopId?: number
  tradeType: string
  tradeSource: string
  orderCreatedFrom: PreOrderRedirectParams['orderCreatedFrom']
  receiveAddressId?: number
  deliveryWayDict: string
  isAdvance: boolean | 0
  tradeOrderLineList: SubmittedLine[]
  invoiceType: string
  mainOrderCode: null
  repurchaseOrderCode: string | null
  /** Only for contract orders. */
  tradeContractId?: number | ''
  /** Only for made-to-measure goods. */
  customItemApplyOrderId?: number | string
  benefitParams?: BenefitEntry[]
}
/** The coupons to apply. The backend decides on omitted ones. */
export type CouponParams = {
  noUsePlatformCoupon?: boolean
  chosenPlatformCoupon?: CouponIds | null
  chosenShopCouponList?: { shop: { id?: number }; noUseShopCoupon: boolean; chosenBenefit: CouponIds | null }[]
}
export type CouponIds = { campaignId?: number; benefitId?: number; couponId?: number }

export type SubmittedLine = Omit<TradeOrderLineInput, 'skuPromotionCampaignTO'> & {
  skuPromotionCampaignTO?: SkuPromotionCampaign | null
}

/** The order as calculated by the backend. */
export type PreOrderData = {
  shop?: { id: number; siteName?: string }
  tradeType?: string
  receiveAddress?: Partial<MallAddress> & { name?: string }
  deliveryWayDict?: string
  tradeOrderLineList?: PreOrderLine[]
  /** Goods only. */
  skuAmt?: Money
  discountAmt?: Money
  useRebateAmt?: Money
  needPayAmt?: Money
  /** Invoice title proposed by the backend. */
  invoiceInfo?: InvoiceInfo
  isPreSale?: boolean
  preSale?: { preSellMethod?: string; stage?: number }
  visibleTO?: { addressInfoIsVisible?: boolean; couponInfoIsVisible?: boolean }
  shopCouponInfo?: CouponSectionData
  platformCouponInfo?: CouponSectionData
  benefitInfo?: { availableList?: OrderCard[]; unavailableList?: OrderCard[] }
  /** Paid with gift cards. */
  cardAmt?: Money
  orderList?: {
    activityOrderList?: { orderLineGroups?: { orderLineList?: { campaignSubType?: string }[] }[] }[]
  }[]
}

/** Coupons for the order, from the shop or from the whole mall. */
export type CouponSectionData = {
  availableList?: CouponRecord[]
  unavailableList?: CouponRecord[]
  /** Discount of the applied coupon. */
  discountValue?: number
}

/** A gift card. `benefitUsageInfo` describes it within this order, and overrides the other fields. */
export type OrderCard = GiftCard & { benefitUsageInfo?: Partial<GiftCard> }

export type PreOrderLine = {
  id: number
  sku?: { id: number }
  skuJson?: {
    itemName?: string
    skuMainImage?: string
    item?: { mainImage?: string; businessTypeDict?: ValueOf<typeof ITEM_BUSINESS_TYPE_DICT> }
    attributes?: { attrVal?: string }[]
    /** The units of the price and of the quantity. */
    salePrcUnit?: Unit
    saleUnit?: Unit
  }
  baseTradeOrderLinePrice?: { skuAmt?: Money; discountPrc?: Money }
  skuSalePrice?: Money
  /** In pricing units. */
  salePrcQty?: number
  /** In sale units. */
  tradeQty?: number
  isPaidMemberPrice?: boolean
  deliverStorehouse?: { fullAddress?: string }
  skuPromotionCampaignTO?: SkuPromotionCampaign
}
type Unit = { unitName?: string }

export type TradeOrderRenderParams = TradeOrderParams & {
  isUseRebate: 0 | 1
  /** The kind of discount that the buyer has just changed. */
  extraParam?: { currentPromotionType: 'card' | 'coupon' }
}

export const getOrderRenderData = (order: TradeOrderRenderParams) =>
  func<PreOrderData>('domain_trade2b_RenderTradeOrderFunc', order)

export type TradeOrderSubmitParams = TradeOrderParams & {
  needInvoice: boolean
  invoiceInfo: InvoiceInfo | Record<string, never>
  buyerRemark: string
  isUseRebate: boolean
}

export const createOrder = (order: TradeOrderSubmitParams) =>
  func<PlacedOrder>('domain_trade2b_CreateTradeOrderWebFunc', order, { isCommit: true })

export type PlacedOrder = {
  tradeOrderCode: string
  buyer?: { id: number }
  receiveAddress?: { id?: number }
  tradeOrderLineList?: { tradeQty?: number; skuJson?: { skuId?: number } }[]
}

/** The latest orders of the buyer's company. Sorted by creation, so that a changed older order does not count as new. */
export async function getNewestOrders() {
  const answer = await func<Paged<PlacedOrder>>(
    'domain_trade2b_PageTradeOrderWebFunc',
    pagedQuery({}, { field: 'createdAt', asc: false }),
    { quiet: true },
  )
  return rowsOf(answer)
}

/** Corrects the part of an address below its region. Refreshes the delivery address even if the response gets lost. */
export const updateAddress = (address: { id: number; detailAddress: string }) =>
  flow('b2b_partner_DealerShippingAddressEditFlow', address).finally(() => refetch(['deliveryAddress']))

// Payment

export type CashierData = {
  /** Identifies the calculated payment options, which the payment itself does not repeat. */
  requestId: string
  tradeOrder?: {
    id?: number
    tradeOrderCode?: string
    needPayAmt?: Money
    buyerJson?: { contactName?: string; contactPhone?: string }
  }
  payList?: CounterPayMethod[]
  /** Why the order cannot be paid now. */
  hintMsg?: string
  sellerBankAccount?: { bankName?: string; branchBankName?: string; bankAccount?: string; accountName?: string }
}

export type CounterPayMethod = {
  payWayDict: CodeOf<typeof PAYMENT_METHODS>
  displayName: string
  usedAmt?: Money
  isShow?: boolean
  /** Uses a separate credit balance. */
  isUsedGreat?: boolean
  childGroupList?: { accountCode: string; displayName: string; usedAmt?: Money }[]
}

export const getCashierInquiryAmount = (order: {
  entityId: string | number
  tradeOrderCode: string
  isSelectedDeposit: boolean
}) => func<CashierData>('domain_trade2b_RenderCounterFunc', order)

export type OfflinePayment = {
  payWays: 'ALIPAY' | 'WECHATPAY' | 'BANK_CARD'
  contactName: string
  contactPhone: string
  payerAttachment: { files: readonly UploadedFile[] }
}

export type CounterCommitResult = {
  payStatus?: ValueOf<typeof PAY_STATUS>
  tradeOrder?: { needPayAmt?: Money }
  /** Part of the amount was paid on credit and must be repaid. */
  hasCreditPay?: boolean
  creditPayAmt?: Money
  latestAccountPeriod?: number
  bankCode?: string
}

export const applyPaymentMethod = (payment: { requestId: string; tradeOrderCode?: string } & Partial<OfflinePayment>) =>
  func<CounterCommitResult>('domain_trade2b_CommitCounterFunc', payment, { isCommit: true })

/** Payment deadline in epoch milliseconds; 0 if there is none. */
export async function getPayDeadline(tradeOrderCode: string) {
  const { isAutoCancel, createdOrderTime, autoCancelDelay } = (await getIsAutoCancelInfo(tradeOrderCode)) ?? {}
  return isAutoCancel && createdOrderTime && autoCancelDelay ? createdOrderTime + autoCancelDelay * 60_000 : 0
}

const getIsAutoCancelInfo = (tradeOrderCode: string) =>
  controller<{ isAutoCancel?: boolean; createdOrderTime?: number; autoCancelDelay?: number }>(
    'domain_trade2b_TradeAutoCancelController',
    'getIsAutoCancelInfo',
    { tradeOrderCode },
  )
