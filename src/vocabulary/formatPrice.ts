import Big from 'big.js'

/** An amount as the backend sends it, or nothing. */
export type Amount = number | string | null | undefined
export type Money = { value?: Amount } | undefined

/** The decimals of prices per unit, and of totals and discounts that are not rounded to cents. */
export const PRICE_DECIMALS = 6

export type PriceFormat = {
  /** Divides the price by this: 100 for cents. */
  percent?: number
  decimal?: number
  /** Drops trailing zeros after the second decimal. */
  isSimple?: boolean
  needComma?: boolean
}
export type FormatPriceOptions = PriceFormat & { price?: Amount }

/**
 * Formats an amount without a currency sign. Returns anything but a plain number unchanged. Rounds binary floats like the
 * backend's other clients, so that all show the same price.
 */
export function formatPrice({ price, percent = 1, decimal = 2, isSimple = true, needComma = true }: FormatPriceOptions): Amount {
  if (!toDecimal(price)) return price
  if (percent === 0) return 0
  const [whole = '', decimals = ''] = (Number(price) / percent).toFixed(decimal).split('.')
  const fraction = isSimple && decimal > 2 ? decimals.replace(/0+$/, '').padEnd(2, '0') : decimals
  return (needComma ? whole.replace(/\B(?=(\d{3})+$)/g, ',') : whole) + (fraction && `.${fraction}`)
}

/** `formatPrice` without commas. */
export const priceFormat = (price: Amount, decimal = 2) => formatPrice({ price, decimal, needComma: false })

/** An amount inside a sentence or a bill: "¥1,234.50". */
export const yuan = (price: Amount, format?: PriceFormat) => (isNothing(price) ? '-' : `¥${formatPrice({ price, ...format })}`)

/** An amount for a labelled row: "￥1234.50", or "-" if there is none. */
export function money(amount: Amount | Money, decimal = 2) {
  const value = typeof amount === 'object' ? amount?.value : amount
  return isNothing(value) ? '-' : `￥${priceFormat(value, decimal)}`
}

const isNothing = (amount: Amount) => amount === undefined || amount === null || amount === '' || Number.isNaN(amount)

/** Rounds half up (-2.5 gives -2). Returns NaN if the value is not a plain number. */
export function round(value: Amount, digits = 0) {
  const amount = toDecimal(value)
  if (!amount) return Number.NaN
  const raised = amount.plus(new Big(`5e${-digits - 1}`))
  return raised.round(digits, raised.lt(0) ? Big.roundUp : Big.roundDown).toNumber()
}

/** Like `round`, but with binary floats: 1.005 rounds to 1. */
export const formatterNumer = (value: Amount, digits = 6) =>
  toDecimal(value) ? Math.round(Number(value) * 10 ** digits) / 10 ** digits : Number.NaN

/** Splits an amount into whole part and decimals for rendering. Ignores thousands separators. */
export function splitFee(fee: Amount, precision: number, padFloat: boolean): { whole: string; decimals: string } | undefined {
  const amount = toDecimal(typeof fee === 'string' ? fee.replaceAll(',', '') : fee)
  if (!amount) return undefined
  const [whole = '', decimals = ''] = new Big(round(amount.toFixed(), precision)).toFixed().split('.')
  return { whole, decimals: padFloat ? decimals.padEnd(2, '0') : decimals }
}

/** Shows amounts from one million in units of ten thousand: 1234567 becomes "123.45W". */
export function thousandFormat<Value extends Amount>(value: Value) {
  const amount = toDecimal(value)
  return amount?.gt(999999) ? `${amount.div(10000).round(2, Big.roundDown).toFixed()}W` : value
}

/** Converts a percentage to the Chinese discount notation: 85 becomes "8.5" (折). */
export const formatPercent = (percent: number) => (percent / 10).toFixed(percent % 10 ? 1 : 0)

/** Converts yuan to whole cents. */
export function centFormat(yuan: Amount) {
  if (!yuan) return yuan
  const amount = toDecimal(Number.parseFloat(String(yuan)))
  return amount ? amount.times(100).round().toNumber() : Number.NaN
}

/** Accepts plain decimal numbers only: no exponent, spaces or leading zeros. */
function toDecimal(value: Amount) {
  return /^[+-]?(0|[1-9]\d*)(\.\d+)?$/.test(String(value)) ? new Big(String(value).replace('+', '')) : undefined
}
