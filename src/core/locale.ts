import { storage } from '@/platform/storage'

/** The supported locales. Each has a package in `language`. */
const locales = ['zh-CN'] as const
export type Locale = (typeof locales)[number]

export const isUsefulLocale = (locale?: string | null): locale is Locale => locales.some(name => name === locale)

/**
 * The requested locale, or the one chosen in the settings, if it is supported. The phone's own locale is ignored: reading it is
 * slow and, with a single package, makes no difference.
 */
export async function getCurrentLocale(wished?: string): Promise<Locale> {
  if (isUsefulLocale(wished)) return wished
  const chosen = await storage.get('language').catch(() => null)
  return isUsefulLocale(chosen) ? chosen : locales[0]
}
