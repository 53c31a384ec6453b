import emptyPicture from '@/../assets/empty-item.png'
import { useIntl } from '@/core/intl'
import type { PageQuery } from '@/core/operations'
import { getNotDealerInvoiceList } from '@/pages/checkout/service'
import { type ListHandle, PagedList } from '@/shared/lists/PagedList'
import { useRecord } from '@/shared/reading/useRecord'
import { OrderCard } from './OrderCard'
import { getOrderList, type OrderConditions, type TradeOrder } from './service'

/** The orders that answer to some conditions. */
export function OrderList({ query }: { query: OrderConditions & PageQuery }) {
  const { formatMessage } = useIntl()
  const invoiceTitles = useRecord({ getData: () => getNotDealerInvoiceList() })

  /** An order that something was done with stays where it is, whatever the list is filtered by; a group changes together. */
  const reread = async ({ id, isInGroup }: TradeOrder, { changeRows, refresh }: ListHandle<TradeOrder>) => {
    if (isInGroup) return refresh()
    const [fresh] = (await getOrderList({ id }))?.data ?? []
    if (fresh) await changeRows(row => (row.id === fresh.id ? fresh : row))
  }

  return (
    <PagedList
      hasPictures
      getData={getOrderList}
      query={query}
      renderItem={(order, list) => (
        <OrderCard order={order} invoiceTitles={invoiceTitles.data ?? []} onChange={() => reread(order, list)} />
      )}
      emptyImage={emptyPicture}
      emptyLabel={formatMessage({ id: 'order.manage.noRelatedOrders', defaultMessage: '您还没有下过订单~' })}
      endText={formatMessage({ id: 'order.manage.noMore', defaultMessage: '没有更多了...' })}
    />
  )
}
