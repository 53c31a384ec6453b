import { useRef, useState } from 'react'
import { ScrollView, View } from 'react-native'
import { refresh } from '@/core/commonData'
import { useIntl } from '@/core/intl'
import { NavigationService } from '@/core/navigation'
import { answered } from '@/core/operations'
import type { Id } from '@/core/pages'
import { isNo } from '@/core/request'
import { Loading } from '@/kit/Loading'
import { createStyle, themes } from '@/kit/style'
import { Text } from '@/kit/Text'
import { texts } from '@/kit/texts'
import { getOrderDetail } from '@/pages/orders/service'
import type { EntryFormHandle } from '@/shared/forms/EntryForm'
import { Answer } from '@/shared/page/Answer'
import { Notice } from '@/shared/page/Notice'
import { PageFoot } from '@/shared/page/PageFoot'
import { PageWrapper } from '@/shared/page/PageWrapper'
import { useIsShown } from '@/shared/page/useLeave'
import { useParams } from '@/shared/page/useParams'
import { Icon } from '@/shared/pictures/Icon'
import { FormatFee } from '@/shared/prices/FormatFee'
import { CountdownText } from '@/shared/reading/CountdownText'
import { useAction } from '@/shared/reading/useAction'
import { useCommit } from '@/shared/reading/useCommit'
import { useRecord } from '@/shared/reading/useRecord'
import { useServerRender } from '@/shared/reading/useServerRender'
import { formatPrice } from '@/vocabulary/formatPrice'
import { orderStyles } from '../orderStyles'
import {
  applyPaymentMethod,
  type CashierData,
  type CounterCommitResult,
  getCashierInquiryAmount,
  getPayDeadline,
  type OfflinePayment,
} from '../service'
import { OfflinePaymentForm } from './OfflinePaymentForm'
import { PayMethods } from './PayMethods'

declare module '@/core/commonData' {
  interface CommonDataEntries {
    /** How the last payment went; without a status it failed. The pay result believes nothing else. */
    lastPayment: CounterCommitResult & { tradeId: string }
  }
}

/** Pays an order. */
export default function Cashier() {
  const { formatMessage } = useIntl()
  const { tradeOrderCode, entityId } = useParams('Cashier')
  return (
    <PageWrapper title={formatMessage({ id: 'trade.pay.checkoutCounter', defaultMessage: '支付订单' })}>
      {tradeOrderCode && entityId ? (
        <Counter key={tradeOrderCode} tradeOrderCode={tradeOrderCode} entityId={entityId} />
      ) : (
        <Notice
          text="没有找到要支付的订单"
          action={{ label: '查看我的订单', press: () => NavigationService.replace('Orders', { tab: 'all' }) }}
        />
      )}
    </PageWrapper>
  )
}

/** A way to pay the order, and whether the deposit account was to be used. */
type Rendered = CashierData & { isSelectedDeposit: boolean }
type Draft = { payment: Parameters<typeof applyPaymentMethod>[0]; due: ReturnType<typeof dueOf> }

