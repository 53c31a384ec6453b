import { dictionary, stateColors } from '@/vocabulary/dictionary'

// Labels for the codes of rebate rules and accounts.

/** Levels of a dealer's customers. */
export const LEVEL_OBJECT_MAP = { ONE_LEVEL: '一级', TWO_LEVEL_A: '二级A', TWO_LEVEL_B: '二级B' }
export const EXAMINE_BATCH_REACH_WAY_MAP = {
  SALES_VOLUME: '按销售量统计',
  SALES_QUOTA: '按销售额统计',
  DELIVERY_VOLUME: '按提货量统计',
}
export const REBATE_LADDER_WAY_MAP = {
  SINGLE: '单次',
  LOOP: '循环',
  INCREASE_LADDER: '增量阶梯',
  FULL_LADDER: '全量阶梯',
}
export type LadderWay = keyof typeof REBATE_LADDER_WAY_MAP
/** Each tier has its own value. */
export const isLadder = (way?: LadderWay) => way === 'INCREASE_LADDER' || way === 'FULL_LADDER'
/** There is a single value, paid once or repeatedly. */
export const isSingleStep = (way?: LadderWay) => way === 'SINGLE' || way === 'LOOP'
export const REBATE_PRICE_TYPE_MAP = { DEALER_PRICE: '经销价', PROMOTIONAL_PRICE: '促销价', CONTRACT_PRICE: '合同价' }
export const REBATE_CALC_TYPE_DICT = { SALES_QUANTITY: '按销售量', PICKUP_QUANTITY: '按提货量' }
export const REBATE_CALC_WAY_DICT = { FIXED_AMOUNT: '按相对固定金额优惠', SALES_PERCENTAGE: '按单价折扣优惠' }
export const REBATE_CALC_PRICE = { SALES_PRICE: '销售价', FACTORY_PRICE: '出厂价' }
export const REBATE_MERGE_CALC_TYPE_DICT = {
  ONE_ONLY: '一级独享',
  ONE_TWO_EACH: '一级二级独享',
  ONE_MERGE_TWO_SELF: '一级合并享二级独享',
}

/** Whether a company may use a rebate account. */
export const [RELATION_STATES, RELATION_STATUS] = dictionary({
  AUTHORIZED: ['已授权', stateColors.done],
  RELEASE_AUTHORIZED: ['已解除', stateColors.refused],
})
