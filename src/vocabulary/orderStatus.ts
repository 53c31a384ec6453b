import closed from '@/../assets/images/order/CLOSED.png'
import confirmed from '@/../assets/images/order/CONFIRMED.png'
import notPaid from '@/../assets/images/order/NOT_PAID.png'
import paid from '@/../assets/images/order/PAID.png'
import partConfirmed from '@/../assets/images/order/PART_CONFIRMED.png'
import partShipped from '@/../assets/images/order/PART_SHIPPED.png'
import shipped from '@/../assets/images/order/SHIPPED.png'
import warehouse from '@/../assets/images/order/WAREHOUSE.png'
import { type MessageDescriptor, messagesUnder } from '@/core/intl'

type Status = string | number | null | undefined

export function getBuyerOrderStatus(
  status: Status,
  { isPreSale = false, deliveryMode }: { isPreSale?: boolean; deliveryMode?: string } = {},
): MessageDescriptor | undefined {
  if (!status) return undefined
  if (isPreSale && status === 'PENDING_PAY') return words.toPayDeposit
  return (
    (deliveryMode === 'SITE_PICK_UP' && pickUpLabels[status]) ||
    (labels as Record<string, MessageDescriptor>)[status] ||
    words.unknown
  )
}

/** The hint below the state, if it has one. */
export const getBuyerOrderStatusTip = (status: Status): MessageDescriptor | undefined => tips[status ?? '']

/** The icon of a state, scaled to its display size. */
export function getOrderStatusIcon(status: Status) {
  const icon = ORDER_STATUS_ICONS.find(icon => icon.status.some(each => each === status))
  const { width, height } = icon?.size ?? { width: 1, height: 1 }
  return { path: icon?.path, size: { width: Math.round((width / height) * 113), height: 113 } }
}

const message = messagesUnder('common.helper')

const words = {
  submitted: message('submitteded', '已提交'),
  deleted: message('orderDeleted', '订单已删除'),
  toPayDeposit: message('orderToPayDeposit', '待支付订金'),
  pickUp: message('orderPendingSelfPick', '待自提'),
  unknown: message('orderUnknownStatus', '未知状态'),
}

const labels = {
  CLOSED: message('orderClose', '已关闭'),
  ORDER_CONFIRMED: words.submitted,
  CREATED: message('orderCreated', '已创建'),
  CANCELED: message('orderCancel', '已取消'),
  DONE: message('orderCompleted', '已完成'),
  ORDER_REJECTED: message('orderRefused', '已驳回'),
  PENDING_PAY: message('orderWaitPay', '待付款'),
  PENDING_ORDER: words.submitted,
  FULFILLING: message('orderFulflling', '履约中'),
  PARTIAL_FULFILLED: message('orderPartialFulflling', '部分履约'),
  PARTIAL_CONFIRMED: message('orderPartialConfirm', '部分确认'),
  IN_AUDIT_PROCESS: message('orderAuditting', '审批中'),
  REJECT: message('orderReject', '审批不通过'),
  UN_DELIVERY: message('orderWaitShip', '待发货'),
  TO_BE_RECEIVED: message('orderToReceive', '待收货'),
  PENDING_USE: message('orderPendingUse', '待使用'),
  REVERSING: message('orderInAfterSales', '售后处理中'),
  PARTIAL_RECEIVED: message('orderPartialReceipt', '部分收货'),
  PARTIAL_DELIVERY: message('orderPartialDelivery', '部分发货'),
  PENDING_RECEIVE_ORDER: message('orderPendingReceive', '待接单'),
  PENDING_DELIVER: message('orderPendingDelivery', '待配送'),
  DELIVERING: message('orderDelivering', '配送中'),
  201: message('orderFinalPaymentReady', '待支付尾款'),
  PENDING_PICK: message('orderToBePicked', '待拣货'),
  PICKING: message('orderInPicking', '拣货中'),
  403: message('orderPickedUp', '已提货'),
  504: words.deleted,
  506: message('orderReturning', '退款中'),
  600: message('orderGroup', '待成团'),
  VOID: message('orderVoid', '已作废'),
  DELETED: words.deleted,
  ORDER_SIGNED: message('orderSigned', '已签收'),
  CANCELING_TO_CONFIRM: message('cancelingToConfirm', '取消确认中'),
  TO_BE_REFUND: message('toBeRefund', '待退款'),
}
export type OrderStatus = Extract<keyof typeof labels, string>

const pickUpLabels: Record<string, MessageDescriptor> = {
  COMPLETE: message('orderWriteOff', '已核销'),
  UN_DELIVERY: message('orderToBeStoked', '待备货'),
  UN_RECEIVED: words.pickUp,
  PENDING_SELF_DELIVER: words.pickUp,
}

const tip = messagesUnder('common.orderTip')

const tips: Record<string, MessageDescriptor> = {
  CREATED: tip('created', '订单提交成功！请尽快完成订单支付'),
  PENDING_ORDER: tip('pendingOrder', '请等待专属人员接单处理'),
  ORDER_CONFIRMED: tip('orderConfirmed', '审核通过，商家正在备货'),
  TO_BE_RECEIVED: tip('toBeReceived', '商品正在飞奔而来'),
  ORDER_SIGNED: tip('orderSigned', '商品已经达到'),
  DONE: tip('done', '订单完成，感谢您的支持'),
  CANCELED: tip('canceled', '任何意见和建议，都欢迎联系我们'),
  REJECTED: tip('rejected', '已驳回'),
}

type StatusIcon = {
  notes: string
  status: readonly (string | number)[]
  path: number
  size: { width: number; height: number }
}
const icon = (notes: string, status: StatusIcon['status'], path: number): StatusIcon => ({
  notes,
  status,
  path,
  size: { width: 320, height: 320 },
})

export const ORDER_STATUS_ICONS: readonly StatusIcon[] = [
  icon('待付款', ['PENDING_PAY'], notPaid),
  icon('已付款', ['UN_DELIVERY'], paid),
  icon('待成团', [600], paid),
  icon('部分发货', ['PARTIAL_DELIVERY', 'DELIVERING'], partShipped),
  icon('已发货', ['UN_RECEIVED'], shipped),
  icon('备货中', ['PENDING_RECEIVE_ORDER', 'PENDING_DELIVER', 'PENDING_PICK', 'PICKING'], warehouse),
  icon('已完成', ['COMPLETE'], confirmed),
  icon('部分确认收货', ['PARTIAL_RECEIVED'], partConfirmed),
  icon('订单关闭', ['CLOSED'], closed),
  icon('待使用', ['PENDING_USE', 'PENDING_SELF_DELIVER'], shipped),
]
