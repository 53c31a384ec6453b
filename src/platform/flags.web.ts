// Constants, so that the bundler removes phone-only code from the web build.
export const isWeb = true
export const isAndroid = false
export const isIOS = false
export const isNative = false
/** Whether the web build runs inside WeChat. */
export const isWechat = /MicroMessenger/i.test(navigator.userAgent)
