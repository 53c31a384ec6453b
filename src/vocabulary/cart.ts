export const CART_TYPE = { online: 'cart_normal' } as const
export const CART_SUBMIT_TYPE = { normal: 'normal' } as const

/** Node types of the cart tree. */
export const CART_GROUP_TYPE = {
  valid: 'VALID',
  invalid: 'INVALID',
  shop: 'SHOP',
  activity: 'CAMPAIGN',
  line: 'LINE',
} as const
export const CART_PROMOTION_LEVEL = { shop: 'SHOP', platform: 'PLATFORM' } as const

/** Why a line cannot be bought. */
export const CART_INVALID_TYPE = {
  none: 'NONE',
  soldOut: 'SOLD_OUT',
  offShelf: 'OFF_SHELF',
  outRange: 'OUT_OF_RANGE',
} as const
export const CART_GIFT_INVALID_TYPE = { lockStock: 'shortage' } as const

/** How a line was added to the cart. */
export const CART_LINE_TAG = { gift: 'PREFERENTIAL_GIFT', exchange: 'PREFERENTIAL_EXCHANGE', normal: 'DEFAULT' } as const
export const CART_PRODUCT_PROMO_TAG = { gift: 'GIFT', exchange: 'EXCHANGE' } as const
export const CART_PRODUCT_PROMO_TAG_MAP = { PREFERENTIAL_GIFT: 'GIFT', PREFERENTIAL_EXCHANGE: 'EXCHANGE' } as const
