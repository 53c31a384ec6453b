import { formatterNumer, type Money } from './formatPrice'
import { ITEM_BUSINESS_TYPE_DICT } from './items'
import type * as rules from './promotionRules'

// Prices

export type SkuPrices = {
  salePrc?: Money
  /** The price before discounts, shown struck through. */
  originalPrc?: Money
  bigCarPrc?: Money
  smallCarPrc?: Money
  selfCarPrc?: Money
  factoryPrc?: Money
}

const pricesByWay: Record<string, keyof SkuPrices> = {
  PS_BIG_CAR: 'bigCarPrc',
  PS_SMALL_CAR: 'smallCarPrc',
  SELF: 'selfCarPrc',
}

/** The price per sale unit for a delivery type. Falls back to the sale price. */
export function getPriceByDeliveryType(prices: SkuPrices = {}, way = '') {
  const own = pricesByWay[way]
  return (own && moneyValue(prices[own])) || moneyValue(prices.salePrc)
}

export const moneyValue = (money: Money) => (typeof money?.value === 'number' ? money.value : undefined)

type Reduction = {
  ruleType?: keyof typeof rules.RULE_TYPE_DICT
  discountType?: keyof typeof rules.DISCOUNT_TYPE_DICT
  discountQuota?: number
  campaignPriceType?: keyof typeof rules.CAMPAIGN_PRICE_TYPE_DICT
}
export type PriceRules = {
  promotionRule?: { promotionCampaignType?: rules.CampaignType }
  promotionCampaignCalculateRule?: { immediatelyReduceRule?: Reduction; prePromotionRule?: Reduction }
}

/** The price after immediate discounts; undefined if there are none. */
export function getPromotionPrice(promotions: readonly PriceRules[], price?: number, factoryPrice = 0) {
  if (price === undefined) return undefined
  const reductions = promotions.map(({ promotionRule, promotionCampaignCalculateRule: rules }) => {
    const kind = promotionRule?.promotionCampaignType
    const { immediatelyReduceRule: atOnce, prePromotionRule: early } = rules ?? {}
    const rule =
      kind === 'PRE_PROMOTION' ? early : kind === 'IMMEDIATELY_REDUCE' && atOnce?.ruleType === 'ONCE' ? atOnce : undefined
    const { discountType, discountQuota = 0, campaignPriceType } = rule ?? {}
    if (discountType === 'FIX_AMOUNT_DISCOUNT') return discountQuota
    if (discountType !== 'PERCENT_DISCOUNT') return 0
    return (discountQuota / 100) * (campaignPriceType === 'FACTORY_PRICE' ? factoryPrice : price)
  })
  const total = reductions.reduce((sum, reduction) => sum + reduction, 0)
  return total > 0 ? Math.max(formatterNumer(price - total), 0) : undefined
}

// Quantities are always whole sale units. Other units are for display only.

export type SaleTerms = {
  /** The smallest quantity that can be ordered, and the step above it. */
  minSaleQty?: number
  minSaleStepQty?: number
  storeInfo?: {
    saleStockList?: { storeHouseId?: number; canSaleQty?: number }[]
    /** Orders may exceed the stock. */
    isCanOverSale?: boolean
  }
}

/** The quantity that can be ordered from a warehouse. */
export function getCanSaleQty({ storeInfo = {} }: SaleTerms, storeHouseId?: number) {
  if (storeInfo.isCanOverSale) return Number.MAX_SAFE_INTEGER
  return storeInfo.saleStockList?.find(entry => entry.storeHouseId === storeHouseId)?.canSaleQty ?? 0
}

export const hasStockFor = ({ minSaleQty = 0 }: SaleTerms, stock: number) => stock > 0 && stock >= minSaleQty

/** Valid quantities are multiples of `step` from `min` to `max`. */
export type OrderLimits = { step: number; min: number; max: number }

/** The quantities that can be ordered. The last step may exceed the stock; without stock, `max` is 0. */
export function orderLimits({ minSaleQty, minSaleStepQty }: Omit<SaleTerms, 'storeInfo'>, stock: number): OrderLimits {
  const step = wholeMultiple(minSaleStepQty || 1)
  return { step, min: roundUp(minSaleQty || 1, step), max: roundUp(Math.max(stock, 0), step) }
}

/** Like `orderLimits`, but never exceeds `max`, for example the delivered quantity. A missing or zero `min` counts as 1. */
export const strictOrderLimits = (step: number, min: number, max: number): OrderLimits => ({
  step,
  min: roundUp(min || 1, step),
  max: formatterNumer(Math.floor(formatterNumer(max / step)) * step),
})

