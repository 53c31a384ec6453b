import { getEnvAsync } from '@/core/environment'
import { NavigationService } from '@/core/navigation'
import { addNotificationListener, getRegistrationID, init, type PushNotification } from '@/core/push'
import { jumpTo } from '@/shared/page/jumpTo'

let isSetUp = false

/** Starts push messages, once a run and only after consent. Without the push service the client works as well. */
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

/** Opens what a tapped notification names, or the message center where it names nothing. */
async function openNotification({ notificationEventType, extras }: PushNotification = {}) {
  if (notificationEventType !== 'notificationOpened') return
  const redirect = readRedirect(extras?.redirect)
  if (redirect === undefined) return
  const { host } = await getEnvAsync()
  // A tap may have started the client: its first screen has to stand before another can open above it.
  do await new Promise(resolve => setTimeout(resolve, 200))
  while (!NavigationService.getCurrentNav())
  if (redirect) jumpTo({ path: redirect, host })
  else NavigationService.navigate('MessageCenter')
}

/** The link in a message, which may be a record or its JSON text; null for none, undefined for one that makes no sense. */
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
