import { readLink } from '@/core/links'
import { type NavIntercept, NavigationService, type Params } from '@/core/navigation'
import { GUEST_ROUTES, rememberPage, setReturnPage } from '@/core/session'
import { wechatAuthorize } from '@/core/wechatAuthorize'
import { isWeb, isWechat } from '@/platform/flags'
import { pageFromState, stateFromLink, stateFromPath } from './paths'
import { aliasMainRoutes, authRoutes, mainRoutes } from './routes'

/**
 * Lets every page navigate to tabs and sign-in pages as if they were in the root stack, and to links (`{ path }`) of the mall.
 * Links to other hosts, and paths without a route, open the page for designs from the server.
 */
export function createPathRouter(host: string, isGuest = false): NavIntercept {
  /** Inside WeChat, a guest signs in there first, unless the page or the tab is open to guests. */
  const authorize = (route: string, params?: Params) => {
    if (!isWechat || !isGuest || GUEST_ROUTES.some(name => name === route || name === params?.screen)) return false
    if (!(route in authRoutes)) void setReturnPage({ routeName: route, params })
    return wechatAuthorize()
  }

  // In browsers, opening a tab from a page adds a step to go back to.
  const tabMethod = isWeb ? 'push' : 'navigate'

  return (target, params, method) => {
    if (typeof target === 'string') {
      if (target === 'Login') void rememberPage()
      if (authorize(target, params)) return true
      const group = groupOf(target)
      if (!group) return false
      NavigationService.open(group === 'Auth' ? method : tabMethod, group, { screen: target, params })
      return true
    }

    if (target.isFromOutside) {
      // The open pages stay below, even another one with the same route.
      const page = pageFromState(stateFromLink(target.path))
      if (page) NavigationService.open(page.name === 'Main' ? 'navigate' : 'push', page.name, page.params)
      return true
    }
    const link = readLink(target.path, host)
    const found = link.kind === 'own' ? pageFromState(stateFromPath(link.path)) : undefined
    if (!found || found.name === 'Activity') NavigationService.open('push', 'Activity', { ...params, path: target.path })
    else if (authorize(found.name, found.params)) return true
    else if (method === 'replace') NavigationService.open('replace', found.name, found.params)
    else NavigationService.open(found.name === 'Main' ? tabMethod : 'push', found.name, found.params)
    return true
  }
}

function groupOf(route: string) {
  if (route in mainRoutes) return 'Main'
  if (route in aliasMainRoutes) return 'AliasMain'
  return route in authRoutes ? 'Auth' : undefined
}
