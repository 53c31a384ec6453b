/** Runs when the browser's tab is closed or left for another address. A phone has no such moment. */
export const watchClosing = (_run: () => void) => () => {}
