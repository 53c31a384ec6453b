import { Provider } from '@/kit/Provider'
import type { Variables } from '@/kit/style'
import { storage } from '@/platform/storage'
import { changeLanguage, type LanguagePackage } from './intl'
import { zhCn } from './messages/zhCn'

/** The usable locales are the ones that have a package here. */
const packages = { 'zh-CN': async (): Promise<LanguagePackage> => zhCn }
type Locale = keyof typeof packages
const DEFAULT_LANGUAGE: Locale = 'zh-CN'

export const isUsefulLocale = (locale?: string | null): locale is Locale => !!locale && Object.hasOwn(packages, locale)

/** The wished locale, else the one chosen in the settings, else the device's, as far as they have a package. */
export async function getCurrentLocale(wished?: string): Promise<Locale> {
  if (isUsefulLocale(wished)) return wished
  const chosen = await storage.get('language').catch(() => null)
  if (isUsefulLocale(chosen)) return chosen
  const device = globalThis.navigator?.language ?? new Intl.DateTimeFormat().resolvedOptions().locale
  return isUsefulLocale(device) ? device : DEFAULT_LANGUAGE
}

export const getLangPackage = (locale: Locale) => packages[locale]()

/** Keeps the language that somebody chose; without one the client follows the device. */
export const saveLocale = (locale?: string) => (locale ? storage.set('language', locale) : storage.remove('language'))

/** The outermost layer of the client. The update "changeLanguage" takes a language package. */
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
