import { type DictOption, dictionary } from './dictionary'
import { isBigConsumer, isBigConsumerOrX, isDistributor, isDtbOrBcsx, type Role } from './roles'

/** Delivery types of orders. Use the functions below for the labels and options of a role. */
export const [DELIVERY_SEC_TYPES, DELIVERY_SEC_TYPES_MAP] = dictionary({
  PS_BIG_CAR: '大车配送',
  PS_SMALL_CAR: '小车配送',
  PS: '配送',
  SELF: '自提',
})
export const DEFAULT_DELIVERY_SEC_TYPES: DictOption = { value: 'PS_BIG_CAR', label: '大车配送' }

const [dealerWays] = dictionary({ PS_BIG_CAR: '大车配送', PS_SMALL_CAR: '小车配送', SELF: '自提' })
const [bigConsumerWays] = dictionary({ PS_BIG_CAR: '整车', PS_SMALL_CAR: '零担', SELF: '自提' })
const [plainWays] = dictionary({ PS: '配送', SELF: '自提' })
const [filterWaysOfBoth] = dictionary({
  PS_BIG_CAR: '大车配送/整车',
  PS_SMALL_CAR: '小车配送/零担',
  PS: '配送',
  SELF: '自提',
})
const [, bigConsumerLabels] = dictionary({ PS_BIG_CAR: '整车', PS_SMALL_CAR: '零担', PS: '配送', SELF: '自提' })

export function getDeliveryTypesByRole(role: Role) {
  if (isDistributor(role)) return dealerWays
  return isBigConsumerOrX(role) ? bigConsumerWays : plainWays
}

export function getDeliveryTypesByRoleForFilter(role: Role) {
  if (isDtbOrBcsx(role)) return filterWaysOfBoth
  return isBigConsumer(role) ? bigConsumerWays : plainWays
}

/** A role's labels for delivery types; `force` for orders created from a contract. */
export const getDeliveryTypesMapByParams = (role: Role, force = false) =>
  force || isBigConsumerOrX(role) ? bigConsumerLabels : DELIVERY_SEC_TYPES_MAP

/** Delivery types of contracts. */
export const [DELIVERY_TYPES, DELIVERY_TYPES_MAP] = dictionary({
  DELIVERY: '配送',
  SELF_DELIVERY: '自提',
  PS_BIG_CAR: '整车',
  PS_SMALL_CAR: '零担',
})

/** Where a pick-up order or an after-sales request was made. */
export const [DELIVERY_SOURCES, DELIVERY_SOURCES_MAP] = dictionary({
  PC_MALL: 'PC商城',
  H5_MALL: 'H5小程序端',
  BACK_END: '商城后台',
})

export const ORDER_DELIVERY_METHOD = { online: 'SITE_SHIPPING', pickup: 'SITE_PICK_UP' } as const
