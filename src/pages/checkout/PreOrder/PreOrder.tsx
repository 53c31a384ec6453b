import { ScrollView } from 'react-native'
import { SessionManage, trackEvent } from '@/core/analytics'
import { useCommonData } from '@/core/commonData'
import { useIntl } from '@/core/intl'
import { NavigationService } from '@/core/navigation'
import { isNo, RequestError } from '@/core/request'
import { knownRole } from '@/core/session'
import { Loading } from '@/kit/Loading'
import { Toast } from '@/kit/Toast'
import type { MallAddress } from '@/shared/addresses/bookCalls'
import { deliverTo } from '@/shared/addresses/deliveryPlace'
import { errorModal } from '@/shared/dialogs/dialogs'
import { useDraft } from '@/shared/forms/useDraft'
import { Answer } from '@/shared/page/Answer'
import { Notice } from '@/shared/page/Notice'
import { PageWrapper } from '@/shared/page/PageWrapper'
import { useIsShown } from '@/shared/page/useLeave'
import { useParams } from '@/shared/page/useParams'
import { useAction } from '@/shared/reading/useAction'
import { useCommit } from '@/shared/reading/useCommit'
import { useServerRender } from '@/shared/reading/useServerRender'
import { OPERATION_PROMOTION_TYPE } from '@/vocabulary/campaigns'
import type { CouponRecord } from '@/vocabulary/coupons'
import type { BenefitEntry } from '@/vocabulary/giftCards'
import { DialogForm } from '../DialogForm'
import { orderStyles } from '../orderStyles'
import {
  createOrder,
  getNewestOrders,
  getOrderRenderData,
  type PreOrderData,
  type TradeOrderRenderParams,
  type TradeOrderSubmitParams,
  updateAddress,
} from '../service'
import { AddressSection } from './AddressSection'
import { Agreement } from './Agreement'
import { type CouponChoices, couponIds, couponParams } from './couponChoice'
import { Deductions } from './Deductions'
import { Footer } from './Footer'
import { ItemSection } from './ItemSection'
import { OrderForm } from './OrderForm'
import { changesBetween, isOrderOf, kindsToAgreeTo, toOrderParams, toSubmittedLines } from './orderParams'
import { RebateSection } from './RebateSection'
import { type Entered, useOrderForm } from './useOrderForm'
import { WithAddress } from './WithAddress'

declare module '@/shared/goods/preOrder' {
  interface PreOrderCommonData {
    /** The buyer has agreed to the rules of the campaigns in the order. */
    agreementChecked?: boolean
    /** The gift cards that pay for the order. */
    selectedCards?: BenefitEntry[]
  }
}

declare module '@/core/commonData' {
  interface CommonDataEntries {
    /** The order that gift cards are chosen for. */
    cardCommonData: { renderParams: TradeOrderRenderParams }
  }
}

type Rendered = PreOrderData & {
  /** Whether rebate was to be spent on it. */
  isUseRebate: boolean
  coupons: CouponChoices
  /** The codes of orders that were there before. */
  earlier?: string[]
}
type Draft = { order: TradeOrderSubmitParams; earlier?: string[]; seen: Rendered }

