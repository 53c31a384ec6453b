import { dictionary } from './dictionary'

export const [REBATE_RULE_TYPE, REBATE_RULE_TYPE_MAP] = dictionary({
  ARRIVAL_QUANTITY: '达量兑现',
  ANNUAL_INCENTIVES: '年度业绩激励',
  BIND_REACH: '捆绑达量优惠',
  RANK_REWARD: '排名奖励',
  PROMOTION_SUPPORT: '推广支持',
  PROMOTION_SUPPORT_MONTH: '月促销',
  PROMOTION_SUPPORT_YEAR: '年折扣',
})

/** What a rule is based on. */
export const [REBATE_RULE_EXAMINE_TYPE, REBATE_RULE_EXAMINE_TYPE_MAP] = dictionary({
  ORDER_SALES_VOLUME: '按订单销售量',
  ORDER_SALES_QUOTA: '按订单销售额',
  DELIVERY_ORDER_VOLUME: '按提货单提货量',
  DELIVERY_ORDER_QUOTA: '按提货单提货额',
})

/** The state from which an order counts. */
export const [REBATE_RULE_EXAMINE_CONDITION_TYPE, REBATE_RULE_EXAMINE_CONDITION_TYPE_MAP] = dictionary({
  ORDER_CONFIRMED: '已接单',
  DELIVERY_COMPLETED: '已提货',
  ORDER_SIGNED: '已签收',
  DONE: '已完成',
})

export const [EXAMINE_BATCH_REBATE_CALC_WAY, EXAMINE_BATCH_REBATE_CALC_WAY_MAP] = dictionary({
  FIXED_AMOUNT: '按固定金额',
  SALES_PERCENTAGE: '按销售的百分比计算',
})

export const [EXCH_BATCH_EXCHANGE_PRICE_TYPE, EXCH_BATCH_EXCHANGE_PRICE_TYPE_MAP] = dictionary({
  MARKET_PRICE: '市场价',
  BASIS_PRICE: '基准价',
  CONTRACT_PRICE: '合同价',
  RETAIN_PRICE: '蓄水价',
  DIRECT_SUPPLY_PRICE: '直供价',
})
