/** Only browsers have a history from before the app was loaded. */
export const goBackInHistory = () => false
