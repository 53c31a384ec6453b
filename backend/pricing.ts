import { id, list, looseRecord } from './arguments'
import { pricingFactorOf, unitPrice } from './goodsRecords'
import { giftItemIds } from './world/campaigns'
import { type DeliveryWay, type Item, priceOf, type Sku, type Unit } from './world/goods'
import { amount, distribute, inCents, sum } from './world/money'
import type { Account, World } from './world/world'

/** Goods to price. */
export type RequestedLine = {
  item: Item
  sku: Sku
  quantity: number
  deliveryType: DeliveryWay
  provinceId?: number
  /** Promotions chosen instead of the best offer, as long as they are valid. */
  choice?: number[]
  /** Price and unit from a contract. Excludes all other discounts. */
  agreed?: { cents: number; factor: number; unit: Unit }
}

const promotionList = list(looseRecord({ promotionCampaignId: id })).optional()
/** The client returns the offered lists, reduced to the buyer's choice. Converts them to ids. */
export const promotionChoice = looseRecord({ changePromotionAmountList: promotionList, changeGiftList: promotionList }).transform(
  ({ changePromotionAmountList = [], changeGiftList = [] }) =>
    [...changePromotionAmountList, ...changeGiftList].map(promotion => promotion.promotionCampaignId),
)

type Goods = Pick<RequestedLine, 'item' | 'sku'>
const noGifts: Goods[] = []

export type Priced<T extends RequestedLine = RequestedLine> = ReturnType<typeof priceLine<T>>

/** Prices a single line, including the dealers' promotions. */
export function priceLine<T extends RequestedLine>(wanted: T, world: World, buyer?: Account) {
  const { item, sku, quantity, deliveryType, provinceId, choice = [], agreed } = wanted
  // Weighed goods are priced by weight.
  const price = unitPrice(item, priceOf(sku, buyer?.role, deliveryType, provinceId))
  const unitCents = agreed?.cents ?? Math.round(inCents(price.value) * pricingFactorOf(item))
  const offers = buyer?.role === 'DEALER' && !agreed ? offersFor(wanted, unitCents, world) : []
  const chosen = offers.filter(offer => choice.includes(offer.id))
  const applied = chosen.length ? chosen : bestOf(offers)
  const originCents = unitCents * quantity
  return {
    ...wanted,
    unitCents,
    originCents,
    payCents: originCents - sum(applied, ({ offCents }) => offCents),
    gifts: sum(applied, ({ gifts }) => gifts),
    chosenGifts: noGifts,
    isStraightDown: applied.some(({ type }) => type === 'IMMEDIATELY_REDUCE'),
    promotions: {
      promotionAmountList: toEntries(applied, item, sku, false),
      promotionGiftList: toEntries(applied, item, sku, true),
      changePromotionAmountList: toEntries(offers, item, sku, false),
      changeGiftList: toEntries(offers, item, sku, true),
    },
    chosen: chosen.length
      ? { changePromotionAmountList: toEntries(chosen, item, sku, false), changeGiftList: toEntries(chosen, item, sku, true) }
      : undefined,
  }
}

/**
 * Prices lines that are bought together. Discounts of combinations and campaigns are distributed among their lines to the cent,
 * so that the lines add up to the total.
 */
export function priceTogether<T extends RequestedLine>(wanted: T[], world: World, buyer?: Account, giftIds: number[] = []) {
  const lines = wanted.map(line => priceLine(line, world, buyer))
  const open = lines.filter(({ agreed }) => !agreed)
  for (const { parts } of combinationsIn(open, world, buyer)) {
    for (const { line, offCents } of parts) line.payCents -= offCents
  }
  const campaigns = world.campaigns.platform.map(campaign => {
    const covered = open.filter(({ item }) => campaign.covers(item))
    const payCents = sum(covered, line => line.payCents)
    const reached = campaign.counts === 'AMOUNT' ? payCents : sum(covered, ({ quantity }) => quantity)
    const level = campaign.levels.findLast(({ from }) => reached >= from)
    const offCents = !level ? 0 : discountBy[campaign.takesOff](level.off, payCents)
    return { campaign, covered, reached, level, offCents }
  })
  for (const { campaign, covered, level, offCents } of campaigns) {
    const [first] = covered
    if (first && level && campaign.takesOff === 'NOTHING') {
      first.chosenGifts = giftsOf(world)
        .filter(({ sku }) => giftIds.includes(sku.skuId))
        .slice(0, level.off)
    }
    const shares = distribute(
      offCents,
      covered.map(line => line.payCents),
    )
    covered.forEach((line, index) => {
      line.payCents -= shares[index] ?? 0
    })
  }
  const originCents = sum(lines, line => line.originCents)
  const payCents = sum(lines, line => line.payCents)
  return { lines, campaigns, originCents, payCents, discountCents: originCents - payCents }
}

