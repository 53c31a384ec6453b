import { useNavigationState } from '@react-navigation/native'
import { createNativeStackNavigator } from '@react-navigation/native-stack'
import type { ComponentProps, ReactNode } from 'react'
import { depthOf, PageDepth } from '@/kit/layers/PageDepth'

/** A stack of screens without headers: pages render their own. */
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
    // A page that is being closed is no longer in the stack.
    return at < 0 ? 'near' : depthOf(index - at)
  })
  return <PageDepth value={depth}>{children}</PageDepth>
}
