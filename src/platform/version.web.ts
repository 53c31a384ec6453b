/** Browsers always load the latest release, so there is no version to check. */
export const version = ''
