import { dictionary, stateColors } from '@/vocabulary/dictionary'

// Labels for the codes of a dealer's finances.

const { waiting, done, refused } = stateColors

export const [, CREDIT_STATUS_DICT_MAP] = dictionary({
  TOBE_USED: ['待使用', waiting],
  PARTIAL_USED: ['部分使用', done],
  ALL_USED: ['已使用', done],
  EXPIRED: ['已过期', refused],
  DISABLED: ['已禁用', refused],
})

export const [, SHARE_STATUS] = dictionary({ ENABLED: ['启用', done], DISABLED: ['禁用', refused] })

export const [, ASSETS_ACCOUNT_INSTANCE_STATUS_DICT] = dictionary({ ACTIVATED: ['正常', done], FROZEN: ['已禁用', refused] })

/** Incoming amounts are red, outgoing ones green. */
export const [OPERATION_TYPES, OPERATION_TYPE_DICT] = dictionary({
  RECHARGE: ['入账', refused],
  ADJUST: '调整',
  CLOSE: '禁用',
  ENABLED: '启用',
  ORDER_FREEZE: ['下单冻结', done],
  ORDER_CONFIRM_DEDUCT: ['接单解冻&扣减', done],
  REVERSE_UNFREEZE: ['拒单/退单解冻', refused],
  REFUND_RETURN: ['退单退还', done],
  REPAYMENT_CREDIT_BILL: ['偿还授信账单', done],
  RECHARGE_FROM_CREDIT_OVERFLOW: ['授信溢出转预存款', refused],
  PLATFORM_FREEZE: '运营冻结',
  PLATFORM_UNFREEZE: ['运营解冻', refused],
})

export const [CUSTOMER_BILL_STATUS_DICT, CUSTOMER_BILL_STATUS_DICT_MAP] = dictionary({
  WAIT_CONFIRM: ['待确认', waiting],
  CONFIRMED: ['已确认', done],
  CONFIRMED_FAIL: ['确认失败', refused],
})

export const CustomerBillBusinessTypeDictMap = {
  BEFORE_BALANCE: '期初余额',
  SHOULD_RECEIVE: '应收款发生额',
  RECEIVE: '收款额',
  REFUND: '退款额',
  AFTER_BALANCE: '期末余额',
  OTHER: '其他',
}
export const CustomerBillSourceOrderTypeDictMap = {
  TRADE_ORDER: '标准应收单',
  SALES_PAYMENT: '销售收款单',
  ADVANCE_PAYMENT: '预存款收款单',
  ADVANCE_REFUND_PAYMENT: '预收退款单',
}
export const CustomerBillCurrencyTypeDictMap = { RMB: '人民币', RMB_SUBTOTAL: '人民币（小计）' }
