// Labels for the codes of promotion campaigns.

export const EXAMINE_SCOPE_TYPE_DICT = { ON_SINGLE_ORDER: '按单笔订单考核', ON_TOTAL_ORDER: '按周期内订单总量考核' }
export const GIFT_TYPE_DICT = { ITEM: '赠送商品', COUPON: '赠送优惠券' }
export const GIFT_RULE_TYPE_DICT = { PERIODIC_REACH: '周期达量买赠', SINGLE_ORDER_REACH: '单笔订单达量买赠' }
export const MATCH_RULE_TYPE_DICT = { MATCH_BY_GROUP: '按商品组维度', MATCH_BY_SINGLE_LINE: '按行维度' }
export const TOTAL_DISCOUNT_LIMIT_TYPE = {
  TOTAL_DISCOUNT_COUNT_LIMIT: '限制使用折扣数量',
  TOTAL_DISCOUNT_AMOUNT_LIMIT: '限制使用折扣总金额',
}
/** Label of the discount value, by type of discount. */
export const DISCOUNT_QUOTA_MSG = {
  PERCENT_DISCOUNT: '优惠百分比',
  TOTAL_SALES_DISCOUNT: '优惠额度',
  FIX_AMOUNT_DISCOUNT: '优惠额度',
}
export const DISCOUNT_QUOTA_UNIT = { PERCENT_DISCOUNT: '%', TOTAL_SALES_DISCOUNT: '%', FIX_AMOUNT_DISCOUNT: '元' }
export const ASSESS_TYPE_DICT = {
  SALES_VOLUME_ASSESS: '按销售量考核',
  SALES_AMOUNT_ASSESS: '按销售额考核',
  SALES_DELIVERY_ASSESS: '按提货量考核',
}
export const DISCOUNT_REACH_TYPE_DICT = {
  SALES_VOLUME_STATISTICS: '按销售量统计',
  SALES_AMOUNT_STATISTICS: '按销售额统计',
}
export const CLIENT_STATISTIC_TYPE_DICT = { SINGLE: '单个客户', AREA: '客户所在地' }
