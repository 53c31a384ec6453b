import type { CartLine } from './service'
import { orderOf, refusalOf, splitTexts } from './submission'

const line = (changes: Partial<CartLine> = {}): CartLine => ({
  id: 1,
  skuQty: 6,
  shop: { id: 3 },
  address: { id: 9 },
  deliveryTypeDict: 'PS',
  storeHouseId: 801,
  storeJson: { storeHouseId: 801, canSaleQty: 10 },
  skuJson: { skuName: '石膏板', saleUnit: { unitName: '张' } },
  ...changes,
})
const homeless = line({ storeJson: {} })
const tooMany = line({ skuQty: 12 })
const elsewhere = line({ shop: { id: 4 } })
const advance = line({ skuJson: { isAdvance: true } })
const oversold = line({ skuQty: 12, storeJson: { storeHouseId: 801, canSaleQty: 10, isCanOverSale: true } })

test.each<[string, string | undefined, CartLine[]]>([
  ['no warehouse, whatever else is wrong', '下单的产品中存在没选发货地址的，请检查', [tooMany, elsewhere, homeless]],
  ['more than there is', '下单的产品中存在超出最大购买数量的，请检查', [elsewhere, line(), tooMany]],
  ['two shops', '下单的产品不在同一店铺（同一收货地址、同一配送方式），请分开下单', [line(), elsewhere, advance]],
  ['two ways', '下单的产品不在同一店铺（同一收货地址、同一配送方式），请分开下单', [line(), line({ deliveryTypeDict: 'SELF' })]],
  ['paid in advance, with others', '下单的产品中存在预付产品，请分开下单', [line(), advance]],
  ['paid in advance, alone', undefined, [advance]],
  ['beyond a stock that may be exceeded', undefined, [oversold]],
])('%s', (_, refusal, lines) => {
  expect(refusalOf(lines)).toBe(refusal)
})

test('what exceeds the stock needs an order of its own', () => {
  const withoutStock = line({ skuQty: 12, storeJson: { storeHouseId: 801, canSaleQty: 0, isCanOverSale: true } })
  expect(splitTexts([line(), oversold, withoutStock])).toEqual(['【石膏板】下单了12张, 最大库存数10张'])
})

test('an order carries the promotions that the buyer has chosen, and only those', () => {
  const gift = { promotionCampaignId: 7, giveSkuBO: { id: 70 } }
  const giftLine = { skuJson: { skuId: 70 }, priceJson: { unitOriginAmt: { value: 5 } } }
  const order = orderOf([
    line({ selectShopCampaign: { changeGiftList: [gift] }, cartGiftLines: [giftLine] }),
    line({ id: 2, selectShopCampaign: { changeGiftList: [], promotionAmountList: [gift] } }),
  ])
  expect(order).toMatchObject({ shopId: 3, receiveAddress: { id: 9 }, isAdvance: false })
  const [first, second] = order.tradeOrderLineList
  expect(first?.skuPromotionCampaignTO?.changeGiftList?.[0]?.giveSkuBO).toMatchObject({ id: 70, salePrc: { value: 5 } })
  expect(second?.skuPromotionCampaignTO).toBeUndefined()
})
