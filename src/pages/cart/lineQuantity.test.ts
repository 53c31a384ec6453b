import { quantityFor } from './lineQuantity'
import type { CartLine } from './service'

type Stock = { canSaleQty: number; isCanOverSale?: boolean }

test.each<[string, number, Stock & CartLine['skuJson'], number?]>([
  ['as it is', 7, { canSaleQty: 10, minSaleQty: 6 }, 7],
  ['at least the smallest order', 4, { canSaleQty: 10, minSaleQty: 6 }, 6],
  ['which is a multiple of its step', 4, { canSaleQty: 10, minSaleQty: 5, minSaleStepQty: 2 }, 6],
  ['at most what there is', 12, { canSaleQty: 10 }, 10],
  ['more, where that is allowed', 12, { canSaleQty: 10, isCanOverSale: true }, 12],
  ['never less than the smallest order', 7, { canSaleQty: 4, minSaleQty: 6 }, 6],
  ['in whole pieces', 2.5, { canSaleQty: 10 }, 3],
  ['pieces for a weight', 0.3, { canSaleQty: 10, businessTypeDict: 'WEIGH', adjustStep: 0.1 }, 3],
])('a line is ordered %s', (_, shown, { canSaleQty, isCanOverSale, ...skuJson }, quantity) => {
  const line = { id: 1, skuQty: 5, skuJson, storeJson: { canSaleQty, isCanOverSale } }
  expect(quantityFor(line, shown)).toBe(quantity)
})
