import { useCommonData } from '@/core/commonData'
import { getNotDealerInvoiceList } from '@/pages/invoices/service'
import { useRecord } from '@/shared/reading/useRecord'
import { isSoldToTrade } from '@/vocabulary/orderTypes'
import { isDistributor } from '@/vocabulary/roles'
import type { PreOrderData, TradeOrderParams } from '../service'
import type { CouponChoices } from './couponChoice'

export type Entered = {
  needInvoice?: boolean
  titleId?: number
  remark?: string
  isUseRebate?: boolean
  coupons?: CouponChoices
  /** Chosen on this page because the original address was deleted. */
  newPlace?: { receiveAddressId: number }
}

/** The buyer's additions to an order: the invoice title, if any, and a remark. */
export function useOrderForm(
  { orderCreatedFrom, invoiceType }: TradeOrderParams,
  entered: Entered,
  change: (changes: Entered) => void,
  order?: PreOrderData,
) {
  const { role } = useCommonData()
  const isDealer = isDistributor(role)
  const isObligatory = isSoldToTrade(role, order?.tradeType)
  const needInvoice = isObligatory || !!entered.needInvoice

  const kept = useRecord({
    getData: getNotDealerInvoiceList,
    args: orderCreatedFrom === 'CONTRACT' && invoiceType ? { invoiceKindDict: invoiceType } : {},
    isOnShow: true,
    enabled: !!order && needInvoice && !isDealer,
  })
  const proposed = order?.invoiceInfo?.id ? order.invoiceInfo : undefined
  // After a failure the known titles may lack the buyer's latest corrections.
  const titles = isDealer ? [proposed ?? []].flat() : kept.failed ? undefined : kept.data
  // After signing in again, the order arrives before the titles. Never replaces the buyer's choice in the meantime.
  const isChoiceUnknown = !!entered.titleId && !titles
  const chosen = isChoiceUnknown
    ? undefined
    : (titles?.find(({ id }) => id === entered.titleId) ?? proposed ?? titles?.find(({ isDefault }) => isDefault) ?? titles?.[0])

  return {
    isObligatory,
    needInvoice,
    titles: { ...kept, data: titles },
    invoiceInfo: needInvoice ? chosen : undefined,
    remark: entered.remark ?? '',
    change,
  }
}
