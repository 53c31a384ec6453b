/** Browsers have no push service of the mall's. */
export const setupPush = () => {}
