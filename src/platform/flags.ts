import { Platform } from 'react-native'

const name: string = Platform.OS

export const isWeb = false
export const isAndroid = name === 'android'
export const isIOS = name === 'ios'
export const isNative = true
/** Whether the web build runs inside WeChat. */
export const isWechat = false
