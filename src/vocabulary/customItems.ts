import { dictionary, stateColors } from './dictionary'

export const [ORDER_CUSTOM_APPLY_STATUS, ORDER_CUSTOM_APPLY_STATUS_MAP] = dictionary({
  AUDITING: ['审核中', stateColors.waiting],
  AUDIT_PASS: ['审核通过', stateColors.done],
  CANCELED: ['已取消', stateColors.past],
  AUDIT_REJECT: ['审核拒绝', stateColors.refused],
  TO_TRADE: ['待下单', stateColors.waiting],
  HAS_TRADE: ['已下单', stateColors.past],
})
