import { isAndroid, isIOS, isWechat } from '@/platform/flags'

/** Names of this client in checkout requests. */
export const TOUCH_POINT_TYPE = { pc: 'PC', h5: 'H5', wxmp: 'WX-APP', android: 'Android', ios: 'IOS' } as const

export const DEVICE_TYPE = { h5: 'H5', ios: 'IOS', android: 'ANDROID', wechat: 'WECHAT' } as const

export const getClientType = () => DEVICE_TYPE[isWechat ? 'wechat' : isIOS ? 'ios' : isAndroid ? 'android' : 'h5']
