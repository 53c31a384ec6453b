import { isAndroid, isIOS, isWeb } from '@/platform/flags'
import { nativeModule } from '@/platform/nativeModule'
import { uuid } from '@/platform/uuid'
import { version } from '@/platform/version'

/** What the app's own module on phones knows of the app and the device. Its constants are texts, "" where it has none. */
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
  // Android alone has these.
  getConnectionQuality: () => string
  getNetSpeed: () => string
}

const info: Partial<AppInfo> = nativeModule('VexaAppInfoNoPromissModule') ?? {}

export const getAppVersionName = () => info.AppVersionName || version
/** The build's number, beside its name. */
export const getAppVersion = () => info.AppVersion || (isWeb ? '1' : '')

/** Where the app came from: the store, or whoever hands it out. */
export const getDefaultChannelCode = () => info.DefaultChannelCode || '0000'
export const getDefaultChannelValue = () => info.DefaultChannelValue || (isWeb ? 'web' : 'unknow')

// What tells a device apart is personal: nobody may ask for it before the consent.

let visit: string | undefined
/** A browser gets another one with each page load. */
export const getDevId = () => {
  if (isWeb) visit ??= uuid()
  return info.DevId || visit || ''
}
export const getDeviceId = async () => (info.getDeviceId ? info.getDeviceId() : getDevId())
export const getSN = () => info.SN || ''
export const getSerialNumber = async () => ask('getSerialNumber')

export const isAccessibilityEnabled = async () => ask('isAccessibilityEnabled')

export const getNetWorkQuality = () => onAndroid('getNetWorkQuality', info.getConnectionQuality)
export const getNetWorkSpeed = () => onAndroid('getNetWorkSpeed', info.getNetSpeed)

export const getAppInfos = () => ({
  channelCode: getDefaultChannelCode(),
  channelValue: getDefaultChannelValue(),
  devId: getDevId(),
  appVersion: getAppVersion(),
  appVersionName: getAppVersionName(),
  sn: getSN(),
  netWorkQuality: info.getConnectionQuality?.(),
})

export const getPlatformCode = () => (isIOS ? '01' : isAndroid ? '02' : isWeb ? '00' : '')

/** Which of the company's apps this is. */
let appType = { key: '01', value: '商城app' }
export const getAppType = () => appType
export const setAppType = (key: string, value: string) => {
  appType = { key, value }
}
/** App, platform and channel in one code: "01020000". */
export const getPcode = () => appType.key + getPlatformCode() + getDefaultChannelCode()

function ask<Name extends 'getSerialNumber' | 'isAccessibilityEnabled'>(name: Name) {
  const call = info[name]
  if (!call) throw new Error(`${name} not found`)
  return call() as ReturnType<AppInfo[Name]>
}

function onAndroid(name: string, call?: () => string) {
  if (!isAndroid) throw new Error(`ios do not support ${name}()`)
  return call?.()
}
