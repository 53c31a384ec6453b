import { DeviceEventEmitter, NativeModules } from 'react-native'
import { NavigationService } from '@/core/navigation'
import { addAlias, clearAlias, clearBradge } from '@/core/push'
import { jumpTo } from '@/shared/page/jumpTo'
import { setupPush } from './setupPush'

jest.mock('@/shared/page/jumpTo', () => ({ jumpTo: jest.fn() }))

const service = {
  init: jest.fn(),
  getRegistrationID: jest.fn(),
  setAlias: jest.fn(),
  deleteAlias: jest.fn(),
  setBadgeNumber: jest.fn(),
}
const navigate = jest.spyOn(NavigationService, 'navigate').mockImplementation(() => {})
const currentNav = jest.spyOn(NavigationService, 'getCurrentNav')

beforeEach(() => {
  jest.clearAllMocks()
  jest.useFakeTimers()
  currentNav.mockReturnValue({ name: 'Home' })
})

test('nothing fails without the push service', async () => {
  clearBradge()
  expect(await addAlias({ aliasName: '7' })).toEqual({})
})

test('push starts once, and the phone is linked to the signed-in user', async () => {
  NativeModules.JPushModule = service
  clearBradge()
  expect(service.setBadgeNumber).not.toHaveBeenCalled()
  setupPush()
  setupPush()
  expect(service.init).toHaveBeenCalledTimes(1)
  expect(service.setBadgeNumber).toHaveBeenCalledWith({ badge: 0, appBadge: 0 })

  await addAlias({ aliasName: '7' })
  expect(service.setAlias).toHaveBeenCalledWith({ sequence: 1, alias: '7' })
  service.deleteAlias.mockImplementation(() => {
    throw new Error('not connected')
  })
  expect(await clearAlias()).toBeNull()
})

const link = 'https://mall.test/buyer/orders'
test.each([
  ['a link', { redirect: { url: link } }, link],
  ['a link in a JSON text', { redirect: JSON.stringify({ url: link }) }, link],
  ['no redirect', {}, 'MessageCenter'],
  ['an empty record', { redirect: '{}' }, 'MessageCenter'],
  ['a record without a link', { redirect: { id: 3 } }, undefined],
  ['a broken text', { redirect: '{"url' }, undefined],
])('a tapped notification with %s', async (_, extras, target) => {
  DeviceEventEmitter.emit('NotificationEvent', { notificationEventType: 'notificationArrived', extras })
  DeviceEventEmitter.emit('NotificationEvent', { notificationEventType: 'notificationOpened', extras })
  await jest.advanceTimersByTimeAsync(200)
  expect([...jest.mocked(jumpTo).mock.calls.map(([{ path }]) => path), ...navigate.mock.calls.map(([name]) => name)]).toEqual(
    target ? [target] : [],
  )
})

test('a tap that starts the app opens its page after the first screen is shown', async () => {
  currentNav.mockReturnValue(undefined)
  DeviceEventEmitter.emit('NotificationEvent', { notificationEventType: 'notificationOpened' })
  await jest.advanceTimersByTimeAsync(1000)
  expect(navigate).not.toHaveBeenCalled()
  currentNav.mockReturnValue({ name: 'Home' })
  await jest.advanceTimersByTimeAsync(200)
  expect(navigate).toHaveBeenCalledWith('MessageCenter')
})
