import {
  CommonActions,
  findFocusedRoute,
  type NavigationContainerRef,
  type ParamListBase,
  StackActions,
} from '@react-navigation/native'
import { goToPageBefore } from '@/platform/pageBefore'
import type { Opening, PageName } from './pages'

export type Params = Record<string, unknown>
/** A link of the mall: `{ path: '/shops/12/index' }`. */
type LinkTarget = {
  path: string
  /** Another app has opened it. */
  isFromOutside?: boolean
}
/** Where to go: a route's key, or a link. */
export type Target = string | LinkTarget
export type Method = 'navigate' | 'push' | 'replace'
type CurrentRoute = { key?: string; name: PageName; params?: Params; path?: string }
/** Looks at a navigation before it happens; true when it has dealt with it. */
export type NavIntercept = (target: Target, params: Params | undefined, method: Method) => boolean

type Navigator = NavigationContainerRef<ParamListBase>
let navigator: Navigator | null = null
let intercept: NavIntercept | undefined
/** What waits for the pages: a first answer may come before they stand, and lead to sign-in. */
let awaited: (() => void) | undefined

/** Navigation for code that is not a screen. Every page goes through it. */
export const NavigationService = {
  setTopLevelNavigator(ref: Navigator | null) {
    navigator = ref
  },
  /** Does something as soon as there are pages; the last thing asked for counts. */
  whenReady(task: () => void) {
    if (navigator?.isReady()) task()
    else awaited = task
  },
  /** The pages stand. */
  begin() {
    awaited?.()
    awaited = undefined
  },
  setNavIntercept(next: NavIntercept | undefined) {
    intercept = next
  },
  navigate: opener('navigate'),
  /** Opens a new screen even where the route is open already. */
  push: opener('push'),
  replace: opener('replace'),
  /** For what is known only while the client runs. */
  open: go,
  goBack() {
    if (navigator?.canGoBack()) navigator.goBack()
    else if (!goToPageBefore()) NavigationService.startOver()
  },
  pop(count = 1) {
    if (navigator?.canGoBack()) navigator.dispatch(StackActions.pop(count))
    else if (!goToPageBefore()) NavigationService.startOver()
  },
  /** Back to this route's page further down; where there is none, it takes the place of the current page. */
  popTo<Name extends PageName>(page: Name, ...[params]: Opening<Name>) {
    if (navigator?.isReady()) navigator.dispatch(StackActions.popTo(page, params))
  },
  /** Back to a page that may still lie right below the current one; else it is opened. */
  returnTo(page: string, params?: Params) {
    const { routes = [], index = 0 } = navigator?.getRootState() ?? {}
    const below = findFocusedRoute({ routes: routes.slice(0, index) })
    if (below?.name === page && JSON.stringify(below.params) === JSON.stringify(params)) NavigationService.goBack()
    else go('navigate', page, params)
  },
  /** The current page stays, under another address: a reload shows what it shows now. */
  replaceParams(params: Params) {
    if (navigator?.isReady()) navigator.dispatch(CommonActions.replaceParams(params))
  },
  /** The home page, with nothing to go back to. */
  startOver() {
    if (navigator?.isReady()) navigator.reset({ index: 0, routes: [{ name: 'Main' }] })
  },
  back: () => NavigationService.goBack(),
  canGoBack: () => navigator?.canGoBack() ?? false,
  getParams: (): Params => NavigationService.getCurrentNav()?.params ?? {},
  /** Whether the current page is one of this navigator's. */
  isIn(name: string) {
    const { routes = [], index = 0 } = navigator?.getRootState() ?? {}
    return routes[index]?.name === name
  },
  getCurrentNav(): CurrentRoute | undefined {
    return navigator?.isReady() ? (navigator.getCurrentRoute() as CurrentRoute | undefined) : undefined
  },
}

/** Opens a page with what it wants to be told, or a link of the mall. */
function opener(method: Method) {
  return <To extends PageName | LinkTarget>(target: To, ...[params]: To extends PageName ? Opening<To> : [params?: Params]) =>
    go(method, target, params)
}

function go(method: Method, target: Target, params?: Params) {
  if (intercept?.(target, params, method) || typeof target !== 'string') return
  const action = method === 'navigate' ? CommonActions.navigate(target, params) : StackActions[method](target, params)
  NavigationService.whenReady(() => navigator?.dispatch(action))
}
