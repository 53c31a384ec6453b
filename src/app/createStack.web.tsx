import {
  createNavigatorFactory,
  type DefaultNavigatorOptions,
  type ParamListBase,
  type StackNavigationState,
  StackRouter,
  type StackRouterOptions,
  useNavigationBuilder,
} from '@react-navigation/native'
import { useLayoutEffect, useState } from 'react'
import { StyleSheet } from 'react-native'
import { Box } from '@/kit/Box'
import { depthOf, PageDepth } from '@/kit/layers/PageDepth'
import { useReducedMotion } from '@/kit/useReducedMotion'

/** The browser's stack: the pages below stay, hidden, so that going back finds them where they were left. */
export const createStack = createNavigatorFactory(StackNavigator)

function StackNavigator(
  options: DefaultNavigatorOptions<
    ParamListBase,
    undefined,
    StackNavigationState<ParamListBase>,
    object,
    Record<string, never>,
    unknown
  >,
) {
  const { state, descriptors, render } = useNavigationBuilder(BrowserRouter, options)
  const isStill = useReducedMotion()
  /** Pages that another one has covered come back without entering again. */
  const [covered] = useState(() => new Set<string>())
  const shown = state.routes[state.index]?.key ?? ''
  useReturnOfFocus(shown)
  return render(
    state.routes.map((route, index) => {
      const depth = depthOf(state.index - index)
      if (index < state.index) covered.add(route.key)
      // Tabs would forget which one is shown.
      if (depth === 'gone' && !route.state) return null
      return (
        <Box
          key={route.key}
          style={[
            StyleSheet.absoluteFill,
            index < state.index && styles.below,
            index > 0 && !isStill && !covered.has(route.key) && styles.entering,
          ]}
        >
          <PageDepth value={depth}>{descriptors[route.key]?.render()}</PageDepth>
        </Box>
      )
    }),
  )
}

/** Who goes by keys or listens comes back to where he left a page, not to its beginning. */
function useReturnOfFocus(page: string) {
  const [left] = useState(() => new Map<string, HTMLElement>())
  useLayoutEffect(() => {
    left.get(page)?.focus({ preventScroll: true })
    const remember = ({ target }: FocusEvent) => {
      if (target instanceof HTMLElement && target.matches(':focus-visible') && !target.closest('[role=dialog]'))
        left.set(page, target)
    }
    document.addEventListener('focusin', remember)
    return () => document.removeEventListener('focusin', remember)
  }, [page])
}

/** A step back may lead to before a sign-in, when other pages could be opened than now: what is still among them is shown. */
function BrowserRouter(options: StackRouterOptions): ReturnType<typeof StackRouter> {
  const router = StackRouter(options)
  return {
    ...router,
    getStateForAction(state, action, config) {
      if (action.type !== 'RESET' || action.payload?.stale !== false) return router.getStateForAction(state, action, config)
      const { routeNames } = state
      const known = action.payload.routes.filter(({ name }) => routeNames.includes(name))
      const routes = known.length ? known : [{ name: 'Main' }]
      const payload = { ...action.payload, routeNames, routes, index: routes.length - 1 }
      return router.getStateForAction(state, { ...action, payload }, config)
    },
  }
}

const styles = StyleSheet.create({
  below: { display: 'none' },
  entering: {
    animationKeyframes: { from: { transform: 'translateX(24px)' }, to: { transform: 'none' } },
    animationDuration: '200ms',
    animationTimingFunction: 'ease-out',
  } as object,
})
