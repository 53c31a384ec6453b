import { useState } from 'react'
import { View } from 'react-native'
import { type MessageDescriptor, useIntl } from '@/core/intl'
import { NavigationService } from '@/core/navigation'
import { Button } from '@/kit/Button'
import { Modal } from '@/kit/Modal'
import { createStyle } from '@/kit/style'
import { Toast } from '@/kit/Toast'
import type { InvoiceInfo } from '@/pages/checkout/service'
import { confirm } from '@/shared/dialogs/dialogs'
import { useAction } from '@/shared/reading/useAction'
import { CONTRACT_STATUS } from '@/vocabulary/contracts'
import { labelOf } from '@/vocabulary/dictionary'
import {
  applyInvoice,
  buyerConfirmReceivingOMS,
  cancelBeforeConfirm,
  cancelBeforeDeliver,
  cancelOrderGroup,
  getRelatedOrders,
  type OrderOperation,
  type TradeOrder,
} from '../service'
import { InvoiceSheet } from './InvoiceSheet'
import { MergeOrder, type RelatedOrders } from './MergeOrder'
import { RatingDialog } from './RatingDialog'
import { useAfterSales } from './useAfterSales'

type Props = {
  order: TradeOrder
  operations: readonly OrderOperation[]
  source: 'manage' | 'detail'
  invoiceTitles: readonly InvoiceInfo[]
  /** Too late to pay. */
  isPayTimeOver?: boolean
  /** The order has changed, or may have: the host reads it anew. */
  onChange: () => Promise<unknown>
}

type Action = {
  label: MessageDescriptor
  look?: 'primary' | 'grey'
  press: () => unknown
  when?: boolean
  disabled?: boolean
}

