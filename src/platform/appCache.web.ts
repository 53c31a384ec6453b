import type { appCache as PhoneCache } from './appCache'

/** A browser looks after its own. */
export const appCache: typeof PhoneCache = undefined
