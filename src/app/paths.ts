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

/** Groups hold screens of their own. */
type Screens = Record<string, NavigatorScreenParams<ParamListBase>>
export type LinkState = PartialState<NavigationState>

/** Which URL path opens which page. Only what is asked for: the navigation library takes long to look through all routes. */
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

/** In the apps, a page that links to one of these shows its design alone. */
const designedTabs = ['Home', 'Category']

/** The navigation state for a link path. A path without a route is a page that somebody designed on the server. */
export function resolvePath(path: string, isFromOutside = !isNative): LinkState {
  const pathname = path.replace(/\?.*$/, '')
  const state = /[^/]/.test(pathname)
    ? getStateFromPath(
        path,
        configOf((name, route) => (isFromOutside || !designedTabs.includes(name)) && matchPath(route, pathname)),
      )
    : undefined
  // A parameter that stands there twice would come as a list.
  const onlyFirst = (value: unknown) => (Array.isArray(value) ? value[0] : value)
  return state ? withParams(state, onlyFirst) : { routes: [{ name: 'Activity', params: { path } }] }
}

/** What the navigation container makes of a deep link, or of the address bar. */
export function openedState(link: string): LinkState {
  const { pathname, search } = formatUrl(link.startsWith('/') ? link : `/${link}`)
  return resolvePath((pathname === '/' ? '/index' : pathname) + search, true)
}

/** The page that a state leads to, as the navigation service takes it. */
export function pageOf(state: LinkState) {
  const action = getActionFromState(state)
  return action?.type === 'NAVIGATE' ? (action.payload as { name: string; params?: Params }) : undefined
}

/** The address of a page. Records and functions handed over in memory have no place in it. */
export function pathOf(state: LinkState | NavigationState) {
  const { routes, index = routes.length - 1 } = state
  // A reload of the maintenance notice starts the client again.
  if (routes[index]?.name === 'Upgrade') return '/index'
  const names = namesIn(state)
  return getPathFromState(
    withParams(state, onlyPlain),
    configOf(name => names.includes(name)),
  )
}

/** A page of a group that has not been drawn yet stands in the group's parameters. */
const namesIn = ({ routes }: LinkState | NavigationState): unknown[] =>
  routes.flatMap(({ name, params, state }) => [name, (params as { screen?: string })?.screen, ...(state ? namesIn(state) : [])])

/** Only the parameters of which something is left. */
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
