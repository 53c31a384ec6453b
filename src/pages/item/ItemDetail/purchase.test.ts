import { obstacleTo } from './purchase'

const fine = {
  isGift: false,
  isInAuction: false,
  isBuyer: true,
  isCurrent: true,
  hasFailed: false,
  hasAddress: true,
  isAuthPass: true,
  price: 5,
  hasStore: true,
  stock: 20,
  hasStock: true,
  step: 5,
}
test.each<[Partial<typeof fine>, string | undefined]>([
  [{}, undefined],
  [{ isGift: true, isInAuction: true, isCurrent: false }, 'gift'],
  [{ isBuyer: false, isCurrent: false }, 'forbidden'],
  [{ isInAuction: true, isBuyer: false }, 'auction'],
  // The lot that is known is another's.
  [{ isInAuction: true, isCurrent: false }, 'loading'],
  [{ isCurrent: false, hasFailed: true }, 'failed'],
  [{ hasFailed: true }, undefined],
  [{ hasAddress: false, stock: 0 }, 'address'],
  [{ isAuthPass: false }, 'forbidden'],
  [{ price: 0 }, 'price'],
  [{ stock: -1 }, 'soldOut'],
  [{ hasStore: false, stock: Number.MAX_SAFE_INTEGER }, 'soldOut'],
  [{ stock: 9, hasStock: false }, 'tooLittle'],
  [{ stock: 4 }, 'tooLittle'],
])('%j: %s', (facts, obstacle) => expect(obstacleTo({ ...fine, ...facts })).toBe(obstacle))
