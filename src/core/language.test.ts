import { storage } from '@/platform/storage'
import { saveLocale } from './language'
import { getCurrentLocale } from './locale'

test('only a locale with a package is used, and an unreadable choice counts as none', async () => {
  await saveLocale('en-US')
  expect(await storage.get('language')).toBe('en-US')
  expect(await getCurrentLocale()).toBe('zh-CN')
  await saveLocale('')
  expect(await storage.get('language')).toBeNull()

  jest.spyOn(storage, 'get').mockRejectedValueOnce(new Error('broken'))
  expect(await getCurrentLocale('en-US')).toBe('zh-CN')
})
