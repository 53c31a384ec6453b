import {
  createNavigatorFactory,
  type DefaultNavigatorOptions,
  type ParamListBase,
  type StackNavigationState,
  StackRouter,
  useNavigationBuilder,
} from '@react-navigation/native'
import { StyleSheet, View } from 'react-native'
import { PageDepth } from '@/kit/layers/WhileNear'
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
  const { state, descriptors, render } = useNavigationBuilder(StackRouter, options)
  const isStill = useReducedMotion()
  return render(
    state.routes.map(({ key }, index) => (
      <View
        key={key}
        style={[StyleSheet.absoluteFill, index < state.index && styles.below, index > 0 && !isStill && styles.entering]}
      >
        <PageDepth value={depthOf(state.index - index)}>{descriptors[key]?.render()}</PageDepth>
      </View>
    )),
  )
}

const depthOf = (pagesAbove: number) => (pagesAbove < 2 ? 'near' : pagesAbove <= PAGES_KEPT ? 'far' : 'gone')

/** As many steps back as anybody remembers. */
const PAGES_KEPT = 10

const styles = StyleSheet.create({
  below: { display: 'none' },
  entering: {
    animationKeyframes: { from: { transform: 'translateX(24px)', opacity: 0 }, to: { transform: 'none', opacity: 1 } },
    animationDuration: '200ms',
    animationTimingFunction: 'ease-out',
  } as object,
})
