import { defineMessage } from '@/core/intl'
import { dictionary, stateColors } from './dictionary'

export const [REVERSE_TRADE_ORDER_TYPES, REVERSE_TRADE_ORDER_TYPES_MAP] = dictionary({
  CANCEL_BEFORE_DELIVERY: '发货前取消',
  CANCEL_AFTER_DELIVERY: '发货后取消',
})

/** How much of an order is cancelled, or at which stage. */
export const [CANCEL_TYPE, CANCEL_TYPE_MAP] = dictionary({
  PARTITION_CANCEL: '部分取消',
  FULL_CANCEL: '全部取消',
  BEFORE_DELIVERY_CANCEL_REJECTED: '发货前取消',
  AFTER_DELIVERY_CANCEL_REJECTED: '发货后取消',
})

export const [REVERSE_TRADE_ORDERS_TATUS, REVERSE_TRADE_ORDERS_TATUS_MAP] = dictionary({
  WAITING_FOR_AUDIT_BY_SELLER: ['等待商家审核', stateColors.waiting],
  APPROVING_BY_SELLER: ['OA审批中', stateColors.waiting],
  WAITING_FOR_BUYER_RETURN: ['待退回货物', stateColors.waiting],
  WAITING_FOR_QC_DONE: ['待商家验货', stateColors.waiting],
  WAITING_FOR_REFUND: ['待商家退款', stateColors.waiting],
  REVERSE_DONE: ['售后完成', stateColors.done],
  REVERSE_CLOSE: ['售后已关闭', stateColors.done],
})

/** The account that was charged or will be refunded. */
export const REVERSE_ORDER_MODE_DIC_MAP = {
  BUSINESS: '营业授信',
  PROMOTION: '促销授信',
  PROJECT: '工程授信',
  ADVANCE_DEPOSIT: '定金预存款',
  ADVANCE_NORMAL: '普通预存款',
  REBATE: '返利',
  SHOPPING_CARD: '礼品卡',
}

export const REFUND_STATUS_MAP = {
  WAITING_REFUND: '待退款',
  REFUNDING: '退款中',
  REFUND_SUCCESS: '退款成功',
  REFUND_FAILD: '退款失败',
}

export const APPLY_TYPE = {
  SALE_RETURN: {
    code: 0,
    value: 'SALE_RETURN',
    desc: defineMessage({ id: 'trade.asApply.return', defaultMessage: '退货退款' }),
  },
  SALE_EXCHANGE: {
    code: 1,
    value: 'SALE_EXCHANGE',
    desc: defineMessage({ id: 'trade.asApply.replacement', defaultMessage: '换货' }),
  },
  SALE_REFUND: {
    code: 2,
    value: 'SALE_REFUND',
    desc: defineMessage({ id: 'trade.asApply.refund', defaultMessage: '仅退款' }),
  },
} as const

/** The after-sales state of one line of an order. */
export const REVERSE_STATUS = {
  notRequest: 'NOT_REQUESTED',
  processing: 'PROCESSING',
  done: 'DONE',
  canceled: 'CANCELED',
} as const

/** Who wrote a review or a reply. */
export const USER_TYPE_DICT = { ADMIN: 'ADMIN', SELLER: 'SELLER', STORE: 'STORE', PRESS: 'PRESS', BUYER: 'BUYER' } as const
