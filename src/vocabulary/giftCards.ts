/** A gift card, in the buyer's wallet or in a checkout. */
export type GiftCard = {
  id?: number
  /** Identifies the card in an order. */
  benefitId?: number
  /** The number printed on the card. */
  resourceId?: string
  /** The remaining balance: `available` in a checkout, `balance` in the wallet. */
  available?: number
  balance?: number
  /** The amount used for the current order. */
  currentUse?: number
  activity?: {
    id?: number
    shopId?: number
    startAt?: number
    expiredAt?: number
    /** The current order uses this card. */
    checked?: boolean
    extra?: { useRemark?: string }
  }
  display?: { details?: { discount?: number } }
}

/** A gift card or points used to pay for an order. */
export type BenefitEntry = {
  activityId?: number
  benefitId?: number
  shopId?: number
  benefitType: 'SHOPPING_CARD' | 'MEMBER_POINTS'
}
