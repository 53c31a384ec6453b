/** Whether the browser supports `:focus-visible`. Older browsers throw an error when they meet it. */
export const supportsFocusVisible = !!globalThis.CSS?.supports?.('selector(:focus-visible)')
