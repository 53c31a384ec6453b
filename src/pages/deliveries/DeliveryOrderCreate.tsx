import { startOfDay } from 'date-fns/startOfDay'
import { useRef, useState } from 'react'
import { ScrollView, View } from 'react-native'
import { clearEntries, commonData } from '@/core/commonData'
import { NavigationService } from '@/core/navigation'
import { requireContent } from '@/core/operations'
import type { Id, Pages } from '@/core/pages'
import { isDefiniteFailure } from '@/core/request'
import { ignoreStaleTaps } from '@/kit/quickTaps'
import { createStyle } from '@/kit/style'
import { Toast } from '@/kit/Toast'
import { getUsableAddresses } from '@/shared/addresses/addressBook'
import { Steps } from '@/shared/cards/Steps'
import { confirm } from '@/shared/dialogs/dialogs'
import { useDraft } from '@/shared/forms/useDraft'
import { Answer } from '@/shared/page/Answer'
import { Outcome } from '@/shared/page/Outcome'
import { PageWrapper } from '@/shared/page/PageWrapper'
import { useIsShown } from '@/shared/page/useLeave'
import { useParams } from '@/shared/page/useParams'
import { refetchOlderThan } from '@/shared/reading/queryClient'
import { useAction } from '@/shared/reading/useAction'
import { useCommit } from '@/shared/reading/useCommit'
import { useOnFocus } from '@/shared/reading/useOnFocus'
import { useRecord } from '@/shared/reading/useRecord'
import { BaseStep } from './BaseStep'
import { CarrierStep } from './CarrierStep'
import { LinesStep } from './LinesStep'
import { maxQuantityOf, type PickUp, type PickUpOrder, questionsBeforeSubmit, type StepHandle, toRequest } from './pickUp'
import {
  type DeliveryOrder,
  type DeliveryOrderLine,
  findSavedOrder,
  getDeliveryOrderDetail,
  getDeliveryOrderList,
  getDeliveryShopList,
  getImmediateDeliveryInfoByOrderCode,
  getOrderEditDetail,
  saveDeliveryOrder,
  saveImmediateDeliveryOrder,
} from './service'

type Opened = Partial<Pages['DeliveryOrderCreate']>

/** Wizard to have paid goods delivered or to fetch them: selects the shop, the goods and the truck. */
export default function DeliveryOrderCreate() {
  const opened = useParams('DeliveryOrderCreate')
  // Counts the orders created on this page.
  const [round, setRound] = useState(0)
  const params = round ? {} : opened
  const start = useRecord({ getData: loadInitialData, args: params })
  const title = params.deliveryOrderId ? '编辑提货' : '新增提货'
  return start.data ? (
    <Wizard key={round} round={round} title={title} params={params} start={start.data} onAgain={() => setRound(round + 1)} />
  ) : (
    <PageWrapper title={title}>
      <Answer of={start} emptyLabel={params.orderCode ? '该订单没有可提货的商品' : '没有找到该提货单'}>
        {() => null}
      </Answer>
    </PageWrapper>
  )
}

type Start = { order: Partial<DeliveryOrder>; shops: { value: number; label: string }[]; pickUp: PickUp }

