import { createNavigationContainerRef, NavigationContainer, type ParamListBase } from '@react-navigation/native'
import { createNativeStackNavigator } from '@react-navigation/native-stack'
import { act, fireEvent, render, screen } from '@testing-library/react-native'
import type { ComponentType } from 'react'
import { BackHandler, Linking, NativeModules, Text } from 'react-native'
import type { LaunchAdSet } from '@/core/advertisement'
import { trackEvent } from '@/core/analytics'
import { environments } from '@/core/environment'
import { NavigationService } from '@/core/navigation'
import { storage } from '@/platform/storage'
import { createPathRouter } from '../pathRouter'
import Advertisement from './Advertisement'
import Guide from './Guide'
import Privacy from './Privacy'
import Upgrade from './Upgrade'

let mockAdvertisement: LaunchAdSet | undefined
jest.mock('@/core/advertisement', () => ({
  getLaunchAdvertisement: async () => mockAdvertisement,
  initChannelManager: jest.fn(),
}))

const Stack = createNativeStackNavigator()
const navigation = createNavigationContainerRef<ParamListBase>()
const pages: Record<string, ComponentType> = { Privacy, Advertisement, Guide, Upgrade }
const others = ['Main', 'Content', 'ItemDetail', 'Activity']

/** A small app with the real launch pages. All other pages only show their name. */
async function open(start: string) {
  render(
    <NavigationContainer ref={navigation}>
      <Stack.Navigator initialRouteName={start} screenOptions={{ headerShown: false }}>
        {Object.entries(pages).map(([name, component]) => (
          <Stack.Screen key={name} name={name} component={component} />
        ))}
        {others.map(name => (
          <Stack.Screen key={name} name={name}>
            {() => <Text>{name}</Text>}
          </Stack.Screen>
        ))}
      </Stack.Navigator>
    </NavigationContainer>,
  )
  NavigationService.setTopLevelNavigator(navigation)
  NavigationService.setNavIntercept(createPathRouter(environments.prod.host))
  await wait(0)
}
const wait = (time: number) => act(() => jest.advanceTimersByTimeAsync(time))
const press = async (text: string | RegExp) => {
  fireEvent.press(screen.getByText(text))
  await wait(0)
}
const stack = () => navigation.getRootState()?.routes.map(({ name }) => name)

beforeEach(async () => {
  jest.useFakeTimers()
  jest.spyOn(Linking, 'getInitialURL').mockResolvedValue(null)
  mockAdvertisement = undefined
  await storage.clearStorage()
})

describe('consent', () => {
  const push = { init: jest.fn(), getRegistrationID: jest.fn(), setBadgeNumber: jest.fn() }
  const onEvent = jest.fn()
  const event = { eventId: 'Um_Event_PageView', args: {} } as const

  test('declining quits the app, or returns to the terms', async () => {
    const exit = jest.spyOn(BackHandler, 'exitApp').mockImplementation(() => {})
    await open('Privacy')
    await press('暂不使用')
    await press('查看协议')
    await press('暂不使用')
    await press('残忍退出')
    expect(exit).toHaveBeenCalled()
    expect(await storage.getKeys()).toEqual([])
  })

  test('after reading the terms, the user is asked for consent again', async () => {
    await open('Privacy')
    await press('《隐私政策》')
    expect(navigation.getCurrentRoute()).toMatchObject({ name: 'Content', params: { id: 4002, type: 'text' } })
    act(() => NavigationService.goBack())
    expect(screen.getByText('同意')).toBeTruthy()
  })

  test('agreeing starts push and analytics, and opens the queued link', async () => {
    NativeModules.JPushModule = push
    NativeModules.MobileAnalytics = { onEvent }
    jest.mocked(Linking.getInitialURL).mockResolvedValue('vorq://items/12/345')
    await open('Privacy')
    expect(push.init).not.toHaveBeenCalled()
    await trackEvent(event)
    expect(onEvent).not.toHaveBeenCalled()
    await press('同意')
    expect(push.init).toHaveBeenCalledTimes(1)
    await trackEvent(event)
    expect(onEvent).toHaveBeenCalled()
    expect(await storage.get('agreePrivacy')).toBe('1')
    expect(stack()).toEqual(['Main', 'ItemDetail'])
    expect(navigation.getCurrentRoute()?.params).toEqual({ shopId: '12', itemId: '345' })
  })
})

describe('splash advertisement', () => {
  const picture = (link: string) => ({ type: 'image' as const, image: 'file:///cache/1.png', link })

  test('counts down its display time and opens the home tab', async () => {
    mockAdvertisement = { displayTime: 2, assets: [picture('')] }
    await open('Advertisement')
    expect(screen.getByText('跳过2s')).toBeTruthy()
    await wait(1000)
    expect(screen.getByText('跳过1s')).toBeTruthy()
    await wait(1000)
    expect(navigation.getRootState()?.routes).toMatchObject([{ name: 'Main', params: { screen: 'Home' } }])
  })

  test('is replaced below a page that was opened in the meantime', async () => {
    await open('Advertisement')
    act(() => NavigationService.navigate('Content'))
    for (let second = 0; second < 5; second++) await wait(1000)
    expect(stack()).toEqual(['Main', 'Content'])
  })

  test.each([
    [`https://${environments.prod.host}/items/12/345`, ['Main', 'ItemDetail'], undefined],
    [
      `https://other.test/?from=${environments.prod.host}`,
      ['Advertisement'],
      `https://other.test/?from=${environments.prod.host}`,
    ],
    ['', ['Advertisement'], undefined],
  ])('a press on the link "%s"', async (link, expected, opened) => {
    const openURL = jest.spyOn(Linking, 'openURL').mockClear().mockResolvedValue(true)
    mockAdvertisement = { assets: [picture(link)] }
    await open('Advertisement')
    fireEvent.press(screen.getByLabelText('广告'))
    expect(stack()).toEqual(expected)
    expect(openURL.mock.calls[0]?.[0]).toBe(opened)
  })
})

test('opening the guide does not count as consent', async () => {
  await open('Guide')
  expect(await storage.getKeys()).toEqual([])
})

test('the maintenance notice leaves nothing to go back to', async () => {
  await open('Main')
  act(() => navigation.navigate('Content'))
  act(() => navigation.navigate('Upgrade'))
  expect(stack()).toEqual(['Main', 'Content', 'Upgrade'])
  await wait(100)
  expect(stack()).toEqual(['Upgrade'])
  act(() => NavigationService.push('Upgrade'))
  await wait(100)
  expect(stack()).toEqual(['Upgrade'])
})
