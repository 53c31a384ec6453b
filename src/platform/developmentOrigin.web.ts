export const developmentOrigin = location.origin
