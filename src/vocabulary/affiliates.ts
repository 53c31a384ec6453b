/** States of an application to become an affiliate. */
export const DISTRIBUTOR_APPLY_STATUS = {
  audit: 'INITIAL',
  auditFail: 'REJECT',
  hasAudited: 'ENABLE',
  frozen: 'DISABLE',
} as const
export const DISTRIBUTOR_APPLY_CONFIG = { ON: 'ON', OFF: 'OFF' } as const
/** The fields that an application may require. */
export const DISTRIBUTOR_INFO = { name: 'NAME', sex: 'SEX', identity: 'IDENTITY' } as const
export const DISTRIBUTION_REWARD = { cash: 'CASH', coupon: 'COUPON', integral: 'INTEGRAL' } as const

/** Masks a customer's name: 张三 becomes 张***. */
export const maskedName = (name?: string) => name && `${[...name][0]}***`

/** Rankings cover the previous full day, week (from Monday) or month. */
export type RankingPeriod = 'DAY' | 'WEEK' | 'MONTH'

export function rankingRange(period: RankingPeriod, now = new Date()) {
  const [year, month, day] = [now.getFullYear(), now.getMonth(), now.getDate()]
  const daysSinceMonday = (now.getDay() + 6) % 7
  const [first, next] = {
    DAY: [new Date(year, month, day - 1), new Date(year, month, day)],
    WEEK: [new Date(year, month, day - daysSinceMonday - 7), new Date(year, month, day - daysSinceMonday)],
    MONTH: [new Date(year, month - 1, 1), new Date(year, month, 1)],
  }[period] as [Date, Date]
  return { from: first.getTime(), to: next.getTime() - 1 }
}
