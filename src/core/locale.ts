import { storage } from '@/platform/storage'

/** The usable locales: each has a package in `language`. */
const locales = ['zh-CN'] as const
export type Locale = (typeof locales)[number]

export const isUsefulLocale = (locale?: string | null): locale is Locale => locales.some(name => name === locale)

/**
 * The wished locale, else the one chosen in the settings, as far as they have a package. Phones take long to say their own, and
 * with one package it decides nothing.
 */
export async function getCurrentLocale(wished?: string): Promise<Locale> {
  if (isUsefulLocale(wished)) return wished
  const chosen = await storage.get('language').catch(() => null)
  return isUsefulLocale(chosen) ? chosen : locales[0]
}
