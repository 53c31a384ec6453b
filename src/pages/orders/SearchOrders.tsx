import { useIntl } from '@/core/intl'
import { PageWrapper } from '@/shared/page/PageWrapper'
import { useParams } from '@/shared/page/useParams'
import { OrderList } from './OrderList'
import { statusFilter } from './orderTabs'

/** Search results for an order number. */
export default function SearchOrders() {
  const { formatMessage } = useIntl()
  const { keyword, tab = 'all', pageSize } = useParams('SearchOrders')
  return (
    <PageWrapper title={formatMessage({ id: 'order.manage.orderSearchResults', defaultMessage: '订单搜索结果' })}>
      <OrderList query={{ tradeOrderCode: keyword, orderStatus: statusFilter(tab), pageSize: Number(pageSize) || 10 }} />
    </PageWrapper>
  )
}
