import { useEffect, useState } from 'react'
import { ScrollView, View } from 'react-native'
import { type CommonDataEntries, useCommonData } from '@/core/commonData'
import { useIntl } from '@/core/intl'
import { NavigationService } from '@/core/navigation'
import type { Id } from '@/core/pages'
import { Button } from '@/kit/Button'
import { Loading } from '@/kit/Loading'
import { Pressable } from '@/kit/Pressable'
import { createStyle, themes } from '@/kit/style'
import { Text } from '@/kit/Text'
import { texts } from '@/kit/texts'
import { useInsets } from '@/kit/useInsets'
import { FieldRow } from '@/shared/cards/FieldRow'
import { ValueAction } from '@/shared/cards/ValueAction'
import { Notice } from '@/shared/page/Notice'
import { PageWrapper } from '@/shared/page/PageWrapper'
import { useParams } from '@/shared/page/useParams'
import { Icon, type IconName } from '@/shared/pictures/Icon'
import { FormatFee } from '@/shared/prices/FormatFee'
import { RecommendItems } from '@/storefront/goods/RecommendItems'
import { formatDate } from '@/vocabulary/dates'
import { formatPrice, yuan } from '@/vocabulary/formatPrice'
import { orderStyles } from './orderStyles'

type Payment = CommonDataEntries['lastPayment']
type Outcome = { icon: IconName; color: string; title: string; isPaid: boolean }

const outcomes: Record<string, Outcome> = {
  PAY_SUCCESS: { icon: 'checkmark', color: themes.$statusFinish, title: '支付成功', isPaid: true },
  PAY_PAYING: { icon: 'timer', color: themes.$statusBasic, title: '提交成功，正在支付，请稍等', isPaid: true },
  PAY_CONFIRM: { icon: 'timer', color: themes.$statusBasic, title: '支付确认中，待审核', isPaid: true },
}
const failure: Outcome = { icon: 'cross', color: themes.$primaryColor, title: '支付失败', isPaid: false }

/** Shows the result of a payment. Trusts only what the cashier has stored, since anyone can craft a URL. */
export default function PayResult() {
  const { formatMessage } = useIntl()
  const { lastPayment } = useCommonData()
  const { tradeId, entityId } = useParams('Checkout')
  const title = formatMessage({ id: 'trade.payResult.trackTitle', defaultMessage: '收银台' })
  if (lastPayment && lastPayment.tradeId === tradeId) return <Result payment={lastPayment} entityId={entityId} title={title} />
  return (
    <PageWrapper title={title}>
      <Notice text="支付结果请以订单为准" action={{ label: '查看订单', press: () => openOrder(tradeId) }} />
    </PageWrapper>
  )
}

function Result({ payment, entityId, title }: { payment: Payment; entityId?: Id; title: string }) {
  const { formatMessage } = useIntl()
  const { top } = useInsets()
  const { setting } = useCommonData()
  const isSettling = useInitialDelay(2000)
  const { tradeId, payStatus = '', tradeOrder, hasCreditPay } = payment
  const outcome = outcomes[payStatus] ?? failure

  const leaveResult = () =>
    outcome.isPaid
      ? NavigationService.popTo('Main', { screen: 'Home' })
      : NavigationService.popTo('Cashier', { tradeOrderCode: tradeId, entityId })

  return (
    <PageWrapper trackTitle={title}>
      <Loading toast visible={isSettling} />
      {!isSettling && (
        <ScrollView>
          <Pressable label="返回" style={[styles.back, { top: top + 12 }]} onPress={() => NavigationService.pop()}>
            <Icon type="left" size={22} color="#6E6E6E" />
          </Pressable>
          <View style={[styles.outcome, { paddingTop: top + 30 }]}>
            <View style={[styles.picture, { backgroundColor: outcome.color }]}>
              <Icon type={outcome.icon} size={56} color={themes.$white} />
            </View>
            <Text accessibilityRole="header" style={styles.title}>
              {outcome.title}
            </Text>
            <Text style={styles.note}>{outcome.isPaid ? `金额${yuan(tradeOrder?.needPayAmt?.value)}` : '连接超时支付失败'}</Text>
            <View style={styles.buttons}>
              <Button rank="card" style={styles.button} onPress={() => openOrder(tradeId)}>
                {formatMessage({ id: 'trade.payResult.lookOrder', defaultMessage: '查看订单' })}
              </Button>
              {setting?.isEnableAutoAcceptTradeOrder !== true && (
                <Button
                  rank="card"
                  style={styles.button}
                  onPress={() => NavigationService.navigate('DeliveryOrderCreate', { orderCode: tradeId })}
                >
                  {formatMessage({ id: 'trade.payResult.immediateDelivery', defaultMessage: '即时提货' })}
                </Button>
              )}
              <Button type="primary" rank="card" style={styles.button} onPress={leaveResult}>
                {outcome.isPaid ? '继续购物' : '重新支付'}
              </Button>
            </View>
          </View>
          <RecommendItems pageType="payResult" nativeID="page-cart-cart-detail" wrapStyle={styles.recommended} />
          {payStatus === 'PAY_SUCCESS' && hasCreditPay && <Repayment payment={payment} />}
        </ScrollView>
      )}
    </PageWrapper>
  )
}

/** The amount to repay, its due date and the bank account. */
function Repayment({ payment }: { payment: Payment }) {
  const { formatMessage } = useIntl()
  return (
    <View style={[orderStyles.section, styles.repayment]}>
      <Text accessibilityRole="header" style={styles.heading}>
        支付信息
      </Text>
      <Text style={styles.note}>您的支付方式中包含授信支付，请及时线下还款</Text>
      <FieldRow label="订单编号" value={payment.tradeId || '-'} />
      <FieldRow label="收款账户" value={<ValueAction isWhole value={payment.bankCode} />} />
      <FieldRow
        label={formatMessage({ id: 'trade.payResult.amount', defaultMessage: '收款金额' })}
        value={
          <FormatFee fee={formatPrice({ price: payment.creditPayAmt?.value })} size={14} sideSize={14} color={themes.$darkGray} />
        }
      />
      <FieldRow
        label={formatMessage({ id: 'trade.payResult.periodEndDate', defaultMessage: '截止账期' })}
        value={formatDate(payment.latestAccountPeriod) || '-'}
      />
    </View>
  )
}

const openOrder = (orderCode?: string) =>
  orderCode ? NavigationService.replace('OrderDetail', { orderCode }) : NavigationService.replace('Orders', { tab: 'all' })

/** Returns true for the first `duration` milliseconds. */
function useInitialDelay(duration: number) {
  const [isFirst, setFirst] = useState(true)
  useEffect(() => {
    const timer = setTimeout(() => setFirst(false), duration)
    return () => clearTimeout(timer)
  }, [duration])
  return isFirst
}

const styles = createStyle({
  back: { position: 'absolute', left: 9, zIndex: 1 },
  outcome: { alignItems: 'center' },
  picture: { width: 96, height: 96, margin: 12, alignItems: 'center', justifyContent: 'center', borderRadius: 48 },
  title: texts.title,
  note: texts.note,
  buttons: { flexDirection: 'row', gap: 12, marginTop: 16 },
  button: { width: 96, paddingHorizontal: 0 },
  recommended: { marginVertical: 20, marginHorizontal: 12 },
  repayment: { marginTop: 20, marginBottom: 40, marginHorizontal: 12, paddingVertical: 12 },
  heading: texts.title,
})
