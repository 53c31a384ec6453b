import { id, list, whole } from './arguments'
import { pricedIn, unitPrice } from './goodsRecords'
import { giftItemIds } from './world/campaigns'
import { type DeliveryWay, type Item, priceOf, type Sku, type Unit } from './world/goods'
import { amount, inCents, shareOut, sum } from './world/money'
import type { Account, World } from './world/world'

/** Goods as somebody wants to buy them. */
export type Wanted = {
  item: Item
  sku: Sku
  quantity: number
  deliveryType: DeliveryWay
  provinceId?: number
  /** The promotions that the buyer chose instead of the best offer, as long as they hold. */
  choice?: number[]
  /** What a contract says that one sale unit costs, and how it counts: nothing else is taken off then. */
  agreed?: { cents: number; factor: number; unit: Unit }
}

const promotionList = list(whole({ promotionCampaignId: id })).optional()
/** The client sends back the lists that it was shown, with only what the buyer wants; here it becomes their ids. */
export const promotionChoice = whole({ changePromotionAmountList: promotionList, changeGiftList: promotionList }).transform(
  ({ changePromotionAmountList = [], changeGiftList = [] }) =>
    [...changePromotionAmountList, ...changeGiftList].map(promotion => promotion.promotionCampaignId),
)

type Goods = Pick<Wanted, 'item' | 'sku'>
const noGifts: Goods[] = []

export type Priced<T extends Wanted = Wanted> = ReturnType<typeof priceLine<T>>

/** What one line costs by itself, with the promotions that only dealers get. */
export function priceLine<T extends Wanted>(wanted: T, world: World, buyer?: Account) {
  const { item, sku, quantity, deliveryType, provinceId, choice = [], agreed } = wanted
  // What is weighed is priced by weight.
  const price = unitPrice(item, priceOf(sku, buyer?.role, deliveryType, provinceId))
  const unitCents = agreed?.cents ?? Math.round(inCents(price.value) * pricedIn(item))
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
      promotionAmountList: entries(applied, item, sku, false),
      promotionGiftList: entries(applied, item, sku, true),
      changePromotionAmountList: entries(offers, item, sku, false),
      changeGiftList: entries(offers, item, sku, true),
    },
    chosen: chosen.length
      ? { changePromotionAmountList: entries(chosen, item, sku, false), changeGiftList: entries(chosen, item, sku, true) }
      : undefined,
  }
}

/**
 * What lines cost that are bought together. Every cent that a combination or a campaign takes off
 * is shared out among its lines, so that the lines always add up to the total.
 */
export function priceTogether<T extends Wanted>(wanted: T[], world: World, buyer?: Account, giftIds: number[] = []) {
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
    const offCents = !level ? 0 : worth[campaign.takesOff](level.off, payCents)
    return { campaign, covered, reached, level, offCents }
  })
  for (const { campaign, covered, level, offCents } of campaigns) {
    const [first] = covered
    if (first && level && campaign.takesOff === 'NOTHING') {
      first.chosenGifts = giftsOf(world)
        .filter(({ sku }) => giftIds.includes(sku.skuId))
        .slice(0, level.off)
    }
    const shares = shareOut(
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

const worth = {
  CENTS: (off: number) => off,
  PERCENT: (off: number, cents: number) => Math.round((cents * off) / 100),
  NOTHING: () => 0,
}

/** What a buyer may choose from when his cart is worth a gift. */
export const giftsOf = ({ items }: World) =>
  items
    .filter(({ id: itemId }) => giftItemIds.includes(itemId))
    .flatMap(item => item.skus.slice(0, 1).map(sku => ({ item, sku })))

type Coupon = World['campaigns']['coupons'][number]

/** What a coupon is worth for priced lines, or why it cannot be used for them. */
export function worthOf({ covers, threshold, countsPieces, amount: off, isRate }: Coupon, lines: Priced[]) {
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

/** Each coupon is measured by what the lines cost without any, and shared out among those that it covers. */
export function takeCouponsOff<T extends { coupon: Coupon }>(coupons: T[], lines: Priced[]) {
  const worths = coupons.map(({ coupon }) => worthOf(coupon, lines))
  return worths.map(({ covered, offCents }, index) => {
    const weights = covered.map(({ payCents }) => payCents)
    const cents = Math.min(
      offCents,
      sum(weights, weight => weight),
    )
    const shares = shareOut(cents, weights)
    covered.forEach((line, place) => {
      line.payCents -= shares[place] ?? 0
    })
    return { ...(coupons[index] as T), cents }
  })
}

/** Two of the first product with one of another from the same shop: 3 and 1 yuan off each piece. */
export function combinationsIn<T extends Wanted>(lines: T[], world: World, buyer?: Account) {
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

function offersFor({ item, quantity, sku, provinceId }: Wanted, unitCents: number, world: World) {
  const factoryCents = inCents(priceOf(sku, 'DEALER', 'FACTORY', provinceId))
  const worth = {
    IMMEDIATELY_REDUCE: { offCents: 200 * quantity, gifts: 0 },
    REACH_REDUCE: { offCents: quantity >= 100 ? 100 * quantity : 0, gifts: 0 },
    FULL_GIFT: { offCents: 0, gifts: Math.floor(quantity / 50) },
    PRE_PROMOTION: { offCents: Math.round(factoryCents * 0.03 * quantity), gifts: 0 },
    COMBINATION: { offCents: 0, gifts: 0 },
  }
  return world.campaigns.promotions
    .filter(({ covers }) => covers(item))
    .map(({ id, type, tag }) => ({ id, type, tag, isStackable: type !== 'PRE_PROMOTION', unitCents, ...worth[type] }))
    .filter(({ offCents, gifts }) => offCents || gifts)
}

/** All that go together, or the one that stands alone, whichever is worth more. */
function bestOf(offers: Offer[]) {
  const worth = (some: Offer[]) => sum(some, ({ offCents, gifts, unitCents }) => offCents + gifts * unitCents)
  const together = offers.filter(({ isStackable }) => isStackable)
  const alone = offers.filter(({ isStackable }) => !isStackable)
  return worth(alone) > worth(together) ? alone : together
}

const entries = (offers: Offer[], item: Item, sku: Sku, ofGifts: boolean) =>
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

/** Where the buyer stands with a campaign of the platform: what is reached, and what more would bring. */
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

/** The client shows the ratio ("9.5折") and wants an amount beside it. */
const nextPercent = (off: number, covered: Priced[]) => ({
  nextDiscountRatio: (100 - off) / 10,
  nextDiscount: Math.round((sum(covered, ({ payCents }) => payCents) * off) / 100) / 100 || 1,
})
