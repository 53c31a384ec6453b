import { storage } from '@/platform/storage'

/** The usable locales: each has a package in `language`. */
const locales = ['zh-CN'] as const
export type Locale = (typeof locales)[number]

export const isUsefulLocale = (locale?: string | null): locale is Locale => locales.some(name => name === locale)

/** Asked for once: phones take long to say it, and every request carries it. */
let device: string | undefined

/** The wished locale, else the one chosen in the settings, else the device's, as far as they have a package. */
export async function getCurrentLocale(wished?: string): Promise<Locale> {
  if (isUsefulLocale(wished)) return wished
  const chosen = await storage.get('language').catch(() => null)
  if (isUsefulLocale(chosen)) return chosen
  device ??= globalThis.navigator?.language ?? new Intl.DateTimeFormat().resolvedOptions().locale
  return isUsefulLocale(device) ? device : locales[0]
}
