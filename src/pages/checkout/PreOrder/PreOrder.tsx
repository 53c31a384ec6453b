import { ScrollView } from 'react-native'
import { SessionManage, trackEvent } from '@/core/analytics'
import { useCommonData } from '@/core/commonData'
import { useIntl } from '@/core/intl'
import { NavigationService } from '@/core/navigation'
import { Loading } from '@/kit/Loading'
import { Toast } from '@/kit/Toast'
import { confirm } from '@/shared/dialogs/dialogs'
import { useDraft } from '@/shared/forms/useDraft'
import { PageWrapper } from '@/shared/page/PageWrapper'
import { useParams } from '@/shared/page/useParams'
import { useAction } from '@/shared/reading/useAction'
import { useCommit } from '@/shared/reading/useCommit'
import { useRecord } from '@/shared/reading/useRecord'
import { useServerRender } from '@/shared/reading/useServerRender'
import { Blank } from '../Blank'
import { DialogForm } from '../DialogForm'
import { orderStyles } from '../orderStyles'
import { createOrder, getNewestOrder, getOrderRenderData, type PreOrderData } from '../service'
import { AddressSection } from './AddressSection'
import { Agreement } from './Agreement'
import { Footer } from './Footer'
import { ItemSection } from './ItemSection'
import { OrderForm } from './OrderForm'
import { kindsToAgreeTo, toOrderParams, toSubmittedLines } from './orderParams'
import { RebateSection } from './RebateSection'
import { type Entered, useOrderForm } from './useOrderForm'

declare module '@/shared/goods/preOrder' {
  interface PreOrderCommonData {
    /** The buyer has agreed to the rules of the campaigns in the order. */
    agreementChecked?: boolean
  }
}

/** An order as the mall has worked it out, and whether rebate was to be spent on it. */
type Rendered = { order: PreOrderData; isUseRebate: boolean }

/** Confirms an order before it is placed. */
export default function PreOrder() {
  const { formatMessage } = useIntl()
  const { from } = useParams('PreOrder')
  const { preOrderCommonData, deliveryAddress, role, refresh } = useCommonData()
  const handOver = preOrderCommonData ?? {}
  const params = toOrderParams(handOver, deliveryAddress?.id)
  const [entered, enter] = useDraft<Entered>('order', handOver.redirectParams)

  const render = async (isUseRebate: boolean): Promise<Rendered | undefined> => {
    const order = await getOrderRenderData({ ...params, isUseRebate: isUseRebate ? 1 : 0 })
    return order && { order, isUseRebate }
  }
  const rendered = useServerRender<Rendered>({ load: held => render(held?.isUseRebate ?? !!entered.isUseRebate) })
  const { order, isUseRebate = false } = rendered.state ?? {}
  const form = useOrderForm(params, entered, enter, order)
  const setUseRebate = async (isUseRebate: boolean) => {
    if (await rendered.change(() => render(isUseRebate), 'rebate')) enter({ isUseRebate })
  }

  const newest = useRecord({ getData: getNewestOrder })
  const placeOrder = useCommit(createOrder, async () => {
    const order = await getNewestOrder()
    return newest.data && newest.data.tradeOrderCode !== order.tradeOrderCode ? order : undefined
  })

  const submit = useAction(async () => {
    const settled = await rendered.settled()
    if (!settled) return
    const receiveAddressId = params.receiveAddressId ?? settled.order.receiveAddress?.id
    if (settled.order.visibleTO?.addressInfoIsVisible && !receiveAddressId) {
      return Toast.info(formatMessage({ id: 'trade.preorder.error.addressRequired', defaultMessage: '请填写收货地址信息' }))
    }
    if (form.needInvoice && !form.invoiceInfo) {
      return Toast.info(formatMessage({ id: 'trade.preorder.error.invoiceRequired', defaultMessage: '请选择开票信息' }))
    }
    const placed = await placeOrder({
      ...params,
      receiveAddressId,
      tradeOrderLineList: toSubmittedLines(params.tradeOrderLineList, settled.order.tradeOrderLineList),
      needInvoice: form.needInvoice,
      invoiceInfo: form.invoiceInfo ?? {},
      buyerRemark: form.remark,
      isUseRebate: settled.isUseRebate,
    })
    if (!placed) return isShown() ? void askToCheckOrders() : undefined
    const { tradeOrderCode, buyer } = placed
    reportOrder(tradeOrderCode)
    void refresh('cartCount')
    // Who has left meanwhile finds the page they went to under this one, and comes back to it as it is by then.
    NavigationService[isShown() ? 'replace' : 'push']('Cashier', { tradeOrderCode, entityId: buyer?.id })
  })

  const content = () => {
    if (!order) {
      if (!rendered.failed || rendered.busy) return null
      return <Blank text="订单信息加载失败" action="重新加载" onPress={() => void rendered.refresh()} />
    }
    if (!order.tradeOrderLineList?.length) {
      // Such as after a reload of the browser. What was bought at once is in no cart.
      return from === 'cart' ? (
        <Blank
          text="没有待确认的商品，请回到购物车重新结算"
          action="去购物车"
          onPress={() => NavigationService.navigate('TabCart')}
        />
      ) : (
        <Blank text="没有待确认的商品，请重新选购" action="继续购物" onPress={() => NavigationService.navigate('Home')} />
      )
    }
    const kinds = kindsToAgreeTo(order)
    const hasAgreed = !!handOver.agreementChecked
    return (
      <>
        <ScrollView contentContainerStyle={orderStyles.body} keyboardShouldPersistTaps="handled">
          <AddressSection
            address={order.receiveAddress ?? handOver.redirectParams?.receiveAddress ?? deliveryAddress ?? {}}
            deliveryWay={order.deliveryWayDict}
            isFromContract={params.orderCreatedFrom === 'CONTRACT'}
            reload={rendered.refresh}
          />
          <ItemSection order={order}>
            <OrderForm {...form} />
          </ItemSection>
          <RebateSection order={order} isUseRebate={isUseRebate} role={role} onChange={setUseRebate} />
          {kinds.length > 0 && (
            <Agreement
              kinds={kinds}
              checked={hasAgreed}
              onChange={agreementChecked => refresh('preOrderCommonData', current => ({ ...current, agreementChecked }))}
            />
          )}
        </ScrollView>
        <Footer order={order} disabled={kinds.length > 0 && !hasAgreed} onSubmit={() => void submit.run()} />
      </>
    )
  }

  return (
    <>
      <DialogForm>
        <PageWrapper title={formatMessage({ id: 'trade.preorder.pageTitle', defaultMessage: '确认订单' })}>
          {content()}
        </PageWrapper>
      </DialogForm>
      <Loading toast visible={rendered.busy || submit.busy} />
    </>
  )
}

const isShown = () => NavigationService.getCurrentNav()?.name === 'PreOrder'

async function askToCheckOrders() {
  const options = { okText: '查看订单', cancelText: '留在本页' }
  const remark = '没有收到商城的答复，订单可能已经提交。请先到我的订单中确认，以免重复下单。'
  if (await confirm('订单提交结果未知', remark, options)) NavigationService.replace('Orders', { tab: 'all' })
}

function reportOrder(tradeOrderCode: string) {
  const { Um_Key_ComponentType = '', Um_Key_ElementInfo = '' } = SessionManage.element
  void trackEvent({
    eventId: 'Um_Event_OrderSubmit',
    args: {
      Um_Key_ComponentType,
      Um_Key_ElementInfo,
      Um_Key_OrderContractID: String(tradeOrderCode),
    },
  })
}
