/** Released apps cannot load anything over HTTP. Browsers upgrade such URLs themselves. */
export const toHttps = (address: string) => (__DEV__ ? address : address.replace(/^http:/i, 'https:'))

/** The URL in the form that Android's downloads require: `new URL` encodes blanks and Chinese characters, but not brackets. */
export const toDownloadUrl = (address: string) => new URL(toHttps(address)).href.replace(/[[\]{}|^`]/g, encodeURIComponent)
