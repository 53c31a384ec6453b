export const holdSplash = () => {}

/** The page's own file shows the mall's sign until there is something to see: the client's code takes longer. */
export const hideSplash = () => document.getElementById('splash')?.remove()