/** Initial data from the order that is edited or picked up, or else from the user's own address. */
async function loadInitialData(opened: Opened): Promise<Start | null> {
  const { deliveryOrderId, orderCode } = opened
  const [order, listed] = await Promise.all([find(deliveryOrderId, orderCode), getDeliveryShopList()])
  // Without its id, an edited order would be saved as a new one.
  if (!order || (deliveryOrderId && !order.id)) return null
  const lines = (order.deliveryOrderLineList ?? [])
    .map(line => ({ ...line, thisDeliveryNum: initialQuantityOf(line, opened) }))
    .filter(({ thisDeliveryNum }) => !orderCode || thisDeliveryNum > 0)
  if (orderCode && !lines.length) return null
  const { contactName, contactMode, vehicleTransportation, shop, orderBuyerRemarks } = order
  const isListed = listed.some(({ value }) => value === shop?.id)
  const shops = shop?.id && !isListed ? [{ value: shop.id, label: shop.shopName ?? '' }, ...listed] : listed
  // A date in the past must be selected again.
  const isAhead = Number(order.expectedDeliveryDate) >= startOfDay(Date.now()).getTime()
  const expectedDeliveryDate = isAhead ? order.expectedDeliveryDate : undefined
  const contact = contactName || contactMode ? { contactName, contactMode } : await loadOwnContact()
  const pickUp = { lines, shopId: shop?.id, expectedDeliveryDate, ...contact, vehicle: vehicleTransportation }
  return { order, shops, pickUp: { ...pickUp, remark: orderBuyerRemarks } }
}

/** Initial quantity of a line. Limited to what is left, since other pick-ups may have been requested in the meantime. */
function initialQuantityOf(line: DeliveryOrderLine, opened: Opened) {
  if (opened.orderCode) return (line.toDeliveryNum ?? 0) - (line.applyingDeliveryNum ?? 0)
  const quantity = line.thisDeliveryNum ?? line.deliveryStockNum ?? line.toDeliveryNum ?? 0
  return isInstantOf(opened) ? quantity : Math.min(quantity, Math.max(maxQuantityOf(line, false), 0))
}

const find = async (id?: Id, code?: string): Promise<Partial<DeliveryOrder> | undefined> =>
  id ? getOrderEditDetail(id) : code ? getImmediateDeliveryInfoByOrderCode(code) : {}

/** Optional: without an address, the user enters the contact. */
async function loadOwnContact() {
  const addresses = await getUsableAddresses().catch(() => [])
  const own = addresses.length === 1 ? addresses[0] : addresses.find(({ isDefault }) => isDefault)
  return { contactName: own?.personName, contactMode: own?.personPhone }
}

/** The goods are taken as ordered, so the shop and the lines are fixed. */
const isInstantOf = ({ orderCode, pageType }: Opened) => !!orderCode || pageType === 'pending_edit'

/** `earlier` lists the orders that existed before this one was sent. */
type Draft = { sent: PickUpOrder; earlier?: readonly DeliveryOrder[] }
type WizardProps = { title: string; params: Opened; start: Start; round: number; onAgain: () => void }

