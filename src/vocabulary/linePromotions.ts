import type { Money } from './formatPrice'

/** One promotion of a line: money off, or a gift. */
export type LinePromotion = {
  promotionCampaignId: number
  /** "满减：满100减10": what kind it is, then what it gives. */
  promotionCampaignTag?: string
  /** Goes together with the others that say so. */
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
  /** What the mall applies by itself. */
  promotionAmountList?: LinePromotion[]
  promotionGiftList?: LinePromotion[]
  /** What the buyer may have in its place, or has chosen. */
  changePromotionAmountList?: LinePromotion[]
  changeGiftList?: LinePromotion[]
}

/** The line has as `matchShopCampaign` what the mall offers, as `selectShopCampaign` what the buyer has chosen. */
export type LinePromotions = { matchShopCampaign?: SkuPromotionCampaign; selectShopCampaign?: SkuPromotionCampaign }

/** A way to have the promotions of a line: the mall's best offer, all that go together, or a single one by its id. */
export type PromotionChoice = 'best' | 'superposition' | number
export type PromotionOption = { value: PromotionChoice; promotions: LinePromotion[] }

export function shownPromotions({ matchShopCampaign: offer, selectShopCampaign }: LinePromotions) {
  const chosen = chosenPromotions(selectShopCampaign)
  return chosen.length ? chosen : [...(offer?.promotionAmountList ?? []), ...(offer?.promotionGiftList ?? [])]
}

/** Those of a line that has been ordered. */
export const appliedPromotions = (campaign?: SkuPromotionCampaign) =>
  shownPromotions({ matchShopCampaign: campaign, selectShopCampaign: campaign })

/** What the buyer may choose from; nothing where the mall leaves no choice. */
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

/** What is sent for a choice. */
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
