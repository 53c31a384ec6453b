import {
  getPathFromState,
  getStateFromPath,
  type LinkingOptions,
  type NavigationState,
  type NavigatorScreenParams,
  type ParamListBase,
  type PartialState,
} from '@react-navigation/native'
import { formatUrl } from '@/core/formatUrl'
import { isNative } from '@/platform/flags'
import { aliasMainRoutes, authRoutes, businessRoutes, mainRoutes, matchPath, type Route } from './routes'

/** Groups hold screens of their own. */
type Screens = Record<string, NavigatorScreenParams<ParamListBase>>
export type LinkState = PartialState<NavigationState>

const toScreens = (routes: Record<string, Route>) =>
  Object.fromEntries(Object.entries(routes).map(([key, { path }]) => [key, { path }]))

const createConfig = (choose = toScreens): NonNullable<LinkingOptions<Screens>['config']> => ({
  screens: {
    Main: { screens: choose(mainRoutes) },
    Auth: { screens: choose(authRoutes) },
    AliasMain: { screens: choose(aliasMainRoutes) },
    ...choose(businessRoutes),
  },
})

/** Which URL path opens which page. */
export const linkConfig = createConfig()

/**
 * The navigation state for a link path. A path without a route is a page that somebody designed on the server, and
 * so are the paths of the four tabs when an app is asked for them.
 */
export function resolvePath(path: string): LinkState {
  const pathname = path.replace(/\?.*$/, '')
  // The navigation library takes long to look through all routes.
  const config = createConfig(routes =>
    toScreens(Object.fromEntries(Object.entries(routes).filter(([, route]) => matchPath(route, pathname)))),
  )
  const state = /[^/]/.test(pathname) ? getStateFromPath(path, config) : undefined
  const routes = state?.routes.filter(route => !isNative || route.name !== 'Main') ?? []
  // A parameter that stands there twice would come as a list.
  const onlyFirst = (value: unknown) => (Array.isArray(value) ? value[0] : value)
  return routes.length ? withParams({ routes }, onlyFirst) : { routes: [{ name: 'Activity', params: { path } }] }
}

/** What the navigation container makes of a deep link, or of the address bar. */
export function openedState(link: string): LinkState {
  const { pathname, search } = formatUrl(link.startsWith('/') ? link : `/${link}`)
  return resolvePath((pathname === '/' ? '/index' : pathname) + search)
}

/** The address of a page. Records and functions handed over in memory have no place in it. */
export const pathOf: typeof getPathFromState = (state, options) =>
  // A reload of the maintenance notice starts the client again.
  state.routes[state.index ?? state.routes.length - 1]?.name === 'Upgrade'
    ? '/index'
    : getPathFromState(withParams(state, onlyPlain), options)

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
