import {
  DELIVERY_SEC_TYPES,
  getDeliveryTypesByRole,
  getDeliveryTypesByRoleForFilter,
  getDeliveryTypesMapByParams,
} from './deliveryTypes'
import { type DictOption, labelOf } from './dictionary'
import { getOrderTypesByRole } from './orderTypes'
import { getPaymentMethodsByRole } from './payments'
import { isBigConsumerX, isBuyer, isDistributor, isNotSupplier } from './roles'

const words = (options: DictOption[]) => options.map(({ label }) => label).join(' ')

test.each([
  ['DEALER', '大车配送 小车配送 自提', '大车配送/整车 小车配送/零担 配送 自提', 5, 4, '大车配送'],
  ['BIG_CONSUMER_X', '整车 零担 自提', '大车配送/整车 小车配送/零担 配送 自提', 6, 2, '整车'],
  ['BIG_CONSUMER', '整车 零担 自提', '整车 零担 自提', 1, 2, '整车'],
  ['CUSTOMER', '配送 自提', '配送 自提', 1, 0, '大车配送'],
  ['', '配送 自提', '配送 自提', 1, 2, '大车配送'],
])('options of the role "%s"', (role, ways, filterWays, payments, orderTypes, bigCar) => {
  const roles = role ? [role, 'FOREMAN'] : []
  expect(words(getDeliveryTypesByRole(roles))).toBe(ways)
  expect(words(getDeliveryTypesByRoleForFilter(roles))).toBe(filterWays)
  expect(getPaymentMethodsByRole(roles)).toHaveLength(payments)
  expect(getOrderTypesByRole(roles).options).toHaveLength(orderTypes)
  expect(labelOf(getDeliveryTypesMapByParams(roles), 'PS_BIG_CAR')).toBe(bigCar)
  expect(labelOf(getDeliveryTypesMapByParams(roles, true), 'PS_BIG_CAR')).toBe('整车')
  expect(words(DELIVERY_SEC_TYPES)).toBe('大车配送 小车配送 配送 自提')
})

test('only the first role of a list counts', () => {
  const roles = ['BIG_CONSUMER_X', 'DEALER']
  expect([isBigConsumerX(roles), isBuyer(roles), isDistributor(roles), isBuyer([]), isBuyer(undefined)]).toEqual([
    true,
    true,
    false,
    false,
    false,
  ])
  expect(['PURCHASER', 'SUPPLIER', '', undefined].map(isNotSupplier)).toEqual([true, false, false, false])
})

test('an unknown code is shown as "-"', () => {
  expect(labelOf({ A: 'a', NONE: '' }, 'constructor')).toBe('-')
  expect(labelOf({ A: 'a', NONE: '' }, 'NONE')).toBe('')
})
