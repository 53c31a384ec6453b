import AsyncStorage from '@react-native-async-storage/async-storage'
import { storage } from './storage'

test('storage that cannot be read can still be written', async () => {
  jest.mocked(AsyncStorage.multiGet).mockRejectedValueOnce(new Error('Row too big'))
  await storage.set('agreePrivacy', '1')
  expect(await storage.get('agreePrivacy')).toBe('1')
})
