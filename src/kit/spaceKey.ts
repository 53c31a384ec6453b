/** Phones press without keys. */
export const spaceKey = {}
