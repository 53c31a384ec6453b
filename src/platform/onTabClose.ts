/** Runs a callback when the browser tab is closed or leaves the app. Phones have no such event. */
export const onTabClose = (_run: () => void) => () => {}
