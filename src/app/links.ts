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
import { aliasMainRoutes, authRoutes, businessRoutes, mainRoutes, type Route } from './routes'

/** Groups hold screens of their own. */
type Screens = Record<string, NavigatorScreenParams<ParamListBase>>
export type LinkState = PartialState<NavigationState>

const toScreens = (routes: Record<string, Route>) =>
  Object.fromEntries(Object.entries(routes).map(([key, { path }]) => [key, { path }]))

/** Which URL path opens which page. */
export const linkConfig: NonNullable<LinkingOptions<Screens>['config']> = {
  screens: {
    Main: { screens: toScreens(mainRoutes) },
    Auth: { screens: toScreens(authRoutes) },
    AliasMain: { screens: toScreens(aliasMainRoutes) },
    ...toScreens(businessRoutes),
  },
}

/**
 * The navigation state for a link path. A path without a route is a page that somebody designed on the server, and
 * so are the paths of the four tabs when an app is asked for them.
 */
export function resolvePath(path: string): LinkState {
  const state = path.replace(/^\/|\?.*$/g, '') ? getStateFromPath(path, linkConfig) : undefined
  const routes = state?.routes.filter(route => !isNative || route.name !== 'Main') ?? []
  return routes.length ? { routes } : { routes: [{ name: 'Activity', params: { path } }] }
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
    : getPathFromState(withPlainParams(state), options)

type AnyState = Parameters<typeof getPathFromState>[0]

function withPlainParams(state: AnyState): AnyState {
  const routes = state.routes.map(route => ({
    ...route,
    params: route.params && Object.fromEntries(Object.entries(route.params).filter(([, value]) => isPlain(value))),
    state: route.state && withPlainParams(route.state),
  }))
  return { ...state, routes } as AnyState
}

const isPlain = (value: unknown) => ['string', 'number', 'boolean'].includes(typeof value)
