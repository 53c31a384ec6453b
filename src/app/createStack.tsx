import { useNavigationState } from '@react-navigation/native'
import { createNativeStackNavigator } from '@react-navigation/native-stack'
import type { ComponentProps, ReactNode } from 'react'
import { depthOf, PageDepth } from '@/kit/layers/PageDepth'

/** Screens above each other, without headers: pages draw their own. */
export const createStack = () => {
  const { Navigator, Screen } = createNativeStackNavigator()
  return {
    Screen,
    Navigator: (given: ComponentProps<typeof Navigator>) => (
      <Navigator
        {...given}
        screenOptions={{ headerShown: false, animation: 'slide_from_right', animationTypeForReplace: 'push' }}
        screenLayout={({ route, children }) => <Depth page={route.key}>{children}</Depth>}
      />
    ),
  }
}

function Depth({ page, children }: { page: string; children: ReactNode }) {
  const depth = useNavigationState(({ routes, index }) => {
    const at = routes.findIndex(({ key }) => key === page)
    // One that is just being left stands there no more.
    return at < 0 ? 'near' : depthOf(index - at)
  })
  return <PageDepth value={depth}>{children}</PageDepth>
}
