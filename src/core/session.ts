import { AppState } from 'react-native'
import { notify } from '@/kit/notify'
import { appCache } from '@/platform/appCache'
import { otherTabs } from '@/platform/otherTabs'
import { beforeRenewal } from '@/platform/renewDocument'
import { storage, tabStorage } from '@/platform/storage'
import {
  commonData,
  fetchDue,
  forget,
  keptByPages,
  obtain,
  personalEntries,
  readKept,
  refresh,
  refreshAnew,
  sessionNumber,
  type User,
  useCommonData,
  watch,
  writeKept,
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

/** Who is served: undefined until the mall has said so, null for a guest, else the buyer. */
export const currentUser = () => known(commonData().user)
export const useUser = () => known(useCommonData().user)

const known = (user?: User) => user && (isSignedIn(user) ? user : null)
const isSignedIn = (user: User): user is User & { id: number } => !!user.id
const userId = () => {
  const user = currentUser()
  return user ? user.id : user
}

/** Whether somebody was signed in who no longer is, without having said so. */
export const hasSessionEnded = () => currentUser() === null && owner !== undefined

/** The buyer's roles, for what would go wrong without them: waits for them, and fails while the mall cannot say. */
export async function knownRole() {
  const identity = await obtain('userIdentity')
  if (identity?.roleList) return identity.roleList
  const error = new RequestError('request.empty', '账号信息加载失败，请稍后重试')
  notify(error.message)
  throw error
}

/** Who was signed in last: the open pages are his, also while he has to sign in again. */
let owner: number | undefined
export const pagesOwner = () => owner
/** The same, also from before the client was closed: what the device has kept is his. */
let keeper: number | undefined
const KEEPER = 'buyer'

/** Whoever stores or fetches the user, a session ends and begins here. */
watch(userId, (id, before) => {
  if (id === undefined) return
  if (!isFollowing) otherTabs.tell(id)
  if (before !== undefined) void beginSession()
  if (before && !id) {
    void clearAlias()
    void refresh('routeController', current => ({ ...current, showAuth: true }))
  }
  if (!id) return
  if (owner && id !== owner) {
    clearPages()
    if (before) notify('登录账号已切换')
  } else if (keeper && id !== keeper) clearKept()
  owner = id
  keeper = id
  storage.set(KEEPER, String(id)).catch(() => {})
})

/** What is somebody's own is asked for anew; after a sign-in also who that is. */
async function beginSession(isUnknown = false) {
  void refresh('session', (number = 0) => number + 1)
  forget([...(isUnknown ? ['user' as const] : []), ...personalEntries()])
  await Promise.all([fetchDue(), fetchDue(NavigationService.getCurrentNav()?.name)])
}

/** Nothing is left of who was served before: neither his pages and the way back to them, nor what they have kept. */
function clearPages() {
  clearKept()
  NavigationService.startOver()
  setWayBack({})
}

/** Neither his words and where he had goods sent, nor the files that he has opened. */
function clearKept() {
  forget(keptByPages())
  const clearStore = async () => {
    await storage.removeMultiple((await storage.getKeys()).filter(key => /his(tory)?$|^addressObj$/i.test(key)))
    appCache?.clearFiles()
  }
  clearStore().catch(() => {})
}

/** Before the client loads itself anew: an order that is under way goes on afterwards. */
beforeRenewal(() => tabStorage.set('carried', JSON.stringify({ owner, kept: writeKept() })))

export async function takeUp() {
  keeper = Number(await storage.get(KEEPER)) || undefined
  const carried = await tabStorage.get('carried')
  if (!carried) return
  await tabStorage.set('carried', '')
  const { owner: before, kept } = JSON.parse(carried)
  owner = before
  readKept(kept)
}

/** Keeps up with what other tabs do, and with what has happened while nobody looked. */
export function followSession() {
  otherTabs.listen(news => {
    if (news === 'signedOut') forgetBuyer()
    else if (news !== userId()) void follow()
  })
  AppState.addEventListener('change', state => state === 'active' && lookAgain())
}

/** All tabs have heard the same, and ask for themselves: those that told each other what they find would never end. */
async function follow() {
  isFollowing = true
  try {
    await lookAgain()
  } finally {
    isFollowing = false
  }
}
let isFollowing = false

async function lookAgain() {
  await refreshAnew(['user'])
  // Somebody has signed in elsewhere.
  if (currentUser() && !isSigningIn && NavigationService.getCurrentNav()?.name === 'Login') await enter()
}

/** Asks the mall. False when another buyer has signed in than the one whose page this was; while the mall cannot say, it is his. */
export async function isStillServed() {
  const before = owner
  await refreshAnew(['user'])
  return !before || before === owner
}

/** A request was refused for want of a session. */
export async function unauthorized(error: RequestError, _response: Response, options: RequestOptions) {
  const isLate = options.session !== sessionNumber()
  // Who has signed in since the request left is not meant.
  if (isLate && currentUser()) return
  if (!isLate && currentUser() !== null) await refresh('user', {})
  if (options.preventToLogin) return
  await loginIntercept()
  if (options.quiet === false) notify(getMessage(error, '未登录'), 'fail')
}

/** Remembers where the buyer is, and opens the sign-in page. Also called by pages whose action needs a signed-in user. */
export async function loginIntercept() {
  const route = NavigationService.getCurrentNav()
  if (!route) return NavigationService.whenReady(loginIntercept)
  if (route.name === 'Login') return
  await rememberPage()
  if (WITHOUT_LOGIN_ROUTES.includes(route.name)) return
  const method = WITHOUT_REPLACE_ROUTES.includes(route.name) ? 'navigate' : 'replace'
  NavigationService[method]('Auth', { screen: 'Login' })
}

/** Signing in will lead back to the page that is open. */
export async function rememberPage() {
  const route = NavigationService.getCurrentNav()
  if (route && route.name !== 'Login') await setWayBack({ routeName: route.name, params: route.params, userId: owner })
}

/** Pages that a guest may go on looking at when a request needs a signed-in user. */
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
/** Pages that stay below the sign-in page; any other is replaced by it. */
export const WITHOUT_REPLACE_ROUTES: PageName[] = ['Search', 'Home', 'Category', 'Activity']
/** Pages that ask no guest to sign in: besides these the ways in, and what has to be agreed to there. */
export const GUEST_ROUTES: PageName[] = [
  ...WITHOUT_LOGIN_ROUTES,
  ...WITHOUT_REPLACE_ROUTES,
  ...(['SignIn', 'ForgetPassword', 'Content', 'Article'] as const),
]

/** For a press that only a signed-in user can do something with, on whatever page: signing in leads back to it. */
export async function askToSignIn() {
  await loginIntercept()
  NavigationService.navigate('Auth', { screen: 'Login' })
}

/** What every way of signing in ends with: the client learns who it serves, and goes back to where that was asked. */
export async function loginOk() {
  isSigningIn = true
  await beginSession(true)
  if (currentUser() === undefined) await refreshAnew(['user'])
  await enter()
  isSigningIn = false
}
let isSigningIn = false

async function enter() {
  const user = currentUser()
  if (user) await addAlias({ aliasName: String(user.id) })
  // Pages of somebody else are gone by now, and the sign-in with them.
  if (NavigationService.isIn('Auth')) await jumpOutLogin()
  // Now the sign-in pages may leave the stack.
  await refresh('routeController', current => ({ ...current, showAuth: false }))
}

/** To be called once the mall has signed the buyer out, or deleted his account: nothing of his stays, in any tab. */
export function signedOut() {
  otherTabs.tell('signedOut')
  forgetBuyer()
}

function forgetBuyer() {
  void refresh('user', {})
  clearPages()
  owner = undefined
  keeper = undefined
  storage.remove(KEEPER).catch(() => {})
}

type WayBack = {
  routeName?: string
  params?: Params
  /** Whose page it is; a guest's is open to everybody. */
  userId?: number
}

/** Where signing in leads. A store that is full or switched off costs the way back, not the sign-in. */
export const setWayBack = (way: WayBack) => tabStorage.set('authorized_from', JSON.stringify(way)).catch(() => {})

/** Opens the page that sent the buyer to sign in, else the home page. */
async function jumpOutLogin() {
  const { routeName = 'Home', params, userId: itsOwner } = read(await tabStorage.get('authorized_from').catch(() => null))
  setWayBack({})
  if (itsOwner && itsOwner !== userId()) clearPages()
  else NavigationService.returnTo(routeName, params)
}

function read(stored?: string | null): WayBack {
  try {
    return JSON.parse(stored || '{}') ?? {}
  } catch {
    return {}
  }
}
