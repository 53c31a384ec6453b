export const holdSplash = () => {}

/** `index.html` shows a splash screen while the app's code loads. */
export const hideSplash = () => document.getElementById('splash')?.remove()
