import { ScrollView } from 'react-native'
import { SessionManage, trackEvent } from '@/core/analytics'
import { refetch, useCommonData } from '@/core/commonData'
import { useIntl } from '@/core/intl'
import { NavigationService } from '@/core/navigation'
import { isDefiniteFailure, RequestError } from '@/core/request'
import { requireRoles } from '@/core/session'
import { Toast } from '@/kit/Toast'
import type { MallAddress } from '@/shared/addresses/bookCalls'
import { setDeliveryAddress } from '@/shared/addresses/deliveryPlace'
import { errorModal } from '@/shared/dialogs/dialogs'
import { useDraft } from '@/shared/forms/useDraft'
import { Answer } from '@/shared/page/Answer'
import { Notice } from '@/shared/page/Notice'
import { PageSpinner } from '@/shared/page/PageSpinner'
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
import { campaignsNeedingConsent, changesBetween, matchesRequest, toOrderParams, toSubmittedLines } from './orderParams'
import { RebateSection } from './RebateSection'
import { type Entered, useOrderForm } from './useOrderForm'
import { WithAddress } from './WithAddress'

declare module '@/shared/goods/preOrder' {
  interface PreOrderCommonData {
    /** Whether the buyer has accepted the campaign rules. */
    agreementChecked?: boolean
    /** The gift cards applied to the order. */
    selectedCards?: BenefitEntry[]
  }
}

declare module '@/core/commonData' {
  interface CommonDataEntries {
    /** The order for which gift cards are being chosen. */
    cardCommonData: { renderParams: TradeOrderRenderParams }
  }
}

type Rendered = PreOrderData & {
  isUseRebate: boolean
  coupons: CouponChoices
  /** Codes of earlier orders, to recognize the new one if the response gets lost. */
  earlier?: string[]
}
type Draft = { order: TradeOrderSubmitParams; earlier?: string[]; seen: Rendered }

