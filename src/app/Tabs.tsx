import { createBottomTabNavigator } from '@react-navigation/bottom-tabs'
import { useCommonData } from '@/core/commonData'
import { useIntl } from '@/core/intl'
import { themes } from '@/kit/style'
import { storage } from '@/platform/storage'
import { lazyPage } from './lazyPage'
import { aliasMainRoutes, mainRoutes, type TabRoute } from './routes'
import { TabIcon } from './TabIcon'

const Tab = createBottomTabNavigator()

export const MainTab = () => <Tabs routes={mainRoutes} />
export const AliasMainTab = () => <Tabs routes={aliasMainRoutes} initialParams={{ businessType: 'o2o' }} />

/** A guest is asked to sign in before one of these is shown. */
const needsUser = /(TabCart|UserCenter)$/

function Tabs({ routes, initialParams }: { routes: Record<string, TabRoute>; initialParams?: { businessType: string } }) {
  const { user } = useCommonData()
  const { formatMessage } = useIntl()

  return (
    <Tab.Navigator
      screenOptions={{ headerShown: false, tabBarActiveTintColor: themes.$primaryColor, tabBarInactiveTintColor: themes.$colorTextNote }}
      screenListeners={({ navigation, route }) => ({
        tabPress(event) {
          if (user?.id || !needsUser.test(route.name)) return
          event.preventDefault()
          // Signing in leads back to the tab that was pressed.
          storage.set('authorized_from', JSON.stringify({ routeName: route.name })).then(() => navigation.navigate('Auth', { screen: 'Login' }))
        },
      })}
    >
      {Object.entries(routes).map(([name, { page, title, icon }]) => (
        <Tab.Screen
          key={name}
          name={name}
          component={lazyPage(page ?? notFound)}
          initialParams={initialParams}
          options={{
            title: formatMessage(title),
            tabBarIcon: ({ focused, size }) => <TabIcon name={icon} focused={focused} size={size} />,
          }}
        />
      ))}
    </Tab.Navigator>
  )
}

const notFound = () => import('./launch/Empty')
