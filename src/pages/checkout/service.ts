import { controller, flow, func, newestFirst, type Paged, paged } from '@/core/operations'
import type { MallAddress } from '@/shared/addresses/addressBook'
import type { UploadedFile } from '@/shared/files/uploadImage'
import type { TradeOrderLineInput } from '@/shared/goods/preOrder'
import type { Money } from '@/vocabulary/formatPrice'
import type { SkuPromotionCampaign } from '@/vocabulary/linePromotions'

// An order before it is placed

/** What is ordered, as the mall is asked to price it. */
export type TradeOrderParams = {
  shopId?: number
  tradeType: string
  tradeSource: string
  orderCreatedFrom: string
  receiveAddressId?: number
  deliveryWayDict: string
  isAdvance: boolean | 0
  tradeOrderLineList: SubmittedLine[]
  invoiceType: string
  mainOrderCode: null
  repurchaseOrderCode: string | null
  /** Only of an order against a contract. */
  tradeContractId?: number | ''
  /** Only of an order of made-to-measure goods. */
  customItemApplyOrderId?: number | string
}
export type SubmittedLine = Omit<TradeOrderLineInput, 'skuPromotionCampaignTO'> & {
  skuPromotionCampaignTO?: SkuPromotionCampaign | null
}

/** The order as the mall works it out. */
export type PreOrderData = {
  shop?: { id: number; siteName?: string }
  tradeType?: string
  receiveAddress?: Partial<MallAddress> & { name?: string }
  deliveryWayDict?: string
  tradeOrderLineList?: PreOrderLine[]
  /** The goods alone. */
  skuAmt?: Money
  discountAmt?: Money
  useRebateAmt?: Money
  needPayAmt?: Money
  /** The title that the mall proposes for the invoice. */
  invoiceInfo?: InvoiceInfo
  isPreSale?: boolean
  preSale?: { preSellMethod?: string; stage?: number }
  visibleTO?: { addressInfoIsVisible?: boolean }
  orderList?: {
    activityOrderList?: { orderLineGroups?: { orderLineList?: { campaignSubType?: string }[] }[] }[]
  }[]
}

export type PreOrderLine = {
  id: number
  sku?: { id: number }
  skuJson?: {
    itemName?: string
    skuMainImage?: string
    item?: { mainImage?: string; businessTypeDict?: string }
    attributes?: { attrVal?: string }[]
    /** What the price is for one of, and what is counted in the order. */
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

export const getOrderRenderData = (order: TradeOrderParams & { isUseRebate: 0 | 1 }) =>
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

/** The orders of the buyer's company that were placed or changed last. */
export async function getNewestOrders() {
  const answer = await func<Paged<PlacedOrder>>('domain_trade2b_PageTradeOrderWebFunc', paged({}, newestFirst), { quiet: true })
  return answer?.data ?? []
}

/** Corrects the part of an address below its region. */
export const updateAddress = (address: { id: number; detailAddress: string }) =>
  flow('b2b_partner_DealerShippingAddressEditFlow', address)

// Paying

export type CashierData = {
  /** Names this way to pay: the payment sends nothing else. */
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
  payWayDict: string
  displayName: string
  usedAmt?: Money
  isShow?: boolean
  /** The credit comes from another balance. */
  isUsedGreat?: boolean
  childGroupList?: { accountCode: string; displayName: string; usedAmt?: Money }[]
}

export const getCashierInquiryAmount = (order: {
  entityId: string | number
  tradeOrderCode: string
  isSelectedDeposit: boolean
}) => func<CashierData>('domain_trade2b_RenderCounterFunc', order)

/** How an order was paid outside of the mall. */
export type OfflinePayment = {
  payWays: 'ALIPAY' | 'WECHATPAY' | 'BANK_CARD'
  contactName: string
  contactPhone: string
  payerAttachment: { files: readonly UploadedFile[] }
}

export type CounterCommitResult = {
  payStatus?: string
  tradeOrder?: { needPayAmt?: Money }
  /** Part of it is owed and to be repaid. */
  hasCreditPay?: boolean
  creditPayAmt?: Money
  latestAccountPeriod?: number
  bankCode?: string
}

export const applyPaymentMethod = (payment: { requestId: string; tradeOrderCode?: string } & Partial<OfflinePayment>) =>
  func<CounterCommitResult>('domain_trade2b_CommitCounterFunc', payment, { isCommit: true })

/** Until when an order can be paid, in epoch milliseconds; 0 when it waits for ever. */
export async function getPayDeadline(tradeOrderCode: string) {
  const { isAutoCancel, createdOrderTime = 0, autoCancelDelay = 0 } = (await getIsAutoCancelInfo(tradeOrderCode)) ?? {}
  return isAutoCancel ? createdOrderTime + autoCancelDelay * 60_000 : 0
}

const getIsAutoCancelInfo = (tradeOrderCode: string) =>
  controller<{ isAutoCancel?: boolean; createdOrderTime?: number; autoCancelDelay?: number }>(
    'domain_trade2b_TradeAutoCancelController',
    'getIsAutoCancelInfo',
    { tradeOrderCode },
  )

// Invoice titles. A dealer has one record; everybody else keeps a list.

export type InvoiceInfo = {
  id: number
  invoiceTitle?: string
  invoiceTitleTypeDict?: 'PERSON' | 'COMPANY'
  /** One of INVOICE_TYPES. */
  invoiceKindDict?: string
  taxpayersNum?: string
  bankName?: string
  bankAccount?: string
  accountName?: string
  email?: string
  enterpriseAddress?: string
  phone?: string
  remark?: string
  isDefault?: boolean
  invoiceBO?: { id: number }
}

/** The dealer's own record. */
export const getInvoiceList = () => func<InvoiceInfo>('b2b_partner_QueryDealerInvoiceDataFunc', {})
export const editingInvoice = (record: InvoiceInfo) => func('b2b_partner_EditDealerInvoiceFunc', record)
export const createInvoice = (record: Omit<InvoiceInfo, 'id'>) => flow('invoice2b_CreateInvoiceFlow', record)

export async function getNotDealerInvoiceList(filter: { id?: number | string; invoiceKindDict?: string } = {}) {
  const answer = await titles<Paged<InvoiceInfo>>('page', paged({ pageSize: 50, ...filter }))
  return answer?.data ?? []
}
export const createUserInvoice = (title: Omit<InvoiceInfo, 'id'>) => titles('create', title)
export const editUserInvoice = (title: InvoiceInfo) => titles('edit', title)
export const deleteNotDealerInvoice = ({ id }: { id: number }) => titles('delete', { id })
export const setDefaultNotDealerInvoice = (id: number) => titles('setIsDefault', { id })

const titles = <T>(operation: string, argument: object) =>
  controller<T>('b2b_partner_MallBuyerInvoiceController', operation, argument)

/** Asks for the invoice of an order that was placed without one. */
export const makeupInvoice = (tradeOrderId: number, title: InvoiceInfo) =>
  flow('trade2b_SupplementalInvoiceFlow', {
    tradeOrderId,
    buyerSelectedInvoiceTO: { shop: { entity: {} }, invoice: { userEntity: {}, invoiceBO: title.invoiceBO ?? title } },
  })
