import { useState } from 'react'
import { useIntl } from '@/core/intl'
import { NavigationService } from '@/core/navigation'
import type { Id } from '@/core/pages'
import { Modal } from '@/kit/Modal'
import { Toast } from '@/kit/Toast'
import { type Action, change } from '@/shared/cards/ActionRow'
import { startWaiting } from '@/shared/reading/startWaiting'
import { useAction } from '@/shared/reading/useAction'
import { CONTRACT_STATUS } from '@/vocabulary/contracts'
import { labelOf } from '@/vocabulary/dictionary'
import type { OrderOperation, TradeOrderLine } from '@/vocabulary/orderLines'
import { generateOperationList } from '../orderOperations'
import { isOneOf, isUnpaid } from '../orderState'
import {
  buyerConfirmReceivingOMS,
  cancelBeforeConfirm,
  cancelBeforeDeliver,
  cancelOrderGroup,
  getRelatedOrders,
  type KnownOrder,
  type RelatedOrders,
} from '../service'
import { InvoiceSheet } from './InvoiceSheet'
import { MergeOrder } from './MergeOrder'
import { RatingDialog } from './RatingDialog'
import { useAfterSales } from './useAfterSales'

/** The dialog and its order, which stays unchanged until the dialog has closed. */
type Subject = { order: KnownOrder } & ({ dialog: 'rating' | 'invoice' } | { dialog: 'merge'; related: RelatedOrders })

export type OrderActions = ReturnType<typeof useOrderActions>

/**
 * The actions for the orders of a page, as rows of buttons: `actions={actions.of(order)}`. The page renders `dialogs` once for
 * all orders. `reread` receives the ids of the orders that may have changed.
 */
