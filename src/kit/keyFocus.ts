/** Whether there is `:focus-visible`, which tells what somebody has reached with the keyboard. Older browsers throw at it. */
export const knowsKeyFocus = !!globalThis.CSS?.supports?.('selector(:focus-visible)')
