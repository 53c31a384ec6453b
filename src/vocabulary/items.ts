import { defineMessage } from '@/core/intl'

export const ITEM_BUSINESS_TYPE_DICT = {
  normal: 'NORMAL',
  weight: 'WEIGH',
  actualGiftCard: 'ACTUAL_GIFT_CARD',
  electronicGiftCard: 'ELECTRONIC_GIFT_CARD',
  payingMember: 'PAYING_MEMBER',
  service: 'SERVICE',
} as const

export const ITEM_COMMERCE_TYPE_DICT = {
  normal: 'GENERAL_COMMERCE',
  crossBonded: 'CROSS_BORDER_COMMERCE_BONDED',
  crossPost: 'CROSS_BORDER_COMMERCE_POST',
} as const

export const isCrossProduct = (item?: { commerceTypeDict?: string }) =>
  item?.commerceTypeDict === ITEM_COMMERCE_TYPE_DICT.crossBonded || item?.commerceTypeDict === ITEM_COMMERCE_TYPE_DICT.crossPost

export const SKU_STATUS_TYPE = { ENABLED: 'ENABLED', DISABLED: 'DISABLED' } as const

/** The service filters of a search. */
export const SERVE_ITEM_LIST = [
  {
    fieldName: 'selfManagement',
    showNumber: 'selfManagements',
    key: '1',
    param: true,
    message: defineMessage({ id: 'member.search.proprietaryProducts', defaultMessage: '自营' }),
  },
  {
    fieldName: 'shopType',
    showNumber: 'shopTypes',
    key: 'O2O',
    message: defineMessage({ id: 'member.search.theDayOf', defaultMessage: '当日达' }),
  },
  {
    fieldName: 'commerceType',
    showNumber: 'commerceTypes',
    key: 'CROSS_BORDER_COMMERCE_BONDED',
    message: defineMessage({ id: 'member.search.crossBorderShopping', defaultMessage: '跨境购' }),
  },
]
export const SEARCH_SERVE_ITEM_LIST = [
  {
    fieldName: 'inStock',
    key: true,
    message: defineMessage({ id: 'member.search.onlyLookHaveGoods', defaultMessage: '仅看有货' }),
  },
  ...SERVE_ITEM_LIST,
]

/** An item's attribute values in one text: "18mm；E1级". */
export const attributesText = (attributes: readonly { attrVal?: string }[] = [], separator = '；') =>
  attributes.map(({ attrVal = '' }) => attrVal).join(separator)