/** Order confirmation page. */
export default function PreOrder() {
  const { formatMessage } = useIntl()
  const { from } = useParams('PreOrder')
  const isShown = useIsShown()
  const { preOrderCommonData, deliveryAddress, role, refresh } = useCommonData()
  const handedOver = preOrderCommonData ?? {}
  const [entered, updateDraft] = useDraft<Entered>(handedOver.redirectParams, { isCarried: true })
  const params = { ...toOrderParams(handedOver, deliveryAddress?.id), ...entered.newPlace }

  const chosen = { isUseRebate: !!entered.isUseRebate, coupons: entered.coupons ?? {} }
  const renderParams = ({ isUseRebate, coupons }: typeof chosen) => ({
    ...params,
    ...couponParams(coupons, params.shopId),
    isUseRebate: isUseRebate ? (1 as const) : (0 as const),
  })
  const fetchPrice = async (shown: Partial<Rendered> = {}, extraParam?: TradeOrderRenderParams['extraParam']) => {
    const { isUseRebate, coupons } = { ...chosen, ...shown }
    const [order, earlier] = await Promise.all([
      getOrderRenderData({ ...renderParams({ isUseRebate, coupons }), extraParam }),
      shown.earlier ?? getNewestCodes(),
      // The role determines whether an invoice title is required.
      requireRoles(),
    ])
    return order && { ...order, isUseRebate, coupons, earlier }
  }
  const rendered = useServerRender<Rendered>({ load: fetchPrice, loadKey: params.receiveAddressId })
  const form = useOrderForm(params, entered, updateDraft, rendered.data)
  const setUseRebate = async (isUseRebate: boolean) => {
    if (await rendered.change({ key: 'rebate', preview: order => ({ ...order, isUseRebate }) })) updateDraft({ isUseRebate })
  }

  const chooseCoupon = async (kind: keyof CouponChoices, coupon?: CouponRecord) => {
    const choice = { [kind]: coupon ? couponIds(coupon) : 'none' }
    const hasSucceeded = await rendered.change({
      key: `${kind} coupon`,
      preview: order => ({ ...order, coupons: { ...order.coupons, ...choice } }),
      send: shown => fetchPrice(shown, { currentPromotionType: OPERATION_PROMOTION_TYPE.coupon }),
    })
    if (hasSucceeded) updateDraft({ coupons: { ...entered.coupons, ...choice } })
  }
  const chooseCards = async (order: Rendered) => {
    await refresh('cardCommonData', { renderParams: renderParams(order) })
    NavigationService.navigate('SelectCard')
  }

  const correctAddress = async (address: Parameters<typeof updateAddress>[0]) => {
    const hasSucceeded = await rendered.change({ send: shown => updateAddress(address).then(() => fetchPrice(shown)) })
    // The update may have succeeded even if the response got lost.
    if (!hasSucceeded) void rendered.refresh()
    return hasSucceeded
  }

  const placeOrder = useCommit({
    name: '提交订单',
    of: handedOver.redirectParams,
    userInput: ({ order }) => order,
    send: async (draft: Draft) => {
      const { order, seen } = draft
      // Prices and shared addresses can change at any time. Only submit what the buyer has seen.
      const [now, codes] = await Promise.all([rendered.settled({ maxAge: 0 }), getNewestCodes()])
      // Colleagues may have ordered since the page opened.
      draft.earlier = codes ?? now?.earlier
      const changes = now && changesBetween(seen, now)
      if (changes?.length) errorModal('订单有变动，请确认后再提交', changes.join('\n'))
      if (!changes || changes.length) throw new RequestError('order.changed', '订单有变动', true)
      return createOrder(order).catch(error => {
        // Coupons, prices or stock have changed.
        if (isDefiniteFailure(error)) void rendered.refresh()
        throw error
      })
    },
    find: async ({ order, earlier }) => {
      if (!earlier) throw new Error('Cannot tell which orders are new')
      const orders = await getNewestOrders()
      return orders.find(other => !earlier.includes(other.tradeOrderCode) && matchesRequest(other, order))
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
      // Only explicit choices. Otherwise the backend applies the coupons that it has proposed.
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
    // The buyer's own latest change may alter the amount, but the address must be the one on screen.
    const seen = { ...settled, receiveAddress: shown.receiveAddress }
    const placed = await placeOrder({ order, seen })
    if (!placed) return
    const { tradeOrderCode, buyer } = placed
    reportOrder(tradeOrderCode)
    void refresh('latestOrder', tradeOrderCode)
    void refetch(['cartCount'])
    // If the buyer has moved on, keep that page in the history.
    NavigationService[isShown() ? 'replace' : 'push']('Cashier', { tradeOrderCode, entityId: buyer?.id })
  })

  const renderContent = (order: Rendered) => {
    const kinds = campaignsNeedingConsent(order)
    const hasAgreed = !!handedOver.agreementChecked
    return (
      <>
        <ScrollView contentContainerStyle={orderStyles.body} keyboardShouldPersistTaps="handled">
          <AddressSection
            address={order.receiveAddress ?? handedOver.redirectParams?.receiveAddress ?? deliveryAddress ?? {}}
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
          loading={form.needInvoice && form.titles.loading}
          busy={submit.busy}
          onSubmit={() => void submit.run()}
        />
      </>
    )
  }

  const changeAddress = (address: MallAddress) => {
    updateDraft({ newPlace: { receiveAddressId: address.id } })
    void setDeliveryAddress(address)
  }

  return (
    <>
      <DialogForm>
        <PageWrapper title={formatMessage({ id: 'trade.preorder.pageTitle', defaultMessage: '确认订单' })}>
          <WithAddress
            id={params.receiveAddressId}
            refusal={rendered.failed ? rendered.refusal : undefined}
            onChoose={changeAddress}
          >
            <Answer of={rendered}>
              {order =>
                order.tradeOrderLineList?.length ? renderContent(order) : <NothingToOrder isFromCart={from === 'cart'} />
              }
            </Answer>
          </WithAddress>
        </PageWrapper>
      </DialogForm>
      <PageSpinner visible={!!rendered.data && rendered.loading && !submit.busy} />
    </>
  )
}

/** The order data is gone, e.g. after a browser reload. Goods bought directly are not in the cart. */
const NothingToOrder = ({ isFromCart }: { isFromCart: boolean }) =>
  isFromCart ? (
    <Notice
      text="没有待确认的商品，请回到购物车重新结算"
      action={{ label: '去购物车', press: () => NavigationService.navigate('TabCart') }}
    />
  ) : (
    <Notice
      text="没有待确认的商品，已提交的订单请在“我的订单”中查看"
      action={{ label: '继续购物', press: () => NavigationService.navigate('Home') }}
    />
  )

/** Returns undefined if the request fails. */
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
