import type { NavigationAction, ParamListBase, Router, StackNavigationState } from '@react-navigation/native'
import type { PageName } from '@/core/pages'
import { GUEST_ROUTES, hasSessionEnded } from '@/core/session'

type State = StackNavigationState<ParamListBase>

/** What there is to read asks nobody who he is, either. */
const toRead: PageName[] = ['ArticleCenter', 'SearchArticles', 'ContentCenter', 'ContentNews', 'ShopInfo', 'ContactInfo', 'About']
/** Nor does what only offers to sign in, or is shared with everybody. */
const toVisit: PageName[] = ['Cart', 'ShopMap', 'DistributionShop', 'Posters', 'PostersDetail']
// A link that was opened over a sign-in may have led to another one.
const openToGuests = ['Main', 'AliasMain', ...GUEST_ROUTES, ...toRead, ...toVisit].filter(name => name !== 'Auth')

/**
 * Whose session has ended, and who closes the sign-in, comes to the nearest page below that is open to guests: each of his
 * own would ask him again.
 */
export const leaveSignIn = <Action extends NavigationAction>(router: Router<State, Action>): Partial<Router<State, Action>> => ({
  getStateForAction(state, action, options) {
    const next = router.getStateForAction(state, action, options)
    const isLeft = next && state.routes[state.index]?.name === 'Auth' && next.routes.length < state.routes.length
    if (!isLeft || !hasSessionEnded()) return next
    const index = next.routes.findLastIndex(({ name }) => openToGuests.includes(name))
    return index < 0
      ? { routes: [{ name: 'Main' }] }
      : ({ ...next, routes: next.routes.slice(0, index + 1), index } as typeof next)
  },
})
