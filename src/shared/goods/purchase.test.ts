import { obstacleTo } from './purchase'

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
  // The lot that is known is another's.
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
