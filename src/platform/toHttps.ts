/** Released apps cannot load anything over HTTP. Browsers upgrade such URLs themselves. */
export const toHttps = (address: string) => (__DEV__ ? address : address.replace(/^http:/i, 'https:'))
