import {
  createNavigatorFactory,
  type DefaultNavigatorOptions,
  type ParamListBase,
  type StackNavigationState,
  StackRouter,
  type StackRouterOptions,
  useNavigationBuilder,
} from '@react-navigation/native'
import { type RefObject, useLayoutEffect, useRef, useState } from 'react'
import { StyleSheet, type View } from 'react-native'
import { Box } from '@/kit/Box'
import { depthOf, PageDepth } from '@/kit/layers/PageDepth'
import { themes } from '@/kit/style'
import { supportsFocusVisible } from '@/kit/supportsFocusVisible'
import { useReducedMotion } from '@/kit/useReducedMotion'

/** The stack for browsers. The pages below stay mounted but hidden, so that going back restores them as they were. */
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
  const top = useRef<Page>(null)
  const shown = state.routes[state.index]?.key ?? ''
  useSlideIn(top, shown, state.routes[state.index - 1]?.key)
  useRestoredFocus(top, shown)
  return render(
    state.routes.map((route, index) => {
      const depth = depthOf(state.index - index)
      // Tabs would forget which one is selected.
      if (depth === 'gone' && !route.state) return null
      const isBelow = index < state.index
      return (
        <Box
          key={route.key}
          ref={isBelow ? undefined : top}
          style={[StyleSheet.absoluteFill, styles.page, isBelow && styles.below]}
        >
          <PageDepth value={depth}>{descriptors[route.key]?.render()}</PageDepth>
        </Box>
      )
    }),
  )
}

type Page = View & HTMLDivElement

/** Slides a new page in over the previous one, which stays visible until it is covered. */
function useSlideIn(top: RefObject<Page | null>, shown: string, below?: string) {
  const isMotionReduced = useReducedMotion()
  const former = useRef<string>(undefined)
  useLayoutEffect(() => {
    const isOpened = below !== undefined && below === former.current
    former.current = shown
    const page = top.current
    const covered = page?.previousElementSibling
    if (!isOpened || isMotionReduced || !page || !(covered instanceof HTMLElement)) return
    const hide = () => void covered.style.removeProperty('display')
    covered.style.setProperty('display', 'flex')
    const slide = page.animate([{ transform: 'translateX(100%)' }, {}], { duration: 200, easing: 'ease-out' })
    slide.addEventListener('finish', hide)
    return () => {
      slide.cancel()
      hide()
    }
  }, [shown])
}

/** Restores keyboard and screen-reader focus when the user returns to a page. */
function useRestoredFocus(top: RefObject<Page | null>, shown: string) {
  const [lastFocused] = useState(() => new WeakMap<HTMLElement, HTMLElement>())
  useLayoutEffect(() => {
    const page = top.current
    if (!page) return
    lastFocused.get(page)?.focus({ preventScroll: true })
    const remember = ({ target }: FocusEvent) => {
      if (
        supportsFocusVisible &&
        target instanceof HTMLElement &&
        target.matches(':focus-visible') &&
        !target.closest('[role=dialog]')
      )
        lastFocused.set(page, target)
    }
    page.addEventListener('focusin', remember)
    return () => page.removeEventListener('focusin', remember)
  }, [shown])
}

/**
 * Going back may restore a state from before a sign-in, when other pages were available. Pages that no longer exist are removed
 * from it.
 */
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

// Classes, because `useSlideIn` overrides `display` inline and removes it again.
const styles = StyleSheet.create({
  // Covers the page below until the new page's code has loaded.
  page: { backgroundColor: themes.$colorBackground },
  below: { display: 'none' },
})
