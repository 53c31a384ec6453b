/** The default scroll view is used. */
export const renderScroller = undefined
