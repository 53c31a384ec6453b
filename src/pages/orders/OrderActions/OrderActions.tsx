import { useState } from 'react'
import { useIntl } from '@/core/intl'
import { NavigationService } from '@/core/navigation'
import { Modal } from '@/kit/Modal'
import { Toast } from '@/kit/Toast'
import type { InvoiceInfo } from '@/pages/checkout/service'
import { type Action, ActionRow, change } from '@/shared/cards/ActionRow'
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

/** What can be done with an order, as a row of buttons with the dialogs that they open. */
export function OrderActions({ order, operations, source, invoiceTitles, isPayTimeOver = false, onChange }: Props) {
  const { formatMessage } = useIntl()
  const [dialog, setDialog] = useState<'merge' | 'invoice' | 'rating'>()
  const [related, setRelated] = useState<RelatedOrders>()
  const afterSales = useAfterSales(order)
  const close = () => setDialog(undefined)

  const cancelled = formatMessage({ id: 'trade.order.OrderCanceledSuccessfully', defaultMessage: '订单取消成功' })
  const cancel = async () => {
    const { id, orderStatus = '' } = order
    const isConfirmed = !['CREATED', 'PENDING_ORDER'].includes(orderStatus)
    const request = isConfirmed ? cancelBeforeDeliver : cancelBeforeConfirm
    await change({
      ask: formatMessage({ id: 'trade.order.cancelOrderConfirm', defaultMessage: '确定要取消该订单?' }),
      send: () => request({ tradeOrderId: id, tradeOrderStatus: orderStatus }),
      done: cancelled,
      reread: onChange,
    })
  }
  const askForGroup = async () => {
    setRelated((await getRelatedOrders(order.id)) ?? {})
    setDialog('merge')
  }
  const cancelGroup = useAction(() =>
    change({
      send: () => cancelOrderGroup(order.tradeContract?.id).then(close),
      done: cancelled,
      reread: onChange,
    }),
  )

  const receive = () =>
    change({
      ask: [
        formatMessage({ id: 'trade.afterSales.confirmReceipt', defaultMessage: '确认收货' }),
        formatMessage({ id: 'trade.order.confirmReceipt', defaultMessage: '您确定要确认收货么？' }),
      ],
      send: () => buyerConfirmReceivingOMS(order.id),
      done: formatMessage({ id: 'trade.order.SuccessConfirmReceipt', defaultMessage: '确认收货成功' }),
      reread: onChange,
    })

  const showReason = () =>
    Modal.alert({
      title: '商家/平台拒绝原因',
      remark: order.refuseReason || '-',
      direction: 'column',
      maskClosable: true,
      actions: [{ text: '关闭', cancel: true, onPress: closeAlert => closeAlert() }],
    })

  const repurchase = { id: 'trade.order.repurchase', defaultMessage: '复购' }
  const actions: Record<string, Action> = {
    pay: {
      label: { id: 'trade.order.Pay', defaultMessage: '立即支付' },
      look: 'main',
      when: !['CLOSED', 'CANCEL_ALL'].includes(String(order.b2bContractStatus)),
      disabled: isPayTimeOver,
      press: () => NavigationService.navigate('Cashier', { tradeOrderCode: order.tradeOrderCode, entityId: order.buyer?.id }),
    },
    buyerCancelBeforePay: order.isInGroup
      ? { label: { id: 'trade.order.MergeCancel', defaultMessage: '合并取消' }, press: askForGroup }
      : { label: { id: 'trade.order.CancelOrder', defaultMessage: '取消订单' }, press: cancel },
    signFor: { label: { id: 'trade.afterSales.confirmReceipt', defaultMessage: '确认收货' }, look: 'main', press: receive },
    comment: {
      label: { id: 'trade.order.evaluation', defaultMessage: '评价' },
      look: 'main',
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
      press: () =>
        NavigationService.navigate('GiftOrderEdit', {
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
    repurchase: { label: repurchase, press: () => NavigationService.navigate('RePurchase', { code: order.tradeOrderCode }) },
    notRepurchase: {
      label: repurchase,
      look: 'over',
      press: () => Toast.info(`合同状态为${labelOf(CONTRACT_STATUS, order.tradeContract?.contractStatusDict)}，无法继续复购`),
    },
  }

  const shown = operations.flatMap(({ operation = '' }) => actions[operation] ?? [])
  return (
    <>
      <ActionRow actions={shown} />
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
        onChoose={title => change({ send: () => applyInvoice(order.id, title), done: '成功发起申请', reread: onChange })}
      />
      <RatingDialog order={order} visible={dialog === 'rating'} onClose={close} onChange={onChange} />
    </>
  )
}
