import { createNativeStackNavigator } from '@react-navigation/native-stack'

/** Screens above each other, without headers: pages draw their own. */
export const createStack = () => {
  const { Navigator, Screen } = createNativeStackNavigator()
  return {
    Screen,
    Navigator: ({ initialRouteName, children }: { initialRouteName?: string; children: React.ReactNode }) => (
      <Navigator
        initialRouteName={initialRouteName}
        screenOptions={{ headerShown: false, animation: 'slide_from_right', animationTypeForReplace: 'push' }}
      >
        {children}
      </Navigator>
    ),
  }
}
