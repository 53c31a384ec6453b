import { Provider } from '@/kit/Provider'
import type { Variables } from '@/kit/style'
import { storage } from '@/platform/storage'
import { changeLanguage, type LanguagePackage } from './intl'
import { getCurrentLocale, type Locale } from './locale'
import { zhCn } from './messages/zhCn'

const packages: Record<Locale, () => Promise<LanguagePackage>> = { 'zh-CN': async () => zhCn }

export const getLangPackage = (locale: Locale) => packages[locale]()

/** Stores the chosen language, or removes the choice. */
export const saveLocale = (locale?: string) => (locale ? storage.set('language', locale) : storage.remove('language'))

/** The outermost provider of the app. The "changeLanguage" update takes a language package. */
export async function i18nPlugin({ theme }: { theme: Variables }) {
  changeLanguage(await getLangPackage(await getCurrentLocale()))
  return {
    component: Provider,
    props: { theme },
    subscribes: {
      changeLanguage(next: LanguagePackage) {
        changeLanguage(next)
        return {}
      },
    },
  }
}
