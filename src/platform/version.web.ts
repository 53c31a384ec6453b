/** A browser always gets the newest client: it has no version to be asked about. */
export const version = ''