function Counter({ tradeOrderCode, entityId }: { tradeOrderCode: string; entityId: Id }) {
  const { formatMessage } = useIntl()
  // The buyer may have left while the payment was on its way, and stand before another order's.
  const isShown = useIsShown()
  const rendered = useServerRender<Rendered>({
    load: async shown => {
      const isSelectedDeposit = shown?.isSelectedDeposit ?? true
      const counter = await getCashierInquiryAmount({ entityId, tradeOrderCode, isSelectedDeposit })
      return counter && { ...counter, isSelectedDeposit }
    },
  })
  const isRefused = !!rendered.data && !isPayable(rendered.data)
  // Read anew when it is no longer to be paid, or another sum is: another window may have paid a presale's deposit.
  const asked = { tradeOrderCode, due: rendered.data && dueOf(rendered.data), isRefused }
  const order = useRecord({ getData: getStanding, args: asked, enabled: !!rendered.data })
  const { deadline = 0, isDepositPaid, status } = order.data ?? {}
  const [expired, setExpired] = useState(0)
  const isExpired = deadline > 0 && expired === deadline

  /** Paid or given up. Otherwise the buyer only lacks the means. */
  const isOver = isExpired || (isRefused && !!order.data && status !== 'CREATED')

  const commit = useCommit({
    name: '支付',
    // The number of a payment is another one each time.
    typed: ({ payment: { requestId, ...payment } }) => payment,
    send: ({ payment }: Draft) => applyPaymentMethod(payment),
    // What can no longer be paid has been: the order itself says how.
    find: async ({ due }): Promise<CounterCommitResult | undefined> => {
      const counter = answered(await getCashierInquiryAmount({ entityId, tradeOrderCode, isSelectedDeposit: true }))
      if (!isDue(due, counter)) return {}
      const { paymentInfos: [first, second] = [] } = answered(await getOrderDetail(tradeOrderCode))
      const areAlike = !!first && first.paymentAmount === second?.paymentAmount
      if (areAlike && (first.payAt || second?.payAt)) throw new Error('Nobody knows which half of a presale was to be paid')
    },
  })
  const offlineForm = useRef<EntryFormHandle<OfflinePayment>>(null)
  const pay = useAction(async () => {
    const offline = offlineForm.current ? await offlineForm.current.check() : {}
    const counter = offline && (await rendered.settled())
    if (!counter || !isPayable(counter)) return
    const due = dueOf(counter)
    try {
      const payment = { requestId: counter.requestId, tradeOrderCode: counter.tradeOrder?.tradeOrderCode, ...offline }
      const result = await commit({ payment, due })
      const leave = isShown() ? 'replace' : 'push'
      if (!result?.payStatus) return NavigationService[leave]('OrderDetail', { orderCode: tradeOrderCode })
      void refresh('lastPayment', { ...result, tradeId: tradeOrderCode })
      NavigationService[leave]('Checkout', { tradeId: tradeOrderCode, entityId })
    } catch (error) {
      if (isNo(error) && isShown()) {
        // An order that was paid from another device meanwhile has not failed: the cashier shows how it stands.
        const now = await rendered.settled({ maxAge: 0 })
        if (now && !isDue(due, now)) return
        // The way back from a failed payment is the cashier, so this one stays below.
        void refresh('lastPayment', { tradeId: tradeOrderCode })
        NavigationService.push('Checkout', { tradeId: tradeOrderCode, entityId })
      }
      throw error
    }
  })

  const content = (counter: Rendered) => {
    if (isRefused && !order.data && order.loading) return <Loading />
    const { tradeOrder, payList = [], hintMsg, sellerBankAccount, isSelectedDeposit } = counter
    if (isOver) {
      const look = () => NavigationService.replace('OrderDetail', { orderCode: tradeOrderCode })
      return <Notice text={hintMsg ?? '订单已失效'} action={{ label: '查看订单', press: look }} />
    }
    const methods = payList.filter(({ isShow }) => isShow)
    return (
      <>
        <ScrollView keyboardShouldPersistTaps="handled" contentContainerStyle={orderStyles.body}>
          <View style={styles.info}>
            <Icon type="creditcard" size={44} color={themes.$primaryColor} />
            <FormatFee
              fee={formatPrice({ price: tradeOrder?.needPayAmt?.value ?? 0 })}
              size={36}
              sideSize={16}
              color={themes.$primaryColor}
            />
            {!!tradeOrder?.id && (
              <Text style={styles.note}>{isDepositPaid ? '定金已支付，请支付尾款' : '订单提交成功！请尽快完成订单支付'}</Text>
            )}
            {deadline > 0 && (
              <Text style={styles.deadline}>
                订单失效倒计时：
                <CountdownText targetTime={deadline} finishCb={() => setExpired(deadline)} />
              </Text>
            )}
          </View>
          <PayMethods
            methods={methods}
            isSelectedDeposit={isSelectedDeposit}
            onChange={isSelectedDeposit =>
              rendered.change({ key: 'deposit', preview: counter => ({ ...counter, isSelectedDeposit }) })
            }
          />
          {methods[0]?.displayName === '线下支付' && (
            <OfflinePaymentForm ref={offlineForm} sellerBankAccount={sellerBankAccount} buyer={tradeOrder?.buyerJson} />
          )}
        </ScrollView>
        <PageFoot
          isCostly
          buttons={[
            {
              label: isPayable(counter)
                ? formatMessage({ id: 'trade.pay.confirmPay', defaultMessage: '确定支付' })
                : (hintMsg ?? ''),
              disabled: pay.busy || !isPayable(counter),
              press: () => pay.run(),
            },
          ]}
        />
        <Loading toast visible={rendered.loading || pay.busy} />
      </>
    )
  }
  return <Answer of={rendered}>{content}</Answer>
}

/** How far the order has come, and until when it can be paid. */
async function getStanding({ tradeOrderCode }: { tradeOrderCode: string }) {
  const [deadline, order] = await Promise.all([getPayDeadline(tradeOrderCode), getOrderDetail(tradeOrderCode)])
  return {
    deadline,
    status: order?.orderStatus,
    isDepositPaid: !!order?.paymentInfos?.some(({ stage, payAt }) => stage === 1 && payAt),
  }
}

const isPayable = ({ tradeOrder, hintMsg }: CashierData) => !!tradeOrder?.id && !hintMsg

const dueOf = ({ tradeOrder }: CashierData) => tradeOrder?.needPayAmt?.value
/** Whether this sum is still to be paid. A presale goes on to another one when its deposit is paid. */
const isDue = (due: Draft['due'], now: CashierData) => isPayable(now) && dueOf(now) === due

const styles = createStyle({
  info: { alignItems: 'center', gap: 4, paddingVertical: 12 },
  note: texts.note,
  deadline: { ...texts.note, color: '$primaryColor' },
})