/** Confirms an order before it is placed. */
export default function PreOrder() {
  const { formatMessage } = useIntl()
  const { from } = useParams('PreOrder')
  const isShown = useIsShown()
  const { preOrderCommonData, deliveryAddress, role, refresh } = useCommonData()
  const handOver = preOrderCommonData ?? {}
  const [entered, enter] = useDraft<Entered>(handOver.redirectParams, { isCarried: true })
  const params = { ...toOrderParams(handOver, deliveryAddress?.id), ...entered.newPlace }

  const chosen = { isUseRebate: !!entered.isUseRebate, coupons: entered.coupons ?? {} }
  const renderParams = ({ isUseRebate, coupons }: typeof chosen) => ({
    ...params,
    ...couponParams(coupons, params.shopId),
    isUseRebate: isUseRebate ? (1 as const) : (0 as const),
  })
  const price = async (shown: Partial<Rendered> = {}, extraParam?: TradeOrderRenderParams['extraParam']) => {
    const { isUseRebate, coupons } = { ...chosen, ...shown }
    const [order, earlier] = await Promise.all([
      getOrderRenderData({ ...renderParams({ isUseRebate, coupons }), extraParam }),
      shown.earlier ?? getNewestCodes(),
      // Who has to name an invoice title is asked for it.
      knownRole(),
    ])
    return order && { ...order, isUseRebate, coupons, earlier }
  }
  const rendered = useServerRender<Rendered>({ load: price, loadKey: params.receiveAddressId })
  const form = useOrderForm(params, entered, enter, rendered.data)
  const setUseRebate = async (isUseRebate: boolean) => {
    if (await rendered.change({ key: 'rebate', preview: order => ({ ...order, isUseRebate }) })) enter({ isUseRebate })
  }

  const chooseCoupon = async (kind: keyof CouponChoices, coupon?: CouponRecord) => {
    const choice = { [kind]: coupon ? couponIds(coupon) : 'none' }
    const worked = await rendered.change({
      key: `${kind} coupon`,
      preview: order => ({ ...order, coupons: { ...order.coupons, ...choice } }),
      send: shown => price(shown, { currentPromotionType: OPERATION_PROMOTION_TYPE.coupon }),
    })
    if (worked) enter({ coupons: { ...entered.coupons, ...choice } })
  }
  const chooseCards = async (order: Rendered) => {
    await refresh('cardCommonData', { renderParams: renderParams(order) })
    NavigationService.navigate('SelectCard')
  }

  const correctAddress = async (address: Parameters<typeof updateAddress>[0]) => {
    const worked = await rendered.change({ send: shown => updateAddress(address).then(() => price(shown)) })
    // The mall may have corrected it all the same.
    if (!worked) void rendered.refresh()
    return worked
  }

  const placeOrder = useCommit({
    name: '订单提交',
    typed: ({ order }) => order,
    send: async ({ order, seen }: Draft) => {
      // Colleagues use the same addresses, and prices change: nothing is ordered but what the buyer has seen.
      const now = await rendered.settled({ maxAge: 0 })
      const changes = now && changesBetween(seen, now)
      if (changes?.length) errorModal('订单有变动，请确认后再提交', changes.join('\n'))
      if (!changes || changes.length) throw new RequestError('order.changed', '订单有变动', true)
      return createOrder(order).catch(error => {
        // Coupons, prices or stock are no longer what the page shows.
        if (isNo(error)) void rendered.refresh()
        throw error
      })
    },
    find: async ({ order, earlier }) => {
      if (!earlier) throw new Error('Nobody knows which orders are new')
      const orders = await getNewestOrders()
      return orders.find(other => !earlier.includes(other.tradeOrderCode) && isOrderOf(other, order))
    },
  })

  const submit = useAction(async () => {
    const shown = rendered.shown()
    const settled = await rendered.settled()
    if (!shown || !settled) return
    const receiveAddressId = params.receiveAddressId ?? settled.receiveAddress?.id
    if (settled.visibleTO?.addressInfoIsVisible && !receiveAddressId) {
      return Toast.info(formatMessage({ id: 'trade.preorder.error.addressRequired', defaultMessage: '请填写收货地址信息' }))
    }
    if (form.needInvoice && !form.invoiceInfo) {
      return Toast.info(formatMessage({ id: 'trade.preorder.error.invoiceRequired', defaultMessage: '请选择开票信息' }))
    }
    const order: TradeOrderSubmitParams = {
      ...params,
      // Only what the buyer has chosen himself. Else the mall takes the coupons that it has shown.
      ...couponParams(settled.coupons, params.shopId),
      receiveAddressId,
      tradeOrderLineList: toSubmittedLines(
        params.tradeOrderLineList,
        settled.tradeOrderLineList,
        params.orderCreatedFrom === 'CONTRACT',
      ),
      needInvoice: form.needInvoice,
      invoiceInfo: form.invoiceInfo ?? {},
      buyerRemark: form.remark,
      isUseRebate: settled.isUseRebate,
    }
    const earlier = settled.earlier ?? (await getNewestCodes())
    // His own last choice may just have changed the sum; where the goods go he has read.
    const seen = { ...settled, receiveAddress: shown.receiveAddress }
    const placed = await placeOrder({ order, earlier, seen })
    if (!placed) return
    const { tradeOrderCode, buyer } = placed
    reportOrder(tradeOrderCode)
    void refresh('cartCount')
    // Who has left meanwhile finds the page they went to under this one, and comes back to it as it is by then.
    NavigationService[isShown() ? 'replace' : 'push']('Cashier', { tradeOrderCode, entityId: buyer?.id })
  })

  const content = (order: Rendered) => {
    const kinds = kindsToAgreeTo(order)
    const hasAgreed = !!handOver.agreementChecked
    return (
      <>
        <ScrollView contentContainerStyle={orderStyles.body} keyboardShouldPersistTaps="handled">
          <AddressSection
            address={order.receiveAddress ?? handOver.redirectParams?.receiveAddress ?? deliveryAddress ?? {}}
            deliveryWay={order.deliveryWayDict}
            isFromContract={params.orderCreatedFrom === 'CONTRACT'}
            correct={correctAddress}
          />
          <ItemSection order={order}>
            <Deductions order={order} onChoose={chooseCoupon} reload={rendered.refresh} chooseCards={() => chooseCards(order)} />
            <OrderForm {...form} />
          </ItemSection>
          <RebateSection
            order={order}
            isUseRebate={order.isUseRebate}
            isAhead={rendered.isAhead}
            role={role}
            onChange={setUseRebate}
          />
          {kinds.length > 0 && (
            <Agreement
              kinds={kinds}
              checked={hasAgreed}
              onChange={agreementChecked => refresh('preOrderCommonData', current => ({ ...current, agreementChecked }))}
            />
          )}
        </ScrollView>
        <Footer
          order={order}
          isAhead={rendered.isAhead}
          disabled={kinds.length > 0 && !hasAgreed}
          onSubmit={() => void submit.run()}
        />
      </>
    )
  }

  const sendTo = (address: MallAddress) => {
    enter({ newPlace: { receiveAddressId: address.id } })
    void deliverTo(address)
  }

  return (
    <>
      <DialogForm>
        <PageWrapper title={formatMessage({ id: 'trade.preorder.pageTitle', defaultMessage: '确认订单' })}>
          <WithAddress id={params.receiveAddressId} refusal={rendered.failed ? rendered.refusal : undefined} onChoose={sendTo}>
            <Answer of={rendered}>
              {order => (order.tradeOrderLineList?.length ? content(order) : <NothingToOrder isFromCart={from === 'cart'} />)}
            </Answer>
          </WithAddress>
        </PageWrapper>
      </DialogForm>
      <Loading toast visible={(!!rendered.data && rendered.loading) || submit.busy} />
    </>
  )
}

/** Such as after a reload of the browser. What was bought at once is in no cart. */
const NothingToOrder = ({ isFromCart }: { isFromCart: boolean }) =>
  isFromCart ? (
    <Notice
      text="没有待确认的商品，请回到购物车重新结算"
      action={{ label: '去购物车', press: () => NavigationService.navigate('TabCart') }}
    />
  ) : (
    <Notice
      text="没有待确认的商品，请重新选购；刚提交的订单请到我的订单中查看"
      action={{ label: '继续购物', press: () => NavigationService.navigate('Home') }}
    />
  )

/** Nothing while the mall cannot say. */
const getNewestCodes = () =>
  getNewestOrders().then(
    orders => orders.map(({ tradeOrderCode }) => tradeOrderCode),
    () => undefined,
  )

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
