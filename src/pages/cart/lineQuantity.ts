import { formatterNumer } from '@/vocabulary/formatPrice'
import { ITEM_BUSINESS_TYPE_DICT } from '@/vocabulary/items'
import type { CartLine } from './service'

/** The smallest order of a line, and what there is of it; both in sale units. */
export function limitsOf({ skuJson = {}, storeJson = {} }: CartLine) {
  const { minSaleQty = 1, minSaleStepQty = 1 } = skuJson
  const step = minSaleStepQty || 1
  return {
    min: Math.ceil(minSaleQty / step) * step || 1,
    max: storeJson.isCanOverSale ? Number.MAX_SAFE_INTEGER : (storeJson.canSaleQty ?? 0),
  }
}

/** What the stepper of a line counts per sale unit: weighed goods show their weight. */
export const shownPerUnit = ({ skuJson }: CartLine) =>
  (skuJson?.businessTypeDict === ITEM_BUSINESS_TYPE_DICT.weight && skuJson.adjustStep) || 1

/** The quantity to order for a number in the stepper. Where there is less than the smallest order, the mall says so. */
export function quantityFor(line: CartLine, shown: number) {
  const { min, max } = limitsOf(line)
  return Math.max(Math.min(Math.ceil(formatterNumer(shown / shownPerUnit(line))), max), min)
}
