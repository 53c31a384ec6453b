import { formatStep } from '@/vocabulary/itemArithmetic'
import { costOf, initialQuantity, inPricingUnits, limitsOf, maxFromWarehouse, splitNotice, unitsOf } from './quantities'

const box = { id: 1, unitName: '箱' }
const metre = { id: 2, unitName: '平方米' }
const sku = {
  outerCode: 'A100',
  ctSale2SalePrcUnitFactor: 1.44,
  saleUnit: box,
  salePrcUnit: metre,
  skuUnitConvertList: [{ currentUnit: metre, destUnit: box, numerator: 25, denominator: 36 }],
}
const agreed = { sku, limitQty: 100, restQty: 50 }

test('the remaining quantity of a contract is ordered in whole boxes', () => {
  expect(initialQuantity(agreed)).toBe(34)
  expect(inPricingUnits(34, sku)).toBe(48.96)
  expect(costOf(20, { sku, skuPrc: { value: 35.5 } })).toBe(1022.4)
  expect(limitsOf(agreed)).toEqual({ step: 1, min: 1, max: 35 })
  expect(unitsOf(sku)).toEqual([
    expect.objectContaining({ id: 2, factor: 1 / 1.44 }),
    expect.objectContaining({ id: 1, factor: 1 }),
  ])
})

test.each([
  ['holds 20 boxes', { canSaleQty: 20 }, 20, 20],
  ['can be oversold', { canSaleQty: 20, isCanOverSale: true }, 69, 69],
  ['does not serve the address', { canSaleQty: -1 }, -1, 0],
  ['is empty', { canSaleQty: 0 }, 0, 0],
])('a warehouse that %s', (_, place, cap, max) => {
  const untouched = { ...agreed, restQty: 100 }
  expect(maxFromWarehouse(untouched, place)).toBe(cap)
  expect(limitsOf(untouched, place).max).toBe(max)
  expect(initialQuantity(untouched, place)).toBe(max)
  // The remaining quantity is the limit for every warehouse.
  expect(limitsOf({ ...agreed, restQty: 14.4 }, place).max).toBe(Math.min(max, 10))
})

test("fractional steps are calculated in the contract's unit", () => {
  const pallet = { currentUnit: { id: 3, unitName: '托' }, destUnit: box, numerator: 100, denominator: 1 }
  const units = unitsOf({ ...sku, skuUnitConvertList: [...sku.skuUnitConvertList, pallet] })
  expect(units.map(unit => formatStep(1, unit))).toEqual(['1.44', '1', '1.44/144'])
})

test.each([
  [10, 23, 20],
  [0.5, 20.5, 20],
])('with steps of %f and a stock of %f, a line starts with the largest whole step', (minSaleStepQty, canSaleQty, first) => {
  expect(initialQuantity({ ...agreed, sku: { ...sku, minSaleStepQty } }, { canSaleQty })).toBe(first)
})

test('a quantity beyond the stock of a warehouse needs a separate order', () => {
  const place = { canSaleQty: 10, isCanOverSale: true }
  expect(splitNotice({ sku, quantity: 12, place })).toBe('【A100】下单了12箱(17.28平方米), 最大库存数10箱(14.4平方米)')
  expect(splitNotice({ sku, quantity: 12, place: { canSaleQty: 10 } })).toBeUndefined()
})
