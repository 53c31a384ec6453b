import { useState } from 'react'
import { useIntl } from '@/core/intl'
import { NavigationService } from '@/core/navigation'
import { KeyTabs } from '@/shared/lists/KeyTabs'
import { SearchFilterBar } from '@/shared/lists/SearchFilterBar'
import { PageWrapper } from '@/shared/page/PageWrapper'
import { useParams } from '@/shared/page/useParams'
import { OrderList, orderTabs, t } from './OrderList'

/** Orders placed through an affiliate, and the commission. */
export default function Orders() {
  const { formatMessage } = useIntl()
  const params = useParams('DistributionOrders')
  const [tab, setTab] = useState(orderTabs[Number(params.tab ?? 0)]?.key ?? 'all')
  const index = orderTabs.findIndex(({ key }) => key === tab)
  return (
    <PageWrapper title={formatMessage(t('title', '分销订单'))}>
      <KeyTabs tabs={orderTabs} value={tab} onChange={setTab} />
      <SearchFilterBar
        search={{
          hint: formatMessage(t('orderSearch', '订单编号')),
          history: 'distribution-order-search-his',
          run: keyword => keyword && NavigationService.navigate('DistributionOrderSearch', { tab: index, keyword }),
        }}
      />
      <OrderList tab={index} pageSize={params.pageSize} endText={formatMessage(t('inTheEnd', '到底了'))} />
    </PageWrapper>
  )
}
