/** A gift card, in the buyer's wallet or beside an order. */
export type GiftCard = {
  id?: number
  /** Names it in an order. */
  benefitId?: number
  /** What stands on it. */
  resourceId?: string
  /** What is left on it: beside an order, and in the wallet. */
  available?: number
  balance?: number
  /** What the order takes from it. */
  currentUse?: number
  activity?: {
    id?: number
    shopId?: number
    startAt?: number
    expiredAt?: number
    /** The order uses it. */
    checked?: boolean
    extra?: { useRemark?: string }
  }
  display?: { details?: { discount?: number } }
}

/** What of the buyer's pays for an order. */
export type BenefitEntry = {
  activityId?: number
  benefitId?: number
  shopId?: number
  benefitType: 'SHOPPING_CARD' | 'MEMBER_POINTS'
}
