import {
  CommonActions,
  findFocusedRoute,
  type NavigationContainerRef,
  type ParamListBase,
  StackActions,
} from '@react-navigation/native'
import { goBackInHistory } from '@/platform/goBackInHistory'
import type { Opening, PageName } from './pages'

export type Params = Record<string, unknown>
/** A link within the mall: `{ path: '/shops/12/index' }`. */
type LinkTarget = {
  path: string
  /** Whether another app has opened the link. */
  isFromOutside?: boolean
}
/** The name of a route, or a link. */
export type Target = string | LinkTarget
export type Method = 'navigate' | 'push' | 'replace'
type CurrentRoute = { key?: string; name: PageName; params?: Params; path?: string }
/** Called before each navigation. Returns true if it has handled the navigation itself. */
export type NavIntercept = (target: Target, params: Params | undefined, method: Method) => boolean

type Navigator = NavigationContainerRef<ParamListBase>
let navigator: Navigator | null = null
let intercept: NavIntercept | undefined
/** Waits for the navigator. The first response may arrive before the pages are mounted, and redirect to sign-in. */
let awaited: (() => void) | undefined

/** Opens and closes pages, from any code. */
export const NavigationService = {
  setTopLevelNavigator(ref: Navigator | null) {
    navigator = ref
  },
  /** Runs a task as soon as the navigator is ready. A later task replaces one that is still waiting. */
  whenReady(task: () => void) {
    if (navigator?.isReady()) task()
    else awaited = task
  },
  /** Called when the navigator is ready. */
  begin() {
    awaited?.()
    awaited = undefined
  },
  setNavIntercept(next: NavIntercept | undefined) {
    intercept = next
  },
  navigate: opener('navigate'),
  /** Opens a new screen even if the route is already open. */
  push: opener('push'),
  replace: opener('replace'),
  /** For targets that are only known at runtime. The parameters are not type-checked. */
  open: go,
  goBack() {
    if (navigator?.canGoBack()) navigator.goBack()
    else if (!goBackInHistory()) NavigationService.startOver()
  },
  pop(count = 1) {
    if (navigator?.canGoBack()) navigator.dispatch(StackActions.pop(count))
    else if (!goBackInHistory()) NavigationService.startOver()
  },
  /** Goes back to this route's page further down the stack. If there is none, it replaces the current page. */
  popTo<Name extends PageName>(page: Name, ...[params]: Opening<Name>) {
    if (navigator?.isReady()) navigator.dispatch(StackActions.popTo(page, params))
  },
  /** Goes back if the given page is right below the current one, and opens it otherwise. */
  returnTo(page: string, params?: Params) {
    const { routes = [], index = 0 } = navigator?.getRootState() ?? {}
    const below = findFocusedRoute({ routes: routes.slice(0, index) })
    if (below?.name === page && JSON.stringify(below.params) === JSON.stringify(params)) NavigationService.goBack()
    else go('navigate', page, params)
  },
  /** Changes the URL of the current page, so that a reload shows the same content. */
  replaceParams(params: Params) {
    if (navigator?.isReady()) navigator.dispatch(CommonActions.replaceParams(params))
  },
  /** Resets the stack to the home page. */
  startOver() {
    if (navigator?.isReady()) navigator.reset({ index: 0, routes: [{ name: 'Main' }] })
  },
  back: () => NavigationService.goBack(),
  canGoBack: () => navigator?.canGoBack() ?? false,
  getParams: (): Params => NavigationService.getCurrentNav()?.params ?? {},
  /** Whether the current page belongs to the given navigator. */
  isIn(name: string) {
    const { routes = [], index = 0 } = navigator?.getRootState() ?? {}
    return routes[index]?.name === name
  },
  getCurrentNav(): CurrentRoute | undefined {
    return navigator?.isReady() ? (navigator.getCurrentRoute() as CurrentRoute | undefined) : undefined
  },
}

/** Opens a page with type-checked parameters, or a link within the mall. */
function opener(method: Method) {
  return <To extends PageName | LinkTarget>(target: To, ...[params]: To extends PageName ? Opening<To> : [params?: Params]) =>
    go(method, target, params)
}

function go(method: Method, target: Target, params?: Params) {
  if (intercept?.(target, params, method) || typeof target !== 'string') return
  const action = method === 'navigate' ? CommonActions.navigate(target, params) : StackActions[method](target, params)
  NavigationService.whenReady(() => navigator?.dispatch(action))
}
