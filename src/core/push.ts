import { AppState, DeviceEventEmitter } from 'react-native'
import { nativeModule } from '@/platform/nativeModule'

type PushSettings = { appKey: string; channel: string; production: boolean }
export type PushNotification = { notificationEventType?: string; extras?: { redirect?: unknown } }

/** The push service's module. Some calls have a name of their own on each platform; browsers have none of them. */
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

/** Starts the push service. Nothing may call it before the user has consented. */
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

/** Ties this phone to a user: messages for the user arrive here. */
export const addAlias = async ({ aliasName }: { aliasName: string }) =>
  attempt(() => service()?.setAlias({ sequence: 1, alias: aliasName }))

export const clearAlias = async () => attempt(() => service()?.deleteAlias({ sequence: 1 }))

/** Takes the number off the app's icon. */
export function clearBradge() {
  if (!isInitialised) return
  const none = { badge: 0, appBadge: 0 }
  attempt(() => service()?.setBadgeNumber?.(none))
  attempt(() => service()?.setBadge?.(none))
}

/** Clears the badge now and whenever the app comes to the front. */
export function autoClearBradge() {
  clearBradge()
  AppState.addEventListener('change', state => {
    if (state === 'active') clearBradge()
  })
}

/** Push is an extra: signing in and out work without it. */
function attempt(call: () => void) {
  try {
    call()
    return {}
  } catch {
    return null
  }
}
