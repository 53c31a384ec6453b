import { formatterNumer } from '@/vocabulary/formatPrice'
import { alignQuantity, type OrderLimits, orderLimits } from '@/vocabulary/itemArithmetic'
import { ITEM_BUSINESS_TYPE_DICT } from '@/vocabulary/items'
import type { CartLine } from './service'

/** Order limits of a line, in sale units. */
export function limitsOf(line: CartLine): OrderLimits {
  const { skuJson = {}, storeJson = {} } = line
  const step = (!isWeighed(line) && skuJson.adjustStep) || skuJson.minSaleStepQty
  const stock = storeJson.isCanOverSale ? Number.MAX_SAFE_INTEGER : (storeJson.canSaleQty ?? 0)
  return orderLimits({ minSaleQty: skuJson.minSaleQty, minSaleStepQty: step }, stock)
}

export const isWeighed = ({ skuJson }: CartLine) => skuJson?.businessTypeDict === ITEM_BUSINESS_TYPE_DICT.weight

/** Stepper units per sale unit: weighed goods show their weight. */
export const shownPerUnit = (line: CartLine) => (isWeighed(line) && line.skuJson?.adjustStep) || 1

/** Converts a stepper value to an order quantity. If the stock is below the minimum order, the backend reports it. */
export function quantityFor(line: CartLine, shown: number) {
  const limits = limitsOf(line)
  return Math.max(alignQuantity(formatterNumer(shown / shownPerUnit(line)), limits), limits.min)
}
