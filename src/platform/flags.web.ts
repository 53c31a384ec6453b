// Written out, so that what only phones run is left out of the browsers' code.
export const isWeb = true
export const isAndroid = false
export const isIOS = false
export const isNative = false
/** The web build, opened inside WeChat. */
export const isWechat = /MicroMessenger/i.test(navigator.userAgent)
