import { useRef, useState } from 'react'
import { ScrollView, View } from 'react-native'
import { refresh } from '@/core/commonData'
import { useIntl } from '@/core/intl'
import { NavigationService } from '@/core/navigation'
import { requireContent } from '@/core/operations'
import type { Id } from '@/core/pages'
import { isDefiniteFailure } from '@/core/request'
import { Loading } from '@/kit/Loading'
import { createStyle, themes } from '@/kit/style'
import { Text } from '@/kit/Text'
import { texts } from '@/kit/texts'
import { getOrderDetail } from '@/pages/orders/service'
import type { EntryFormHandle } from '@/shared/forms/EntryForm'
import { useDraft } from '@/shared/forms/useDraft'
import { Answer } from '@/shared/page/Answer'
import { Notice } from '@/shared/page/Notice'
import { PageFoot } from '@/shared/page/PageFoot'
import { PageSpinner } from '@/shared/page/PageSpinner'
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
    /** Result of the last payment. Without a status the payment failed. The result page trusts nothing else. */
    lastPayment: CounterCommitResult & { tradeId: string }
  }
}

export default function Cashier() {
  const { formatMessage } = useIntl()
  const { tradeOrderCode, entityId } = useParams('Cashier')
  return (
    <PageWrapper title={formatMessage({ id: 'trade.pay.checkoutCounter', defaultMessage: '支付订单' })}>
      {tradeOrderCode && entityId ? (
        <Counter key={tradeOrderCode} tradeOrderCode={tradeOrderCode} entityId={entityId} />
      ) : (
        <Notice
          text="没有找到待支付的订单"
          action={{ label: '查看我的订单', press: () => NavigationService.replace('Orders', { tab: 'all' }) }}
        />
      )}
    </PageWrapper>
  )
}

/** The payment options, and whether they include the deposit account. */
type Rendered = CashierData & { isSelectedDeposit: boolean }
type Draft = { payment: Parameters<typeof applyPaymentMethod>[0]; due: ReturnType<typeof dueOf> }

