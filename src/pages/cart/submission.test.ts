import type { CartLine } from './service'
import { changesBetween, describeExcess, orderOf, reasonAgainstOrder } from './submission'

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
const withoutWarehouse = line({ storeJson: {} })
const aboveStock = line({ skuQty: 12 })
const elsewhere = line({ shop: { id: 4 } })
const advance = line({ skuJson: { skuName: '定制门', isAdvance: true } })
const oversold = line({ skuQty: 12, storeJson: { storeHouseId: 801, canSaleQty: 10, isCanOverSale: true } })

test.each<[string, string | undefined, CartLine[]]>([
  [
    'a missing warehouse comes first',
    '下单的产品中存在没选发货地址的，请检查\n【石膏板】',
    [aboveStock, elsewhere, withoutWarehouse],
  ],
  ['a quantity above the stock', '下单的产品中存在超出最大购买数量的，请检查\n【石膏板】', [elsewhere, line(), aboveStock]],
  ['a partial last step can be ordered', undefined, [line({ skuQty: 12, skuJson: { minSaleStepQty: 4 } })]],
  ['two shops', '下单的产品不在同一店铺（同一收货地址、同一配送方式），请分开下单', [line(), elsewhere, advance]],
  [
    'two delivery methods',
    '下单的产品不在同一店铺（同一收货地址、同一配送方式），请分开下单',
    [line(), line({ deliveryTypeDict: 'SELF' })],
  ],
  ['prepaid goods with others', '下单的产品中存在预付产品，请分开下单\n【定制门】', [line(), advance]],
  ['prepaid goods alone', undefined, [advance]],
  ['a quantity above the stock of goods that can be oversold', undefined, [oversold]],
])('%s', (_, refusal, lines) => {
  expect(reasonAgainstOrder(lines)).toBe(refusal)
})

test('a quantity beyond the stock needs a separate order', () => {
  const withoutStock = line({ skuQty: 12, storeJson: { storeHouseId: 801, canSaleQty: 0, isCanOverSale: true } })
  expect(describeExcess([line(), oversold, withoutStock])).toEqual(['【石膏板】下单了12张, 最大库存数10张'])
})

test('an order only contains the promotions selected by the buyer', () => {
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

test('changes from elsewhere are described line by line', () => {
  const cart = (...lines: CartLine[]) => {
    const shop = { groupTypeDict: 'SHOP', childGroupList: lines.map(cartLine => ({ groupTypeDict: 'LINE', cartLine })) }
    return { cartGroup: { childGroupList: [{ groupTypeDict: 'VALID', childGroupList: [shop] }] } }
  }
  const ticked = (id: number, skuName: string, changes: Partial<CartLine> = {}) =>
    line({ id, isSelected: true, skuJson: { skuName, saleUnit: { unitName: '张' } }, ...changes })
  const seen = cart(ticked(1, '石膏板'), ticked(2, '瓷砖'), ticked(3, '木门'), ticked(4, '龙骨', { isSelected: false }))
  const now = cart(ticked(1, '石膏板', { skuQty: 9 }), ticked(3, '木门', { isSelected: false }), ticked(4, '龙骨'))
  expect(changesBetween(seen, seen)).toEqual([])
  expect(changesBetween(seen, now)).toEqual([
    '【石膏板】数量变为9张',
    '【瓷砖】已不在购物车中',
    '【木门】已取消勾选',
    '【龙骨】已勾选',
  ])
})
