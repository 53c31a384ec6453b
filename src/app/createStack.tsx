import { useNavigationState } from '@react-navigation/native'
import { createNativeStackNavigator } from '@react-navigation/native-stack'
import type { ReactNode } from 'react'
import { depthOf, PageDepth } from '@/kit/layers/WhileNear'

/** Screens above each other, without headers: pages draw their own. */
export const createStack = () => {
  const { Navigator, Screen } = createNativeStackNavigator()
  return {
    Screen,
    Navigator: ({ initialRouteName, children }: { initialRouteName?: string; children: ReactNode }) => (
      <Navigator
        initialRouteName={initialRouteName}
        screenOptions={{ headerShown: false, animation: 'slide_from_right', animationTypeForReplace: 'push' }}
        screenLayout={({ route, children }) => <Depth page={route.key}>{children}</Depth>}
      >
        {children}
      </Navigator>
    ),
  }
}

/** A page keeps all that it shows: phones would let it shrink otherwise, and lose its place. Only one far below is let go. */
function Depth({ page, children }: { page: string; children: ReactNode }) {
  const isGone = useNavigationState(({ routes, index }) => {
    const at = routes.findIndex(({ key }) => key === page)
    return at >= 0 && depthOf(index - at) === 'gone'
  })
  return <PageDepth value={isGone ? 'gone' : 'near'}>{children}</PageDepth>
}
