/** States of an application to become an affiliate. */
export const DISTRIBUTOR_APPLY_STATUS = {
  audit: 'INITIAL',
  auditFail: 'REJECT',
  hasAudited: 'ENABLE',
  frozen: 'DISABLE',
} as const
export const DISTRIBUTOR_APPLY_CONFIG = { ON: 'ON', OFF: 'OFF' } as const
/** What an application may ask for. */
export const DISTRIBUTOR_INFO = { name: 'NAME', sex: 'SEX', identity: 'IDENTITY' } as const
export const DISTRIBUTION_REWARD = { cash: 'CASH', coupon: 'COUPON', integral: 'INTEGRAL' } as const
