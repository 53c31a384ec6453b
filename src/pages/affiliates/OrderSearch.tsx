import { useIntl } from '@/core/intl'
import { Notice } from '@/shared/page/Notice'
import { PageWrapper } from '@/shared/page/PageWrapper'
import { useParams } from '@/shared/page/useParams'
import { OrderList, t } from './OrderList'

/** Search results for an order number among the affiliate's orders. */
export default function OrderSearch() {
  const { formatMessage } = useIntl()
  const { tab = 0, keyword = '', pageSize } = useParams('DistributionOrderSearch')
  const isNumber = /^\s*\d+\s*$/.test(String(keyword))
  return (
    <PageWrapper title={formatMessage(t('orderSearchResults', '分销订单搜索结果'))}>
      {isNumber ? (
        <OrderList tab={Number(tab)} pageSize={pageSize} orderNumber={Number(keyword)} />
      ) : (
        <Notice text={formatMessage(t('noDistributionOrders', '暂无分销订单'))} />
      )}
    </PageWrapper>
  )
}
