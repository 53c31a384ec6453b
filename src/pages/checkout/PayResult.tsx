import { useEffect, useState } from 'react'
import { ScrollView, View } from 'react-native'
import { useCommonData } from '@/core/commonData'
import { useIntl } from '@/core/intl'
import { NavigationService } from '@/core/navigation'
import { Button } from '@/kit/Button'
import { Loading } from '@/kit/Loading'
import { Pressable } from '@/kit/Pressable'
import { createStyle, themes } from '@/kit/style'
import { Text } from '@/kit/Text'
import { useInsets } from '@/kit/useInsets'
import { FieldRow } from '@/shared/cards/FieldRow'
import { PageWrapper } from '@/shared/page/PageWrapper'
import { useParams } from '@/shared/page/useParams'
import { Icon, type IconName } from '@/shared/pictures/Icon'
import { FormatFee } from '@/shared/prices/FormatFee'
import { RecommendItems } from '@/storefront/goods/RecommendItems'
import { formatDate } from '@/vocabulary/dates'
import { formatPrice, yuan } from '@/vocabulary/formatPrice'
import { orderStyles } from './orderStyles'
import type { CounterCommitResult } from './service'

type Outcome = { icon: IconName; color: string; title: string; isPaid: boolean }

const outcomes: Record<string, Outcome> = {
  PAY_SUCCESS: { icon: 'checkmark', color: themes.$statusFinish, title: '支付成功', isPaid: true },
  PAY_PAYING: { icon: 'timer', color: themes.$statusBasic, title: '提交成功，正在支付，请稍等', isPaid: true },
  PAY_CONFIRM: { icon: 'timer', color: themes.$statusBasic, title: '支付确认中，待审核', isPaid: true },
}
const failure: Outcome = { icon: 'cross', color: themes.$primaryColor, title: '支付失败', isPaid: false }

/** Says how a payment went, and leads on. */
export default function PayResult() {
  const { formatMessage } = useIntl()
  const { top } = useInsets()
  const { setting, lastPayment } = useCommonData()
  const { tradeId, entityId, resultStr } = useParams('Checkout')
  const isSettling = useFirstMoments(2000)

  const result = readResult(resultStr)
  const outcome = outcomes[result.payStatus ?? ''] ?? failure
  // An address can say anything; accounts to pay into are only believed of the cashier.
  const payment = lastPayment?.tradeId === tradeId && lastPayment?.payStatus === 'PAY_SUCCESS' ? lastPayment : undefined

  const lookAtOrder = () =>
    tradeId
      ? NavigationService.replace('OrderDetail', { orderCode: tradeId })
      : NavigationService.replace('Orders', { tab: 'all' })
  const pickUp = () => tradeId && NavigationService.navigate('DeliveryOrderCreate', { orderCode: tradeId })
  const goOn = () =>
    outcome.isPaid
      ? NavigationService.popTo('Main', { screen: 'Home' })
      : NavigationService.popTo('Cashier', { tradeOrderCode: tradeId, entityId })

  return (
    <PageWrapper trackTitle={formatMessage({ id: 'trade.payResult.trackTitle', defaultMessage: '收银台' })}>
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
            <Text style={styles.note}>
              {outcome.isPaid ? `金额${yuan(result.tradeOrder?.needPayAmt?.value)}` : '连接超时支付失败'}
            </Text>
            <View style={styles.buttons}>
              <Button style={styles.button} textStyle={styles.buttonText} onPress={lookAtOrder}>
                {formatMessage({ id: 'trade.payResult.lookOrder', defaultMessage: '查看订单' })}
              </Button>
              {setting?.isEnableAutoAcceptTradeOrder !== true && (
                <Button style={styles.button} textStyle={styles.buttonText} onPress={pickUp}>
                  {formatMessage({ id: 'trade.payResult.immediateDelivery', defaultMessage: '即时提货' })}
                </Button>
              )}
              <Button type="primary" style={styles.button} textStyle={styles.mainButtonText} onPress={goOn}>
                {outcome.isPaid ? '继续购物' : '重新支付'}
              </Button>
            </View>
          </View>
          <RecommendItems pageType="payResult" nativeID="page-cart-cart-detail" wrapStyle={styles.recommended} />
          {payment?.hasCreditPay && <Repayment payment={payment} />}
        </ScrollView>
      )}
    </PageWrapper>
  )
}

/** What is owed now, until when, and where it is to be paid. */
function Repayment({ payment }: { payment: CounterCommitResult & { tradeId: string } }) {
  const { formatMessage } = useIntl()
  return (
    <View style={[orderStyles.section, styles.repayment]}>
      <Text accessibilityRole="header" style={styles.heading}>
        支付信息
      </Text>
      <Text style={styles.note}>您的支付方式中包含授信支付，请及时线下还款</Text>
      <FieldRow label="订单编号" value={payment.tradeId || '-'} />
      <FieldRow label="收款账户" value={payment.bankCode || '-'} />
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

function readResult(text = ''): CounterCommitResult {
  try {
    return JSON.parse(text) ?? {}
  } catch {
    return {}
  }
}

/** True until so many milliseconds have passed. */
function useFirstMoments(duration: number) {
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
  title: { fontSize: 16, lineHeight: 24, fontWeight: '600', color: '$colorText' },
  note: { fontSize: 12, lineHeight: 18, color: '$colorTextNote' },
  buttons: { flexDirection: 'row', gap: 12, marginTop: 16 },
  button: { width: 96, height: 32, borderRadius: 16, borderWidth: 1 },
  buttonText: { fontSize: 14, color: '$colorText' },
  mainButtonText: { fontSize: 14, color: '$white' },
  recommended: { marginVertical: 20, marginHorizontal: 12 },
  repayment: { marginTop: 20, marginBottom: 40, marginHorizontal: 12, paddingVertical: 12 },
  heading: { fontSize: 16, lineHeight: 24, fontWeight: '600', color: '$colorText' },
})
