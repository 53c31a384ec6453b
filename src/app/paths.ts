import {
  getActionFromState,
  getPathFromState,
  getStateFromPath,
  type LinkingOptions,
  type NavigationState,
  type NavigatorScreenParams,
  type ParamListBase,
  type PartialState,
} from '@react-navigation/native'
import { formatUrl } from '@/core/formatUrl'
import type { Params } from '@/core/navigation'
import { isNative } from '@/platform/flags'
import { aliasMainRoutes, authRoutes, businessRoutes, mainRoutes, matchPath, type Route } from './routes'

/** Groups contain screens of their own. */
type Screens = Record<string, NavigatorScreenParams<ParamListBase>>
export type LinkState = PartialState<NavigationState>

/** Maps URL paths to pages. Contains only the requested ones, because the navigation library is slow at searching all routes. */
function configOf(isAsked: (name: string, route: Route) => unknown): NonNullable<LinkingOptions<Screens>['config']> {
  const choose = (routes: Record<string, Route>) =>
    Object.fromEntries(
      Object.entries(routes).flatMap(([name, route]) => (isAsked(name, route) ? [[name, { path: route.path }]] : [])),
    )
  return {
    screens: {
      Main: { screens: choose(mainRoutes) },
      Auth: { screens: choose(authRoutes) },
      AliasMain: { screens: choose(aliasMainRoutes) },
      ...choose(businessRoutes),
    },
  }
}

/** In the apps, a page that links to one of these tabs opens only its design. */
const designedTabs = ['Home', 'Category']

/** The navigation state for the path of a link. A path without a route belongs to a page designed on the server. */
export function stateFromPath(path: string, isFromOutside = !isNative): LinkState {
  const pathname = path.replace(/\?.*$/, '')
  const state = /[^/]/.test(pathname)
    ? getStateFromPath(
        path,
        configOf((name, route) => (isFromOutside || !designedTabs.includes(name)) && matchPath(route, pathname)),
      )
    : undefined
  // A repeated parameter would be an array.
  const onlyFirst = (value: unknown) => (Array.isArray(value) ? value[0] : value)
  return state ? withParams(state, onlyFirst) : { routes: [{ name: 'Activity', params: { path } }] }
}

/** The navigation state for a deep link or for the address bar. */
export function stateFromLink(link: string): LinkState {
  const { pathname, search } = formatUrl(link.startsWith('/') ? link : `/${link}`)
  return stateFromPath((pathname === '/' ? '/index' : pathname) + search, true)
}

/** The page that a state leads to, in the format of the navigation service. */
export function pageFromState(state: LinkState) {
  const action = getActionFromState(state)
  return action?.type === 'NAVIGATE' ? (action.payload as { name: string; params?: Params }) : undefined
}

/** The URL of a page. Records and functions that were passed in memory are left out. */
export function pathFromState(state: LinkState | NavigationState) {
  const { routes, index = routes.length - 1 } = state
  // Reloading the maintenance notice restarts the app.
  if (routes[index]?.name === 'Upgrade') return '/index'
  const names = namesIn(state)
  return getPathFromState(
    withParams(state, onlyPlain),
    configOf(name => names.includes(name)),
  )
}

/** If a group has not rendered yet, its parameters name the page. */
const namesIn = ({ routes }: LinkState | NavigationState): unknown[] =>
  routes.flatMap(({ name, params, state }) => [name, (params as { screen?: string })?.screen, ...(state ? namesIn(state) : [])])

/** Changes every parameter, and removes those that become undefined. */
function withParams<State extends LinkState | NavigationState>(state: State, change: (value: unknown) => unknown): State {
  const changed = (params: object) =>
    Object.fromEntries(
      Object.entries(params)
        .map(([name, value]) => [name, change(value)] as const)
        .filter(([, value]) => value !== undefined),
    )
  const routes = state.routes.map(route => ({
    ...route,
    ...(route.params && { params: changed(route.params) }),
    ...(route.state && { state: withParams(route.state, change) }),
  }))
  return { ...state, routes }
}

const onlyPlain = (value: unknown) => (['string', 'number', 'boolean'].includes(typeof value) ? value : undefined)
