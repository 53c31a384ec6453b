import { isAndroid, isIOS, isWeb } from '@/platform/flags'
import { nativeModule } from '@/platform/nativeModule'
import { uuid } from '@/platform/uuid'
import { version } from '@/platform/version'

/** The native module with information about the app and the device. Its constants are strings, empty if unknown. */
type AppInfo = {
  DefaultChannelCode: string
  DefaultChannelValue: string
  DevId: string
  AppVersion: string
  AppVersionName: string
  SN: string
  getDeviceId: () => Promise<string>
  getSerialNumber: () => Promise<string>
  isAccessibilityEnabled: () => Promise<boolean>
  // Only on Android.
  getConnectionQuality: () => string
  getNetSpeed: () => string
  openSettings: () => void
}

/** Browsers get a new device id with every page load. */
const browser: Partial<AppInfo> = { DefaultChannelValue: 'web', AppVersion: '1', DevId: isWeb ? uuid() : '' }
const info = nativeModule<Partial<AppInfo>>('VexaAppInfoNoPromissModule') ?? (isWeb ? browser : {})

export const getAppVersionName = () => info.AppVersionName || version
/** The build number. */
export const getAppVersion = () => info.AppVersion || ''

/** The distribution channel: an app store or another distributor. */
export const getDefaultChannelCode = () => info.DefaultChannelCode || '0000'
export const getDefaultChannelValue = () => info.DefaultChannelValue || 'unknow'

// Device identifiers are personal data: do not read them before the user has consented.

export const getDevId = () => info.DevId || ''
export const getDeviceId = async () => (info.getDeviceId ? info.getDeviceId() : getDevId())
export const getSN = () => info.SN || ''
export async function getSerialNumber() {
  if (!info.getSerialNumber) throw new Error('getSerialNumber not found')
  return info.getSerialNumber()
}

export async function isAccessibilityEnabled() {
  if (!info.isAccessibilityEnabled) throw new Error('isAccessibilityEnabled function not found')
  return info.isAccessibilityEnabled()
}
export const openAppSettings = () => (isAndroid ? info.openSettings?.() : undefined)

export function getNetWorkQuality() {
  if (!isAndroid) throw new Error('ios do not support getNetWorkQuality()')
  return info.getConnectionQuality?.()
}
export function getNetWorkSpeed() {
  if (!isAndroid) throw new Error('ios do not support getNetWorkSpeed()')
  return info.getNetSpeed?.()
}

export const getAppInfos = () => ({
  channelCode: getDefaultChannelCode(),
  channelValue: getDefaultChannelValue(),
  devId: getDevId(),
  appVersion: getAppVersion(),
  appVersionName: getAppVersionName(),
  sn: getSN(),
  netWorkQuality: isAndroid ? getNetWorkQuality() : undefined,
})

/** Which of the company's apps this is. */
let appType = { key: '01', value: '商城app' }
export const getAppType = () => appType
export const setAppType = (key: string, value: string) => {
  appType = { key, value }
}

export const getPlatformCode = () => (isIOS ? '01' : isAndroid ? '02' : isWeb ? '00' : '')
/** App, platform and channel in one code: "01020000". */
export const getPcode = () => appType.key + getPlatformCode() + getDefaultChannelCode()
