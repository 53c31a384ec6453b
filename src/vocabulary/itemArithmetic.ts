import { formatterNumer, type Money } from './formatPrice'
import { ITEM_BUSINESS_TYPE_DICT } from './items'
import type * as rules from './promotionRules'

// Prices

export type SkuPrices = {
  salePrc?: Money
  /** Before any reduction: struck through. */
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

/** What one sale unit costs when it is delivered this way: the sale price, where the way has no price of its own. */
export function getPriceByDeliveryType(prices: SkuPrices = {}, way = '') {
  const own = pricesByWay[way]
  return (own && numberIn(prices[own])) || numberIn(prices.salePrc)
}

export const numberIn = (money: Money) => (typeof money?.value === 'number' ? money.value : undefined)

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

/** The price less everything that is taken off at once; nothing where nothing is. */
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

// Quantities: always whole sale units. Another unit is only a way to show them.

export type SaleTerms = {
  /** The smallest order, and what larger ones grow by. */
  minSaleQty?: number
  minSaleStepQty?: number
  storeInfo?: {
    saleStockList?: { storeHouseId?: number; canSaleQty?: number }[]
    /** More than there is may be ordered. */
    isCanOverSale?: boolean
  }
}

/** What can be ordered from a warehouse. */
export function getCanSaleQty({ storeInfo = {} }: SaleTerms, storeHouseId?: number) {
  if (storeInfo.isCanOverSale) return Number.MAX_SAFE_INTEGER
  return storeInfo.saleStockList?.find(entry => entry.storeHouseId === storeHouseId)?.canSaleQty ?? 0
}

export const hasStockFor = ({ minSaleQty = 0 }: SaleTerms, stock: number) => stock > 0 && stock >= minSaleQty

/** Multiples of the step, from the smallest to the largest. */
export type OrderLimits = { step: number; min: number; max: number }

/** What quantities an order may have: none without stock. The last step may reach beyond it. */
export function orderLimits({ minSaleQty, minSaleStepQty }: Omit<SaleTerms, 'storeInfo'>, stock: number): OrderLimits {
  const step = wholeMultiple(minSaleStepQty || 1)
  return { step, min: roundUp(minSaleQty || 1, step), max: roundUp(Math.max(stock, 0), step) }
}

/** The same for a number that nothing may go beyond, as what has been delivered. No limit from below, or 0, counts as 1. */
export const limitsWithin = (step: number, min: number, max: number): OrderLimits => ({
  step,
  min: roundUp(min || 1, step),
  max: formatterNumer(Math.floor(formatterNumer(max / step)) * step),
})

/** The next quantity that can be ordered, or the largest. */
export const alignQuantity = (quantity: number, { step, min, max }: OrderLimits) =>
  Math.min(roundUp(Math.max(quantity, min), step), max)

// To six decimals all along, so that steps of 0.1 do not drift.
const roundUp = (quantity: number, step: number) => formatterNumer(Math.ceil(formatterNumer(quantity / step)) * step)

/** 0.5 → 1, 1.5 → 3: steps of a part of a unit meet whole units only now and then. */
function wholeMultiple(step: number) {
  const millionths = Math.round(step * 1e6)
  let [a, b] = [millionths, 1e6]
  while (b) [a, b] = [b, a % b]
  return millionths / a
}

// Units

export type Unit = { id?: number; unitName?: string; unitStatus?: string; unitRemoval?: number }
/** `numerator` ÷ `denominator` of the one unit make one of the other. */
export type UnitConversion = { currentUnit?: Unit; destUnit?: Unit; numerator?: number; denominator?: number }
/** A unit to count in, and how many sale units it holds. */
export type CountingUnit = {
  id: number
  name: string
  factor: number
  /** Sale units in what parts of it are counted in, where those are no sale units. */
  partFactor?: number
}

export const ratioOf = ({ numerator = 1, denominator = 1 }: UnitConversion) => numerator / denominator

/** The units that a buyer may count in, the sale unit among them. */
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

/** How many of the units that a price is for one sale unit holds; nothing where nobody says so. */
export function pricedIn(saleUnit: Unit = {}, priceUnit: Unit = {}, conversions?: readonly UnitConversion[]) {
  if (saleUnit.id === priceUnit.id) return 1
  const counted = countingUnits(saleUnit, priceUnit, conversions).find(({ id }) => id === priceUnit.id)
  return counted && formatterNumer(1 / counted.factor)
}

/** What is weighed names its sale unit where it is typed; another unit that it is counted in stands beside the field. */
export const unitInField = (businessType?: string, saleUnit?: Unit, shown?: CountingUnit) =>
  businessType === ITEM_BUSINESS_TYPE_DICT.weight && saleUnit?.unitStatus === 'ENABLED' && shown?.id === saleUnit.id
    ? saleUnit.unitName
    : undefined

/** A quantity as the unit shows it. */
export const toUnit = (quantity: number, { factor }: CountingUnit) => formatterNumer(quantity / factor)

/** What a number of the unit comes to, in whole sale units. */
export const fromUnit = (shown: number, { factor }: CountingUnit) => Math.round(formatterNumer(shown * factor))

/** The step in the unit; a part of it as a fraction: "10/50". */
export function stepInUnit(step: number, unit: CountingUnit) {
  const { factor, partFactor = 1 } = unit
  return step < factor
    ? `${formatterNumer(step / partFactor)}/${formatterNumer(factor / partFactor)}`
    : String(toUnit(step, unit))
}
