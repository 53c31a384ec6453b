/** A page cannot close its tab; it can leave it empty. */
export const exitApp = () => location.replace('about:blank')
