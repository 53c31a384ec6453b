import { campaignHint, type HitCampaign } from './campaignHint'

type Details = NonNullable<HitCampaign['display']>['details']

test.each<[key: string, satisfied: boolean, Details, said: object | undefined]>([
  ['deduction', false, { needFee: 50, nextDiscount: 10 }, { fee: '50.00', discount: '10.00' }],
  ['deduction', true, { fee: 1234.5, discount: 30 }, { fee: '1,234.50', discount: '30.00' }],
  ['percent.discount', true, { fee: 300, discount: 30 }, { fee: '300.00', discount: '30.00' }],
  ['deduction', false, { needQuantity: 3, nextDiscount: 10 }, { quantity: 3, discount: '10.00' }],
  ['percent.discount', true, { quantity: 5, nextDiscountRatio: 85 }, { quantity: 5, discount: 8.5 }],
  ['percent.discount', false, { needFee: 50, nextDiscountRatio: 90 }, { fee: '50.00', discount: 9 }],
  ['emit.exchange', false, { needFee: 100, needQuantity: 2 }, { fee: '100.00', discount: 2 }],
  ['emit.exchange', false, { needQuantity: 2 }, undefined],
  ['emit.exchange', true, { needFee: 100, needQuantity: 2 }, undefined],
  ['emit.free.gift', false, { needFee: 50 }, undefined],
])('%s, reached: %s, %j', (key, satisfied, details, said) => {
  expect(campaignHint({ satisfied, display: { key, details } })?.[1]).toEqual(said)
})
