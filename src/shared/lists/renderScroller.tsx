/** The list's own scroll view serves. */
export const renderScroller = undefined
