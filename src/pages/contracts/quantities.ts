import { formatterNumer, type Money } from '@/vocabulary/formatPrice'
import { countingUnits, type OrderLimits, orderLimits, type Unit, type UnitConversion } from '@/vocabulary/itemArithmetic'

// Contracts specify quantities and prices in one unit (square metres), while goods are sold in another (boxes). Buyers order
// whole sale units here, which are converted to the contract's unit for the request.

export type ContractSku = {
  minSaleQty?: number
  minSaleStepQty?: number
  /** Pricing units per sale unit. */
  ctSale2SalePrcUnitFactor?: number
  saleUnit?: Unit
  salePrcUnit?: Unit
  skuUnitConvertList?: UnitConversion[]
}

type Agreed = { sku?: ContractSku; limitQty?: number; restQty?: number }
type StockPlace = { canSaleQty?: number; isCanOverSale?: boolean }

export const factorOf = ({ ctSale2SalePrcUnitFactor: factor }: ContractSku = {}) => factor || 1

/** Price of this many sale units. */
export const costOf = (quantity: number, { sku, skuPrc }: { sku?: ContractSku; skuPrc?: Money }) =>
  formatterNumer(inPricingUnits(quantity, sku) * Number(skuPrc?.value ?? 0))

/** Converts sale units to the contract's unit. */
export const inPricingUnits = (quantity: number, sku?: ContractSku) => formatterNumer(quantity * factorOf(sku))

/** Order limits in sale units for the given warehouse. */
export function limitsOf(line: Agreed, place?: StockPlace): OrderLimits {
  const { sku = {}, limitQty } = line
  const factor = factorOf(sku)
  const agreed = limitQty || 1
  const minQuantity = formatterNumer((sku.minSaleQty || 1) * factor)
  const minSaleQty = formatterNumer((minQuantity * factor > agreed ? minQuantity - 1 : minQuantity) / factor)
  return orderLimits({ minSaleQty, minSaleStepQty: sku.minSaleStepQty }, maxQuantityOf(line, place))
}

/** The remaining quantity of the contract, limited by the stock of the warehouse. */
function maxQuantityOf(line: Agreed, place?: StockPlace) {
  const left = formatterNumer((line.restQty ?? 0) / factorOf(line.sku))
  return place?.canSaleQty === undefined ? left : Math.min(Math.max(maxFromWarehouse(line, place), 0), left)
}

/** How much of the agreed quantity the warehouse can ship, in sale units. */
export function maxFromWarehouse({ sku, limitQty }: Agreed, { canSaleQty = 0, isCanOverSale }: StockPlace) {
  const factor = factorOf(sku)
  const agreed = limitQty || 1
  const rounded = Math.ceil(formatterNumer(agreed / factor))
  const whole = rounded * factor > agreed ? rounded - 1 : rounded
  return isCanOverSale ? whole : Math.min(canSaleQty, whole)
}

/** Initial quantity of a line: everything that can be ordered, in whole steps. */
export function initialQuantity(line: Agreed, place?: StockPlace) {
  const { step } = limitsOf(line, place)
  return Math.floor(formatterNumer(maxQuantityOf(line, place) / step)) * step
}

/** The units to choose from, with the number of sale units in each. */
export const unitsOf = (sku: ContractSku = {}) =>
  countingUnits(sku.salePrcUnit, sku.saleUnit, sku.skuUnitConvertList).map(unit => ({
    ...unit,
    factor: unit.factor / factorOf(sku),
    partFactor: 1 / factorOf(sku),
  }))

type Ordered = { sku?: ContractSku & { outerCode?: string }; quantity: number; place?: StockPlace }

/** Explains that a line exceeds the stock of a warehouse that can be oversold, and must be split. */
export function splitNotice({ sku = {}, quantity, place = {} }: Ordered) {
  const { canSaleQty = 0, isCanOverSale } = place
  if (!isCanOverSale || canSaleQty <= 0 || quantity <= canSaleQty) return undefined
  const { saleUnit, salePrcUnit, outerCode } = sku
  const inBothUnits = (count: number) =>
    `${count}${saleUnit?.unitName ?? ''}(${inPricingUnits(count, sku)}${salePrcUnit?.unitName ?? ''})`
  return `【${outerCode}】下单了${inBothUnits(quantity)}, 最大库存数${inBothUnits(canSaleQty)}`
}
