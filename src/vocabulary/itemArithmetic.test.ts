import {
  alignQuantity,
  countingUnits,
  formatStep,
  fromUnit,
  getCanSaleQty,
  getPriceByDeliveryType,
  getPromotionPrice,
  hasStockFor,
  orderLimits,
  strictOrderLimits,
  toUnit,
  unitSuffix,
} from './itemArithmetic'
import type { CampaignType } from './promotionRules'

const prices = { salePrc: { value: 100 }, bigCarPrc: { value: 90 }, smallCarPrc: { value: 0 } }
test.each([
  ['PS_BIG_CAR', 90],
  ['PS_SMALL_CAR', 100],
  ['SELF', 100],
  ['PS', 100],
])('the price for %s is %d', (way, price) => expect(getPriceByDeliveryType(prices, way)).toBe(price))

const reduce = (promotionCampaignType: CampaignType, rule: object) => ({
  promotionRule: { promotionCampaignType },
  promotionCampaignCalculateRule: { immediatelyReduceRule: rule, prePromotionRule: rule },
})
const fixed = { ruleType: 'ONCE', discountType: 'FIX_AMOUNT_DISCOUNT', discountQuota: 5 }
const share = { discountType: 'PERCENT_DISCOUNT', discountQuota: 10, campaignPriceType: 'FACTORY_PRICE' }
test.each([
  ['an amount and a percentage of the factory price', [reduce('IMMEDIATELY_REDUCE', fixed), reduce('PRE_PROMOTION', share)], 87],
  ['more than the price', [reduce('PRE_PROMOTION', { ...fixed, discountQuota: 500 })], 0],
  [
    'nothing immediate',
    [reduce('IMMEDIATELY_REDUCE', { ...fixed, ruleType: 'EACH' }), reduce('FULL_GIFT', fixed), {}],
    undefined,
  ],
])('discount: %s', (_, promotions, price) => expect(getPromotionPrice(promotions, 100, 80)).toBe(price))

test.each([
  // minSaleQty, minSaleStepQty, stock, limits
  [50, 10, 235, { step: 10, min: 50, max: 240 }],
  [5, 3, 10, { step: 3, min: 6, max: 12 }],
  [undefined, 0, 7, { step: 1, min: 1, max: 7 }],
  [1, 0.5, 7, { step: 1, min: 1, max: 7 }],
  [1, 1.5, 7, { step: 3, min: 3, max: 9 }],
  [5, 5, 0, { step: 5, min: 5, max: 0 }],
  [5, 5, -1, { step: 5, min: 5, max: 0 }],
])('limits: at least %p, in steps of %p, with %p in stock', (minSaleQty, minSaleStepQty, stock, limits) =>
  expect(orderLimits({ minSaleQty, minSaleStepQty }, stock)).toEqual(limits),
)

test.each([
  { step: 5, min: 1, max: 23, limits: [5, 20], typed: 7, aligned: 10 },
  { step: 5, min: 1, max: 23, limits: [5, 20], typed: 21, aligned: 20 },
  { step: 0.1, min: 0.1, max: 1, limits: [0.1, 1], typed: 0.25, aligned: 0.3 },
  { step: 0.1, min: 0.1, max: 1, limits: [0.1, 1], typed: 0.3, aligned: 0.3 },
  { step: 0.1, min: 0, max: 1, limits: [1, 1], typed: 1, aligned: 1 },
  { step: 3, min: 0, max: 10, limits: [3, 9], typed: 9, aligned: 9 },
  { step: 3, min: 1, max: 2, limits: [3, 0], typed: 0, aligned: 0 },
])('steps of $step from $min to $max: $typed becomes $aligned', ({ step, min, max, limits: [least, most], typed, aligned }) => {
  const limits = strictOrderLimits(step, min, max)
  expect(limits).toEqual({ step, min: least, max: most })
  expect(alignQuantity(typed, limits)).toBe(aligned)
})

test('the stock is that of the chosen warehouse, or unlimited if it may be exceeded', () => {
  const storeInfo = { saleStockList: [{ storeHouseId: 1, canSaleQty: 5 }, { storeHouseId: 2 }] }
  expect([1, 2, 3].map(id => getCanSaleQty({ storeInfo }, id))).toEqual([5, 0, 0])
  expect(hasStockFor({ minSaleQty: 10 }, 5)).toBe(false)
  expect(hasStockFor({ minSaleQty: 10 }, getCanSaleQty({ storeInfo: { ...storeInfo, isCanOverSale: true } }))).toBe(true)
})

const sheet = { id: 1, unitName: '张', unitRemoval: 1 }
const pack = { id: 2, unitName: '箱', unitRemoval: 2 }
const unitsWith = (saleUnit: object, numerator: number, denominator = 1) =>
  countingUnits(saleUnit, {}, [{ currentUnit: pack, destUnit: sheet, numerator, denominator }])

test('converts packs to sale units and back without rounding errors', () => {
  const limits = orderLimits({}, 1e6)
  for (let size = 2; size <= 200; size++) {
    const unit = unitsWith(sheet, size)[1] ?? { id: 0, name: '', factor: 0 }
    expect(unit).toMatchObject({ name: '箱', factor: size })
    for (const count of [1, 2, 3, 7, 100]) expect(alignQuantity(fromUnit(count, unit), limits)).toBe(count * size)
    for (const quantity of [1, 2, size + 1]) expect(fromUnit(toUnit(quantity, unit), unit)).toBe(quantity)
  }
})

const kilo = { id: 3, unitName: '千克', unitStatus: 'ENABLED' }
const counted = { id: 3, name: '千克', factor: 1 }
test.each([
  ['WEIGH', kilo, counted, '千克'],
  ['WEIGH', kilo, { id: 4, name: '吨', factor: 1000 }, undefined],
  ['WEIGH', { ...kilo, unitStatus: 'DISABLED' }, counted, undefined],
  ['NORMAL', kilo, counted, undefined],
])('%s, sold in %j, counted in %j: the field shows %s', (type, saleUnit, shown, said) =>
  expect(unitSuffix(type, saleUnit, shown)).toBe(said),
)

test('converts between the sale unit and other units', () => {
  expect(unitsWith(pack, 24)).toEqual([
    { id: 1, name: '张', factor: 1 / 24 },
    { id: 2, name: '箱', factor: 1 },
  ])
  expect(countingUnits(sheet, sheet)).toHaveLength(1)
  expect(countingUnits(sheet, pack)).toHaveLength(0)
  expect(formatStep(1, { id: 2, name: '箱', factor: 24 })).toBe('1/24')
  expect(formatStep(1, { id: 2, name: '袋', factor: 1 / 20 })).toBe('20')
  expect(fromUnit(2.5, { id: 1, name: '张', factor: 1 })).toBe(3)
})
