/** Released apps load nothing by plain HTTP. Browsers mend such addresses themselves. */
export const secure = (address: string) => (__DEV__ ? address : address.replace(/^http:/i, 'https:'))
