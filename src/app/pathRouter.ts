import { readLink } from '@/core/links'
import { type NavIntercept, NavigationService, type Params } from '@/core/navigation'
import { GUEST_ROUTES, rememberPage, setWayBack } from '@/core/session'
import { wechatAuthorize } from '@/core/wechatAuthorize'
import { isWeb, isWechat } from '@/platform/flags'
import { openedState, pageOf, resolvePath } from './paths'
import { aliasMainRoutes, authRoutes, mainRoutes } from './routes'

/**
 * Lets every page name a tab or a sign-in page as if it stood in the root stack, and go to a link (`{ path }`) of
 * the mall. Other hosts' links, and paths without a route, open the page for designs from the server.
 */
export function createPathRouter(host: string, isGuest = false): NavIntercept {
  /** Inside WeChat a guest signs in there first, unless the page, or the tab asked for, is open to guests. */
  const authorize = (route: string, params?: Params) => {
    if (!isWechat || !isGuest || GUEST_ROUTES.some(name => name === route || name === params?.screen)) return false
    if (!(route in authRoutes)) void setWayBack({ routeName: route, params })
    return wechatAuthorize()
  }

  // A browser keeps each tab that a page has led to as a step of its own to go back to.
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
      // What is open stays below, also where it is another page of the same kind.
      const page = pageOf(openedState(target.path))
      if (page) NavigationService.open(page.name === 'Main' ? 'navigate' : 'push', page.name, page.params)
      return true
    }
    const link = readLink(target.path, host)
    const found = link.kind === 'own' ? pageOf(resolvePath(link.path)) : undefined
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
