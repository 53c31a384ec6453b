import { renderHook } from '@testing-library/react-native'
import { type CartCampaign, useActivityText } from './cartCampaigns'

type Details = NonNullable<CartCampaign['display']>['details']

test.each<[string, string | undefined, boolean, Details, string?]>([
  ['deduction', '每满1,000.00元，减50.00元', false, { useMode: 'CYCLE', needFee: 1000, nextDiscount: 50, fee: 0 }],
  ['deduction', '满3件，减5.00元', false, { needQuantity: 3, nextDiscount: 5, quantity: 9 }],
  [
    'deduction',
    '满100.00元，已减10.00元。再加购20.00元，减0.00元',
    true,
    { fee: 100, discount: 10, needFee: 20, nextDiscount: 0 },
  ],
  ['deduction', '满100.00元，已减10.00元', true, { fee: 100, discount: 10, needFee: 20 }],
  ['percent.discount', '无门槛，已减8.50元', true, { discount: 8.5, needQuantity: 3, nextDiscountRatio: 8, nextDiscount: 9 }],
  ['percent.discount', '满2件，享8.5折', false, { needQuantity: 2, nextDiscountRatio: 8.5 }],
  [
    'emit.exchange',
    '满99.00元，可享1件换购，已选2件。再加购50件，可享3件换购',
    true,
    { fee: 99, discount: 1, needFee: 50, nextDiscount: 3 },
  ],
  [
    'emit.free.gift',
    '已满10件，可领取1件赠品，已选2件。再加购5件，可享2件赠品',
    true,
    { quantity: 10, discount: 1, needQuantity: 5, nextDiscount: 2 },
  ],
  ['emit.free.gift', '已满10件，可领取1件赠品', true, { quantity: 10, discount: 1, needQuantity: 5, nextDiscount: 0 }, 'ALL'],
  ['fixed.price', undefined, true, { fee: 10 }],
])('%s: %s', (key, text, satisfied, details, giftSendType = 'USER_CHOICE') => {
  const campaign = { satisfied, display: { key, details }, discount: { noCalculatedResult: { giftSendType } } }
  expect(renderHook(() => useActivityText(campaign, 2)).result.current).toBe(text)
})
