import type { Money } from './formatPrice'

/** One promotion of a line: a discount or a gift. */
export type LinePromotion = {
  promotionCampaignId: number
  /** Its type and benefit: "满减：满100减10". */
  promotionCampaignTag?: string
  /** Can be combined with other promotions that have this flag. */
  isSuperposition?: boolean
  giveSkuBO?: GiftSku
  giveSkuCount?: number
  skuBO?: object
}

type Unit = { unitName?: string }
export type GiftSku = {
  id?: number
  image?: string
  name?: string
  attributes?: { attrVal?: string }[]
  salePrc?: Money
  salePrcUnit?: Unit
  saleUnit?: Unit
  volumeUnit?: Unit
  weightUnit?: Unit
}

/** The promotions of a cart line or an order line. */
export type SkuPromotionCampaign = {
  /** Applied by the backend by default. */
  promotionAmountList?: LinePromotion[]
  promotionGiftList?: LinePromotion[]
  /** Alternatives that the buyer can choose or has chosen. */
  changePromotionAmountList?: LinePromotion[]
  changeGiftList?: LinePromotion[]
}

/** `matchShopCampaign` contains what the backend offers, `selectShopCampaign` what the buyer has chosen. */
export type LinePromotions = { matchShopCampaign?: SkuPromotionCampaign; selectShopCampaign?: SkuPromotionCampaign }

/** The default offer, all promotions that can be combined, or a single one by its id. */
export type PromotionChoice = 'best' | 'superposition' | number
export type PromotionOption = { value: PromotionChoice; promotions: LinePromotion[] }

export function shownPromotions({ matchShopCampaign: offer, selectShopCampaign }: LinePromotions) {
  const chosen = chosenPromotions(selectShopCampaign)
  return chosen.length ? chosen : [...(offer?.promotionAmountList ?? []), ...(offer?.promotionGiftList ?? [])]
}

/** The promotions of an ordered line. */
export const appliedPromotions = (campaign?: SkuPromotionCampaign) =>
  shownPromotions({ matchShopCampaign: campaign, selectShopCampaign: campaign })

/** The gifts of an ordered line. */
export const giftsOf = ({ changeGiftList = [], promotionGiftList = [] }: SkuPromotionCampaign = {}) =>
  changeGiftList.length ? changeGiftList : promotionGiftList

/** The buyer's options; empty if there is no alternative to the default. */
export function promotionOptions(offer: SkuPromotionCampaign = {}): PromotionOption[] {
  const others = [...(offer.changePromotionAmountList ?? []), ...(offer.changeGiftList ?? [])]
  if (!others.length) return []
  const together = others.filter(({ isSuperposition }) => isSuperposition)
  const single = others.filter(({ isSuperposition }) => !isSuperposition)
  return [
    { value: 'best', promotions: [] },
    ...(together.length ? [{ value: 'superposition' as const, promotions: together }] : []),
    ...single.map(promotion => ({ value: promotion.promotionCampaignId, promotions: [promotion] })),
  ]
}

export function currentPromotion(chosen?: SkuPromotionCampaign): PromotionChoice {
  const [first] = chosenPromotions(chosen)
  if (!first) return 'best'
  return first.isSuperposition ? 'superposition' : first.promotionCampaignId
}

/** The payload for a choice. */
export function choosePromotion(offer: SkuPromotionCampaign, choice: PromotionChoice): SkuPromotionCampaign {
  const { promotionAmountList, promotionGiftList, changePromotionAmountList, changeGiftList, ...others } = offer
  if (choice === 'best') return { ...others, promotionAmountList, promotionGiftList }
  const isChosen = (promotion: LinePromotion) =>
    choice === 'superposition' ? !!promotion.isSuperposition : promotion.promotionCampaignId === choice
  return {
    ...others,
    changePromotionAmountList: changePromotionAmountList?.filter(isChosen),
    changeGiftList: changeGiftList?.filter(isChosen),
  }
}

const chosenPromotions = ({ changeGiftList = [], changePromotionAmountList = [] }: SkuPromotionCampaign = {}) => [
  ...changeGiftList,
  ...changePromotionAmountList,
]
