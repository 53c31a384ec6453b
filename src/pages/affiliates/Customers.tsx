import { messagesUnder, useIntl } from '@/core/intl'
import { themes } from '@/kit/style'
import { Text } from '@/kit/Text'
import { type Column, Columns } from '@/shared/cards/Columns'
import { RecordListPage } from '@/shared/lists/RecordListPage'
import { useParams } from '@/shared/page/useParams'
import { formatDateAndTime } from './formatDateAndTime'
import { type BoundCustomer, getCustomers } from './service'

const t = messagesUnder('distribution.customer')

/** Customers brought by an affiliate or by subordinates. */
export default function Customers() {
  const { formatMessage } = useIntl()
  const { tab, pageSize } = useParams('DistributionCustomer')
  return (
    <RecordListPage
      title={t('title', '我的客户')}
      tabs={tabs}
      tab={tab}
      getData={getCustomers}
      query={{ range: 1, pageSize: Number(pageSize) || 10 }}
      keyOf={({ id, buyer }) => buyer?.id ?? id}
      card={customer => ({
        title: `${formatMessage(t('name', '客户'))}: ${customer.buyer?.nickname || '-'}`,
        children: <Columns of={columns} record={customer} />,
      })}
      emptyLabel={formatMessage(t('noData', '暂无客户'))}
      endText={formatMessage({ id: 'distribution.order.inTheEnd', defaultMessage: '到底了' })}
    />
  )
}

const tabs = [
  { key: 'all', title: { id: 'trade.itemDetail.all', defaultMessage: '全部' }, query: { range: 1 } },
  { key: 'direct', title: t('directlyUnder', '直属'), query: { range: 2 } },
  { key: 'indirect', title: t('indirect', '间接'), query: { range: 3 } },
]

const columns: Column<BoundCustomer>[] = [
  {
    label: { id: 'distribution.income.bindingDay', defaultMessage: '创建日' },
    value: ({ bindingTime }) => formatDateAndTime(bindingTime),
  },
  { label: t('latestOrderTime', '最近下单时间'), value: ({ orderRecentTime }) => formatDateAndTime(orderRecentTime) },
  {
    label: t('orderQuantity', '订单数'),
    value: ({ orderQuantity = 0 }) => <Text style={{ color: themes.$primaryColor }}>{orderQuantity}</Text>,
  },
]
