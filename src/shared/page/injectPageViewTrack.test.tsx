import { createNavigationContainerRef, NavigationContainer, type ParamListBase } from '@react-navigation/native'
import { createNativeStackNavigator } from '@react-navigation/native-stack'
import { act, render, waitFor } from '@testing-library/react-native'
import { trackEvent } from '@/core/analytics'
import { refresh } from '@/core/commonData'
import { storage } from '@/platform/storage'
import { injectPageViewTrack } from './injectPageViewTrack'

jest.mock('@/core/analytics', () => ({ trackEvent: jest.fn() }))

const Stack = createNativeStackNavigator()
const Page = injectPageViewTrack(() => null)
const screens = { Home: 'index', MineRightsPage: 'member-center/mine-rights' }

test('each focus of a page reports a view with the previous page as its source', async () => {
  const navigation = createNavigationContainerRef<ParamListBase>()
  await refresh('user', { id: 7 })
  render(
    <NavigationContainer ref={navigation} linking={{ prefixes: [], config: { screens } }}>
      <Stack.Navigator>
        <Stack.Screen name="Home" component={Page} />
        <Stack.Screen name="MineRightsPage" component={Page} />
      </Stack.Navigator>
    </NavigationContainer>,
  )
  const views = () => jest.mocked(trackEvent).mock.calls.map(([{ args }]) => args)

  await waitFor(() => expect(views()).toHaveLength(1))
  expect(views()[0]).toMatchObject({
    Um_Key_PageCategory: '首页',
    Um_Key_SourcePage: '',
    Um_Key_ReferUrl: '',
  })

  act(() => navigation.navigate('MineRightsPage'))
  await waitFor(() => expect(views()).toHaveLength(2))
  expect(views()[1]).toMatchObject({
    Um_Key_PageName: 'MineRightsPage',
    Um_Key_PageCategory: '其他',
    Um_Key_SourcePage: 'Home',
    Um_Key_ReferUrl: expect.stringMatching(/\/index$/),
    Um_Key_Url: expect.stringMatching(/\/member-center\/mine-rights$/),
  })

  act(() => navigation.goBack())
  await waitFor(() => expect(views()).toHaveLength(3))
  expect(JSON.parse((await storage.get('previousRouteName')) ?? '')).toMatchObject({ name: 'Home' })
})
