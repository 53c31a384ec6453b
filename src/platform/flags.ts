import { Platform } from 'react-native'

const name: string = Platform.OS
const userAgent = name === 'web' && typeof navigator === 'object' ? navigator.userAgent : ''

export const isWeb = name === 'web'
export const isAndroid = name === 'android'
export const isIOS = name === 'ios'
export const isNative = isAndroid || isIOS
/** The web build, opened inside WeChat. */
export const isWechat = /MicroMessenger/i.test(userAgent)
