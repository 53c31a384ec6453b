/** A web page opens at its address. */
export const initialRouteName = async () => undefined
