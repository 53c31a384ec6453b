/** Where the phone area code that somebody chose is kept, as JSON. */
export const AREA_STORAGE_KEY = 'countryCode'
export const DEFAULT_AREA_CODE_MOBILE = { key: 'CN', value: 86 }

/** A mobile number as it is typed, or pasted from a contact: in groups, and behind the country's code. */
export const enteredMobile = (text: string) =>
  text
    .replace(/\D/g, '')
    .replace(/^(00)?86(?=1\d{10})/, '')
    // While it is typed, the country's code stays before it until it is whole.
    .replace(/^((?:00)?86(?=1))?(\d{0,11}).*/, '$1$2')

/** Hides all of a phone number but its first three and last four digits. */
export const mobileWithSecret = <Mobile extends string | null | undefined>(mobile: Mobile) =>
  mobile?.replace(/(\d{3})\d*(\d{4})/, '$1****$2') ?? mobile
