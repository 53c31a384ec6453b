/** Amounts are calculated in whole cents, and sent in yuan. */
export const inCents = (yuan: number) => Math.round(yuan * 100)
export const amount = (cents: number) => ({ value: cents / 100 })

export const sum = <T>(rows: T[], of: (row: T) => number) => rows.reduce((total, row) => total + of(row), 0)

/** Distributes an amount in proportion to the weights, without losing a cent. */
export function distribute(cents: number, weights: number[]) {
  let open = cents
  let rest = sum(weights, weight => weight)
  return weights.map(weight => {
    const share = rest > 0 ? Math.round((open * weight) / rest) : 0
    open -= share
    rest -= weight
    return share
  })
}
