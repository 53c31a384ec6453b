import { useRef, useState } from 'react'
import { ScrollView, View } from 'react-native'
import { refresh } from '@/core/commonData'
import { useIntl } from '@/core/intl'
import { NavigationService } from '@/core/navigation'
import type { Id } from '@/core/pages'
import { RequestError } from '@/core/request'
import { Button } from '@/kit/Button'
import { Loading } from '@/kit/Loading'
import { createStyle, themes } from '@/kit/style'
import { Text } from '@/kit/Text'
import type { EntryFormHandle } from '@/shared/forms/EntryForm'
import { PageWrapper } from '@/shared/page/PageWrapper'
import { useParams } from '@/shared/page/useParams'
import { Icon } from '@/shared/pictures/Icon'
import { FormatFee } from '@/shared/prices/FormatFee'
import { CountdownText } from '@/shared/reading/CountdownText'
import { useAction } from '@/shared/reading/useAction'
import { useCommit } from '@/shared/reading/useCommit'
import { useRecord } from '@/shared/reading/useRecord'
import { useServerRender } from '@/shared/reading/useServerRender'
import { formatPrice } from '@/vocabulary/formatPrice'
import { Blank } from '../Blank'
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
    /** How the last payment went: the pay result believes no address about accounts to pay into. */
    lastPayment: CounterCommitResult & { tradeId: string }
  }
}

/** A way to pay the order, and whether the deposit account was to be used. */
type Rendered = { counter: CashierData; isSelectedDeposit: boolean }

/** Pays an order. */
export default function Cashier() {
  const { formatMessage } = useIntl()
  const { tradeOrderCode, entityId } = useParams('Cashier')
  return (
    <PageWrapper title={formatMessage({ id: 'trade.pay.checkoutCounter', defaultMessage: '支付订单' })}>
      {tradeOrderCode && entityId ? (
        <Counter key={tradeOrderCode} tradeOrderCode={tradeOrderCode} entityId={entityId} />
      ) : (
        <Blank
          text="没有找到要支付的订单"
          action="查看我的订单"
          onPress={() => NavigationService.replace('Orders', { tab: 'all' })}
        />
      )}
    </PageWrapper>
  )
}

function Counter({ tradeOrderCode, entityId }: { tradeOrderCode: string; entityId: Id }) {
  const { formatMessage } = useIntl()
  const render = async (isSelectedDeposit: boolean): Promise<Rendered | undefined> => {
    const counter = await getCashierInquiryAmount({ entityId, tradeOrderCode, isSelectedDeposit })
    return counter && { counter, isSelectedDeposit }
  }
  const rendered = useServerRender<Rendered>({ load: held => render(held?.isSelectedDeposit ?? true) })
  const { counter, isSelectedDeposit = true } = rendered.state ?? {}

  const { data: deadline = 0 } = useRecord({ getData: getPayDeadline, args: tradeOrderCode })
  const [expired, setExpired] = useState(0)
  const isExpired = deadline > 0 && expired === deadline

  /** An order that can no longer be paid has been: the order itself says how. */
  const commit = useCommit(applyPaymentMethod, async () => {
    const now = await render(isSelectedDeposit)
    return !now || isPayable(now.counter) ? undefined : {}
  })
  const offlineForm = useRef<EntryFormHandle<OfflinePayment>>(null)
  const pay = useAction(async () => {
    const offline = offlineForm.current ? await offlineForm.current.check() : {}
    const settled = offline && (await rendered.settled())
    if (!settled || !isPayable(settled.counter)) return
    const { requestId, tradeOrder } = settled.counter
    const payment = { requestId, tradeOrderCode: tradeOrder?.tradeOrderCode, ...offline }
    await showOutcome(() => commit(payment), { tradeId: tradeOrderCode, entityId })
  })

  const busy = <Loading toast visible={rendered.busy || pay.busy} />
  if (!counter) {
    const hasFailed = rendered.failed && !rendered.busy
    return hasFailed ? <Blank text="支付信息加载失败" action="重新加载" onPress={() => void rendered.refresh()} /> : busy
  }

  const { tradeOrder, payList = [], hintMsg, sellerBankAccount } = counter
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
          {isPayable(counter) && <Text style={styles.note}>订单提交成功！请尽快完成订单支付</Text>}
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
          onChange={next => rendered.change(() => render(next), 'deposit')}
        />
        {methods[0]?.displayName === '线下支付' && (
          <OfflinePaymentForm ref={offlineForm} sellerBankAccount={sellerBankAccount} buyer={tradeOrder?.buyerJson} />
        )}
      </ScrollView>
      <View style={styles.footer}>
        <Button
          type="primary"
          disabled={pay.busy || isExpired || !isPayable(counter)}
          style={orderStyles.mainButton}
          onPress={() => void pay.run()}
        >
          {isPayable(counter) ? formatMessage({ id: 'trade.pay.confirmPay', defaultMessage: '确定支付' }) : hintMsg}
        </Button>
      </View>
      {busy}
    </>
  )
}

const isPayable = ({ tradeOrder, hintMsg }: CashierData) => !!tradeOrder?.id && !hintMsg

/** The buyer may have left the page while the payment was on its way. */
const isShown = () => NavigationService.getCurrentNav()?.name === 'Cashier'

/** The way back from a failed payment is the cashier, so that one stays below. */
async function showOutcome(pay: () => Promise<CounterCommitResult | undefined>, order: { tradeId: string; entityId: Id }) {
  try {
    const result = await pay()
    if (!result) throw new RequestError('request.failed', '没有收到商城的答复')
    if (!result.payStatus) return NavigationService[isShown() ? 'replace' : 'push']('OrderDetail', { orderCode: order.tradeId })
    void refresh('lastPayment', { ...result, tradeId: order.tradeId })
    const shown = { payStatus: result.payStatus, tradeOrder: { needPayAmt: result.tradeOrder?.needPayAmt } }
    NavigationService[isShown() ? 'replace' : 'push']('Checkout', { ...order, resultStr: JSON.stringify(shown) })
  } catch (error) {
    if (error instanceof RequestError && isShown()) {
      NavigationService.push('Checkout', { ...order, resultStr: JSON.stringify({ code: error.code }) })
    }
    throw error
  }
}

const styles = createStyle({
  info: { alignItems: 'center', gap: 4, paddingVertical: 12 },
  note: { fontSize: 12, lineHeight: 18, color: '$colorTextNote' },
  deadline: { fontSize: 12, lineHeight: 18, color: '#D0010E' },
  footer: { paddingHorizontal: 16, paddingTop: 8, paddingBottom: 5 },
})