const discountBy = {
  CENTS: (off: number) => off,
  PERCENT: (off: number, cents: number) => Math.round((cents * off) / 100),
  NOTHING: () => 0,
}

/** Gifts to choose from when the cart qualifies. */
export const giftsOf = ({ items }: World) =>
  items
    .filter(({ id: itemId }) => giftItemIds.includes(itemId))
    .flatMap(item => item.skus.slice(0, 1).map(sku => ({ item, sku })))

type Coupon = World['campaigns']['coupons'][number]

/** The discount of a coupon for the given lines, or why it does not apply. */
export function couponDiscountOf({ covers, threshold, countsPieces, amount: off, isRate }: Coupon, lines: Priced[]) {
  const covered = lines.filter(({ item }) => covers(item))
  const payCents = sum(covered, line => line.payCents)
  const reached = countsPieces ? sum(covered, ({ quantity }) => quantity) : payCents / 100
  if (!covered.length) return { covered, offCents: 0, errorMsg: '订单中没有该券适用的商品' }
  if (reached < threshold) {
    const missing = countsPieces ? `${threshold - reached}件` : `${(threshold - reached).toFixed(2)}元`
    return { covered, offCents: 0, errorMsg: `适用商品还差${missing}可用` }
  }
  return { covered, offCents: Math.min(payCents, isRate ? Math.round((payCents * (10 - off)) / 10) : inCents(off)) }
}

/** The discount of each coupon is based on the price without coupons, and distributed among the lines that it covers. */
export function applyCoupons<T extends { coupon: Coupon }>(coupons: T[], lines: Priced[]) {
  const worths = coupons.map(({ coupon }) => couponDiscountOf(coupon, lines))
  return worths.map(({ covered, offCents }, index) => {
    const weights = covered.map(({ payCents }) => payCents)
    const cents = Math.min(
      offCents,
      sum(weights, weight => weight),
    )
    const shares = distribute(cents, weights)
    covered.forEach((line, place) => {
      line.payCents -= shares[place] ?? 0
    })
    return { ...(coupons[index] as T), cents }
  })
}

/** Combines two pieces of one product, 3 yuan off each, with one of another from the same shop, 1 yuan off. */
export function combinationsIn<T extends RequestedLine>(lines: T[], world: World, buyer?: Account) {
  const rule = world.campaigns.promotions.find(({ type }) => type === 'COMBINATION')
  if (!rule || buyer?.role !== 'DEALER') return []
  return world.shops.flatMap(({ id }) => {
    const [main, partner] = lines.filter(({ item }) => item.shopId === id && rule.covers(item))
    const sets = main && partner ? Math.min(Math.floor(main.quantity / 2), partner.quantity) : 0
    if (!main || !partner || !sets || main.item === partner.item) return []
    return [
      {
        rule,
        parts: [
          { line: main, offCents: sets * 2 * 300 },
          { line: partner, offCents: sets * 100 },
        ],
      },
    ]
  })
}

type Offer = ReturnType<typeof offersFor>[number]

function offersFor({ item, quantity, sku, provinceId }: RequestedLine, unitCents: number, world: World) {
  const factoryCents = inCents(priceOf(sku, 'DEALER', 'FACTORY', provinceId))
  const benefits = {
    IMMEDIATELY_REDUCE: { offCents: 200 * quantity, gifts: 0 },
    REACH_REDUCE: { offCents: quantity >= 100 ? 100 * quantity : 0, gifts: 0 },
    FULL_GIFT: { offCents: 0, gifts: Math.floor(quantity / 50) },
    PRE_PROMOTION: { offCents: Math.round(factoryCents * 0.03 * quantity), gifts: 0 },
    COMBINATION: { offCents: 0, gifts: 0 },
  }
  return world.campaigns.promotions
    .filter(({ covers }) => covers(item))
    .map(({ id, type, tag }) => ({ id, type, tag, isStackable: type !== 'PRE_PROMOTION', unitCents, ...benefits[type] }))
    .filter(({ offCents, gifts }) => offCents || gifts)
}

