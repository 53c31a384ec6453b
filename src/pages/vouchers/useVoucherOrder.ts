import { getOrderDetail } from '@/pages/orders/service'
import { useParams } from '@/shared/page/useParams'
import { useRecord } from '@/shared/reading/useRecord'

/** The order whose codes a page shows. One may be used while somebody looks: it is read again whenever the page is shown. */
export function useVoucherOrder() {
  const { orderId = '' } = useParams('Vouchers')
  return useRecord({ getData: getOrderDetail, args: orderId, enabled: !!orderId, isOnShow: true })
}
