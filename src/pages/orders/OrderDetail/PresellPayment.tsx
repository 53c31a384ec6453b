import { View } from 'react-native'
import { useIntl } from '@/core/intl'
import { createStyle } from '@/kit/style'
import { Text } from '@/kit/Text'
import { Card } from '@/shared/cards/Card'
import { ValueAction } from '@/shared/cards/ValueAction'
import { formatDate } from '@/vocabulary/dates'
import { yuan } from '@/vocabulary/formatPrice'
import { isVirtualOrder } from '@/vocabulary/orderTypes'
import { virtualCoinUnit } from '@/vocabulary/payments'
import { type StagePayment, stagePayment, type TradeOrder } from '../service'
import { Fee } from './Fee'

/** What a pre-sale costs, and how its two stages were paid. */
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
            <Fee key={fee.name} {...fee} />
          ))}
          {status !== undefined && isAnyPaid && (
            <View style={styles.summary}>
              <Text style={styles.note}>
                {formatMessage(
                  { id: 'trade.order.detailPaymentSummary', defaultMessage: '共{total}件，实付款' },
                  { total: order.totalQuantity ?? 0 },
                )}
                :{' '}
              </Text>
              <Text style={styles.paid}>{coins ? `${coins} ${virtualCoinUnit}` : yuan(order.paidFee ?? 0)}</Text>
            </View>
          )}
        </View>
      )}
      <Card
        title="订单信息"
        fields={[
          { label: '订单编号', value: <ValueAction value={String(orderId)} /> },
          { label: '创建时间', value: formatDate(order.createdAt) },
        ]}
      />
      {!isBefore && <StageCard stage="(订金)" payment={deposit} />}
      {!isBefore && status !== 201 && <StageCard stage="(尾款)" payment={balance} />}
      {(status === 100 || status === 201) && (
        <Text style={styles.notice}>
          {formatDate(order.presaleLastPayStartTime)}后开始支付尾款，优惠、运费等均在支付尾款时使用与支付
        </Text>
      )}
    </>
  )
}

function StageCard({ stage, payment }: { stage: string; payment?: StagePayment }) {
  if (!payment?.payAt) return null
  return (
    <Card
      title={
        <Text>
          支付信息<Text style={styles.stage}>{stage}</Text>
        </Text>
      }
      fields={[
        { label: '支付时间', value: formatDate(payment.payAt) },
        { label: '付款方式', value: '在线支付' },
        { label: '支付方式', value: payment.paymentChannelText },
        { label: '支付平台流水号', value: payment.externalTradeNo },
      ]}
    />
  )
}

/** What comes to nothing is left out; goods that are sent always show their freight. */
function feesOf(order: TradeOrder) {
  const deposit = stagePayment(order, 1)
  const balance = stagePayment(order, 2)
  const fees = [
    { name: '商品总价', amount: order.totalFee },
    { name: '商品订金', amount: deposit?.payAt && deposit.originAmount },
    { name: '实付订金', amount: deposit?.payAt && deposit.paymentAmount, isOff: true, isHighlighted: true },
    { name: '商品尾款', amount: balance?.originAmount },
    { name: '实付尾款', amount: balance?.payAt && balance.paymentAmount, isOff: true, isHighlighted: true },
    { name: '运费', amount: order.originalShippingFee },
    { name: '运费优惠', amount: order.shippingFeeDiscount, isOff: true },
    { name: '店铺优惠', amount: order.shopDiscount, isOff: true },
    { name: '平台优惠', amount: order.platformDiscount, isOff: true },
    { name: '礼品卡', amount: order.benefitDiscount, isOff: true },
    { name: '积分抵扣', amount: order.memberPointsDiscount, isOff: true },
  ]
  return fees.filter(({ name, amount }) => Number(amount ?? 0) || (name === '运费' && !isVirtualOrder(order.bizCode)))
}

const styles = createStyle({
  card: { marginTop: 12, marginHorizontal: 12, padding: 12, borderRadius: '$radius_common', backgroundColor: '$white' },
  summary: { flexDirection: 'row', alignItems: 'baseline', justifyContent: 'flex-end', marginTop: 4 },
  note: { fontSize: 12, lineHeight: 18, color: '$colorTextNote' },
  paid: { fontSize: 18, lineHeight: 26, color: '$primaryColor' },
  stage: { color: '$primaryColor' },
  notice: {
    marginTop: 12,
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
