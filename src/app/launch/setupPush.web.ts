/** The mall's push service does not support browsers. */
export const setupPush = () => {}
