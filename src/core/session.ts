import { AppState } from 'react-native'
import { notify } from '@/kit/notify'
import { appCache } from '@/platform/appCache'
import { otherTabs } from '@/platform/otherTabs'
import { beforeReload } from '@/platform/reloadPage'
import { storage, tabStorage } from '@/platform/storage'
import {
  clearEntries,
  commonData,
  fetchDue,
  pageEntries,
  personalEntries,
  refetch,
  refresh,
  restorePageEntries,
  serializePageEntries,
  sessionNumber,
  type User,
  useCommonData,
  waitForEntry,
  watch,
} from './commonData'
import { NavigationService, type Params } from './navigation'
import type { PageName } from './pages'
import { addAlias, clearAlias } from './push'
import { getMessage, RequestError, type RequestOptions } from './request'

declare module './commonData' {
  interface CommonDataEntries {
    /** Whether the sign-in pages stay in the stack while a user is signed in. */
    routeController: { showAuth: boolean }
  }
}

/** The current user: null for a guest, undefined until the backend has responded. */
export const currentUser = () => knownUser(commonData().user)
export const useUser = () => knownUser(useCommonData().user)

const knownUser = (user?: User) => user && (isSignedIn(user) ? user : null)
const isSignedIn = (user: User): user is User & { id: number } => !!user.id
const userId = () => {
  const user = currentUser()
  return user ? user.id : user
}

/** Whether a user's session has expired. Signing out does not count. */
export const hasSessionExpired = () => currentUser() === null && pagesUserId !== undefined

/**
 * The user's roles, for code that would go wrong without them. Waits for the roles, and rejects if the backend does not provide
 * them.
 */
export async function requireRoles() {
  const identity = await waitForEntry('userIdentity')
  if (identity?.roleList) return identity.roleList
  const error = new RequestError('request.empty', '账号信息加载失败，请稍后重试')
  notify(error.message)
  throw error
}

/** Id of the user who was signed in last. The open pages belong to this user, even after the session has expired. */
let pagesUserId: number | undefined
export const lastUserId = () => pagesUserId
/** The same, but also from before the app was closed. The data on the device belongs to this user. */
let storageUserId: number | undefined
const STORAGE_USER_KEY = 'buyer'

/** Starts and ends the session, whatever code has changed the user. */
watch(userId, (id, before) => {
  if (id === undefined) return
  if (!isFollowing) otherTabs.tell(id)
  if (before !== undefined) void beginSession()
  if (before && !id) {
    void clearAlias()
    void refresh('routeController', current => ({ ...current, showAuth: true }))
  }
  if (!id) return
  if (pagesUserId && id !== pagesUserId) {
    clearPages()
    if (before) notify('登录账号已切换')
  } else if (storageUserId && id !== storageUserId) clearStoredData()
  pagesUserId = id
  storageUserId = id
  storage.set(STORAGE_USER_KEY, String(id)).catch(() => {})
})

/** Refetches the personal entries and, after a sign-in, the user as well. */
async function beginSession(isUnknown = false) {
  void refresh('session', (number = 0) => number + 1)
  clearEntries([...(isUnknown ? ['user' as const] : []), ...personalEntries()])
  await Promise.all([fetchDue(), fetchDue(NavigationService.getCurrentNav()?.name)])
}

/** Removes everything of the previous user: pages, the page to return to, and stored data. */
function clearPages() {
  clearStoredData()
  NavigationService.startOver()
  setReturnPage({})
}

/** Removes the data that pages have stored, including search histories, delivery addresses and opened attachments. */
function clearStoredData() {
  clearEntries(pageEntries())
  const clearStore = async () => {
    await storage.removeMultiple((await storage.getKeys()).filter(key => /his(tory)?$|^addressObj$/i.test(key)))
    appCache?.clearFiles()
  }
  clearStore().catch(() => {})
}

/** Preserves an order in progress when the app reloads itself. */
beforeReload(() => tabStorage.set('carried', JSON.stringify({ owner: pagesUserId, kept: serializePageEntries() })))

export async function restoreSession() {
  storageUserId = Number(await storage.get(STORAGE_USER_KEY)) || undefined
  const carried = await tabStorage.get('carried')
  if (!carried) return
  await tabStorage.set('carried', '')
  const { owner: before, kept } = JSON.parse(carried)
  pagesUserId = before
  restorePageEntries(kept)
}

/** Follows changes of the session in other tabs, and those that happened while the app was in the background. */
export function followSession() {
  otherTabs.listen(news => {
    if (news === 'signedOut') clearUser()
    else if (news !== userId()) void follow()
  })
  AppState.addEventListener('change', state => state === 'active' && recheckUser())
}

/**
 * Every tab receives the same message and asks the backend itself. If the tabs reported their results to each other, they would
 * never stop.
 */
async function follow() {
  isFollowing = true
  try {
    await recheckUser()
  } finally {
    isFollowing = false
  }
}
let isFollowing = false

async function recheckUser() {
  await refetch(['user'])
  // The user has signed in elsewhere.
  if (currentUser() && !isSigningIn && NavigationService.getCurrentNav()?.name === 'Login') await finishSignIn()
}

/**
 * Refetches the user. Returns false if somebody else has signed in since the page was opened. Without a response, the user counts
 * as unchanged.
 */
