import { useState } from 'react'
import { ScrollView, View } from 'react-native'
import { useCommonData } from '@/core/commonData'
import { useIntl } from '@/core/intl'
import { NavigationService } from '@/core/navigation'
import { createStyle } from '@/kit/style'
import { getNotDealerInvoiceList, getPayDeadline } from '@/pages/checkout/service'
import { Card, fieldsOf } from '@/shared/cards/Card'
import { FieldRow } from '@/shared/cards/FieldRow'
import { Answer } from '@/shared/page/Answer'
import { PageWrapper } from '@/shared/page/PageWrapper'
import { useParams } from '@/shared/page/useParams'
import { useRecord } from '@/shared/reading/useRecord'
import { OrderActions } from '../OrderActions/OrderActions'
import { OrderLine } from '../OrderLine'
import { OrderShopName } from '../OrderShopName'
import { generateOperationList } from '../orderOperations'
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
import { ShopDetail } from './ShopDetail'

/** All about one order, and what can be done with it. */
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
  const order = useRecord({ getData: getOrderDetail, args: code, isOnShow: true })
  return <Answer of={order}>{data => <Detail order={data} refresh={order.refresh} />}</Answer>
}

function Detail({ order, refresh }: { order: TradeOrder; refresh: () => Promise<void> }) {
  const { role = [] } = useCommonData()
  const invoiceTitles = useRecord({ getData: () => getNotDealerInvoiceList() })
  const isUnpaid = order.orderStatus === 'CREATED'
  const deadline = useRecord({ getData: getPayDeadline, args: order.tradeOrderCode, enabled: isUnpaid })
  const payUntil = isUnpaid ? (deadline.data ?? 0) : 0
  const [missedDeadline, missDeadline] = useState<number>()

  const operations = generateOperationList(order)
  const isGift = order.businessModeDict === 'F2B_GIFT'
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
            missDeadline(payUntil)
            void refresh()
          }}
        />
        <View style={styles.info}>
          <Card title="订单信息" fields={fieldsOf(orderInfoRows(role), order)} />
        </View>
        {order.isPreSale && <PresellSteps order={order} />}
        {(isPickUp || isService) && <ShopDetail shop={order.shop ?? {}} />}
        {isPickUp && <Card showLine={false} fields={fieldsOf(pickUpRows, order)} />}
        {isService && order.payStatus === 'PAID' && (
          <Card
            title="券码信息"
            fields={fieldsOf(serviceRows, order)}
            onPress={() => NavigationService.navigate('ServiceDetail', { orderId: order.tradeOrderCode })}
          />
        )}
        <View style={styles.lines}>
          <View style={styles.shop}>
            <OrderShopName order={order} />
          </View>
          {order.tradeOrderLineList?.map(line => (
            <OrderLine key={line.id} line={line} order={order} source="detail" />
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
      {operations.length > 0 && (
        <View style={styles.actions}>
          <OrderActions
            order={order}
            operations={operations}
            source="detail"
            invoiceTitles={invoiceTitles.data ?? []}
            isPayTimeOver={!!payUntil && missedDeadline === payUntil}
            onChange={refresh}
          />
        </View>
      )}
    </>
  )
}

const styles = createStyle({
  content: { paddingBottom: 12 },
  /** Over the lower edge of the banner. */
  info: { marginTop: -32 },
  lines: {
    marginTop: 12,
    marginHorizontal: 12,
    paddingHorizontal: 12,
    paddingBottom: 12,
    borderRadius: '$radius_common',
    backgroundColor: '$white',
  },
  shop: { height: 44, flexDirection: 'row', alignItems: 'center' },
  actions: {
    paddingHorizontal: 12,
    paddingBottom: 12,
    backgroundColor: '$white',
    boxShadow: '0 -2px 8px rgba(0, 0, 0, .05)',
  },
})
