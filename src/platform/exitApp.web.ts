/** A page cannot close its own tab, so it leaves it blank. */
export const exitApp = () => location.replace('about:blank')
