/** In browsers, the URL determines the first page. */
export const initialRouteName = async () => undefined
