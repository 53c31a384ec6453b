import { generateOperationList } from './orderOperations'
import type { KnownOrder } from './service'

const foreman = { buyerJson: { roleType: ['FOREMAN'] } }
const customer = { buyerJson: { roleType: 'CUSTOMER' } }
const gift = { businessModeDict: 'F2B_GIFT' } as const

test.each<[Partial<KnownOrder>, string]>([
  [{ orderStatus: 'CREATED' }, 'buyerCancelBeforePay repurchase pay'],
  [{ orderStatus: 'PENDING_ORDER' }, 'buyerCancelBeforePay repurchase'],
  [{ orderStatus: 'ORDER_CONFIRMED' }, 'buyerCancelBeforePay repurchase invoiceApply'],
  [{ orderStatus: 'ORDER_CONFIRMED', invoiceInfo: { id: 1 } }, 'buyerCancelBeforePay repurchase'],
  [{ orderStatus: 'TO_BE_RECEIVED', isConfirmArrival: true }, 'buyerApplyReverse repurchase invoiceApply'],
  [{ orderStatus: 'TO_BE_RECEIVED', isConfirmArrival: true, ...foreman }, 'buyerApplyReverse signFor repurchase invoiceApply'],
  [{ orderStatus: 'ORDER_SIGNED' }, 'comment buyerApplyReverse repurchase'],
  [{ orderStatus: 'ORDER_SIGNED', ...customer }, 'comment repurchase'],
  [{ orderStatus: 'ORDER_SIGNED', buyerJson: { roleType: [] } }, 'comment repurchase'],
  [{ orderStatus: 'DONE', evaluation: '很好', orderCreatedFrom: 'BACKEND_ORDER' }, 'showComment repurchase'],
  [{ orderStatus: 'ORDER_REJECTED' }, 'showReason repurchase'],
  [{ orderStatus: 'CANCELED', tradeContract: { contractStatusDict: 'EXECUTING' } }, 'repurchase'],
  [{ orderStatus: 'CREATED', tradeContract: { contractStatusDict: 'EXECUTED' } }, 'buyerCancelBeforePay notRepurchase pay'],
  [{ orderStatus: 'CREATED', ...gift, orderCreatedFrom: 'AUTO' }, 'giftEdit'],
  [{ orderStatus: 'CREATED', ...gift, orderCreatedFrom: 'CART' }, ''],
  [{ orderStatus: 'ORDER_CONFIRMED', ...gift }, 'buyerCancelBeforePay'],
  [{ orderStatus: 'TO_BE_RECEIVED', ...gift, ...foreman, isConfirmArrival: true }, 'signFor'],
])('%j allows %s', (order, operations) => {
  const allowed = generateOperationList(order).map(({ operation }) => operation)
  expect(allowed.join(' ')).toBe(operations)
})
