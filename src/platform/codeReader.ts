/** Makes ready what finds codes in a camera's picture. Phones have it built in. */
export const prepareCodeReader = async () => {}
