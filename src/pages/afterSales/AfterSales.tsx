import { useState } from 'react'
import { View } from 'react-native'
import { useCommonData } from '@/core/commonData'
import { messagesUnder, useIntl } from '@/core/intl'
import { NavigationService } from '@/core/navigation'
import { anyOf } from '@/core/operations'
import { createStyle } from '@/kit/style'
import { closedDayRange, type FilterField, sortDays } from '@/shared/lists/filterFields'
import { KeyTabs } from '@/shared/lists/KeyTabs'
import { getShopOptions } from '@/shared/lists/mallOptions'
import { PagedList } from '@/shared/lists/PagedList'
import { SearchFilterBar } from '@/shared/lists/SearchFilterBar'
import { OrderCard } from '@/shared/orders/OrderCard'
import { OrderShopName } from '@/shared/orders/OrderShopName'
import { PageWrapper } from '@/shared/page/PageWrapper'
import { useParams } from '@/shared/page/useParams'
import { REVERSE_TRADE_ORDERS_TATUS, REVERSE_TRADE_ORDERS_TATUS_MAP } from '@/vocabulary/afterSales'
import { labelOf } from '@/vocabulary/dictionary'
import { isDtbOrBcsx } from '@/vocabulary/roles'
import { operationsOf } from './operations'
import { ReverseLine } from './ReverseLine'
import { type AfterSalesConditions, getAfterSalesList, type ReverseTradeOrder } from './service'

const t = messagesUnder('trade.afterSales')

/** The buyer's requests to cancel or return goods. */
export default function AfterSales() {
  const { formatMessage } = useIntl()
  return <Requests title={formatMessage(t('refundAndAfterSales', '退款/售后'))} />
}

/** Lists the requests that match the route parameters. */
export function Requests({ title }: { title: string }) {
  const { formatMessage } = useIntl()
  const { role } = useCommonData()
  const { keyword, pageSize } = useParams('SearchAfterSales')
  const [tab, setTab] = useState('')
  const [filter, setFilter] = useState<Partial<AfterSalesConditions>>({})
  return (
    <PageWrapper title={title}>
      <KeyTabs tabs={tabs} value={tab} onChange={setTab} />
      <SearchFilterBar<AfterSalesConditions>
        search={{
          hint: '请输入订单编号',
          keyword,
          run: next => NavigationService.push('SearchAfterSales', { keyword: next }),
        }}
        filter={{ fields: isDtbOrBcsx(role) ? fields : privateFields, by: filter, change: setFilter }}
      />
      <PagedList
        getData={getAfterSalesList}
        query={{ keyword, pageSize: Number(pageSize) || 10, reverseTradeOrderType: tab || undefined }}
        filter={filter}
        emptyLabel={formatMessage(t('noAfterSaleInfoYet', '暂无售后信息~'))}
        endText={formatMessage(t('noMore', '没有更多了...'))}
        hasPictures
        renderItem={(request, { refresh }) => <RequestCard request={request} reread={refresh} />}
      />
    </PageWrapper>
  )
}

const tabs = [
  { key: '', title: '全部' },
  { key: 'CANCEL_BEFORE_DELIVERY', title: '发货前取消' },
  { key: 'CANCEL_AFTER_DELIVERY', title: '发货后取消' },
]

const fieldsWith = (states: typeof REVERSE_TRADE_ORDERS_TATUS): FilterField<AfterSalesConditions>[] => [
  { key: 'shopBO', label: '所属店铺', kind: 'choice', options: getShopOptions, as: shop => ({ id: anyOf(shop) }) },
  { key: 'reverseTradeOrderStatus', label: '售后单状态', kind: 'choice', options: states, as: String },
  {
    key: 'createdAt',
    label: '创建时间',
    kind: 'days',
    hints: ['开始时间', '结束时间'],
    as: days => closedDayRange(sortDays(days)),
  },
]
const fields = fieldsWith(REVERSE_TRADE_ORDERS_TATUS)
/** Requests of private buyers never reach this status. */
const privateFields = fieldsWith(REVERSE_TRADE_ORDERS_TATUS.filter(({ value }) => value !== 'APPROVING_BY_SELLER'))

function RequestCard({ request, reread }: { request: ReverseTradeOrder; reread: () => unknown }) {
  const { reverseTradeOrderStatus: status = '', reverseTradeOrderLineBOList: lines = [] } = request
  return (
    <OrderCard
      label={request.reverseTradeOrderId}
      title={<OrderShopName shop={request.shopBO} />}
      state={labelOf(REVERSE_TRADE_ORDERS_TATUS_MAP, status, '')}
      stateColor={REVERSE_TRADE_ORDERS_TATUS_MAP[status]?.color}
      actions={operationsOf(request, reread)}
    >
      <View style={styles.lines}>
        {lines.map(line => (
          <ReverseLine
            key={line.id}
            line={line}
            request={request}
            onPress={() => NavigationService.navigate('ASDetail', { asid: request.id })}
          />
        ))}
      </View>
    </OrderCard>
  )
}

const styles = createStyle({ lines: { gap: 12 } })
