import {
  commitOptions,
  controller,
  flow,
  func,
  listOf,
  newestFirst,
  type Paged,
  type PageQuery,
  pagedQuery,
} from '@/core/operations'
import type { Id } from '@/core/pages'
import type { UploadedFile } from '@/shared/files/uploadImage'
import type { SkuRecord } from '@/shared/goods/itemSkus'
import type { DistrictEntry } from '@/vocabulary/addresses'
import {
  type APPLY_TYPE,
  type CANCEL_TYPE,
  type REVERSE_ORDER_MODE_DIC_MAP,
  REVERSE_STATUS,
  type REVERSE_TRADE_ORDER_TYPES,
  type REVERSE_TRADE_ORDERS_TATUS,
} from '@/vocabulary/afterSales'
import type { CodeOf, ValueOf } from '@/vocabulary/dictionary'
import type { Money } from '@/vocabulary/formatPrice'
import type { SkuPromotionCampaign } from '@/vocabulary/linePromotions'

type ReverseType = CodeOf<typeof REVERSE_TRADE_ORDER_TYPES> | keyof typeof APPLY_TYPE

export type ReverseTradeOrder = {
  id: Id
  /** The number shown to buyers. */
  reverseTradeOrderId?: string
  reverseTradeOrderStatus?: CodeOf<typeof REVERSE_TRADE_ORDERS_TATUS>
  reverseTradeOrderType?: ReverseType
  reverseTradeOrderCancelTypeDict?: CodeOf<typeof CANCEL_TYPE>
  reverseTradeSource?: string
  shopBO?: ReverseShop
  receiveAddress?: { districtList?: DistrictEntry[] }
  /** The merchant has rejected the returned goods. */
  isQCApproveReject?: boolean
  /** Actions that the backend currently offers. */
  operationList?: string[]
  reverseTradeOrderLineBOList?: ReverseTradeOrderLine[]
  orderTime?: number
  createdAt?: number
  paidAmt?: Money
  applyRefundAmt?: Money
  actualRefundAmt?: Money
  /** Refunds by account. */
  reverseTradeOrderRefundBOList?: { reverseOrderModeDict?: keyof typeof REVERSE_ORDER_MODE_DIC_MAP; refundAmt?: Money }[]
  reverseReason?: string
  reverseAttachment?: { files?: UploadedFile[] }
  reverseNotes?: { auditRejectReason?: string; qcRejectReason?: string }
  remarksList?: { remarks?: string; createdAt?: number }[]
  reverseTradeOrderStatusTimeLineBOS?: ReverseStep[]
  /** Shipments of returned and replacement goods. */
  fulfillmentProgressList?: { id: Id; fulfillmentProgressBusinessType?: string; fulfillmentProgressStatus?: string }[]
}

export type ReverseStep = {
  id: number
  currentReverseTradeOrderStatus?: string
  currentStatus?: string
  createdAt?: number
}

type ReverseShop = { id?: number; shopName?: string; shopType?: string; selfManagement?: boolean; commerceType?: string }

export type ReverseTradeOrderLine = {
  id: Id
  skuBO?: { id?: number; name?: string; image?: string; attributes?: { attrVal?: string }[]; item?: { id?: number } }
  shopBO?: { id?: number }
  reverseLineSaleNum?: number
  reverseLineAmt?: Money
  tradeOrderLineBO?: { skuPromotionCampaignTO?: SkuPromotionCampaign }
}

export type AfterSalesConditions = {
  reverseTradeOrderType?: string
  /** Number of the request or of its order. */
  keyword?: string
  shopBO?: object
  reverseTradeOrderStatus?: string
  createdAt?: object
}

export const getAfterSalesList = ({ keyword, ...query }: AfterSalesConditions & PageQuery) =>
  func<Paged<ReverseTradeOrder>>(
    'domain_trade2b_PagingB2BSaleReverseOrderForMallFrontFunc',
    pagedQuery({ ...query, reverseTradeOrderId: keyword ? { value: keyword } : undefined }, newestFirst, [
      'id',
      'reverseTradeOrderId',
      { name: 'tradeOrderBO', fields: ['id', 'tradeOrderCode'] },
      'reverseTradeOrderType',
      { name: 'shopBO', fields: ['id', 'shopName'] },
      'paidAmt',
      'applyRefundAmt',
      'reverseTradeOrderStatus',
      'createdAt',
      'tradeOrderCode',
      'isQCApproveReject',
    ]),
  )

export const getAfterSalesDetail = (id: Id) => func<ReverseTradeOrder>('domain_trade2b_DetailB2BSaleReverseOrderFunc', { id })

export const buyerCancelAfterSales = (id: Id) => flow('trade2b_CancelReverseTradeOrderForReturnOrExchangeFlow', { id })
export const buyerConfirmReceiveReplacement = (id: Id) => flow('trade2b_ConfirmReverseTradeOrderExchangeSkuFlow', { id })