/** The more valuable choice: all promotions that can be combined, or the one that cannot. */
function bestOf(offers: Offer[]) {
  const totalWorth = (some: Offer[]) => sum(some, ({ offCents, gifts, unitCents }) => offCents + gifts * unitCents)
  const together = offers.filter(({ isStackable }) => isStackable)
  const alone = offers.filter(({ isStackable }) => !isStackable)
  return totalWorth(alone) > totalWorth(together) ? alone : together
}

const toEntries = (offers: Offer[], item: Item, sku: Sku, ofGifts: boolean) =>
  offers
    .filter(({ gifts }) => gifts > 0 === ofGifts)
    .map(({ id, tag, isStackable, gifts }) => ({
      promotionCampaignId: id,
      promotionCampaignTag: tag,
      isSuperposition: isStackable,
      ...(ofGifts && {
        giveSkuBO: { id: sku.skuId, image: item.mainImage, name: item.name, attributes: sku.attributes },
        giveSkuCount: gifts,
      }),
    }))

/** The buyer's progress in a campaign: the level reached so far, and what the next level offers. */
export function campaignRecord(standing: PlatformStanding, lineIds: number[], world: World) {
  const { campaign, covered, reached, level, offCents } = standing
  const { id, name, counts, takesOff, levels } = campaign
  const next = levels.find(({ from }) => reached < from)
  const inUnits = (count: number) => (counts === 'AMOUNT' ? count / 100 : count)
  const isGift = takesOff === 'NOTHING'
  const missing = next && inUnits(level ? next.from - reached : next.from)
  return {
    satisfied: !!level,
    display: {
      key: { CENTS: 'deduction', PERCENT: 'percent.discount', NOTHING: 'emit.free.gift' }[takesOff],
      details: {
        useMode: 'LADDER',
        [counts === 'AMOUNT' ? 'fee' : 'quantity']: level && inUnits(level.from),
        discount: isGift ? level?.off : amount(offCents).value,
        [counts === 'AMOUNT' ? 'needFee' : 'needQuantity']: missing,
        ...(next && isGift && { nextDiscount: next.off }),
        ...(next && takesOff === 'CENTS' && { nextDiscount: next.off / 100 }),
        ...(next && takesOff === 'PERCENT' && nextPercent(next.off, covered)),
      },
    },
    benefitCampaignLink: {
      id: id + 200,
      playType: 'LADDER',
      playTags: { CENTS: '满减', PERCENT: '折扣', NOTHING: '赠品' }[takesOff],
      playDescription: name,
      campaign: { id, description: name },
      benefit: { id: id + 100, group: 'PLATFORM' },
    },
    lines: lineIds,
    ...(isGift && {
      discount: { noCalculatedResult: { giftSendType: 'USER_CHOICE' } },
      giftPromotion: {
        activityId: id,
        activityCode: `ZP${id}`,
        matchCartLineIds: lineIds,
        giftLimitLineQuantities: level?.off ?? 0,
        candidateGiftCartLines: giftsOf(world).map(({ item, sku }) => giftRecord(item, sku, covered)),
      },
    }),
  }
}

function giftRecord(item: Item, sku: Sku, lines: Priced[]) {
  const isShort = !Object.values(sku.stock).some(count => count > 0)
  return {
    cartLineId: sku.id,
    skuId: sku.skuId,
    checked: lines.some(({ chosenGifts }) => chosenGifts.some(gift => gift.sku === sku)),
    checkBoxLocked: isShort,
    skuImageUrl: item.mainImage,
    title: item.name,
    attributes: sku.attributes,
    price: { unitRealPrice: amount(0) },
    quantity: 1,
    extra: isShort ? { giftLineInventoryStatus: 'shortage' } : {},
  }
}

type PlatformStanding = ReturnType<typeof priceTogether>['campaigns'][number]

/** The client shows the ratio ("9.5折") and an amount. */
const nextPercent = (off: number, covered: Priced[]) => ({
  nextDiscountRatio: (100 - off) / 10,
  nextDiscount: Math.round((sum(covered, ({ payCents }) => payCents) * off) / 100) / 100 || 1,
})
