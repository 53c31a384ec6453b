import type { NavigationAction, ParamListBase, Router, StackNavigationState } from '@react-navigation/native'
import type { PageName } from '@/core/pages'
import { GUEST_ROUTES, hasSessionExpired } from '@/core/session'

type State = StackNavigationState<ParamListBase>

/** Pages that are only read do not require a signed-in user. */
const readingPages: PageName[] = [
  'ArticleCenter',
  'SearchArticles',
  'ContentCenter',
  'ContentNews',
  'ShopInfo',
  'ContactInfo',
  'About',
]
/** These pages do not require one either: they offer to sign in, or are shared with everybody. */
const publicPages: PageName[] = ['Cart', 'ShopMap', 'DistributionShop', 'Posters', 'PostersDetail']
// Without the sign-in page, because a link may have opened a second one above the first.
const openToGuests = ['Main', 'AliasMain', ...GUEST_ROUTES, ...readingPages, ...publicPages].filter(name => name !== 'Auth')

/**
 * If the session has expired and the user closes the sign-in page, goes back to the nearest page that is open to guests. Any
 * other page would ask the user to sign in again.
 */
export const signInRouter = <Action extends NavigationAction>(router: Router<State, Action>): Partial<Router<State, Action>> => ({
  getStateForAction(state, action, options) {
    const next = router.getStateForAction(state, action, options)
    const isLeft = next && state.routes[state.index]?.name === 'Auth' && next.routes.length < state.routes.length
    if (!isLeft || !hasSessionExpired()) return next
    const index = next.routes.findLastIndex(({ name }) => openToGuests.includes(name))
    return index < 0
      ? { routes: [{ name: 'Main' }] }
      : ({ ...next, routes: next.routes.slice(0, index + 1), index } as typeof next)
  },
})
