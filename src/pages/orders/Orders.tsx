import { useState } from 'react'
import { useCommonData } from '@/core/commonData'
import { useIntl } from '@/core/intl'
import { dayRange, type FilterChoices, type FilterField } from '@/shared/lists/FilterDrawer'
import { KeyTabs } from '@/shared/lists/KeyTabs'
import { SearchFilterBar } from '@/shared/lists/SearchFilterBar'
import { PageWrapper } from '@/shared/page/PageWrapper'
import { useParams } from '@/shared/page/useParams'
import { getDeliveryTypesByRoleForFilter } from '@/vocabulary/deliveryTypes'
import { getOrderTypesByRole } from '@/vocabulary/orderTypes'
import { getPaymentMethodsByRole } from '@/vocabulary/payments'
import { OrderList } from './OrderList'
import { orderTabsOf, statusFilter } from './orderTabs'
import type { OrderConditions } from './service'

/** The buyer's orders under the tabs of their states. */
export default function Orders() {
  const { formatMessage } = useIntl()
  const { role = [] } = useCommonData()
  const params = useParams('Orders')
  const [tab, setTab] = useState(params.tab || 'all')
  const [conditions, setConditions] = useState<OrderConditions>({})

  return (
    <PageWrapper title={formatMessage({ id: 'order.manage.myOrder', defaultMessage: '我的订单' })}>
      <KeyTabs tabs={orderTabsOf(role)} value={tab} onChange={setTab} />
      <SearchFilterBar
        placeholder="请输入订单编号"
        keyword={conditions.tradeOrderCode}
        fields={filterFieldsOf(role)}
        onSearch={tradeOrderCode => setConditions({ ...conditions, tradeOrderCode })}
        onFilter={choices => setConditions({ tradeOrderCode: conditions.tradeOrderCode, ...conditionsOf(choices) })}
        onReset={() => setConditions({})}
      />
      <OrderList query={{ ...conditions, orderStatus: statusFilter(tab), pageSize: Number(params.pageSize) || 10 }} />
    </PageWrapper>
  )
}

const filterFieldsOf = (role: readonly string[]): FilterField[] =>
  [
    { key: 'createdAt', label: '下单日期' },
    { key: 'payWays', label: '支付方式', options: getPaymentMethodsByRole(role) },
    { key: 'deliveryWayDict', label: '配送方式', options: getDeliveryTypesByRoleForFilter(role) },
    { key: 'tradeViewType', label: '订单类型', options: getOrderTypesByRole(role).options },
  ].filter(({ options }) => !options || options.length > 0)

const conditionsOf = ({ codes, days }: FilterChoices): OrderConditions => ({
  tradeViewType: codes.tradeViewType,
  deliveryWayDict: codes.deliveryWayDict,
  payWays: codes.payWays ? { value: [codes.payWays] } : undefined,
  createdAt: dayRange(days.createdAt),
})
