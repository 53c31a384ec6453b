import { defineMessage, type MessageDescriptor } from '@/core/intl'
import { themes } from '@/kit/style'
import { CART_LINE_TAG } from './cart'

export const CAMPAIGN_SUB_TYPE = {
  presale: 'PRESELL',
  seckill: 'SECKILL',
  groupPurchasing: 'GROUP_PURCHASING',
  straightDown: 'STRAIGHT_DOWN',
  freeGift: 'FULL_GIFT',
  exchange: 'PROMOTION_EXCHANGE',
  fullDeduction: 'FULL_DEDUCTION',
  fullOff: 'FULL_OFF',
  coupon: 'COUPON',
  fixedPrice: 'COMPOSE_FIXED_PRICE',
} as const

/** The benefit types of promotions in the cart. */
export const ACTIVITY_KEY_TYPE = {
  deduction: 'deduction',
  percent: 'percent.discount',
  fixedPrice: 'fixed.price',
  composeFixedPrice: 'compose.fixed.price',
  freeGift: 'emit.free.gift',
  exchange: 'emit.exchange',
} as const
export const ACTIVITY_CODE = { freeGift: 'emitFreeGift' } as const
export const PRODUCT_ACTIVITY_TAG = ACTIVITY_CODE

export const BENEFIT_TYPE = { card: 'SHOPPING_CARD', point: 'MEMBER_POINTS' } as const
export const BENEFIT_GROUP_TYPE = { sku: 'SKU', shop: 'SHOP', platform: 'PLATFORM' } as const
/** Which benefit triggered the recalculation of a checkout. */
export const OPERATION_PROMOTION_TYPE = { coupon: 'coupon', card: 'card', point: 'point' } as const
export const TOOL_TYPE = { simple: 'simple', presell: 'presell', coupon: 'coupon' } as const
export const CARD_CODE_LEN = 16
export const CANCEL_PLATFORM_ACTIVITY_ID = -1
export const PLATFORM_ACTIVITY_SHOP_ID = 0

export const PRESALE_TYPE = { deposit: 'deposit', payAll: 'pay_all' } as const
export const PRESALE_STAGE_TYPE = { deposit: 1, balanceDue: 2 } as const
export const GROUP_PURCHASING_STATUS = {
  success: 'SUCCESS',
  expired: 'EXPIRED',
  ongoing: 'PROCESS',
  cancel: 'CANCEL',
} as const

const tags: Record<string, { text: MessageDescriptor; background: string }> = {
  SECKILL: {
    text: defineMessage({ id: 'trade.common.productPromoTag.seckill', defaultMessage: '秒杀' }),
    background: themes.$tagSeckillBg,
  },
  GROUP_PURCHASING: {
    text: defineMessage({ id: 'trade.common.productPromoTag.groupShopping', defaultMessage: '拼团' }),
    background: themes.$primaryColor,
  },
  STRAIGHT_DOWN: {
    text: defineMessage({ id: 'trade.common.productPromoTag.straightDown', defaultMessage: '直降' }),
    background: themes.$tagStraightDownBg,
  },
  PRESELL: {
    text: defineMessage({ id: 'trade.common.productPromoTag.presale', defaultMessage: '预售' }),
    background: themes.$primaryColor,
  },
}

/** The tag on a product in a campaign; null for types without one. */
export const getProductPromotionTag = (playType = '') => tags[playType]?.text ?? null
export const getProductPromotionTagBg = (playType = '') => tags[playType]?.background ?? themes.$primaryColor

export type MatchedCampaign = { satisfied?: boolean; benefitCampaignLink?: { playType?: string } }

export const getCampaignPlayType = (campaign?: MatchedCampaign) => campaign?.benefitCampaignLink?.playType

/** The tag on a cart line: its campaign if the threshold is reached, otherwise how the line was added. */
export function getCartProductPromoTag(line: { cartLineSourceDict?: string; matchedSkuCampaign?: MatchedCampaign }) {
  const playType = getCampaignPlayType(line.matchedSkuCampaign)
  // Price cuts have no threshold, so the backend may omit `satisfied`.
  const isReached = line.matchedSkuCampaign?.satisfied ?? playType === CAMPAIGN_SUB_TYPE.straightDown
  const text = isReached ? getProductPromotionTag(playType) : (lineTags[line.cartLineSourceDict ?? ''] ?? null)
  return text && { text, bgColor: isReached ? '#53C26B' : '#CC342C' }
}

const lineTags: Record<string, MessageDescriptor> = {
  [CART_LINE_TAG.gift]: defineMessage({ id: 'trade.common.productPromoTag.gift', defaultMessage: '赠品' }),
  [CART_LINE_TAG.exchange]: defineMessage({ id: 'trade.common.productPromoTag.exchange', defaultMessage: '换购' }),
}
