import type { NavigationAction, ParamListBase, Router, StackNavigationState } from '@react-navigation/native'
import { hasSessionExpired, OPEN_ROUTES } from '@/core/session'

type State = StackNavigationState<ParamListBase>

/**
 * If the session has expired and the user closes the sign-in page, goes back to the nearest page that is open to guests. Any
 * other page would ask the user to sign in again.
 */
export const signInRouter = <Action extends NavigationAction>(router: Router<State, Action>): Partial<Router<State, Action>> => ({
  getStateForAction(state, action, options) {
    const next = router.getStateForAction(state, action, options)
    const isLeft = next && state.routes[state.index]?.name === 'Auth' && next.routes.length < state.routes.length
    if (!isLeft || !hasSessionExpired()) return next
    const index = next.routes.findLastIndex(({ name }) => OPEN_ROUTES.some(open => open === name))
    return index < 0
      ? { routes: [{ name: 'Main' }] }
      : ({ ...next, routes: next.routes.slice(0, index + 1), index } as typeof next)
  },
})
