import { type MessageDescriptor, type MessageValues, messagesUnder, useIntl } from '@/core/intl'
import { ACTIVITY_KEY_TYPE } from './campaigns'
import type { Money } from './formatPrice'

export type CartCampaign = {
  /** The threshold is reached. */
  satisfied?: boolean
  display?: { key?: string; details?: CampaignDetails }
  benefitCampaignLink?: {
    id?: number
    playType?: string
    playTags?: string
    playDescription?: string
    campaign?: { id?: number; description?: string }
    benefit?: { id?: number; group?: string }
  }
  /** Ids of the cart lines that it covers. */
  lines?: number[]
  discount?: { noCalculatedResult?: { giftSendType?: string } }
  /** Set if the buyer can choose gifts. */
  giftPromotion?: GiftPromotion
}

/** The gifts that a campaign offers for the cart. */
export type GiftPromotion = {
  activityId?: number
  activityCode?: string
  /** The cart lines that the gifts belong to. */
  matchCartLineIds?: number[]
  candidateGiftCartLines?: CandidateGift[]
  /** How many different gifts can be chosen. */
  giftLimitLineQuantities?: number
}

export type CandidateGift = {
  cartLineId: number
  skuId: number
  checked?: boolean
  /** The buyer cannot change the selection. */
  checkBoxLocked?: boolean
  skuImageUrl?: string
  title?: string
  attributes?: { attrVal?: string }[]
  price?: { unitRealPrice?: Money }
  quantity?: number
  extra?: { giftLineInventoryStatus?: string }
}

/** The progress so far, and the next threshold. */
type CampaignDetails = {
  fee?: number
  quantity?: number
  discount?: number
  useMode?: string
  needFee?: number
  needQuantity?: number
  nextDiscount?: number
  nextDiscountRatio?: number
}

/** Whether the buyer chooses the gifts of a campaign, or gets all of them. */
export const GIFT_SEND_TYPE = { customerChoose: 'USER_CHOICE', systemChoose: 'ALL' } as const

/**
 * Describes the buyer's progress in a campaign in one sentence; undefined for unknown campaigns. `selectedQuantity`: the
 * gifts or exchange goods chosen so far.
 */
export function useActivityText(campaign?: CartCampaign, selectedQuantity = 0) {
  const { formatMessage, formatPriceNumber } = useIntl()
  const { key = '', details = {} } = campaign?.display ?? {}
  const words = sentences[key]
  if (!words) return undefined

  const { fee, quantity, discount, needFee, needQuantity, nextDiscount, nextDiscountRatio } = details
  const amount = (price?: number) => formatPriceNumber({ price, isPrefix: false })
  const gain = (value?: number) => (words.givesPieces ? value : amount(value))
  const measure = fee || needFee ? 'fee' : 'quantity'
  const say = (text: MessageDescriptor | undefined, values: MessageValues) => (text ? formatMessage(text, values) : '')

  if (!campaign?.satisfied) {
    const ahead = (details.useMode === 'CYCLE' && words.aheadEach) || words.ahead
    const next = gain(nextDiscount)
    return say(ahead[measure], { fee: amount(needFee), quantity: needQuantity, discount: next, limit: next, nextDiscountRatio })
  }
  const isOpenToAll = measure === 'quantity' && !quantity
  const gained = gain(discount)
  const reached = say(words.reached[isOpenToAll ? 'any' : measure], {
    fee: amount(fee),
    quantity,
    discount: gained,
    limit: gained,
    selected: selectedQuantity,
  })
  const isChoosing = campaign.discount?.noCalculatedResult?.giftSendType === GIFT_SEND_TYPE.customerChoose
  const chosen = isChoosing ? say(words.chosen, { selected: selectedQuantity }) : ''
  const isMoreToGain = !isOpenToAll && (measure === 'fee' ? needFee : needQuantity) && gain(nextDiscount)
  const more = say(isMoreToGain ? words.more[measure] : undefined, {
    needFee: words.givesPieces ? needFee : amount(needFee),
    needQuantity,
    nextDiscount: gain(nextDiscount),
    nextDiscountRatio,
  })
  return reached + chosen + more
}

type Measured = Record<'fee' | 'quantity', MessageDescriptor>
type Sentences = {
  /** The reward is goods, not money. */
  givesPieces?: boolean
  ahead: Measured
  /** For campaigns that repeat after each reward. */
  aheadEach?: Measured
  reached: Measured & { any: MessageDescriptor }
  chosen?: MessageDescriptor
  more: Measured
}

