/** The address that the page came from. */
export const developmentOrigin = location.origin