/** Rounds up to the next valid quantity, at most `max`. */
export const alignQuantity = (quantity: number, { step, min, max }: OrderLimits) =>
  Math.min(roundUp(Math.max(quantity, min), step), max)

// Rounds to six decimals at each step to avoid float drift with steps such as 0.1.
const roundUp = (quantity: number, step: number) => formatterNumer(Math.ceil(formatterNumer(quantity / step)) * step)

/** The smallest multiple of a fractional step that is a whole number: 0.5 → 1, 1.5 → 3. */
function wholeMultiple(step: number) {
  const millionths = Math.round(step * 1e6)
  let [a, b] = [millionths, 1e6]
  while (b) [a, b] = [b, a % b]
  return millionths / a
}

// Units

export type Unit = { id?: number; unitName?: string; unitStatus?: string; unitRemoval?: number }
/** One `currentUnit` equals `numerator` ÷ `denominator` of `destUnit`. */
export type UnitConversion = { currentUnit?: Unit; destUnit?: Unit; numerator?: number; denominator?: number }
/** A unit for entering quantities. `factor`: sale units per unit. */
export type CountingUnit = {
  id: number
  name: string
  factor: number
  /** Sale units per unit in which `formatStep` counts fractions. 1 by default: it counts them in sale units. */
  partFactor?: number
}

export const ratioOf = ({ numerator = 1, denominator = 1 }: UnitConversion) => numerator / denominator

/** The units in which the buyer can enter a quantity, including the sale unit. */
export function countingUnits(
  saleUnit: Unit = {},
  priceUnit: Unit = {},
  conversions: readonly UnitConversion[] = [],
): CountingUnit[] {
  if (!saleUnit.id || (!conversions.length && saleUnit.id !== priceUnit.id)) return []
  const isSaleUnit = (unit?: Unit) => unit?.id === saleUnit.id
  const base = ratioOf(conversions.find(({ currentUnit }) => isSaleUnit(currentUnit)) ?? {})
  const found = new Map([[saleUnit.id, { unit: saleUnit, factor: 1 }]])
  for (const conversion of conversions) {
    const isFromSaleUnit = isSaleUnit(conversion.currentUnit)
    const unit = isFromSaleUnit ? conversion.destUnit : conversion.currentUnit
    const factor = isFromSaleUnit ? 1 / ratioOf(conversion) : ratioOf(conversion) / base
    if (unit?.id && !isSaleUnit(unit) && factor > 0 && Number.isFinite(factor)) found.set(unit.id, { unit, factor })
  }
  const rank = ({ unit }: { unit: Unit }) => unit.unitRemoval || 999
  return [...found]
    .sort(([, a], [, b]) => rank(a) - rank(b))
    .map(([id, { unit, factor }]) => ({ id, name: unit.unitName ?? '', factor }))
}

/** Price units per sale unit; undefined if the conversion is unknown. */
export function priceUnitsPerSaleUnit(saleUnit: Unit = {}, priceUnit: Unit = {}, conversions?: readonly UnitConversion[]) {
  if (saleUnit.id === priceUnit.id) return 1
  const counted = countingUnits(saleUnit, priceUnit, conversions).find(({ id }) => id === priceUnit.id)
  return counted && formatterNumer(1 / counted.factor)
}

/** The unit to show inside the quantity field, only for goods sold by weight. Other units are shown beside the field. */
export const unitSuffix = (businessType?: string, saleUnit?: Unit, shown?: CountingUnit) =>
  businessType === ITEM_BUSINESS_TYPE_DICT.weight && saleUnit?.unitStatus === 'ENABLED' && shown?.id === saleUnit.id
    ? saleUnit.unitName
    : undefined

/** Converts sale units to the displayed unit. */
export const toUnit = (quantity: number, { factor }: CountingUnit) => formatterNumer(quantity / factor)

/** Converts a displayed quantity to whole sale units. */
export const fromUnit = (shown: number, { factor }: CountingUnit) => Math.round(formatterNumer(shown * factor))

/** The step in the displayed unit, as a fraction if it is smaller than one: "10/50". */
export function formatStep(step: number, unit: CountingUnit) {
  const { factor, partFactor = 1 } = unit
  return step < factor
    ? `${formatterNumer(step / partFactor)}/${formatterNumer(factor / partFactor)}`
    : String(toUnit(step, unit))
}
