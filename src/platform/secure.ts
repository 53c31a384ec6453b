/** Released apps cannot load anything over HTTP. Browsers upgrade such URLs themselves. */
export const secure = (address: string) => (__DEV__ ? address : address.replace(/^http:/i, 'https:'))
