import { useState } from 'react'
import { useCommonData } from '@/core/commonData'
import { useIntl } from '@/core/intl'
import { dayRange, type FilterField } from '@/shared/lists/filterFields'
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

/** The buyer's orders, in tabs by status. */
export default function Orders() {
  const { formatMessage } = useIntl()
  const { role = [] } = useCommonData()
  const params = useParams('Orders')
  const [tab, setTab] = useState(params.tab || 'all')
  const [keyword, setKeyword] = useState('')
  const [filter, setFilter] = useState<OrderConditions>({})
  const reset = () => {
    setKeyword('')
    setFilter({})
  }

  return (
    <PageWrapper title={formatMessage({ id: 'order.manage.myOrder', defaultMessage: '我的订单' })}>
      <KeyTabs tabs={orderTabsOf(role)} value={tab} onChange={setTab} />
      <SearchFilterBar
        search={{ hint: '请输入订单编号', keyword, run: setKeyword }}
        filter={{ fields: filterFieldsOf(role), by: filter, change: setFilter, reset }}
      />
      <OrderList
        query={{
          ...filter,
          tradeOrderCode: keyword || undefined,
          orderStatus: statusFilter(tab),
          pageSize: Number(params.pageSize) || 10,
        }}
      />
    </PageWrapper>
  )
}

const filterFieldsOf = (role: readonly string[]) => {
  const fields: FilterField<OrderConditions>[] = [
    { key: 'createdAt', label: '下单日期', kind: 'days', as: dayRange },
    { key: 'payWays', label: '支付方式', options: getPaymentMethodsByRole(role), as: code => ({ value: [code] }) },
    { key: 'deliveryWayDict', label: '配送方式', options: getDeliveryTypesByRoleForFilter(role) },
    { key: 'tradeViewType', label: '订单类型', options: getOrderTypesByRole(role).options },
  ]
  return fields.filter(field => !('options' in field) || field.options.length > 0)
}
