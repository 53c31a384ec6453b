import { storage } from '@/platform/storage'
import { saveLocale } from './language'
import { getCurrentLocale } from './locale'

test('only locales with a package are used, and a storage error counts as no choice', async () => {
  await saveLocale('en-US')
  expect(await storage.get('language')).toBe('en-US')
  expect(await getCurrentLocale()).toBe('zh-CN')
  await saveLocale('')
  expect(await storage.get('language')).toBeNull()

  jest.spyOn(storage, 'get').mockRejectedValueOnce(new Error('broken'))
  expect(await getCurrentLocale('en-US')).toBe('zh-CN')
})
