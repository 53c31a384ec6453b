import { getOrderDetail } from '@/pages/orders/service'
import { useParams } from '@/shared/page/useParams'
import { useRecord } from '@/shared/reading/useRecord'

/** The order of the voucher codes. Refetched whenever the page is shown, since a code can be used at any time. */
export function useVoucherOrder() {
  const { orderId = '' } = useParams('Vouchers')
  return useRecord({ getData: getOrderDetail, args: orderId, enabled: !!orderId, isOnShow: true })
}
