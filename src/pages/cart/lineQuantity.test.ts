import { quantityFor } from './lineQuantity'
import type { CartLine } from './service'

type Stock = { canSaleQty: number; isCanOverSale?: boolean }

test.each<[string, number, Stock & CartLine['skuJson'], number?]>([
  ['unchanged', 7, { canSaleQty: 10, minSaleQty: 6 }, 7],
  ['at least the minimum order', 4, { canSaleQty: 10, minSaleQty: 6 }, 6],
  ['in multiples of the step', 4, { canSaleQty: 10, minSaleQty: 5, minSaleStepQty: 2 }, 6],
  ['up to the stock', 12, { canSaleQty: 10 }, 10],
  ['beyond the stock if allowed', 12, { canSaleQty: 10, isCanOverSale: true }, 12],
  ['never below the minimum order', 7, { canSaleQty: 4, minSaleQty: 6 }, 6],
  ['in whole pieces', 2.5, { canSaleQty: 10 }, 3],
  ['in pieces for a weight', 0.3, { canSaleQty: 10, businessTypeDict: 'WEIGH', adjustStep: 0.1 }, 3],
])('a line is ordered %s', (_, shown, { canSaleQty, isCanOverSale, ...skuJson }, quantity) => {
  const line = { id: 1, skuQty: 5, skuJson, storeJson: { canSaleQty, isCanOverSale } }
  expect(quantityFor(line, shown)).toBe(quantity)
})
