import { dictionary } from './dictionary'

export const PROMOTION_CAMPAIGN_TYPE_MAP = {
  IMMEDIATELY_REDUCE: '当期立减',
  REACH_REDUCE: '达量立减',
  FULL_GIFT: '买赠',
  COMBINATION: '组合优惠',
  PRE_PROMOTION: '提前优惠',
}
export type CampaignType = keyof typeof PROMOTION_CAMPAIGN_TYPE_MAP
export const [PROMOTION_CAMPAIGN_TYPE] = dictionary(PROMOTION_CAMPAIGN_TYPE_MAP)

/** Which goods a promotion covers. */
export const PROMOTION_BIND_TYPE = {
  ON_PART_SKU: '指定商品',
  ON_CATEGORY: '指定类目',
  ON_TAG: '指定标签',
}

// Customers and goods that a rule applies to.
export const APPLY_AREA_TYPE_MAP = { NATIONWIDE: '全国', ASSIGN: '指定' }
export const APPLY_CUSTOMER_GROUP_TYPE_MAP = { ALL: '全部', ASSIGN: '指定' }
export const CLIENT_TYPE_MAP = { ENTITY: '按客户', LEVEL: '按客户类型', TAG: '按标签' }
export const RULE_CONFIG_TYPE_MAP = {
  ON_SINGLE_SKU: '按单个商品指定规则',
  ON_PART_SKU: '按部分商品指定规则',
  ON_CATEGORY: '按类目指定规则',
  ON_TAG: '按标签指定规则',
}
export type GoodsKind = keyof typeof RULE_CONFIG_TYPE_MAP

// Kinds of discounts, their repetition and the price they refer to.
export const DISCOUNT_TYPE_DICT = {
  FIX_AMOUNT_DISCOUNT: '按固定相对金额优惠',
  PERCENT_DISCOUNT: '按单价折扣优惠',
  TOTAL_SALES_DISCOUNT: '按销售总金额折扣优惠',
}
export const RULE_TYPE_DICT = { ONCE: '单次', STAIR: '阶梯', CYCLE: '循环' }
export const CAMPAIGN_PRICE_TYPE_DICT = { FACTORY_PRICE: '出厂价', ORDER_PRICE: '经销价' }
