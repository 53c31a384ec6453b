import { View } from 'react-native'
import { messagesUnder, useIntl } from '@/core/intl'
import { createStyle } from '@/kit/style'
import { Text } from '@/kit/Text'
import { texts } from '@/kit/texts'
import { Card, fieldsOf, type Row } from '@/shared/cards/Card'
import { ValueAction } from '@/shared/cards/ValueAction'
import { formatDate } from '@/vocabulary/dates'
import { yuan } from '@/vocabulary/formatPrice'
import { isVirtualOrder } from '@/vocabulary/orderTypes'
import { virtualCoinUnit } from '@/vocabulary/payments'
import { type StagePayment, stagePayment } from '../presale'
import type { TradeOrder } from '../service'
import { Fee } from './Fee'

const message = messagesUnder('trade.order')

/** Price breakdown of a presale, and the payments of its two stages. */
export function PresellPayment({ order }: { order: TradeOrder }) {
  const { formatMessage } = useIntl()
  const { orderId, status, extraInfo } = order
  if (!orderId) return null
  const isBefore = status !== undefined && status < 200
  const deposit = stagePayment(order, 1)
  const balance = stagePayment(order, 2)
  const isAnyPaid = !!deposit?.payAt || !!balance?.payAt
  const coins = extraInfo?.virtualCoinAmount
  return (
    <>
      {!isBefore && (
        <View style={styles.card}>
          {feesOf(order).map(fee => (
            <Fee key={fee.name.id} {...fee} />
          ))}
          {status !== undefined && isAnyPaid && (
            <View style={styles.summary}>
              <Text style={styles.note}>
                {formatMessage(message('detailPaymentSummary', '共{total}件，实付款'), { total: order.totalQuantity ?? 0 })}:{' '}
              </Text>
              <Text style={styles.paid}>{coins ? `${coins} ${virtualCoinUnit}` : yuan(order.paidFee ?? 0)}</Text>
            </View>
          )}
        </View>
      )}
      <Card title={formatMessage(message('OrderInformation', '订单信息'))} fields={fieldsOf(orderRows, order)} />
      {!isBefore && <StageCard isDeposit payment={deposit} />}
      {!isBefore && status !== 201 && <StageCard payment={balance} />}
      {(status === 100 || status === 201) && (
        <Text style={styles.notice}>
          {formatDate(order.presaleLastPayStartTime)}
          {formatMessage(message('PaymentNotification', '后开始支付尾款，优惠、运费等均在支付尾款时使用与支付'))}
        </Text>
      )}
    </>
  )
}

const orderRows: Row<TradeOrder>[] = [
  { label: message('orderNumber', '订单编号'), value: ({ orderId }) => <ValueAction value={String(orderId)} /> },
  { label: message('createTime', '创建时间'), value: ({ createdAt }) => formatDate(createdAt) },
]

function StageCard({ isDeposit, payment }: { isDeposit?: boolean; payment?: StagePayment }) {
  const { formatMessage } = useIntl()
  if (!payment?.payAt) return null
  return (
    <Card
      title={
        <Text>
          {formatMessage(message('paymentInfo', '支付信息'))}
          <Text style={styles.stage}>
            {formatMessage(isDeposit ? message('depositStage', '(订金)') : message('finalPayment', '(尾款)'))}
          </Text>
        </Text>
      }
      fields={fieldsOf(stageRows(formatMessage(message('OnlinePayment', '在线支付'))), payment)}
    />
  )
}

const stageRows = (online: string): Row<StagePayment>[] => [
  { label: message('PaymentTime', '支付时间'), value: ({ payAt }) => formatDate(payAt) },
  { label: message('PaymentMethod', '付款方式'), value: () => online },
  { label: message('payMethod', '支付方式'), value: ({ paymentChannelText }) => paymentChannelText },
  { label: message('paySerialNo', '支付平台流水号'), value: ({ externalTradeNo }) => externalTradeNo },
]

/** Omits amounts of zero, except the freight of shipped goods. */
function feesOf(order: TradeOrder) {
  const deposit = stagePayment(order, 1)
  const balance = stagePayment(order, 2)
  const fees = [
    { name: message('TotalPrice', '商品总价'), amount: order.totalFee },
    { name: message('CommodityDeposit', '商品订金'), amount: deposit?.payAt && deposit.originAmount },
    {
      name: message('PaidDeposit', '实付订金'),
      amount: deposit?.payAt && deposit.paymentAmount,
      isOff: true,
      isHighlighted: true,
    },
    { name: message('ProductBalance', '商品尾款'), amount: balance?.originAmount },
    {
      name: message('PaidBalance', '实付尾款'),
      amount: balance?.payAt && balance.paymentAmount,
      isOff: true,
      isHighlighted: true,
    },
    { name: freight, amount: order.originalShippingFee },
    { name: message('FreightDiscount', '运费优惠'), amount: order.shippingFeeDiscount, isOff: true },
    { name: message('ShopDiscount', '店铺优惠'), amount: order.shopDiscount, isOff: true },
    { name: message('PlatformOffer', '平台优惠'), amount: order.platformDiscount, isOff: true },
    { name: message('giftCart', '礼品卡'), amount: order.benefitDiscount, isOff: true },
    { name: message('PointsDeduction', '积分抵扣'), amount: order.memberPointsDiscount, isOff: true },
  ]
  return fees.filter(({ name, amount }) => Number(amount ?? 0) || (name === freight && !isVirtualOrder(order.bizCode)))
}

const freight = { id: 'order.shipFee.shipFee', defaultMessage: '运费' } as const

const styles = createStyle({
  card: { marginTop: 8, marginHorizontal: 12, padding: 12, borderRadius: '$radius_common', backgroundColor: '$white' },
  summary: { flexDirection: 'row', alignItems: 'baseline', justifyContent: 'flex-end', marginTop: 4 },
  note: texts.note,
  paid: { fontSize: 18, lineHeight: 26, color: '$primaryColor' },
  stage: { color: '$primaryColor' },
  notice: {
    marginTop: 8,
    marginHorizontal: 12,
    padding: 12,
    borderRadius: '$radius_common',
    overflow: 'hidden',
    fontSize: 13,
    lineHeight: 20,
    color: '#FEAB00',
    backgroundColor: '#FFF6E5',
  },
})
