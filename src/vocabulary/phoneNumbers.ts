/** Where the phone area code that somebody chose is kept, as JSON. */
export const AREA_STORAGE_KEY = 'countryCode'
export const DEFAULT_AREA_CODE_MOBILE = { key: 'CN', value: 86 }

/** Hides all of a phone number but its first three and last four digits. */
export const mobileWithSecret = <Mobile extends string | null | undefined>(mobile: Mobile) =>
  mobile?.replace(/(\d{3})\d*(\d{4})/, '$1****$2') ?? mobile
