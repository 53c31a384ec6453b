import { createContext } from '@/kit/createContext'

/**
 * How deep a page lies in the navigation stack. `near` is the visible page and the one below it. `gone` pages are unmounted, and
 * start again when they are `near`; `far` is everything in between.
 */
export const PageDepth = createContext<'near' | 'far' | 'gone'>('near')

export const depthOf = (pagesAbove: number) => (pagesAbove < 2 ? 'near' : pagesAbove <= PAGES_KEPT ? 'far' : 'gone')

/** Number of pages that keep their state. */
const PAGES_KEPT = 10
