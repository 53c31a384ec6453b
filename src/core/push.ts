import { AppState, DeviceEventEmitter } from 'react-native'
import { nativeModule } from '@/platform/nativeModule'

type PushSettings = { appKey: string; channel: string; production: boolean }
export type PushNotification = { notificationEventType?: string; extras?: { redirect?: unknown } }

/** The native push module. Some methods have a different name on each platform. Browsers do not have the module. */
type PushModule = {
  /** Android: the settings are part of the build. */
  init?: () => void
  setupWithConfig?: (settings: PushSettings) => void
  getRegistrationID?: (answer: (id: unknown) => void) => void
  getRegisterId?: (answer: (id: unknown) => void) => void
  setAlias: (alias: { sequence: number; alias: string }) => void
  deleteAlias: (request: { sequence: number }) => void
  setBadgeNumber?: (badge: Badge) => void
  setBadge?: (badge: Badge) => void
}
type Badge = { badge: number; appBadge: number }

const service = () => nativeModule<PushModule>('JPushModule')
let isInitialised = false

/** Starts the push service. Must not be called before the user has consented. */
export function init(settings: PushSettings) {
  isInitialised = true
  service()?.init?.()
  service()?.setupWithConfig?.(settings)
  clearBradge()
}

export function getRegistrationID(answer: (id: unknown) => void) {
  service()?.getRegistrationID?.(answer)
  service()?.getRegisterId?.(answer)
}

export const addNotificationListener = (listener: (notification?: PushNotification) => void) =>
  DeviceEventEmitter.addListener('NotificationEvent', listener)

/** Links this phone to a user, so that it receives the user's messages. */
export const addAlias = async ({ aliasName }: { aliasName: string }) =>
  attempt(() => service()?.setAlias({ sequence: 1, alias: aliasName }))

export const clearAlias = async () => attempt(() => service()?.deleteAlias({ sequence: 1 }))

export function clearBradge() {
  if (!isInitialised) return
  const none = { badge: 0, appBadge: 0 }
  attempt(() => service()?.setBadgeNumber?.(none))
  attempt(() => service()?.setBadge?.(none))
}

/** Clears the badge now and whenever the app becomes active. */
export function autoClearBradge() {
  clearBradge()
  AppState.addEventListener('change', state => {
    if (state === 'active') clearBradge()
  })
}

/** Push notifications are optional: signing in and out must work without them. */
function attempt(call: () => void) {
  try {
    call()
    return {}
  } catch {
    return null
  }
}
