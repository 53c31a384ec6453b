import { getEnvAsync } from '@/core/environment'
import { NavigationService } from '@/core/navigation'
import { addNotificationListener, getRegistrationID, init, type PushNotification } from '@/core/push'
import { jumpTo } from '@/shared/page/jumpTo'

let isSetUp = false

/** Starts push notifications, once per launch and only after consent. The app also works without the push service. */
export function setupPush() {
  if (isSetUp) return
  isSetUp = true
  try {
    init({ appKey: process.env.EXPO_PUBLIC_JPUSH_APP_KEY ?? '', channel: 'pelto', production: true })
    getRegistrationID(id => {
      if (__DEV__) console.log('id -> ', JSON.stringify(id))
    })
    addNotificationListener(openNotification)
  } catch (error) {
    console.error(error)
  }
}

/** Opens the page that a tapped notification links to, or the message centre if there is no link. */
async function openNotification({ notificationEventType, extras }: PushNotification = {}) {
  if (notificationEventType !== 'notificationOpened') return
  const redirect = readRedirect(extras?.redirect)
  if (redirect === undefined) return
  const { host } = await getEnvAsync()
  // The tap may have started the app. Its first screen has to be shown before another page can open above it.
  do await new Promise(resolve => setTimeout(resolve, 200))
  while (!NavigationService.getCurrentNav())
  if (redirect) jumpTo({ path: redirect, host })
  else NavigationService.navigate('MessageCenter')
}

/** The link in a message, which may be an object or its JSON text. Null if there is none, undefined if it is invalid. */
function readRedirect(redirect: unknown): string | null | undefined {
  if (redirect === undefined || redirect === null || redirect === '') return null
  if (typeof redirect === 'string') {
    try {
      return readRedirect(JSON.parse(redirect))
    } catch {
      return undefined
    }
  }
  if (typeof redirect !== 'object') return undefined
  if (!Object.keys(redirect).length) return null
  return 'url' in redirect && typeof redirect.url === 'string' && redirect.url ? redirect.url : undefined
}
