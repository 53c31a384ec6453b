import type { Account } from './accounts'

/** Money that a company has paid in beforehand, or may owe. */
export type Fund = {
  id: number
  entityId: number
  kind: (typeof kinds)[number]
  /** In whole cents: what is left to spend, and what a credit line allows in all. */
  cents: number
  limitCents: number
}

/** In the order in which an order is paid from them; rebate is taken off before. */
const kinds = ['ADVANCE_DEPOSIT', 'ADVANCE_NORMAL', 'BUSINESS', 'PROMOTION', 'PROJECT', 'REBATE'] as const
const amounts = {
  ADVANCE_DEPOSIT: 200000,
  ADVANCE_NORMAL: 100000,
  BUSINESS: 20000000,
  PROMOTION: 6000000,
  PROJECT: 30000000,
  REBATE: 3860000,
}

/** Dealers and the big customers of the second kind pay from accounts; everybody else pays offline. */
export const createFunds = (accounts: Account[]): Fund[] =>
  accounts
    .filter(({ role, isSubAccount }) => ['DEALER', 'BIG_CONSUMER_X'].includes(role) && !isSubAccount)
    .flatMap(({ entity: { entityId } }) =>
      kinds.map((kind, index) => ({
        id: entityId * 10 + index,
        entityId,
        kind,
        cents: amounts[kind],
        limitCents: amounts[kind],
      })),
    )
