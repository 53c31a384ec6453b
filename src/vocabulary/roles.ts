import { defineMessage } from '@/core/intl'

export const MERCHANT_TYPE = {
  supplier: 'SUPPLIER',
  purchaser: 'PURCHASER',
  /** A dealer; not related to the affiliate programme. */
  distributor: 'DEALER',
  customer: 'CUSTOMER',
  foreman: 'FOREMAN',
  big_consumer: 'BIG_CONSUMER',
  big_consumer_x: 'BIG_CONSUMER_X',
  not_consumer: 'NOT_CONSUMER',
} as const

export const MERCHANT_TYPE_MAP: Record<string, string> = {
  SUPPLIER: '供应商',
  PURCHASER: '采购商',
  DISTRIBUTOR: '分销商',
  DEALER: '经销商',
  CUSTOMER: '普通用户',
  FOREMAN: '工长',
  BIG_CONSUMER: '战略大客户',
  BIG_CONSUMER_X: '战略大客户',
  NOT_CONSUMER: '非买家',
}

/** A role code, or an account's list of roles, of which only the first counts. */
export type Role = string | readonly string[] | undefined

export const isDistributor = among('DEALER')
export const isDtbOrBcsx = among('DEALER', 'BIG_CONSUMER_X')
export const isBuyer = among('DEALER', 'CUSTOMER', 'FOREMAN', 'BIG_CONSUMER', 'BIG_CONSUMER_X')
export const isForeman = among('FOREMAN')
export const isBigConsumer = among('BIG_CONSUMER')
export const isBigConsumerOrX = among('BIG_CONSUMER', 'BIG_CONSUMER_X')
export const isBigConsumerX = among('BIG_CONSUMER_X')
export const isCustomerOrForeman = among('CUSTOMER', 'FOREMAN')
export const isCustomer = among('CUSTOMER')

// These three take a single code: pass the first of a list.
export const isSupplier = (role?: string) => role === 'SUPPLIER'
export const isPurchaser = (role?: string) => role === 'PURCHASER'
/** Whether the account may buy. Accounts without a role may not. */
export const isNotSupplier = (role?: string) => !!role && role !== 'SUPPLIER'

/** Shown instead of the cart to accounts that cannot buy. */
export const TIP_TEXT = { desc: defineMessage({ id: 'user.common.auth', defaultMessage: '当前账号非采购商，不支持此操作' }) }

function among(...codes: string[]) {
  return (role: Role) => codes.includes((typeof role === 'string' ? role : role?.[0]) ?? '')
}