function Wizard({ title, params, start, round, onAgain }: WizardProps) {
  const { order, shops } = start
  const isShown = useIsShown()
  const isInstant = isInstantOf(params)
  const [{ step = 0, ...entered }, updateDraft] = useDraft<PickUp & { step: number }>(round, { isCarried: true })
  const pickUp = { ...start.pickUp, ...entered }
  /** Why the backend has rejected the order. */
  const [refusal, setRefusal] = useState<string>()
  const form = useRef<StepHandle>(null)
  const changeLines = (change: (lines: DeliveryOrderLine[]) => DeliveryOrderLine[]) =>
    updateDraft(({ lines }) => ({ lines: change(lines ?? start.pickUp.lines) }))
  useOnFocus(() => {
    const chosen = commonData().deliveryOrderData?.chosen
    if (!chosen) return
    clearEntries(['deliveryOrderData'])
    updateDraft({ lines: chosen })
  })

  // The existing orders, to recognize the new one if the response gets lost.
  const known = useRecord({ getData: getDeliveryOrderList, args: { pageSize: 100 }, enabled: !order.id })
  const save = useCommit({
    name: '提交提货单',
    send: ({ sent }: Draft) => (isInstant ? saveImmediateDeliveryOrder(sent) : saveDeliveryOrder(sent)),
    find: async ({ sent, earlier }) => {
      if (earlier) return findSavedOrder(sent.deliveryOrderLineList, earlier)
      // Sending a rejected order again changes its status. Other orders keep theirs, so there is nothing to compare.
      if (!order.id || isInstant) throw new Error('Cannot tell what was saved')
      const savedOrder = requireContent(await getDeliveryOrderDetail(order.id))
      return savedOrder.deliveryStatus === 'REJECTED' ? undefined : savedOrder
    },
    userInput: ({ sent }) => sent,
    resultPage: '提货清单',
    // Repeating the same change to a pending order has no further effect.
    isIdempotent: isInstant && !!order.id,
  })

  const submit = async (sent: PickUpOrder) => {
    const questions = questionsBeforeSubmit(sent)
    if (!questions) return Toast.info('提货商品重量或者体积大于这辆车承载的重量和体积，请检查!')
    for (const [question, remark] of questions) {
      if (!(await confirm(question, remark, { okText: '继续' }))) return
    }
    const rejection = await save({ sent, earlier: known.data?.data }).then(() => undefined, rejectionMessageOf)
    // The draft remembers that the order was sent, so that it cannot be sent again after a reload.
    if (rejection === undefined) updateDraft({ step: SENT })
    else setRefusal(rejection)
    // The user may have returned to the list, which has to show the order.
    if (!isShown()) void refetchOlderThan(0)
  }

  const goToNextStep = useAction(async () => {
    if (step === 1 && !pickUp.lines.length) return Toast.info('请添加产品', 1.5)
    const emptyLine = step === 1 && pickUp.lines.find(({ thisDeliveryNum }) => !thisDeliveryNum)
    if (emptyLine) {
      const name = emptyLine.skuName ?? '产品'
      return Toast.info(maxQuantityOf(emptyLine, isInstant) > 0 ? `请填写${name}的提货数量` : `${name}已无可提数量，请删除`)
    }
    // A refetch must not change the quantities that the user has seen.
    const values = step === 1 ? { lines: pickUp.lines } : await form.current?.check()
    if (!values) return
    if (step === 2) return submit(toRequest({ ...pickUp, ...values }, order))
    ignoreStaleTaps()
    updateDraft({ ...values, step: step + 1 })
  })

  const isDone = step === SENT
  if (isDone || refusal !== undefined) {
    return (
      <PageWrapper title={title}>
        <Outcome
          isDone={isDone}
          title={isDone ? '提交成功' : '提交失败'}
          note={isDone ? '等待商家审核' : refusal}
          actions={[
            { label: '返回列表', when: isDone, press: () => NavigationService.pop() },
            { label: '继续提货', look: 'main', when: isDone, press: onAgain },
            { label: '重新编辑', look: 'main', when: !isDone, press: () => setRefusal(undefined) },
          ]}
        />
      </PageWrapper>
    )
  }
  const next = { label: step < 2 ? '下一步' : '提交', busy: goToNextStep.busy, press: () => goToNextStep.run() }
  return (
    <PageWrapper title={title} foot={step ? [{ label: '上一步', press: () => updateDraft({ step: step - 1 }) }, next] : next}>
      <View style={styles.steps}>
        <Steps useNumber current={step} steps={steps} />
      </View>
      <ScrollView key={step} keyboardShouldPersistTaps="handled" contentContainerStyle={styles.content}>
        {step === 0 && <BaseStep ref={form} shops={shops} isFixed={isInstant} pickUp={pickUp} onChange={updateDraft} />}
        {step === 1 && <LinesStep shops={shops} isInstant={isInstant} pickUp={pickUp} onChange={changeLines} />}
        {step === 2 && <CarrierStep ref={form} pickUp={pickUp} onChange={updateDraft} />}
      </ScrollView>
    </PageWrapper>
  )
}

/** Only an explicit rejection counts as failed. */
function rejectionMessageOf(error: unknown) {
  if (!isDefiniteFailure(error)) throw error
  return error.message
}

const steps = [{ title: '基础信息' }, { title: '产品明细' }, { title: '承运信息' }]
const SENT = steps.length

const styles = createStyle({
  steps: { paddingVertical: 12, backgroundColor: '$white' },
  content: { padding: 12 },
})
