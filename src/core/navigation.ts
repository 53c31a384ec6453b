import { CommonActions, type NavigationContainerRef, type ParamListBase, StackActions } from '@react-navigation/native'

export type Params = Record<string, unknown>
/** Where to go: a route's key, or a link of the mall (`{ path: '/shops/12/index' }`). */
export type Target = string | { path: string }
export type Method = 'navigate' | 'push' | 'replace'
export type CurrentRoute = { name: string; params?: Params; path?: string }
/** Looks at a navigation before it happens; true when it has dealt with it. */
export type NavIntercept = (target: Target, params: Params | undefined, method: Method) => boolean

type Navigator = NavigationContainerRef<ParamListBase>
let navigator: Navigator | null = null
let intercept: NavIntercept | undefined

/** Navigation for code that is not a screen. Every page goes through it. */
export const NavigationService = {
  setTopLevelNavigator(ref: Navigator | null) {
    navigator = ref
  },
  setNavIntercept(next: NavIntercept | undefined) {
    intercept = next
  },
  navigate: (target: Target, params?: Params) => go('navigate', target, params),
  /** Opens a new screen even where the route is open already. */
  push: (target: Target, params?: Params) => go('push', target, params),
  replace: (target: Target, params?: Params) => go('replace', target, params),
  goBack() {
    if (navigator?.canGoBack()) navigator.goBack()
    else NavigationService.navigate('Home')
  },
  pop(count = 1) {
    if (navigator?.canGoBack()) navigator.dispatch(StackActions.pop(count))
    else NavigationService.navigate('Home')
  },
  /** Back to this route's page further down; where there is none, it takes the place of the current page. */
  popTo(route: string, params?: Params) {
    if (navigator?.isReady()) navigator.dispatch(StackActions.popTo(route, params))
  },
  back: () => NavigationService.goBack(),
  canGoBack: () => navigator?.canGoBack() ?? false,
  getParams: (): Params => NavigationService.getCurrentNav()?.params ?? {},
  getCurrentNav(): CurrentRoute | undefined {
    return navigator?.isReady() ? (navigator.getCurrentRoute() as CurrentRoute | undefined) : undefined
  },
}

function go(method: Method, target: Target, params?: Params) {
  if (intercept?.(target, params, method) || typeof target !== 'string') return
  if (!navigator?.isReady()) return
  navigator.dispatch(method === 'navigate' ? CommonActions.navigate(target, params) : StackActions[method](target, params))
}
