import { defineMessage } from '@/core/intl'
import { dictionary } from './dictionary'
import { isBigConsumerX, isDistributor, type Role } from './roles'

export const [PAYMENT_METHODS, PAYMENT_METHODS_MAP] = dictionary({
  ADVANCE_DEPOSIT: '定金预存款',
  ADVANCE_NORMAL: '普通预存款',
  BUSINESS: '营业授信',
  PROMOTION: '促销授信',
  PROJECT: '工程授信',
  OFFLINE: '线下支付',
})

export function getPaymentMethodsByRole(role: Role) {
  if (isBigConsumerX(role)) return PAYMENT_METHODS
  return PAYMENT_METHODS.filter(({ value }) => (value === 'OFFLINE') !== isDistributor(role))
}

export const PAY_CHANNEL_ENUM = {
  MOCKPAY: 'MOCKPAY',
  ALIPAY_APP: 'ALIPAY_APP',
  WECHATPAY_APP: 'WECHATPAY_APP',
  UNIONPAY_APP: 'UNIONPAY_APP',
  ALIPAY_WAP: 'ALIPAY_WAP',
  WECHATPAY_H5: 'WECHATPAY_H5',
  WECHATPAY_JSAPI: 'WECHATPAY_JSAPI',
  UNIONPAY_WAP: 'UNIONPAY_WAP',
  WECHATPAY_WXAPP: 'WECHATPAY_WXAPP',
} as const

const alipay = defineMessage({ id: 'trade.pay.Alipay', defaultMessage: '支付宝' })
const wechatPay = defineMessage({ id: 'trade.pay.wechatPay', defaultMessage: '微信支付' })
const unionPay = defineMessage({ id: 'trade.pay.cloudQuickPass', defaultMessage: '云闪付' })

export const PAY_CHANNEL_NAME = {
  MOCKPAY: defineMessage({ id: 'trade.pay.simulatedPayment', defaultMessage: '模拟支付' }),
  ALIPAY_APP: alipay,
  WECHATPAY_APP: wechatPay,
  UNIONPAY_APP: unionPay,
  ALIPAY_WAP: alipay,
  WECHATPAY_H5: wechatPay,
  WECHATPAY_JSAPI: wechatPay,
  UNIONPAY_WAP: unionPay,
  WECHATPAY_WXAPP: wechatPay,
  ZEMBREL_BALANCE_PAYMENT: defineMessage({ id: 'trade.pay.zembrelBalancePay', defaultMessage: 'Zembrel余额支付' }),
}

export const PAY_STATUS = { paySuccess: 'PAY_SUCCESS', payFail: 'PAY_FAIL' } as const
export const PAYMENT_STATUS = { PAY_SUCCESS: true, PAY_FAIL: false } as const

export const priceUnit = '元'
/** The unit for points used as money: "12 Kivo". */
export const virtualCoinUnit = 'Kivo'
