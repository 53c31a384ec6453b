import { toHalfWidth } from '@/kit/toHalfWidth'

/** The storage key of the chosen country code (JSON). */
export const AREA_STORAGE_KEY = 'countryCode'
export const DEFAULT_AREA_CODE_MOBILE = { key: 'CN', value: 86 }

/**
 * Cleans up a typed or pasted mobile number: removes separators and the country code. Keeps surplus digits, because the user
 * may be correcting one in the middle.
 */
export const normalizeMobile = (text: string) =>
  toHalfWidth(text)
    .replace(/\D/g, '')
    .replace(/^(00)?86(?=1\d{10}$)/, '')

/** Masks a phone number except for its first three and last four digits. */
export const mobileWithSecret = <Mobile extends string | null | undefined>(mobile: Mobile) =>
  mobile?.replace(/(\d{3})\d*(\d{4})/, '$1****$2') ?? mobile