const text = messagesUnder('common.activityText')
const free = text('deductionAnySatisfied', '无门槛，已减{discount}元')

const sentences: Record<string, Sentences> = {
  [ACTIVITY_KEY_TYPE.deduction]: {
    ahead: {
      fee: text('deductionFeeNotSatisfied', '满{fee}元，减{discount}元'),
      quantity: text('deductionQuantityNotSatisfied', '满{quantity}件，减{discount}元'),
    },
    aheadEach: {
      fee: text('deductionPerFeeNotSatisfied', '每满{fee}元，减{discount}元'),
      quantity: text('deductionPerQuantityNotSatisfied', '每满{quantity}件，减{discount}元'),
    },
    reached: {
      any: free,
      fee: text('deductionFeeSatisfied', '满{fee}元，已减{discount}元'),
      quantity: text('deductionQuantitySatisfied', '满{quantity}件，已减{discount}元'),
    },
    more: {
      fee: text('deductionMoreFee', '。再加购{needFee}元，减{nextDiscount}元'),
      quantity: text('deductionMoreQuantity', '。再加购{needQuantity}件，减{nextDiscount}元'),
    },
  },
  [ACTIVITY_KEY_TYPE.percent]: {
    ahead: {
      fee: text('percentFeeNotSatisfied', '满{fee}元，享{nextDiscountRatio}折'),
      quantity: text('percentQuantityNotSatisfied', '满{quantity}件，享{nextDiscountRatio}折'),
    },
    reached: {
      any: free,
      fee: text('percentFeeSatisfied', '满{fee}元，已减{discount}元'),
      quantity: text('percentQuantitySatisfied', '满{quantity}件，已减{discount}元'),
    },
    more: {
      fee: text('percentMoreFee', '。再加购{needFee}元，享{nextDiscountRatio}折'),
      quantity: text('percentMoreQuantity', '。再加购{needQuantity}件，享{nextDiscountRatio}折'),
    },
  },
  [ACTIVITY_KEY_TYPE.exchange]: {
    givesPieces: true,
    ahead: {
      fee: text('exchangeFeeNotSatisfied', '满{fee}元，享{limit}件换购'),
      quantity: text('exchangeQtyNotSatisfied', '满{quantity}件，享{limit}件换购'),
    },
    aheadEach: {
      fee: text('exchangePerFeeNotSatisfied', '每满{fee}元，享{limit}件换购'),
      quantity: text('exchangePerQtyNotSatisfied', '每满{quantity}件，享{limit}件换购'),
    },
    reached: {
      any: text('anyExchangeQtySatisfied', '无门槛，可享{limit}件换购，已选{selected}件'),
      fee: text('exchangeFeeSatisfied', '满{fee}元，可享{limit}件换购，已选{selected}件'),
      quantity: text('exchangeQtySatisfied', '满{quantity}件，可享{limit}件换购，已选{selected}件'),
    },
    more: {
      fee: text('exchangeMoreFee', '。再加购{needFee}件，可享{nextDiscount}件换购'),
      quantity: text('exchangeMoreQuantity', '。再加购{needQuantity}件，可享{nextDiscount}件换购'),
    },
  },
  [ACTIVITY_KEY_TYPE.freeGift]: {
    givesPieces: true,
    ahead: {
      fee: text('freeGiftFeeNotSatisfied', '购满￥{fee}可领取{limit}件赠品'),
      quantity: text('freeGiftQtyNotSatisfied', '购满{quantity}件可领取{limit}件赠品'),
    },
    reached: {
      any: text('anyGiftQtySatisfied', '无门槛，可享{limit}件赠品'),
      fee: text('freeGiftFeeSatisfied', '已满￥{fee}，可领取{limit}件赠品'),
      quantity: text('freeGiftQtySatisfied', '已满{quantity}件，可领取{limit}件赠品'),
    },
    chosen: text('freeGiftChooses', '，已选{selected}件'),
    more: {
      fee: text('freeGiftMoreFee', '。再加购{needFee}元，可享{nextDiscount}件赠品'),
      quantity: text('freeGiftMoreQuantity', '。再加购{needQuantity}件，可享{nextDiscount}件赠品'),
    },
  },
}
