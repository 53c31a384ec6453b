/** The mall's push service does not support browsers. */
const nothing = async () => null

export { nothing as addAlias, nothing as autoClearBradge, nothing as clearAlias }
