import { defineMessage, type Translatable } from '@/core/intl'
import { getLangPackage, saveLocale } from '@/core/language'
import { getCurrentLocale } from '@/core/locale'
import { tumbler } from '@/core/tumbler'
import { storage } from '@/platform/storage'
import { changeLanguageWithCookie } from './service'

/** The available languages; "" follows the device. */
export const languages: { value: string; label: Translatable }[] = [
  { value: '', label: defineMessage({ id: 'user.userSetting.followSystem', defaultMessage: '跟随系统' }) },
  { value: 'zh-CN', label: defineMessage({ id: 'user.userSetting.chinese', defaultMessage: '简体中文' }) },
  { value: 'en-US', label: 'English' },
]

export const getLanguage = async () => (await storage.get('language').catch(() => null)) ?? ''

/** Saves the language in the backend and applies it everywhere. Reverts it if the backend rejects it. */
export async function chooseLanguage(language: string) {
  const before = await getLanguage()
  await saveLocale(language)
  try {
    await tumbler.trigger('changeLanguage', async () => {
      await changeLanguageWithCookie()
      return getLangPackage(await getCurrentLocale(language))
    })
  } catch (error) {
    await saveLocale(before)
    throw error
  }
}
