/** Where the phone area code that somebody chose is kept, as JSON. */
export const AREA_STORAGE_KEY = 'countryCode'
export const DEFAULT_AREA_CODE_MOBILE = { key: 'CN', value: 86 }

/**
 * A mobile number as it is typed, or pasted from a contact: in groups, and behind the country's code. A digit too many
 * stays in sight: who has put one into the middle is about to take another one out.
 */
export const enteredMobile = (text: string) => text.replace(/\D/g, '').replace(/^(00)?86(?=1\d{10}$)/, '')

/** Hides all of a phone number but its first three and last four digits. */
export const mobileWithSecret = <Mobile extends string | null | undefined>(mobile: Mobile) =>
  mobile?.replace(/(\d{3})\d*(\d{4})/, '$1****$2') ?? mobile
