import { useCommonData } from '@/core/commonData'
import { useEnv } from '@/core/environment'
import { NavigationService } from '@/core/navigation'
import { loginIntercept, useUser } from '@/core/session'
// Part of the initial bundle, because most launches open this page.
import '@/pages/home/Home'
import { useOnFocus } from '@/shared/reading/useOnFocus'
import { createStack } from './createStack'
import { lazyPage } from './lazyPage'
import { createPathRouter } from './pathRouter'
import { authRoutes, businessRoutes } from './routes'
import { signInRouter } from './signInRouter'
import { AliasMainTab, MainTab } from './Tabs'

const Stack = createStack()
const AuthStack = createStack()

/** All screens of the app, in one stack. */
export function Navigator({ startRoute }: { startRoute?: string }) {
  const user = useUser()
  const { routeController } = useCommonData()
  const { host } = useEnv()
  NavigationService.setNavIntercept(createPathRouter(host, user === null))

  return (
    <Stack.Navigator initialRouteName={startRoute} UNSTABLE_router={signInRouter}>
      <Stack.Screen name="Main" component={MainTab} />
      <Stack.Screen name="AliasMain" component={AliasMainTab} />
      {(!user || routeController?.showAuth) && <Stack.Screen name="Auth" component={Auth} />}
      {Object.entries(businessRoutes).map(([name, route]) => (
        <Stack.Screen
          key={name}
          name={name}
          getComponent={() => (route.isForBuyers && user === null && !route.page.loaded ? SignInFirst : lazyPage(route.page))}
        />
      ))}
    </Stack.Navigator>
  )
}

/**
 * Opens the sign-in without loading the page's chunk. Only while focused: a page in the background must not redirect the page
 * above it.
 */
function SignInFirst() {
  useOnFocus(loginIntercept)
  return null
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
