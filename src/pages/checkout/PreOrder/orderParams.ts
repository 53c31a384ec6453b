import { isNative } from '@/platform/flags'
import type { MallAddress } from '@/shared/addresses/bookCalls'
import type { PreOrderCommonData } from '@/shared/goods/preOrder'
import { districtText } from '@/vocabulary/addresses'
import { CAMPAIGN_SUB_TYPE, PRESALE_STAGE_TYPE, PRESALE_TYPE } from '@/vocabulary/campaigns'
import { money } from '@/vocabulary/formatPrice'
import { giftsOf } from '@/vocabulary/linePromotions'
import type { PlacedOrder, PreOrderData, PreOrderLine, SubmittedLine, TradeOrderParams } from '../service'

/** Builds the pricing request from the data that the previous page handed over. */
export function toOrderParams(
  { redirectParams: order, selectedCards }: PreOrderCommonData,
  deliveryAddressId?: number,
): TradeOrderParams {
  const { orderCreatedFrom = 'CART', tradeType = 'DISTRIBUTOR_SALE_MERCHANT' } = order ?? {}
  return {
    ...(orderCreatedFrom === 'CONTRACT' && { tradeContractId: order?.tradeContractId ?? '' }),
    ...(tradeType === 'DSM_CUSTOM_ITEM' && { customItemApplyOrderId: order?.customItemApplyOrderId ?? '' }),
    shopId: order?.shopId,
    tradeType,
    tradeSource: order?.tradeSource ?? (isNative ? 'APP' : 'APPLET'),
    orderCreatedFrom,
    receiveAddressId: order?.receiveAddress?.id ?? deliveryAddressId,
    deliveryWayDict: order?.deliveryWayDict ?? 'PS_BIG_CAR',
    isAdvance: order?.isAdvance ?? 0,
    tradeOrderLineList: order?.tradeOrderLineList ?? [],
    invoiceType: order?.invoiceType ?? '',
    mainOrderCode: null,
    repurchaseOrderCode: order?.repurchaseOrderCode ?? null,
    ...(selectedCards?.length && { benefitParams: selectedCards }),
  }
}

/**
 * Merges the requested lines with the backend's response, which may change quantities or omit lines. Contracts use pricing units,
 * other orders sale units.
 */
export function toSubmittedLines(
  requested: readonly SubmittedLine[],
  answered: readonly PreOrderLine[] = [],
  isContract = false,
): SubmittedLine[] {
  const rest = [...answered]
  const isOf = (line: SubmittedLine) => (other: PreOrderLine) => String(other.sku?.id) === String(line.skuId)
  // Responses without SKU ids keep the order of the request.
  const isNamed = requested.some(line => answered.some(isOf(line)))
  return requested.map(line => {
    const index = isNamed ? rest.findIndex(isOf(line)) : 0
    const [settled] = index < 0 ? [] : rest.splice(index, 1)
    return {
      ...line,
      skuQty: (isContract ? settled?.salePrcQty : settled?.tradeQty) || line.skuQty,
      skuPromotionCampaignTO: settled?.skuPromotionCampaignTO ?? null,
    }
  })
}

/** Whether a placed order matches the request. Colleagues may order at the same time. */
export function matchesRequest({ tradeOrderLineList: lines, receiveAddress }: PlacedOrder, request: TradeOrderParams) {
  return (
    isSame(receiveAddress?.id, request.receiveAddressId) &&
    request.tradeOrderLineList.every(
      ({ skuId, skuQty }) =>
        lines?.some(
          line =>
            isSame(line.skuJson?.skuId, skuId) && (request.orderCreatedFrom === 'CONTRACT' || isSame(line.tradeQty, skuQty)),
        ) ?? true,
    )
  )
}

/** Values that the response omits count as equal. */
const isSame = (returned?: number, requested?: number) =>
  returned === undefined || requested === undefined || returned === requested

/** The address up to the building. */
export const formatPlace = ({ districtList, poiName = '' }: Partial<MallAddress>) => districtText(districtList, '', 4) + poiName

/** Describes how the order has changed since the buyer saw it. */
export function changesBetween(seen: PreOrderData, now: PreOrderData) {
  const describeReceiver = ({ receiveAddress: to = {} }: PreOrderData) =>
    [to.personName, to.personPhone || to.telePhone, formatPlace(to) + (to.detailAddress ?? '')].join(' ')
  const describeGifts = ({ tradeOrderLineList: lines = [] }: PreOrderData) =>
    lines
      .flatMap(({ skuPromotionCampaignTO }) => giftsOf(skuPromotionCampaignTO))
      .map(({ giveSkuBO, giveSkuCount }) => `${giveSkuBO?.name ?? '-'}×${giveSkuCount ?? 0}`)
      .sort()
      .join('、')
  return [
    describeReceiver(now) === describeReceiver(seen) ? [] : `收货地址变为：${describeReceiver(now)}`,
    money(now.needPayAmt) === money(seen.needPayAmt) ? [] : `应付金额变为：${money(now.needPayAmt)}`,
    describeGifts(now) === describeGifts(seen) ? [] : `赠品变为：${describeGifts(now) || '无'}`,
  ].flat()
}

/** Some presales are paid in two stages. */
export const isDepositDue = (order: PreOrderData) => isDue(order, PRESALE_STAGE_TYPE.deposit)
export const isBalanceDue = (order: PreOrderData) => isDue(order, PRESALE_STAGE_TYPE.balanceDue)

const isDue = ({ isPreSale, preSale }: PreOrderData, stage: number) =>
  !!isPreSale && preSale?.preSellMethod === PRESALE_TYPE.deposit && preSale.stage === stage

/** The campaign types whose rules need the buyer's consent. */
export function campaignsNeedingConsent(order: PreOrderData): string[] {
  if (isBalanceDue(order)) return []
  const lines = order.orderList
    ?.flatMap(({ activityOrderList = [] }) => activityOrderList)
    .flatMap(({ orderLineGroups = [] }) => orderLineGroups)
    .flatMap(({ orderLineList = [] }) => orderLineList)
  const kinds = new Set(lines?.map(({ campaignSubType = '' }) => campaignSubType))
  const { straightDown, presale, seckill, groupPurchasing } = CAMPAIGN_SUB_TYPE
  return [straightDown, presale, seckill, groupPurchasing].filter(kind => kinds.has(kind))
}
