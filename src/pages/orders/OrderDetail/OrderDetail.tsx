import { useState } from 'react'
import { ScrollView, View } from 'react-native'
import { useCommonData } from '@/core/commonData'
import { useIntl } from '@/core/intl'
import { NavigationService } from '@/core/navigation'
import { createStyle } from '@/kit/style'
import { getPayDeadline } from '@/pages/checkout/service'
import { type Action, ActionBar } from '@/shared/cards/ActionRow'
import { Card, fieldsOf } from '@/shared/cards/Card'
import { FieldRow } from '@/shared/cards/FieldRow'
import { useGrowingRows } from '@/shared/cards/useGrowingRows'
import { OrderLine, openGoods, warehouseText } from '@/shared/orders/OrderLine'
import { OrderShopName } from '@/shared/orders/OrderShopName'
import { ShopDetail } from '@/shared/orders/ShopDetail'
import { Answer } from '@/shared/page/Answer'
import { PageWrapper } from '@/shared/page/PageWrapper'
import { useParams } from '@/shared/page/useParams'
import { useHandedRow } from '@/shared/reading/handedRow'
import { useRecord } from '@/shared/reading/useRecord'
import type { TradeOrderLine } from '@/vocabulary/orderLines'
import { useOrderActions } from '../actions/useOrderActions'
import { generateOperationList } from '../orderOperations'
import { isGiftOrder, isUnpaid } from '../orderState'
import { getOrderDetail, type TradeOrder } from '../service'
import { DetailAddress } from './DetailAddress'
import { DetailBanner } from './DetailBanner'
import { DetailPayment } from './DetailPayment'
import { DetailRemarkList } from './DetailRemarkList'
import { GroupBar } from './GroupBar'
import { InvoiceDetail } from './InvoiceDetail'
import { orderInfoRows, pickUpRows, serviceRows } from './orderRows'
import { PaymentInfo } from './PaymentInfo'
import { PresellPayment } from './PresellPayment'
import { PresellStages } from './PresellStages'
import { PresellSteps } from './PresellSteps'
import { ReverseRecords } from './ReverseRecords'

export default function OrderDetail() {
  const { formatMessage } = useIntl()
  const { orderCode } = useParams('OrderDetail')
  return (
    <PageWrapper title={formatMessage({ id: 'trade.order.orderDetails', defaultMessage: '订单详情' })}>
      {!!orderCode && <Order key={orderCode} code={orderCode} />}
    </PageWrapper>
  )
}

function Order({ code }: { code: string }) {
  const opened = useHandedRow('OrderDetail', code)
  const order = useRecord({ getData: getOrderDetail, args: code, first: opened, isOnShow: true })
  return <Answer of={order}>{data => <Detail order={data} refresh={order.refresh} />}</Answer>
}

function Detail({ order, refresh }: { order: TradeOrder; refresh: () => Promise<void> }) {
  const { role = [] } = useCommonData()
  const { formatMessage } = useIntl()
  const isWaiting = isUnpaid(order)
  // Paying the deposit of a presale removes the deadline.
  const deadline = useRecord({ getData: getPayDeadline, args: order.tradeOrderCode, enabled: isWaiting, isOnShow: true })
  const payUntil = isWaiting ? (deadline.data ?? 0) : 0
  const [missedDeadline, setMissedDeadline] = useState<number>()
  const actions = useOrderActions(refresh, { isPayTimeOver: !!payUntil && missedDeadline === payUntil })
  // The reason of a rejection is only available in the order list.
  const operations = generateOperationList(order).filter(({ operation }) => operation !== 'showReason')

  const lines = useGrowingRows(order.tradeOrderLineList ?? [])
  const isGift = isGiftOrder(order)
  const isPickUp = order.fulfillmentType === 'SITE_PICK_UP'
  const isService = order.itemBusinessType === 'SERVICE'
  const { timeline, reverseTradeOrderList = [] } = order

  return (
    <>
      <ScrollView contentContainerStyle={styles.content}>
        <DetailBanner
          order={order}
          payUntil={payUntil}
          onTimeOver={() => {
            setMissedDeadline(payUntil)
            void refresh()
          }}
        />
        <View style={styles.info}>
          <Card
            title={formatMessage({ id: 'trade.order.OrderInformation', defaultMessage: '订单信息' })}
            fields={fieldsOf(orderInfoRows(role), order)}
          />
        </View>
        {order.isPreSale && <PresellSteps order={order} />}
        {(isPickUp || isService) && <ShopDetail shop={order.shop ?? {}} />}
        {isPickUp && <Card showLine={false} fields={fieldsOf(pickUpRows, order)} />}
        {isService && order.payStatus === 'PAID' && (
          <Card
            title={formatMessage({ id: 'order.service.detailTitle', defaultMessage: '券码信息' })}
            fields={fieldsOf(serviceRows, order)}
            onPress={() => NavigationService.navigate('ServiceDetail', { orderId: order.tradeOrderCode })}
          />
        )}
        <View style={styles.lines}>
          <View style={styles.shop}>
            <OrderShopName shop={order.shop} />
          </View>
          {lines.map(line => (
            <OrderLine
              key={line.id}
              line={line}
              isGiftOrder={isGift}
              notes={[warehouseText(line)]}
              onPress={() => openGoods(line, order.shop?.id)}
              actions={[...actions.ofLine(order, line), ...vouchersOf(order, line)]}
            />
          ))}
          <FieldRow label="备注" value={order.buyerRemark || '-'} />
          {order.isPreSale ? <PresellStages order={order} /> : <DetailPayment order={order} role={role} />}
        </View>
        {order.isPreSale && <PresellPayment order={order} />}
        <DetailAddress address={order.receiveAddress ?? {}} deliveryWay={order.deliveryWayDict} />
        <GroupBar order={order} />
        {!isGift && (
          <>
            {!!order.invoiceInfo?.id && <InvoiceDetail order={order} />}
            {!!timeline?.paidTime && <PaymentInfo paidTime={timeline.paidTime} payWays={order.tradePayWayList ?? []} />}
            {reverseTradeOrderList.length > 0 && <ReverseRecords records={reverseTradeOrderList} />}
            <DetailRemarkList remarkList={order.remarkList ?? []} />
          </>
        )}
      </ScrollView>
      <ActionBar actions={actions.of(order, operations)} />
      {actions.dialogs}
    </>
  )
}

/** Services are redeemed with voucher codes. */
const vouchersOf = ({ tradeOrderCode }: TradeOrder, { operationList = [] }: TradeOrderLine): Action[] =>
  operationList.some(({ operation }) => operation === 'checkCouponCode')
    ? [
        {
          label: { id: 'trade.order.actions.checkCoupon', defaultMessage: '查看券码' },
          press: () => NavigationService.navigate('Vouchers', { orderId: tradeOrderCode }),
        },
      ]
    : []

const styles = createStyle({
  content: { paddingBottom: 12 },
  /** Overlaps the banner. */
  info: { marginTop: -28 },
  lines: {
    marginTop: 8,
    marginHorizontal: 12,
    paddingHorizontal: 12,
    paddingBottom: 12,
    borderRadius: '$radius_common',
    backgroundColor: '$white',
  },
  shop: { height: 44, flexDirection: 'row', alignItems: 'center' },
})
