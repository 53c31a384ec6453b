import { AppState } from 'react-native'
import { Toast } from '@/kit/Toast'
import { otherTabs } from '@/platform/otherTabs'
import { tabStorage } from '@/platform/storage'
import { changeOwner, commonData, refresh, refreshAfterRunning, useCommonData, watch } from './commonData'
import type { User } from './commonDataItems'
import { NavigationService, type Params } from './navigation'
import { addAlias, clearAlias } from './push'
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

/** Who is served: undefined until the mall has said so, null for a guest. */
export const currentUser = () => known(commonData().user)
export const useUser = () => known(useCommonData().user)

const known = (user?: User) => user && (isSignedIn(user) ? user : null)
const isSignedIn = (user: User): user is User & { id: number } => !!user.id

/** What was asked for under another number is not for who is served now. */
export const sessionNumber = () => commonData().session

const userId = () => currentUser() && (currentUser()?.id ?? null)
/** As far as the mall has said; that it is not known for a moment changes nothing. */
let served = userId()
/** Who was signed in last: what pages hand over and keep is his, also while he has to sign in again. */
let owner = served
/** Done when the personal entries are the new user's. */
let handedOver: Promise<unknown> = Promise.resolve()

watch(userId, id => {
  if (id === undefined || id === served) return
  const isFirst = served === undefined
  served = id
  otherTabs.tell(id)
  if (!isFirst) {
    void refresh('session', (number = 0) => number + 1)
    handedOver = changeOwner({ isGuest: !id, isAnother: !!id && !!owner && id !== owner })
  }
  owner = id ?? owner
})

/** Keeps up with what other tabs do, and with what has happened while nobody looked. */
export function followSession() {
  otherTabs.listen(id => id !== served && askWhoIsServed())
  AppState.addEventListener('change', state => state === 'active' && askWhoIsServed())
}

/** False when it is no longer the same user. While the mall cannot say, it is. */
export async function askWhoIsServed() {
  const before = sessionNumber()
  await refreshAfterRunning(['user'])
  if (before === sessionNumber()) return true
  if (!currentUser()) await signedOut()
  else if (NavigationService.getCurrentNav()?.name === 'Login') await loginOk()
  return false
}

/** A request was refused for want of a session. */
export async function unauthorized(error: RequestError, _response: Response, options: RequestOptions) {
  // Who has signed in since the request left is not meant.
  if (options.session !== sessionNumber() && currentUser()) return
  // A session that ended on the backend has ended here too, and the sign-in pages must be back before one is opened.
  if (currentUser()) await signedOut()
  if (options.preventToLogin) return
  await loginIntercept()
  if (options.quiet === false) Toast.fail(getMessage(error, '未登录'))
}

async function signedOut() {
  await clearAlias()
  await refresh('routeController', current => ({ ...current, showAuth: true }))
  await refresh('user', {})
}

/** Remembers where the buyer is, and opens the sign-in page. Also called by pages whose action needs a signed-in user. */
export async function loginIntercept() {
  const route = NavigationService.getCurrentNav()
  if (!route || route.name === 'Login') return
  await setWayBack({ routeName: route.name, params: route.params, userId: owner })
  if (WITHOUT_LOGIN_ROUTES.includes(route.name)) return
  const method = WITHOUT_REPLACE_ROUTES.includes(route.name) ? 'navigate' : 'replace'
  NavigationService[method]('Auth', { screen: 'Login' })
}

/** For a press that only a signed-in user can do something with, on whatever page: signing in leads back to it. */
export async function askToSignIn() {
  await loginIntercept()
  NavigationService.navigate('Auth', { screen: 'Login' })
}

/** What every way of signing in ends with: the client learns who it serves, and goes back to where that was asked. */
export async function loginOk() {
  await refreshAfterRunning(['user'], { isForgotten: true })
  await handedOver
  const user = currentUser()
  if (user) await addAlias({ aliasName: String(user.id) })
  await jumpOutLogin()
  // Now the sign-in pages may leave the stack.
  await refresh('routeController', current => ({ ...current, showAuth: false }))
}

type WayBack = {
  routeName?: string
  params?: Params
  /** Whose page it is; a guest's is open to everybody. */
  userId?: number | null
}

/** Where signing in leads. A store that is full or switched off costs the way back, not the sign-in. */
export const setWayBack = (way: WayBack) => tabStorage.set('authorized_from', JSON.stringify(way)).catch(() => {})

/** Opens the page that sent the buyer to sign in, else the home page. */
export async function jumpOutLogin() {
  const { routeName = 'Home', params, userId } = read(await tabStorage.get('authorized_from').catch(() => null))
  tabStorage.set('authorized_from', '').catch(() => {})
  const user = currentUser()
  if (userId && user && userId !== user.id) NavigationService.navigate('Home')
  else NavigationService.open('navigate', routeName, params)
}

function read(stored?: string | null): WayBack {
  try {
    return JSON.parse(stored || '{}') ?? {}
  } catch {
    return {}
  }
}
