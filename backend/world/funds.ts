import type { Account } from './accounts'

/** A company's prepaid money or credit. */
export type Fund = {
  id: number
  entityId: number
  kind: (typeof kinds)[number]
  /** The remaining balance and the total limit, in whole cents. */
  cents: number
  limitCents: number
}

/** In the order in which they pay for an order. Rebate is deducted earlier. */
const kinds = ['ADVANCE_DEPOSIT', 'ADVANCE_NORMAL', 'BUSINESS', 'PROMOTION', 'PROJECT', 'REBATE'] as const
const amounts = {
  ADVANCE_DEPOSIT: 200000,
  ADVANCE_NORMAL: 100000,
  BUSINESS: 20000000,
  PROMOTION: 6000000,
  PROJECT: 30000000,
  REBATE: 3860000,
}

/** Dealers and big customers of the second kind pay from accounts, others pay offline. */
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
