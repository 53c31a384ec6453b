import { type CodeOf, type DictOption, dictionary } from './dictionary'
import { isBigConsumerX, isCustomer, isDistributor, isForeman, type Role } from './roles'

export const [DISTRIBUTOR_ORDER_TYPES, DISTRIBUTOR_ORDER_TYPES_MAP] = dictionary({
  F2B: 'F2B订单',
  F2B_GIFT: 'F2B赠品订单',
  DEALER_CUSTOM_ITEM: '定制品订单',
  B2B: '战略客户订单',
})
export const [BIG_CONSUMER_ORDER_TYPES, BIG_CONSUMER_ORDER_TYPES_MAP] = dictionary({
  B2B: '战略客户订单',
  BC_F2B: '战略客户F2B订单',
})

export type OrderType = CodeOf<typeof DISTRIBUTOR_ORDER_TYPES> | CodeOf<typeof BIG_CONSUMER_ORDER_TYPES> | 'C2B'

/** The order types that a role can filter by, and its labels for them. */
export function getOrderTypesByRole(roles: readonly string[] = []): {
  options: DictOption[]
  map: Record<string, { label: string }>
} {
  if (isDistributor(roles)) return { options: DISTRIBUTOR_ORDER_TYPES, map: DISTRIBUTOR_ORDER_TYPES_MAP }
  if (isCustomer(roles)) return { options: [], map: { C2B: { label: '普通客户订单' } } }
  if (isForeman(roles)) return { options: [], map: { C2B: { label: '工厂客户订单' } } }
  return { options: BIG_CONSUMER_ORDER_TYPES, map: BIG_CONSUMER_ORDER_TYPES_MAP }
}

/** Where an order was created. */
export const ORDER_SOURCE_MAP = {
  CART: '购物车下单',
  ITEM_DETAIL: '商品详情下单',
  CONTRACT: '项目合同下单',
  BACKEND_ORDER: '后台补录下单',
}

/** The page that the checkout was opened from. */
export const ORDER_SOURCE = { pdp: 'product.detail.page', cart: 'cart_normal', contract: 'contract-order' } as const

/** Always false: contract orders use the regular checkout. */
export const isContractOrder = (_source?: string) => false

/** The trade type that orders are rendered and created with. */
export const TRADE_TYPE = {
  o2o: 'NORMAL_SALE_O2O',
  b2c: 'NORMAL_SALE_B2C',
  cbe: 'NORMAL_SALE_CBE',
  b2b: 'NORMAL_SALE_B2B',
  purchase: 'NORMAL_PURCHASE',
} as const
/** An order of a dealer, or a volume order of a strategic customer. It is always invoiced and can be paid with rebates. */
export const isSoldToTrade = (role: Role, tradeType?: string) =>
  isDistributor(role) || (isBigConsumerX(role) && tradeType === 'VOL_SALE_MERCHANT')

export const ORDER_CHANNEL_B2B = 'B2B'

export const ORDER_LINE_BIZ_TYPE = { gift: 'GIFT', normal: 'NORMAL', exchange: 'EXCHANGE' } as const
export const TRADE_ORDER_LINE_BUSINESS_TYPE = ORDER_LINE_BIZ_TYPE
export const ORDER_APPOINT_TIME_STATUS = { isFull: 'IS_FULL', notFull: 'NOT_FULL' } as const
export const PREORDER_BIZ_CODE_PREFIX = { ebook: 'on_olpay_none_ebook' } as const

const virtualOrders = [
  'on_olpay_none_ebook',
  'on_olpay_none_ebook_ios',
  'virtual_shopping_card',
  'on_olpay_none_course',
  'on_olpay_none_course_ios',
  'on_olpay_none_education',
]
export const isVirtualOrder = (bizCode?: string) => virtualOrders.includes(bizCode ?? '')
