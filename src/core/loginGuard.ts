import { Toast } from '@/kit/Toast'
import { storage } from '@/platform/storage'
import { commonData, refresh } from './commonData'
import { NavigationService } from './navigation'
import { clearAlias } from './push'
import { getMessage, type RequestError, type RequestOptions } from './request'

/** Pages that a guest may go on looking at when a request needs a signed-in user. */
export const WITHOUT_LOGIN_ROUTES = [
  'Search',
  'SearchPop',
  'WebPage',
  'ShopSearch',
  'Auth',
  'ApplyCoupon',
  'BindAccount',
  'ShopHome',
]
/** Pages that stay below the sign-in page; any other is replaced by it. */
export const WITHOUT_REPLACE_ROUTES = ['Search', 'Home', 'Category', 'Activity']

/** Remembers where the buyer is, and opens the sign-in page. Also called by pages whose action needs a signed-in user. */
export async function loginIntercept() {
  const route = NavigationService.getCurrentNav()
  if (!route || route.name === 'Login') return
  // A store that is full or switched off costs the way back, not the sign-in.
  await storage.set('authorized_from', JSON.stringify({ routeName: route.name, params: route.params })).catch(() => {})
  if (WITHOUT_LOGIN_ROUTES.includes(route.name)) return
  const method = WITHOUT_REPLACE_ROUTES.includes(route.name) ? 'navigate' : 'replace'
  NavigationService[method]('Auth', { screen: 'Login' })
}

/** A request was refused for want of a session. */
export async function unauthorized(error: RequestError, _response: Response, options: RequestOptions) {
  // A session that ended on the backend has ended here too, and the sign-in pages must be back before one is opened.
  if (commonData().user?.id) await signedOut()
  if (options.preventToLogin) return
  await loginIntercept()
  if (options.quiet === false) Toast.fail(getMessage(error, '未登录'))
}

/** Forgets who was signed in: role and identity decide prices and features, so they go too, and so do the user's messages. */
export async function signedOut() {
  await clearAlias()
  await refresh('routeController', current => ({ ...current, showAuth: true }))
  await refresh('role', [])
  await refresh('userIdentity', {})
  await refresh('user', {})
}
