import { createContext } from '@/kit/createContext'

/**
 * How deep a page lies under others, where they stay as they were left: `near` is the one in view and the next one below,
 * `gone` the ones that are begun anew by the time somebody comes back to them.
 */
export const PageDepth = createContext<'near' | 'far' | 'gone'>('near')

export const depthOf = (pagesAbove: number) => (pagesAbove < 2 ? 'near' : pagesAbove <= PAGES_KEPT ? 'far' : 'gone')

/** As many steps back as anybody remembers. */
const PAGES_KEPT = 10
