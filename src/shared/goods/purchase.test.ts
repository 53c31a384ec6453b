import { obstacleTo, purchaseTermsOf } from './purchase'

const fine = {
  isGift: false,
  isBuyer: true,
  isCurrent: true,
  hasFailed: false,
  isOffSale: false,
  hasAddress: true,
  isUnderAudit: false,
  isAuthPass: true,
  price: 5,
  hasStore: true,
  stock: 20,
  hasStock: true,
  step: 5,
}
test.each<[Partial<Parameters<typeof obstacleTo>[0]>, string | undefined]>([
  [{}, undefined],
  [{ isGift: true, phase: 'bidding', isCurrent: false }, 'gift'],
  [{ isBuyer: false, isCurrent: false }, 'forbidden'],
  [{ phase: 'bidding', isBuyer: false }, 'auction'],
  [{ phase: 'preheating' }, 'preheating'],
  // The known auction belongs to another SKU.
  [{ phase: 'bidding', isCurrent: false }, 'loading'],
  [{ isCurrent: false, hasFailed: true }, 'failed'],
  [{ hasFailed: true }, undefined],
  [{ hasAddress: false, stock: 0 }, 'address'],
  [{ isOffSale: true, hasAddress: false }, 'offSale'],
  [{ isAuthPass: false }, 'forbidden'],
  [{ isAuthPass: false, isUnderAudit: true }, 'audit'],
  [{ price: 0 }, 'price'],
  [{ stock: -1 }, 'soldOut'],
  [{ hasStore: false, stock: Number.MAX_SAFE_INTEGER }, 'soldOut'],
  [{ stock: 9, hasStock: false }, 'tooLittle'],
  [{ stock: 4 }, 'tooLittle'],
])('%j: %s', (facts, obstacle) => expect(obstacleTo({ ...fine, ...facts })).toBe(obstacle))

test.each([
  // held: stock by warehouse; asked: requested quantity; chosen, from: warehouse ids
  { held: [60, 970], asked: undefined, chosen: undefined, from: 1, quantity: 5, max: 970 },
  { held: [60, 970], asked: 61, chosen: undefined, from: 2, quantity: 65, max: 970 },
  { held: [60, 970], asked: 61, chosen: 1, from: 1, quantity: 60, max: 60 },
  { held: [60, 970], asked: 5000, chosen: undefined, from: 2, quantity: 970, max: 970 },
  { held: [-1, 3, 12], asked: undefined, chosen: undefined, from: 3, quantity: 5, max: 15 },
  { held: [0, 0], asked: undefined, chosen: undefined, from: 1, quantity: 0, max: 0 },
])('$asked of a stock of $held come from warehouse $from', ({ held, asked, chosen, ...terms }) => {
  const saleStockList = held.map((canSaleQty, index) => ({ storeHouseId: index + 1, canSaleQty }))
  const offer = { minSaleQty: 5, minSaleStepQty: 5, storeInfo: { saleStockList } }
  const wish = { offer, asked, storeId: chosen, isCurrent: true, hasFailed: false, role: undefined, address: {}, now: 0 }
  const { store, quantity, limits } = purchaseTermsOf(wish)
  expect({ from: store?.storeHouseId, quantity, max: limits.max }).toEqual(terms)
})

test('the stock of the previous SKU does not limit a quantity that is entered while the next one loads', () => {
  const offer = { storeInfo: { saleStockList: [{ storeHouseId: 1, canSaleQty: 50 }] } }
  const wish = { offer, asked: 600, isCurrent: false, hasFailed: false, role: undefined, address: {}, now: 0 }
  expect(purchaseTermsOf(wish).quantity).toBe(600)
})
