import { isAndroid, isIOS, isWeb } from '@/platform/flags'
import { nativeModule } from '@/platform/nativeModule'
import { uuid } from '@/platform/uuid'

type AppInfoModule = Partial<{
  DefaultChannelCode: string
  DefaultChannelValue: string
  DevId: string
  AppVersion: string
  AppVersionName: string
  SN: string
  getConnectionQuality: () => unknown
  getNetSpeed: () => unknown
  getDeviceId: () => Promise<string>
  getSerialNumber: () => Promise<string>
  isAccessibilityEnabled: () => Promise<boolean>
  openSettings: () => void
}>

/** A browser knows little of itself; its device id lasts as long as the page. */
const browser = (): AppInfoModule => ({ DefaultChannelCode: '0000', DefaultChannelValue: 'web', DevId: uuid(), AppVersion: '1' })

const info = nativeModule<AppInfoModule>('VexaAppInfoNoPromissModule') ?? (isWeb ? browser() : {})

export const getDefaultChannelCode = () => info.DefaultChannelCode || '0000'
export const getDefaultChannelValue = () => info.DefaultChannelValue || 'unknow'
export const getDevId = () => info.DevId || ''
export const getAppVersion = () => info.AppVersion || ''
/** Such as "2.3.0". A build without the native module may be told its version when it is made. */
export const getAppVersionName = () => info.AppVersionName || process.env.EXPO_PUBLIC_VERSION_NAME || ''
export const getSN = () => info.SN || ''
export const getPlatformCode = () => (isIOS ? '01' : isAndroid ? '02' : isWeb ? '00' : '')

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

let appType = { key: '01', value: '商城app' }
export const getAppType = () => appType
export function setAppType(key: string, value: string) {
  appType = { key, value }
}

/** The product code: kind of app, platform and channel. */
export const getPcode = () => appType.key + getPlatformCode() + getDefaultChannelCode()

export const getDeviceId = async () => (info.getDeviceId ? info.getDeviceId() : getDevId())

export async function getSerialNumber() {
  if (!info.getSerialNumber) throw new Error('getSerialNumber not found')
  return info.getSerialNumber()
}

export async function isAccessibilityEnabled() {
  if (!info.isAccessibilityEnabled) throw new Error('isAccessibilityEnabled function not found')
  return info.isAccessibilityEnabled()
}

/** Opens the app's page in the system settings. */
export function openAppSettings() {
  if (isAndroid) info.openSettings?.()
}