/** What can be done with an order, as a row of buttons with the dialogs that they open. */
export function OrderActions({ order, operations, source, invoiceTitles, isPayTimeOver = false, onChange }: Props) {
  const { formatMessage } = useIntl()
  const [dialog, setDialog] = useState<'merge' | 'invoice' | 'rating'>()
  const [related, setRelated] = useState<RelatedOrders>()
  const afterSales = useAfterSales(order)
  const close = () => setDialog(undefined)

  /** Whatever comes of it, the host shows the order as the mall has it afterwards. */
  const change = async (request: () => Promise<unknown>, success: string) => {
    try {
      await request()
      close()
      Toast.success(success)
    } finally {
      await onChange()
    }
  }

  const cancelled = formatMessage({ id: 'trade.order.OrderCanceledSuccessfully', defaultMessage: '订单取消成功' })
  const cancel = async () => {
    const title = formatMessage({ id: 'trade.order.cancelOrderConfirm', defaultMessage: '确定要取消该订单?' })
    if (!(await confirm(title))) return
    const { id, orderStatus = '' } = order
    const isConfirmed = !['CREATED', 'PENDING_ORDER'].includes(orderStatus)
    const request = isConfirmed ? cancelBeforeDeliver : cancelBeforeConfirm
    await change(() => request({ tradeOrderId: id, tradeOrderStatus: orderStatus }), cancelled)
  }
  const askForGroup = async () => {
    setRelated((await getRelatedOrders(order.id)) ?? {})
    setDialog('merge')
  }
  const cancelGroup = useAction(() => change(() => cancelOrderGroup(order.tradeContract?.id), cancelled))

  const receive = async () => {
    const title = formatMessage({ id: 'trade.afterSales.confirmReceipt', defaultMessage: '确认收货' })
    const remark = formatMessage({ id: 'trade.order.confirmReceipt', defaultMessage: '您确定要确认收货么？' })
    if (!(await confirm(title, remark))) return
    const received = formatMessage({ id: 'trade.order.SuccessConfirmReceipt', defaultMessage: '确认收货成功' })
    await change(() => buyerConfirmReceivingOMS(order.id), received)
  }

  const showReason = () =>
    Modal.alert({
      title: '商家/平台拒绝原因',
      remark: order.refuseReason || '-',
      direction: 'column',
      maskClosable: true,
      actions: [{ text: '关闭', cancel: true, onPress: closeAlert => closeAlert() }],
    })

  const go = (route: string, params: object) => () => NavigationService.navigate(route, { ...params })
  const repurchase = { id: 'trade.order.repurchase', defaultMessage: '复购' }
  const actions: Record<string, Action> = {
    pay: {
      label: { id: 'trade.order.Pay', defaultMessage: '立即支付' },
      look: 'primary',
      when: !['CLOSED', 'CANCEL_ALL'].includes(String(order.b2bContractStatus)),
      disabled: isPayTimeOver,
      press: go('Cashier', { tradeOrderCode: order.tradeOrderCode, entityId: order.buyer?.id }),
    },
    buyerCancelBeforePay: order.isInGroup
      ? { label: { id: 'trade.order.MergeCancel', defaultMessage: '合并取消' }, press: askForGroup }
      : { label: { id: 'trade.order.CancelOrder', defaultMessage: '取消订单' }, press: cancel },
    signFor: { label: { id: 'trade.afterSales.confirmReceipt', defaultMessage: '确认收货' }, look: 'primary', press: receive },
    comment: {
      label: { id: 'trade.order.evaluation', defaultMessage: '评价' },
      look: 'primary',
      press: () => setDialog('rating'),
    },
    showComment: {
      label: { id: 'trade.order.showEvaluation', defaultMessage: '查看评价' },
      press: () => setDialog('rating'),
    },
    showReason: {
      label: { id: 'trade.order.refauseReason', defaultMessage: '拒绝原因' },
      when: source === 'manage',
      press: showReason,
    },
    giftEdit: {
      label: { id: 'trade.order.giftEdit', defaultMessage: '编辑' },
      press: go('GiftOrderEdit', {
        tradeOrderId: order.id,
        tradeOrderCode: order.tradeOrderCode,
        receiveAddressId: order.receiveAddress?.id,
        deliveryWayDict: order.deliveryWayDict,
      }),
    },
    invoiceApply: {
      label: { id: 'trade.order.invoiceApply', defaultMessage: '申请开票' },
      press: () => setDialog('invoice'),
    },
    buyerApplyReverse: { label: { id: 'trade.asApply.appleAfterSales', defaultMessage: '申请售后' }, press: afterSales.open },
    repurchase: { label: repurchase, press: go('RePurchase', { code: order.tradeOrderCode }) },
    notRepurchase: {
      label: repurchase,
      look: 'grey',
      press: () => Toast.info(`合同状态为${labelOf(CONTRACT_STATUS, order.tradeContract?.contractStatusDict)}，无法继续复购`),
    },
  }

  const run = useAction(async (action: Action) => void (await action.press()))
  const shown = operations.flatMap(({ operation = '' }) => actions[operation] ?? []).filter(({ when = true }) => when)
  if (!shown.length) return null
  return (
    <View style={[styles.row, run.busy && styles.busy]} aria-busy={run.busy}>
      {shown.map(action => (
        <Button
          key={action.label.id}
          type={action.look === 'primary' ? 'primary' : 'default'}
          disabled={action.disabled}
          style={[styles.button, action.look === 'grey' && styles.grey]}
          textStyle={[styles.text, action.look === 'grey' && styles.greyText]}
          onPress={() => run.run(action)}
        >
          {formatMessage(action.label)}
        </Button>
      ))}
      {afterSales.picker}
      <MergeOrder
        {...related}
        visible={dialog === 'merge'}
        isBusy={cancelGroup.busy}
        onConfirm={() => cancelGroup.run()}
        onClose={close}
      />
      <InvoiceSheet
        visible={dialog === 'invoice'}
        titles={invoiceTitles}
        onClose={close}
        onChoose={title => change(() => applyInvoice(order.id, title), '成功发起申请')}
      />
      <RatingDialog order={order} visible={dialog === 'rating'} onClose={close} onChange={onChange} />
    </View>
  )
}

const styles = createStyle({
  row: { flexDirection: 'row', flexWrap: 'wrap', justifyContent: 'flex-end', gap: 8, marginTop: 12 },
  busy: { opacity: 0.5 },
  button: { height: 32, minWidth: 76, paddingHorizontal: 12, borderRadius: 16 },
  text: { fontSize: 13 },
  grey: { borderColor: '#ccc', backgroundColor: '#f6f6f6' },
  greyText: { color: '#767676' },
})