export function useOrderActions(reread: (ids: readonly Id[]) => Promise<unknown>, { isPayTimeOver = false } = {}) {
  const { formatMessage } = useIntl()
  const [subject, setSubject] = useState<Subject & { isOpen: boolean }>()
  const { start: startAfterSales, picker } = useAfterSales()
  const open = (next: Subject) => setSubject({ ...next, isOpen: true })
  // A slow request closes its own dialog, not the one that the buyer has opened since then.
  const close = () =>
    setSubject(now =>
      now && now.order.id === subject?.order.id && now.dialog === subject.dialog ? { ...now, isOpen: false } : now,
    )
  const openMerge = async (order: KnownOrder) => {
    const isWaiting = startWaiting()
    const related = (await getRelatedOrders(order.id)) ?? {}
    if (isWaiting()) open({ dialog: 'merge', order, related })
  }

  /** Once the merchant has confirmed an order, cancelling it needs the merchant's approval. */
  const cancelMessage = (...orders: Partial<KnownOrder>[]) =>
    orders.some(order => isOneOf(order, 'ORDER_CONFIRMED'))
      ? '已申请取消，等待商家确认'
      : formatMessage({ id: 'trade.order.OrderCanceledSuccessfully', defaultMessage: '订单取消成功' })
  const cancel = (order: KnownOrder) => {
    const { id, orderStatus } = order
    const request = isOneOf(order, 'CREATED', 'PENDING_ORDER') ? cancelBeforeConfirm : cancelBeforeDeliver
    return change({
      ask: formatMessage({ id: 'trade.order.cancelOrderConfirm', defaultMessage: '确定要取消该订单?' }),
      send: () => request({ tradeOrderId: id, tradeOrderStatus: orderStatus }),
      done: cancelMessage(order),
      reread: () => reread([id]),
    })
  }
  const cancelGroup = useAction((order: KnownOrder, { tradeOrderList = [] }: RelatedOrders) =>
    change({
      // Closes even if the response gets lost, since the list shows the result.
      send: () => cancelOrderGroup(order.tradeContract?.id).finally(close),
      done: cancelMessage(order, ...tradeOrderList),
      reread: () => reread([order, ...tradeOrderList.filter(({ id }) => id !== order.id)].map(({ id }) => id)),
    }),
  )

  const confirmReceipt = ({ id }: KnownOrder) =>
    change({
      ask: [
        formatMessage({ id: 'trade.afterSales.confirmReceipt', defaultMessage: '确认收货' }),
        formatMessage({ id: 'trade.order.confirmReceipt', defaultMessage: '您确定要确认收货么？' }),
      ],
      send: () => buyerConfirmReceivingOMS(id),
      done: formatMessage({ id: 'trade.order.SuccessConfirmReceipt', defaultMessage: '确认收货成功' }),
      reread: () => reread([id]),
    })

  const showReason = ({ refuseReason }: KnownOrder) =>
    Modal.alert({
      title: '商家/平台拒绝原因',
      remark: refuseReason || '-',
      direction: 'column',
      maskClosable: true,
      actions: [{ text: '关闭', cancel: true, onPress: closeAlert => closeAlert() }],
    })

  const actionsOf = (order: KnownOrder): Record<string, Action> => ({
    pay: {
      label: { id: 'trade.order.Pay', defaultMessage: '立即支付' },
      look: 'main',
      when: !['CLOSED', 'CANCEL_ALL'].includes(String(order.b2bContractStatus)),
      disabled: isPayTimeOver,
      press: () => NavigationService.navigate('Cashier', { tradeOrderCode: order.tradeOrderCode, entityId: order.buyer?.id }),
    },
    buyerCancelBeforePay: order.isInGroup
      ? {
          label: { id: 'trade.order.MergeCancel', defaultMessage: '合并取消' },
          press: () => openMerge(order),
        }
      : { label: { id: 'trade.order.CancelOrder', defaultMessage: '取消订单' }, press: () => cancel(order) },
    signFor: {
      label: { id: 'trade.afterSales.confirmReceipt', defaultMessage: '确认收货' },
      look: 'main',
      press: () => confirmReceipt(order),
    },
    comment: {
      label: { id: 'trade.order.evaluation', defaultMessage: '评价' },
      look: 'main',
      press: () => open({ dialog: 'rating', order }),
    },
    showComment: {
      label: { id: 'trade.order.showEvaluation', defaultMessage: '查看评价' },
      press: () => open({ dialog: 'rating', order }),
    },
    showReason: {
      label: { id: 'trade.order.refauseReason', defaultMessage: '拒绝原因' },
      press: () => void showReason(order),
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
      press: () => open({ dialog: 'invoice', order }),
    },
    buyerApplyReverse: { label: applyForAfterSales, press: () => startAfterSales({ order }) },
    repurchase: {
      label: { id: 'trade.order.repurchase', defaultMessage: '复购' },
      press: () => NavigationService.navigate('RePurchase', { code: order.tradeOrderCode }),
    },
    notRepurchase: {
      label: { id: 'trade.order.repurchase', defaultMessage: '复购' },
      look: 'over',
      press: () => Toast.info(`合同状态为${labelOf(CONTRACT_STATUS, order.tradeContract?.contractStatusDict)}，无法继续复购`),
    },
  })

  // Both stay stable while a dialog opens and closes, so that the list does not re-render.
  const of = (order: KnownOrder, operations: readonly OrderOperation[] = generateOperationList(order)) => {
    const actions = actionsOf(order)
    return operations.flatMap(({ operation = '' }) => actions[operation] ?? [])
  }
  /** Actions that the backend offers for a single line. */
  const ofLine = (order: KnownOrder, { id, operationList = [] }: TradeOrderLine): Action[] =>
    operationList.some(({ operation }) => operation === 'buyerApplyReverse')
      ? [{ label: applyForAfterSales, press: () => startAfterSales({ order, lineId: id }) }]
      : []

  return {
    of,
    ofLine,
    dialogs: (
      <>
        {picker}
        {subject?.dialog === 'merge' && (
          <MergeOrder
            {...subject.related}
            isPaid={!isUnpaid(subject.order)}
            visible={subject.isOpen}
            isBusy={cancelGroup.busy}
            onConfirm={() => cancelGroup.run(subject.order, subject.related)}
            onClose={close}
          />
        )}
        {subject?.dialog === 'invoice' && (
          <InvoiceSheet
            key={subject.order.id}
            order={subject.order}
            visible={subject.isOpen}
            onClose={close}
            onChange={() => reread([subject.order.id])}
          />
        )}
        {subject?.dialog === 'rating' && (
          <RatingDialog
            key={subject.order.id}
            order={subject.order}
            visible={subject.isOpen}
            onClose={close}
            onChange={() => reread([subject.order.id])}
          />
        )}
      </>
    ),
  }
}

const applyForAfterSales = { id: 'trade.asApply.appleAfterSales', defaultMessage: '申请售后' } as const
