/** Browsers have no push service of the mall's. */
const nothing = async () => null

export { nothing as addAlias, nothing as autoClearBradge, nothing as clearAlias }