/** Reports that the goods were sent back. The backend expects the status that the buyer has seen. */
export const postReturnGoods = ({ id, reverseTradeOrderStatus }: ReverseTradeOrder) =>
  func('domain_trade2b_ReverseTradeOrderReturnGoodsFunc', { id, reverseTradeOrderStatus })

/** Reports the carrier and the tracking number of returned goods. */
export const buyerSendBackItems = (id: Id, serviceCode: string, carrierId: number) =>
  flow(
    'trade2b_PostBackReverseTradeOrderFlow',
    { id, fulfillmentProgressList: [{ serviceCode, fulfillmentServiceProvider: { id: carrierId } }] },
    commitOptions,
  )

/** Why the merchant has rejected the request. */
export async function approveReject(id: Id) {
  const answer = await func<{ rejectedReason?: string }[]>('domain_trade2b_QueryReverseTradeOrderApproveRejectFunc', {
    reverseTradeOrderBO: { id },
  })
  return listOf(answer)[0]?.rejectedReason || '-'
}

export async function getExpressList() {
  const answer = await flow<{ entity?: { id: number; entityName?: string } }[]>('tms_QueryCarrierByRoleTypeFlow')
  return listOf(answer).flatMap(({ entity }) => (entity ? [{ value: entity.id, label: entity.entityName ?? '' }] : []))
}

// Application

export type AfterSalesType = 'CANCEL_BEFORE_DELIVERY' | 'CANCEL_AFTER_DELIVERY' | 'SALE_EXCHANGE'

/** An order line with its shipped and unshipped quantities. */
export type ReverseSkuLine = {
  tradeOrderLineId?: Id
  skuName?: string
  skuInfo?: {
    skuName?: string
    itemName?: string
    skuMainImage?: string
    itemMainImage?: string
    attributes?: { attrVal?: string }[]
    item?: { id?: number }
    shopItem?: { site?: { id?: number } }
  }
  tradeOrderQty?: number
  salePrc?: Money
  deliveriedQty?: number
  notDeliveryQty?: number
  resverseStatus?: ValueOf<typeof REVERSE_STATUS>
}

/** Pieces that a request of this type can still include. */
export const availableQuantityOf = ({ notDeliveryQty = 0, deliveriedQty = 0 }: ReverseSkuLine, type: AfterSalesType) =>
  type === 'CANCEL_BEFORE_DELIVERY' ? notDeliveryQty : deliveriedQty

export const getAfterSaleApply = (id: Id) =>
  controller<ReverseSkuLine[]>('domain_trade2b_FrontReverseController', 'listTraderOrderLineReverseSku', { id }).then(listOf)

export type AfterSalesApplication = {
  tradeOrderId: Id
  reverseTradeOrderType: AfterSalesType
  /** `derivativeSku`: the SKU wanted in exchange. */
  lines: readonly (ReverseSkuLine & {
    availableApplyQuantity: number
    reverseLineSaleNum: number
    derivativeSku?: SkuRecord
  })[]
  reverseReason?: string
  reverseAttachment?: { files: readonly UploadedFile[] }
}

/** Sends the lines back unchanged, together with the requested quantities. */
export const cancelAfterDeliver = ({ lines, ...application }: AfterSalesApplication) =>
  func(
    'domain_trade2b_CancelB2BSaleOrderAfterDeliveryFunc',
    {
      ...application,
      reverseTradeOrderLineBOList: lines.map(line => ({
        ...line,
        salePrice: line.salePrc,
        tradeOrderLineBO: { id: line.tradeOrderLineId },
      })),
      // Required, regardless of the order's own status.
      tradeOrderStatus: 'TO_BE_RECEIVED',
      reverseTradeSource: 'PC_MALL',
    },
    commitOptions,
  )

/**
 * Whether the backend has received the application: one of its lines is being processed, or fewer pieces are left to request.
 * Shipping only moves pieces between the two counts, and closing an earlier request never lowers them.
 */
export async function isAppliedFor({ tradeOrderId, lines: [requested] }: AfterSalesApplication) {
  const now = (await getAfterSaleApply(tradeOrderId)).find(line => line.tradeOrderLineId === requested?.tradeOrderLineId)
  if (!now || !requested) throw new Error('Cannot tell which quantities are available')
  const { processing } = REVERSE_STATUS
  return (now.resverseStatus === processing && requested.resverseStatus !== processing) || leftOf(now) < leftOf(requested)
}

const leftOf = ({ notDeliveryQty = 0, deliveriedQty = 0 }: ReverseSkuLine) => notDeliveryQty + deliveriedQty

/** Maps a line to the props of a goods row. */
export const goodsOf = ({ skuInfo = {}, skuName }: ReverseSkuLine) => ({
  image: skuInfo.skuMainImage ?? skuInfo.itemMainImage,
  name: skuInfo.skuName ?? skuInfo.itemName ?? skuName,
  variant: skuInfo.attributes?.map(({ attrVal = '' }) => attrVal).join(';') || '-',
})
