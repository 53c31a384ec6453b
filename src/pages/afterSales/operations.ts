import { formatMessage, messagesUnder } from '@/core/intl'
import { NavigationService } from '@/core/navigation'
import { type Action, change } from '@/shared/cards/ActionRow'
import { errorModal, successModal } from '@/shared/dialogs/dialogs'
import { startWaiting } from '@/shared/reading/startWaiting'
import {
  approveReject,
  buyerCancelAfterSales,
  buyerConfirmReceiveReplacement,
  postReturnGoods,
  type ReverseTradeOrder,
} from './service'

const t = messagesUnder('trade.afterSales')
const viewReason = t('viewReason', '查看原因')

/**
 * The buyer's actions for a request: while goods must be returned, and after it was closed. `reread` refetches the request. Its
 * page offers more actions than the list.
 */
export function operationsOf(request: ReverseTradeOrder, reread: () => unknown, isOnPage = false): Action[] {
  const { id, reverseTradeOrderStatus: status, operationList = [], reverseNotes = {} } = request
  const isReturning = status === 'WAITING_FOR_BUYER_RETURN'
  const isClosed = status === 'REVERSE_CLOSE'
  if (!isReturning && !isClosed) return []
  const offers = (operation: string) => operationList.includes(operation)
  const reason = reverseNotes.auditRejectReason || reverseNotes.qcRejectReason
  return [
    {
      label: t('cancelReturn', '撤销申请'),
      when: offers('cancelAfterSales'),
      press: () =>
        change({
          ask: [
            formatMessage(t('ifSureToCancelApplication', '确定取消申请？')),
            formatMessage(t('closeApply', '取消后售后申请将关闭')),
          ],
          send: () => buyerCancelAfterSales(id),
          done: formatMessage(t('tip.afterSaleCancel', '您的售后已取消')),
          reread,
        }),
    },
    {
      label: viewReason,
      when: isClosed || (isReturning && request.isQCApproveReject),
      press: async () => {
        const isWaiting = startWaiting()
        const text = isOnPage && reason ? reason : await approveReject(id)
        if (isWaiting()) errorModal('商家拒绝原因', text)
      },
    },
    {
      label: viewReason,
      when:
        isOnPage &&
        isReturning &&
        !request.isQCApproveReject &&
        reason &&
        operationList.some(key => key.endsWith('RejectReason')),
      press: () => successModal(reason ?? ''),
    },
    {
      label: t('confirmReceipt', '确认收货'),
      when: isOnPage && offers('confirmReceiveReplacement'),
      press: () =>
        change({
          ask: [formatMessage(t('confirmReceipt', '确认收货')), formatMessage(t('ifConfirmReceipt', '您确定要确认收货吗？'))],
          send: () => buyerConfirmReceiveReplacement(id),
          reread,
        }),
    },
    {
      label: '退回货物',
      when: isReturning,
      press: () => change({ ask: ['退回货物', '确认货物已退回'], send: () => postReturnGoods(request), reread }),
    },
    {
      label: t('returnProduct', '退回商品'),
      look: 'main',
      when: offers('returnItems'),
      press: () => NavigationService.navigate('ReturnDelivery', { roid: id }),
    },
  ]
}
