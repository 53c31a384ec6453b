import type { appCache as PhoneCache } from './appCache'

/** Browsers manage their cache themselves. */
export const appCache: typeof PhoneCache = undefined
