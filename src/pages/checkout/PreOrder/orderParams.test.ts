import type { PreOrderLine } from '../service'
import { campaignsNeedingConsent, changesBetween, matchesRequest, toOrderParams, toSubmittedLines } from './orderParams'

test("a contract order is submitted in the contract's unit", () => {
  const answered = [{ id: 1, sku: { id: 11 }, tradeQty: 12, salePrcQty: 17.28 }]
  expect(toSubmittedLines([line(11, 17.28)], answered, true)[0]?.skuQty).toBe(17.28)
})

const line = (skuId: number, skuQty: number) => ({
  outLineId: skuId,
  skuId,
  skuQty,
  tradeOrderLineBusinessType: 'NORMAL' as const,
})

test('an order without handed-over data uses the defaults', () => {
  expect(toOrderParams({})).toEqual({
    tradeType: 'DISTRIBUTOR_SALE_MERCHANT',
    tradeSource: 'APP',
    orderCreatedFrom: 'CART',
    deliveryWayDict: 'PS_BIG_CAR',
    isAdvance: 0,
    tradeOrderLineList: [],
    invoiceType: '',
    mainOrderCode: null,
    repurchaseOrderCode: null,
  })
})

test('an order keeps its address when the delivery region changes', () => {
  const kind = { tradeType: 'DISTRIBUTOR_SALE_MERCHANT', tradeSource: 'APP', orderCreatedFrom: 'CART' } as const
  const order = { ...kind, isAdvance: false, tradeOrderLineList: [], receiveAddress: { id: 3 } }
  expect(toOrderParams({ redirectParams: order }, 9)).toHaveProperty('receiveAddressId', 3)
})

test('only contract orders contain a contract id', () => {
  const order = (orderCreatedFrom: 'CART' | 'CONTRACT') => {
    const kind = { tradeType: 'DISTRIBUTOR_SALE_MERCHANT', tradeSource: 'APP', orderCreatedFrom } as const
    return toOrderParams({ redirectParams: { ...kind, isAdvance: false, tradeOrderLineList: [], tradeContractId: 7 } })
  }
  expect(order('CONTRACT')).toHaveProperty('tradeContractId', 7)
  expect(order('CART')).not.toHaveProperty('tradeContractId')
})

const campaign = { promotionGiftList: [] }
test.each<[string, PreOrderLine[], [number, object | null][]]>([
  [
    'a changed quantity is adopted',
    [{ id: 1, sku: { id: 11 }, tradeQty: 6 }],
    [
      [6, null],
      [5, null],
    ],
  ],
  [
    'an omitted line does not affect the others',
    [{ id: 2, sku: { id: 22 }, tradeQty: 8, skuPromotionCampaignTO: campaign }],
    [
      [5, null],
      [8, campaign],
    ],
  ],
  [
    'unknown SKU ids are ignored, and lines are matched by position',
    [
      { id: 1, sku: { id: 91 }, tradeQty: 7 },
      { id: 2, sku: { id: 92 } },
    ],
    [
      [7, null],
      [5, null],
    ],
  ],
  [
    'without SKU ids, lines are matched by position',
    [
      { id: 1, tradeQty: 0 },
      { id: 2, tradeQty: 9 },
    ],
    [
      [5, null],
      [9, null],
    ],
  ],
])('%s', (_, answered, expected) => {
  const lines = toSubmittedLines([line(11, 5), line(22, 5)], answered)
  expect(lines.map(({ skuQty, skuPromotionCampaignTO }) => [skuQty, skuPromotionCampaignTO])).toEqual(expected)
})

test('campaign rules need consent, except when only the balance is due', () => {
  const orderLineList = ['SECKILL', 'FULL_GIFT', 'SECKILL'].map(campaignSubType => ({ campaignSubType }))
  const order = { orderList: [{}, { activityOrderList: [{ orderLineGroups: [{ orderLineList }] }] }] }
  expect(campaignsNeedingConsent({})).toEqual([])
  expect(campaignsNeedingConsent(order)).toEqual(['SECKILL'])
  expect(campaignsNeedingConsent({ ...order, isPreSale: true, preSale: { preSellMethod: 'deposit', stage: 2 } })).toEqual([])
})

test("the order of a colleague is not mistaken for the buyer's own", () => {
  const asked = { ...toOrderParams({}, 9), tradeOrderLineList: [line(11, 5), line(22, 6)] }
  const placed = (receiveAddressId: number, ...goods: [skuId: number, tradeQty: number][]) => ({
    tradeOrderCode: 'DD1',
    receiveAddress: { id: receiveAddressId },
    tradeOrderLineList: goods.map(([skuId, tradeQty]) => ({ tradeQty, skuJson: { skuId } })),
  })
  expect(matchesRequest(placed(9, [22, 6], [11, 5], [33, 1]), asked)).toBe(true)
  expect(matchesRequest({ tradeOrderCode: 'DD1' }, asked)).toBe(true)
  expect(matchesRequest(placed(8, [22, 6], [11, 5]), asked)).toBe(false)
  expect(matchesRequest(placed(9, [22, 6], [11, 4]), asked)).toBe(false)
  expect(matchesRequest(placed(9, [22, 6]), asked)).toBe(false)
})

test('a gift that is no longer given is reported, although the amount is the same', () => {
  const order = (...gifts: string[]) => ({
    needPayAmt: { value: 100 },
    tradeOrderLineList: gifts.map((name, id) => ({
      id,
      skuPromotionCampaignTO: { promotionGiftList: [{ promotionCampaignId: id, giveSkuBO: { name }, giveSkuCount: 2 }] },
    })),
  })
  expect(changesBetween(order('填缝剂', '抹刀'), order('抹刀', '填缝剂'))).toEqual([])
  expect(changesBetween(order('填缝剂', '抹刀'), order('抹刀'))).toEqual(['赠品变为：抹刀×2'])
  expect(changesBetween(order('抹刀'), order())).toEqual(['赠品变为：无'])
})
