import Big from 'big.js'

/** An amount as the backend sends it, or nothing. */
export type Amount = number | string | null | undefined
export type Money = { value?: Amount } | undefined

export type PriceFormat = {
  /** What the price is divided by: 100 for cents. */
  percent?: number
  decimal?: number
  /** With more than two decimals, leaves out the zeros behind the second. */
  isSimple?: boolean
  needComma?: boolean
}
export type FormatPriceOptions = PriceFormat & { price?: Amount }

/**
 * An amount as text, without a currency sign. What is no plain number comes back as it is. Rounded like the mall's other
 * clients do, as a binary fraction: two figures for one price are worse than a tenth of a cent.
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

/** An amount within a bill or a sentence: "¥1,234.50". */
export const yuan = (price: Amount, format?: PriceFormat) => (isNothing(price) ? '-' : `¥${formatPrice({ price, ...format })}`)

/** An amount with its sign, for rows of labels and values: "￥1234.50", or "-" where there is none. */
export function money(amount: Amount | Money, decimal = 2) {
  const value = typeof amount === 'object' ? amount?.value : amount
  return isNothing(value) ? '-' : `￥${priceFormat(value, decimal)}`
}

const isNothing = (amount: Amount) => amount === undefined || amount === null || amount === '' || Number.isNaN(amount)

/** Rounds to this many decimals, a half going up (-2.5 gives -2). Not a number for what is none. */
export function round(value: Amount, digits = 0) {
  const amount = toDecimal(value)
  if (!amount) return Number.NaN
  const raised = amount.plus(new Big(`5e${-digits - 1}`))
  return raised.round(digits, raised.lt(0) ? Big.roundUp : Big.roundDown).toNumber()
}

/** The same, as a binary fraction: 1.005 gives 1. */
export const formatterNumer = (value: Amount, digits = 6) =>
  toDecimal(value) ? Math.round(Number(value) * 10 ** digits) / 10 ** digits : Number.NaN

/** The pieces that a price is drawn in; nothing where there is no amount. Commas in the amount do not count. */
export function splitFee(fee: Amount, precision: number, padFloat: boolean): { whole: string; decimals: string } | undefined {
  const amount = toDecimal(typeof fee === 'string' ? fee.replaceAll(',', '') : fee)
  if (!amount) return undefined
  const [whole = '', decimals = ''] = new Big(round(amount.toFixed(), precision)).toFixed().split('.')
  return { whole, decimals: padFloat ? decimals.padEnd(2, '0') : decimals }
}

/** From a million on in units of ten thousand: 1234567 gives "123.45W". */
export function thousandFormat<Value extends Amount>(value: Value) {
  const amount = toDecimal(value)
  return amount?.gt(999999) ? `${amount.div(10000).round(2, Big.roundDown).toFixed()}W` : value
}

/** A share of the price as shops say it: 85 (per cent) is "8.5" (折). */
export const formatPercent = (percent: number) => (percent / 10).toFixed(percent % 10 ? 1 : 0)

/** Yuan to whole cents. */
export function centFormat(yuan: Amount) {
  if (!yuan) return yuan
  const amount = toDecimal(Number.parseFloat(String(yuan)))
  return amount ? amount.times(100).round().toNumber() : Number.NaN
}

/** Plain decimal numbers only: no exponent, no spaces, no leading zeros. */
function toDecimal(value: Amount) {
  return /^[+-]?(0|[1-9]\d*)(\.\d+)?$/.test(String(value)) ? new Big(String(value).replace('+', '')) : undefined
}
