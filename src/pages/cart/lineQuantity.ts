import { formatterNumer } from '@/vocabulary/formatPrice'
import { alignQuantity, type OrderLimits, orderLimits } from '@/vocabulary/itemArithmetic'
import { ITEM_BUSINESS_TYPE_DICT } from '@/vocabulary/items'
import type { CartLine } from './service'

/** What may be ordered of a line, in sale units. */
export function limitsOf(line: CartLine): OrderLimits {
  const { skuJson = {}, storeJson = {} } = line
  const step = (!isWeighed(line) && skuJson.adjustStep) || skuJson.minSaleStepQty
  const stock = storeJson.isCanOverSale ? Number.MAX_SAFE_INTEGER : (storeJson.canSaleQty ?? 0)
  return orderLimits({ minSaleQty: skuJson.minSaleQty, minSaleStepQty: step }, stock)
}

export const isWeighed = ({ skuJson }: CartLine) => skuJson?.businessTypeDict === ITEM_BUSINESS_TYPE_DICT.weight

/** What the stepper of a line counts per sale unit: weighed goods show their weight. */
export const shownPerUnit = (line: CartLine) => (isWeighed(line) && line.skuJson?.adjustStep) || 1

/** The quantity to order for a number in the stepper. Where there is less than the smallest order, the mall says so. */
export function quantityFor(line: CartLine, shown: number) {
  const limits = limitsOf(line)
  return Math.max(alignQuantity(formatterNumer(shown / shownPerUnit(line)), limits), limits.min)
}
