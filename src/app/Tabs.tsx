import {
  CommonActions,
  createNavigatorFactory,
  type DefaultNavigatorOptions,
  type ParamListBase,
  type TabNavigationState,
  TabRouter,
  useNavigationBuilder,
} from '@react-navigation/native'
import { useEffect, useState } from 'react'
import { StyleSheet, View } from 'react-native'
import { defineMessage, useIntl } from '@/core/intl'
import { NavigationService } from '@/core/navigation'
import { setReturnPage, useUser } from '@/core/session'
import { Box } from '@/kit/Box'
import { UnmountWhenFar } from '@/kit/layers/UnmountWhenFar'
import { Pressable } from '@/kit/Pressable'
import { createStyle } from '@/kit/style'
import { Text } from '@/kit/Text'
import { useInsets } from '@/kit/useInsets'
import { isWeb } from '@/platform/flags'
import { preloadChunk } from '@/shared/reading/loadChunk'
import { lazyPage } from './lazyPage'
import { aliasMainRoutes, businessRoutes, mainRoutes, type TabRoute } from './routes'
import { TabIcon } from './TabIcon'

type Opened = { route: { params?: { screen?: string } } }

export const MainTab = ({ route }: Opened) => <Tabs routes={mainRoutes} first={route.params?.screen} />
export const AliasMainTab = ({ route }: Opened) => (
  <Tabs routes={aliasMainRoutes} first={route.params?.screen} initialParams={{ businessType: 'o2o' }} />
)

const Tab = createNavigatorFactory(TabNavigator)()

type TabsProps = {
  routes: Record<string, TabRoute>
  /** The tab that another page has opened. Going back leads to that page, not to the home tab. */
  first?: string
  initialParams?: { businessType: string }
}

function Tabs({ routes, first, initialParams }: TabsProps) {
  useEffect(() => (isWeb ? preloadChunk(loadNextPages) : undefined), [])
  return (
    <Tab.Navigator initialRouteName={first}>
      {Object.entries(routes).map(([name, route]) => (
        <Tab.Screen key={name} name={name} component={lazyPage(route.page, true)} initialParams={initialParams} options={route} />
      ))}
    </Tab.Navigator>
  )
}

/** Preloads the pages on the way to the checkout, one after the other. */
async function loadNextPages() {
  const { TabCart, UserCenter } = mainRoutes
  const { ItemDetail, PreOrder, Orders, OrderDetail } = businessRoutes
  for (const { page } of [TabCart, UserCenter, ItemDetail, PreOrder, Orders, OrderDetail]) {
    page.loaded ??= (await page()).default
  }
}

/** The tabs that have been opened, the current one on top, and the tab bar. */
function TabNavigator(
  options: DefaultNavigatorOptions<
    ParamListBase,
    undefined,
    TabNavigationState<ParamListBase>,
    TabRoute,
    Record<string, never>,
    unknown
  >,
) {
  const { state, descriptors, navigation, render } = useNavigationBuilder(TabRouter, {
    ...options,
    backBehavior: 'initialRoute',
  })
  const user = useUser()
  const current = state.routes[state.index]
  const [opened, setOpened] = useState<string[]>([])
  if (current && !opened.includes(current.key)) setOpened([...opened, current.key])

  const open = async (name: string) => {
    // Nobody counts as a guest before the backend has responded.
    if (user !== null || !needsUser.test(name)) return navigation.dispatch(CommonActions.navigate(name))
    // Signing in returns to the tab that was pressed.
    await setReturnPage({ routeName: name })
    NavigationService.navigate('Auth', { screen: 'Login' })
  }

  return render(
    <Box style={styles.tabs}>
      <Box style={styles.pages}>
        {state.routes
          .filter(({ key }) => opened.includes(key))
          .map(({ key }) => (
            <View key={key} collapsable={false} style={[StyleSheet.absoluteFill, key !== current?.key && styles.hidden]}>
              {descriptors[key]?.render()}
            </View>
          ))}
      </Box>
      <UnmountWhenFar>
        <TabBar
          tabs={state.routes.flatMap(({ key, name }) => {
            const route = descriptors[key]?.options
            return route ? [{ name, route, isCurrent: key === current?.key }] : []
          })}
          onPress={open}
        />
      </UnmountWhenFar>
    </Box>,
  )
}

/** Tabs that require a signed-in user. */
const needsUser = /(TabCart|UserCenter)$/

function TabBar({
  tabs,
  onPress,
}: {
  tabs: { name: string; route: TabRoute; isCurrent: boolean }[]
  onPress: (name: string) => void
}) {
  const { formatMessage } = useIntl()
  const { bottom } = useInsets()
  return (
    <View style={[styles.bar, { paddingBottom: bottom }]} role="tablist">
      {tabs.map(({ name, route, isCurrent }) => (
        <Pressable key={name} role="tab" aria-selected={isCurrent} style={styles.tab} onPress={() => onPress(name)}>
          <TabIcon name={route.icon} isFilled={isCurrent} />
          <Text numberOfLines={1} style={[styles.label, isCurrent && styles.currentLabel]}>
            {formatMessage(titles[route.icon])}
          </Text>
        </Pressable>
      ))}
    </View>
  )
}

const titles = {
  home: defineMessage({ id: 'member.basic.homePage', defaultMessage: '首页' }),
  category: defineMessage({ id: 'member.basic.classification', defaultMessage: '分类' }),
  cart: defineMessage({ id: 'member.basic.shopCart', defaultMessage: '购物车' }),
  account: defineMessage({ id: 'member.basic.my', defaultMessage: '我的' }),
}

const styles = createStyle({
  tabs: { flex: 1 },
  pages: { flex: 1 },
  hidden: { display: 'none' },
  bar: { flexDirection: 'row', backgroundColor: '$white', borderTopWidth: 1, borderColor: '$colorBorder' },
  tab: { flex: 1, alignItems: 'center', paddingTop: 6, paddingBottom: 5 },
  label: { marginTop: 2, fontSize: 10, lineHeight: 14, color: '$colorTextNote' },
  currentLabel: { color: '$primaryColor' },
})
