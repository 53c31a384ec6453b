import { useCommonData } from '@/core/commonData'
import { useEnv } from '@/core/environment'
import { NavigationService } from '@/core/navigation'
import { useUser } from '@/core/session'
// Comes with the client itself: most starts lead there.
import '@/pages/home/Home'
import { createStack } from './createStack'
import { lazyPage } from './lazyPage'
import { leaveSignIn } from './leaveSignIn'
import { createPathRouter } from './pathRouter'
import { authRoutes, businessRoutes } from './routes'
import { AliasMainTab, MainTab } from './Tabs'

const Stack = createStack()
const AuthStack = createStack()

/** Every screen of the client, in one stack. */
export function Navigator({ startRoute }: { startRoute?: string }) {
  const user = useUser()
  const { routeController } = useCommonData()
  const { host } = useEnv()
  NavigationService.setNavIntercept(createPathRouter(host, user === null))

  return (
    <Stack.Navigator initialRouteName={startRoute} UNSTABLE_router={leaveSignIn}>
      <Stack.Screen name="Main" component={MainTab} />
      <Stack.Screen name="AliasMain" component={AliasMainTab} />
      {(!user || routeController?.showAuth) && <Stack.Screen name="Auth" component={Auth} />}
      {Object.entries(businessRoutes).map(([name, route]) => (
        <Stack.Screen key={name} name={name} getComponent={() => lazyPage(route.page)} />
      ))}
    </Stack.Navigator>
  )
}

function Auth() {
  return (
    <AuthStack.Navigator>
      {Object.entries(authRoutes).map(([name, route]) => (
        <AuthStack.Screen key={name} name={name} component={lazyPage(route.page)} />
      ))}
    </AuthStack.Navigator>
  )
}