function Counter({ tradeOrderCode, entityId }: { tradeOrderCode: string; entityId: Id }) {
  const { formatMessage } = useIntl()
  // The buyer may leave the page while the payment is pending.
  const isShown = useIsShown()
  const [chosen, updateDraft] = useDraft<Pick<Rendered, 'isSelectedDeposit'>>(undefined, { isCarried: true })
  const rendered = useServerRender<Rendered>({
    load: async shown => {
      const isSelectedDeposit = shown?.isSelectedDeposit ?? chosen.isSelectedDeposit ?? true
      const counter = await getCashierInquiryAmount({ entityId, tradeOrderCode, isSelectedDeposit })
      return counter && { ...counter, isSelectedDeposit }
    },
  })
  const selectDeposit = async (isSelectedDeposit: boolean) => {
    const hasSucceeded = await rendered.change({ key: 'deposit', preview: counter => ({ ...counter, isSelectedDeposit }) })
    if (hasSucceeded) updateDraft({ isSelectedDeposit })
  }
  const isRefused = !!rendered.data && !isPayable(rendered.data)
  // Also refetched when the order is no longer payable or the amount changes, e.g. after paying a presale deposit elsewhere.
  const orderQuery = { tradeOrderCode, due: rendered.data && dueOf(rendered.data), isRefused }
  const order = useRecord({ getData: getOrderState, args: orderQuery, enabled: !!rendered.data, isOnShow: true })
  const { deadline = 0, isDepositPaid, status } = order.data ?? {}
  const [expired, setExpired] = useState(0)
  const isExpired = deadline > 0 && expired === deadline

  /** Paid or cancelled. Otherwise the buyer only lacks the funds. */
  const isOver = isExpired || (isRefused && !!order.data && status !== 'CREATED')

  const commit = useCommit({
    name: '支付',
    // Every attempt has a new request id, which is no change by the buyer.
    userInput: ({ payment: { requestId, ...payment } }) => payment,
    send: ({ payment }: Draft) => applyPaymentMethod(payment),
    // If the amount is no longer due, it was paid. The order page shows the details.
    find: async ({ due }): Promise<CounterCommitResult | undefined> => {
      const counter = requireContent(await getCashierInquiryAmount({ entityId, tradeOrderCode, isSelectedDeposit: true }))
      if (!isDue(due, counter)) return {}
      const { paymentInfos: [first, second] = [] } = requireContent(await getOrderDetail(tradeOrderCode))
      const areAlike = !!first && first.paymentAmount === second?.paymentAmount
      if (areAlike && (first.payAt || second?.payAt)) throw new Error('Cannot tell which presale payment was due')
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
      if (isDefiniteFailure(error)) {
        // The order may have been paid from another device. The cashier then shows its new state.
        const now = await rendered.settled({ maxAge: 0 })
        if (!isShown() || (now && !isDue(due, now))) return
        // Keeps the cashier in the history, so that the buyer can return to it after a failed payment.
        void refresh('lastPayment', { tradeId: tradeOrderCode })
        NavigationService.push('Checkout', { tradeId: tradeOrderCode, entityId })
      }
      throw error
    }
  })

  const renderContent = (counter: Rendered) => {
    if (isRefused && !order.data && order.loading) return <Loading />
    const { tradeOrder, payList = [], hintMsg, sellerBankAccount, isSelectedDeposit } = counter
    if (isOver) {
      const openOrder = () => NavigationService.replace('OrderDetail', { orderCode: tradeOrderCode })
      return <Notice text={hintMsg ?? '订单已失效'} action={{ label: '查看订单', press: openOrder }} />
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
            {/* Also rendered without a deadline, so that the payment methods do not move under the finger. */}
            <Text style={styles.deadline}>
              {deadline > 0 && '订单失效倒计时：'}
              {deadline > 0 && <CountdownText targetTime={deadline} finishCb={() => setExpired(deadline)} />}
            </Text>
          </View>
          <PayMethods
            methods={methods}
            isSelectedDeposit={isSelectedDeposit}
            isAhead={rendered.isAhead}
            onChange={selectDeposit}
          />
          {methods[0]?.displayName === '线下支付' && (
            <OfflinePaymentForm ref={offlineForm} sellerBankAccount={sellerBankAccount} buyer={tradeOrder?.buyerJson} />
          )}
        </ScrollView>
        <PageFoot
          buttons={[
            {
              label: isPayable(counter)
                ? formatMessage({ id: 'trade.pay.confirmPay', defaultMessage: '确定支付' })
                : (hintMsg ?? ''),
              disabled: !isPayable(counter),
              busy: pay.busy,
              press: () => pay.run(),
            },
          ]}
        />
        <PageSpinner visible={rendered.loading} />
      </>
    )
  }
  return <Answer of={rendered}>{renderContent}</Answer>
}

/** Status and payment deadline of the order. */
async function getOrderState({ tradeOrderCode }: { tradeOrderCode: string }) {
  const [deadline, order] = await Promise.all([getPayDeadline(tradeOrderCode), getOrderDetail(tradeOrderCode)])
  return {
    deadline,
    status: order?.orderStatus,
    isDepositPaid: !!order?.paymentInfos?.some(({ stage, payAt }) => stage === 1 && payAt),
  }
}

const isPayable = ({ tradeOrder, hintMsg }: CashierData) => !!tradeOrder?.id && !hintMsg

const dueOf = ({ tradeOrder }: CashierData) => tradeOrder?.needPayAmt?.value
/** Whether this amount is still due. After the deposit of a presale, another amount is due. */
const isDue = (due: Draft['due'], now: CashierData) => isPayable(now) && dueOf(now) === due

const styles = createStyle({
  info: { alignItems: 'center', gap: 4, paddingVertical: 12 },
  note: texts.note,
  deadline: { ...texts.note, minHeight: texts.note.lineHeight, color: '$primaryColor' },
})