export async function isSameUser() {
  const before = pagesUserId
  await refetch(['user'])
  return !before || before === pagesUserId
}

/** Handles a request that was rejected because there is no session. */
export async function unauthorized(error: RequestError, _response: Response, options: RequestOptions) {
  const isLate = options.session !== sessionNumber()
  const wasGuest = currentUser() === null
  // The rejection does not apply to a user who has signed in since the request was sent.
  if (isLate && currentUser()) return
  if (!isLate && currentUser() !== null) await refresh('user', {})
  if (options.preventToLogin) return
  // A guest who has gone on no longer wants to sign in.
  if (wasGuest && options.page && options.page !== NavigationService.getCurrentNav()?.key) return
  await loginIntercept()
  if (options.quiet === false) notify(getMessage(error, '未登录'), 'fail')
}

/** Remembers the current page and opens the sign-in page. Also for pages with an action that requires a signed-in user. */
export async function loginIntercept() {
  const route = NavigationService.getCurrentNav()
  if (!route) return NavigationService.whenReady(loginIntercept)
  if (route.name === 'Login') return
  await rememberPage()
  if (WITHOUT_LOGIN_ROUTES.includes(route.name)) return
  const method = WITHOUT_REPLACE_ROUTES.includes(route.name) ? 'navigate' : 'replace'
  NavigationService[method]('Auth', { screen: 'Login' })
}

/** Makes signing in return to the current page. */
export async function rememberPage() {
  const route = NavigationService.getCurrentNav()
  if (route && route.name !== 'Login') await setReturnPage({ routeName: route.name, params: route.params, userId: pagesUserId })
}

/** Pages that stay open when a request of a guest requires a signed-in user. */
export const WITHOUT_LOGIN_ROUTES: PageName[] = [
  'Search',
  'SearchPop',
  'WebPage',
  'ShopSearch',
  'Auth',
  'ApplyCoupon',
  'BindAccount',
  'ShopHome',
]
/** Pages that stay below the sign-in page. It replaces all others. */
export const WITHOUT_REPLACE_ROUTES: PageName[] = ['Search', 'Home', 'Category', 'Activity']
/** Pages that never ask a guest to sign in, including the sign-in pages and the agreements shown there. */
export const GUEST_ROUTES: PageName[] = [
  ...WITHOUT_LOGIN_ROUTES,
  ...WITHOUT_REPLACE_ROUTES,
  ...(['SignIn', 'ForgetPassword', 'Content', 'Article'] as const),
]
/** Pages that a guest can stay on after closing the sign-in page. */
export const OPEN_ROUTES: (PageName | 'AliasMain')[] = [
  'Main',
  'AliasMain',
  // A link may have opened a second sign-in page above the first.
  ...GUEST_ROUTES.filter(name => name !== 'Auth'),
  // These are only read.
  'ArticleCenter',
  'SearchArticles',
  'ContentCenter',
  'ContentNews',
  'ShopInfo',
  'ContactInfo',
  'About',
  // These offer to sign in, or are shared with everybody.
  'Cart',
  'ShopMap',
  'DistributionShop',
  'Posters',
  'PostersDetail',
]

/** For a button that requires a signed-in user, on any page. Signing in returns to that page. */
export async function askToSignIn() {
  await loginIntercept()
  NavigationService.navigate('Auth', { screen: 'Login' })
}

/** Completes every kind of sign-in: fetches the user and returns to the page that required it. */
export async function loginOk() {
  isSigningIn = true
  await beginSession(true)
  if (currentUser() === undefined) await refetch(['user'])
  await finishSignIn()
  isSigningIn = false
}
let isSigningIn = false

async function finishSignIn() {
  const user = currentUser()
  if (user) await addAlias({ aliasName: String(user.id) })
  // If the pages belonged to another user, they have already been removed, together with the sign-in pages.
  if (NavigationService.isIn('Auth')) await jumpOutLogin()
  // The sign-in pages can be removed from the stack now.
  await refresh('routeController', current => ({ ...current, showAuth: false }))
}

/** Must be called after the backend has signed the user out or deleted the account. Removes the user's data in every tab. */
export function clearSession() {
  otherTabs.tell('signedOut')
  clearUser()
}

function clearUser() {
  void refresh('user', {})
  clearPages()
  pagesUserId = undefined
  storageUserId = undefined
  storage.remove(STORAGE_USER_KEY).catch(() => {})
}

type ReturnPage = {
  routeName?: string
  params?: Params
  /** The user the page belongs to. A guest's page is open to everybody. */
  userId?: number
}

/** Sets the page that signing in returns to. A storage error must not prevent the sign-in. */
export const setReturnPage = (way: ReturnPage) => tabStorage.set('authorized_from', JSON.stringify(way)).catch(() => {})

/** Opens the page that required the sign-in, or the home page. */
async function jumpOutLogin() {
  const { routeName = 'Home', params, userId: pageUserId } = read(await tabStorage.get('authorized_from').catch(() => null))
  setReturnPage({})
  if (pageUserId && pageUserId !== userId()) clearPages()
  else NavigationService.returnTo(routeName, params)
}

function read(stored?: string | null): ReturnPage {
  try {
    return JSON.parse(stored || '{}') ?? {}
  } catch {
    return {}
  }
}
