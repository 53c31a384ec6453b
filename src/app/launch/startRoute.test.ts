import { storage } from '@/platform/storage'
import { storeConsent } from './consent'
import { initialRouteName } from './startRoute'

let mockVersion = '2.3.0'
let mockAdvertisement: object | undefined
jest.mock('@/core/appInfo', () => ({ getAppVersionName: () => mockVersion }))
jest.mock('@/core/advertisement', () => ({ getLaunchAdvertisement: async () => mockAdvertisement }))

test('consent comes first, again with each version; then the advertisement, or the home tab', async () => {
  mockAdvertisement = {}
  expect(await initialRouteName()).toBe('Privacy')
  await storage.set('agreePrivacy', '1')
  expect(await initialRouteName()).toBe('Privacy')
  await storeConsent()
  expect(await storage.get('version2.3.0isEnter')).toBe('1')
  expect(await initialRouteName()).toBe('Advertisement')
  mockAdvertisement = undefined
  expect(await initialRouteName()).toBeUndefined()
  mockVersion = '2.4.0'
  expect(await initialRouteName()).toBe('Privacy')
})

test('a storage error does not count as consent', async () => {
  mockVersion = '2.3.0'
  jest.spyOn(storage, 'get').mockRejectedValue(new Error('disk'))
  expect(await initialRouteName()).toBe('Privacy')
})
