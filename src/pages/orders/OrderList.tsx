import { useRef } from 'react'
import { View } from 'react-native'
import emptyPicture from '@/../assets/empty-item.png'
import { useIntl } from '@/core/intl'
import { NavigationService } from '@/core/navigation'
import type { PageQuery } from '@/core/operations'
import { createStyle, themes } from '@/kit/style'
import { Text } from '@/kit/Text'
import { texts } from '@/kit/texts'
import { type ListHandle, PagedList } from '@/shared/lists/PagedList'
import { OrderCard } from '@/shared/orders/OrderCard'
import { OrderLine } from '@/shared/orders/OrderLine'
import { OrderShopName } from '@/shared/orders/OrderShopName'
import { FormatFee } from '@/shared/prices/FormatFee'
import { handRow } from '@/shared/reading/handedRow'
import { districtText } from '@/vocabulary/addresses'
import { type OrderActions, useOrderActions } from './actions/useOrderActions'
import { DeliveryWayTag } from './DeliveryWayTag'
import { isGiftOrder, isUnpaid, statusColor, statusOf } from './orderState'
import { getOrderList, type OrderConditions, type TradeOrder } from './service'

export function OrderList({ query }: { query: OrderConditions & PageQuery }) {
  const { formatMessage } = useIntl()
  const list = useRef<ListHandle<TradeOrder>>(null)
  const { dialogs, of, ofLine } = useOrderActions(async ids =>
    list.current?.refetchRows(async () => {
      const answers = await Promise.all(ids.map(id => getOrderList({ id })))
      return answers.flatMap(answer => answer?.data ?? [])
    }),
  )
  const { pageSize, ...conditions } = query
  return (
    <>
      <PagedList
        ref={list}
        hasPictures
        getData={getOrderList}
        query={{ pageSize }}
        filter={conditions}
        renderItem={order => <Order order={order} of={of} ofLine={ofLine} />}
        emptyImage={emptyPicture}
        emptyLabel={formatMessage({ id: 'order.manage.noRelatedOrders', defaultMessage: '您还没有下过订单~' })}
        nothingFound="没有符合条件的订单"
        endText={formatMessage({ id: 'order.manage.noMore', defaultMessage: '没有更多了...' })}
      />
      {dialogs}
    </>
  )
}

function Order({ order, of, ofLine }: { order: TradeOrder } & Pick<OrderActions, 'of' | 'ofLine'>) {
  const { formatMessage } = useIntl()
  const { tradeOrderCode: orderCode, orderStatus, tradeOrderLineList = [], totalItemQty: totalQuantity = 0 } = order
  const place = districtText(order.receiveAddress?.districtList, '/') || '-'
  const open = () => {
    handRow('OrderDetail', orderCode, order)
    NavigationService.navigate('OrderDetail', { orderCode })
  }
  return (
    <OrderCard
      label={orderCode}
      title={
        <>
          <OrderShopName shop={order.shop} />
          <DeliveryWayTag deliveryWay={order.deliveryWayDict} isContract={order.orderCreatedFrom === 'CONTRACT'} />
        </>
      }
      state={formatMessage(statusOf(order))}
      stateColor={statusColor(orderStatus)}
      actions={of(order)}
    >
      {tradeOrderLineList.map(line => (
        <OrderLine
          key={line.id}
          line={line}
          isGiftOrder={isGiftOrder(order)}
          notes={[`收: ${place}`]}
          onPress={open}
          actions={ofLine(order, line)}
        />
      ))}
      <View style={styles.sum}>
        <Text style={styles.count}>
          {isUnpaid(order)
            ? formatMessage(
                { id: 'trade.order.unpaidOrderItemSummary', defaultMessage: '共{totalQuantity}件, 应付款' },
                { totalQuantity },
              )
            : formatMessage(
                { id: 'trade.order.orderItemSummary', defaultMessage: '共{totalQuantity}件, 实付款' },
                { totalQuantity },
              )}
        </Text>
        <FormatFee fee={(isUnpaid(order) ? order.needPayAmt : order.paidAmt)?.value} size={18} color={themes.$primaryColor} />
      </View>
    </OrderCard>
  )
}

const styles = createStyle({
  sum: { flexDirection: 'row', alignItems: 'baseline', justifyContent: 'flex-end', gap: 6, marginTop: 4 },
  count: texts.detail,
})
