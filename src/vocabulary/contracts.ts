import { dictionary, stateColors } from './dictionary'

export const [CONTRACT_TYPES, CONTRACT_TYPES_MAP] = dictionary({
  STRATEGY_CONTRACT: '战略合同',
  STRATEGY_CONTRACT_SPECIAL: '战略特批合同',
  DEALER_CONTRACT: '经销商合同',
  BIG_CONSUMER_CONTRACT: '战略大客户合同',
  HOME_DECOR_CONTRACT: '家装合同',
  DEALER_REPLACE_BC_CONTRACT: '战略蓄水合同',
})

/** Who submitted a contract. */
export const [CONTRACT_SOURCE_DICT_TYPES, CONTRACT_SOURCE_DICT_TYPES_MAP] = dictionary({
  BUSINESSMAN: '平台人员申报',
  CUSTOMER: '客户自主申报',
})

export const [CONTRACT_STATES, CONTRACT_STATUS] = dictionary({
  DRAFT: ['草稿中', stateColors.waiting],
  AUDITING: ['审核中', stateColors.waiting],
  UN_EXECUTED: ['待执行', stateColors.waiting],
  EXECUTING: ['执行中', stateColors.waiting],
  EXECUTED: ['执行完成', stateColors.done],
  INTERRUPT: ['已中止', stateColors.refused],
  EXPIRED: ['已过期', stateColors.refused],
})
