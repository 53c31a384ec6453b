import { formatterNumer, type Money } from '@/vocabulary/formatPrice'
import { countingUnits, type OrderLimits, orderLimits, type Unit, type UnitConversion } from '@/vocabulary/itemArithmetic'

// Contracts agree on quantities and prices in one unit (square metres), and goods are sold in another (boxes). What is
// ordered here are whole sale units; they go out in the contract's unit.

export type ContractSku = {
  minSaleQty?: number
  minSaleStepQty?: number
  /** Pricing units in one sale unit. */
  ctSale2SalePrcUnitFactor?: number
  saleUnit?: Unit
  salePrcUnit?: Unit
  skuUnitConvertList?: UnitConversion[]
}

type Agreed = { sku?: ContractSku; limitQty?: number; restQty?: number }
type StockPlace = { canSaleQty?: number; isCanOverSale?: boolean }

export const factorOf = ({ ctSale2SalePrcUnitFactor: factor }: ContractSku = {}) => factor || 1

/** What this many sale units cost. */
export const costOf = (quantity: number, { sku, skuPrc }: { sku?: ContractSku; skuPrc?: Money }) =>
  formatterNumer(inPricingUnits(quantity, sku) * Number(skuPrc?.value ?? 0))

/** Sale units in the unit that the contract counts in. */
export const inPricingUnits = (quantity: number, sku?: ContractSku) => formatterNumer(quantity * factorOf(sku))

/** What an order may hold, in sale units, from the stock place that it is sent from. */
export function limitsOf(line: Agreed, place?: StockPlace): OrderLimits {
  const { sku = {}, limitQty } = line
  const factor = factorOf(sku)
  const agreed = limitQty || 1
  const least = formatterNumer((sku.minSaleQty || 1) * factor)
  const minSaleQty = formatterNumer((least * factor > agreed ? least - 1 : least) / factor)
  return orderLimits({ minSaleQty, minSaleStepQty: sku.minSaleStepQty }, mostOf(line, place))
}

/** All that is left of the contract, as far as the stock place can send it. */
function mostOf(line: Agreed, place?: StockPlace) {
  const left = formatterNumer((line.restQty ?? 0) / factorOf(line.sku))
  return place?.canSaleQty === undefined ? left : Math.min(Math.max(capOf(line, place), 0), left)
}

/** What a stock place can send of what has been agreed on, in sale units. */
export function capOf({ sku, limitQty }: Agreed, { canSaleQty = 0, isCanOverSale }: StockPlace) {
  const factor = factorOf(sku)
  const agreed = limitQty || 1
  const rounded = Math.ceil(formatterNumer(agreed / factor))
  const whole = rounded * factor > agreed ? rounded - 1 : rounded
  return isCanOverSale ? whole : Math.min(canSaleQty, whole)
}

/** What a line begins with: all that can be ordered, in whole steps. */
export function firstQuantity(line: Agreed, place?: StockPlace) {
  const { step } = limitsOf(line, place)
  return Math.floor(formatterNumer(mostOf(line, place) / step)) * step
}

/** The units to count in, by the sale units that each holds. */
export const unitsOf = (sku: ContractSku = {}) =>
  countingUnits(sku.salePrcUnit, sku.saleUnit, sku.skuUnitConvertList).map(unit => ({
    ...unit,
    factor: unit.factor / factorOf(sku),
    partFactor: 1 / factorOf(sku),
  }))

type Ordered = { sku?: ContractSku & { outerCode?: string }; quantity: number; place?: StockPlace }

/** Why a line would have to be sent in parts, where its stock place takes orders beyond what it holds. */
export function splitNotice({ sku = {}, quantity, place = {} }: Ordered) {
  const { canSaleQty = 0, isCanOverSale } = place
  if (!isCanOverSale || canSaleQty <= 0 || quantity <= canSaleQty) return undefined
  const { saleUnit, salePrcUnit, outerCode } = sku
  const both = (count: number) =>
    `${count}${saleUnit?.unitName ?? ''}(${inPricingUnits(count, sku)}${salePrcUnit?.unitName ?? ''})`
  return `【${outerCode}】下单了${both(quantity)}, 最大库存数${both(canSaleQty)}`
}
