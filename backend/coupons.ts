import { type ArgumentOf, anyOf, flag, id, list, looseRecord, none, one, oneOf, paged, record, text } from './arguments'
import { type Caller, flow, func, type Owned, page, personalRecords, post, records, refuse } from './mall'
import { couponDiscountOf, type Priced } from './pricing'
import type { Account, World } from './world/world'

type Coupon = World['campaigns']['coupons'][number]
type ClaimFields = { couponId: number; claimedAt: number; isUsed?: boolean }
type Claim = Owned<ClaimFields>

const day = 86400000

export const claimedCoupons = personalRecords('优惠券', createClaims)

const couponOf = ({ campaigns }: World, known: (coupon: Coupon) => boolean) =>
  [...campaigns.coupons, ...campaigns.otherCoupons].find(known) ?? refuse('优惠券不存在')

// Claiming

/** Coupons are identified by their own id or by that of their benefit. The signed-in user receives the coupon. */
func(
  'b2b_market_ReceiveCampaignCouponAction',
  { couponID: id.optional(), promotionCampaignID: id.optional(), userID: id.optional() },
  ({ couponID, promotionCampaignID }, caller) => {
    const asked = [couponID, promotionCampaignID]
    const coupon = couponOf(caller.world, known => asked.includes(known.id) || asked.includes(known.benefitId))
    return claim(coupon, caller)
  },
)

function claim(coupon: Coupon, caller: Caller) {
  if (claimedCoupons.own(caller).some(({ couponId }) => couponId === coupon.id)) refuse('您已领取过该优惠券')
  if (coupon.endAt < Date.now()) refuse('该优惠券已过期')
  claimedCoupons.add(caller, { couponId: coupon.id, claimedAt: Date.now() })
  return coupon
}

/** Codes from flyers and receipts. Some belong to one buyer, others have a limited number of uses. */
const codes = records(({ accounts }) => [
  { code: 'LAOKE95ZHE202601', couponId: 3015, left: 100 },
  { code: 'KAIYE20YUAN00001', couponId: 3016, left: 1 },
  { code: 'KAIYE20YUAN00002', couponId: 3016, left: 0 },
  { code: 'KAIGONG80YUAN001', couponId: 3011, left: 100 },
  { code: 'ZHUANSHU20260001', couponId: 3014, left: 1, accountId: accounts.find(({ key }) => key === 'foreman')?.id },
])

function exchangeCode(typed: string, caller: Caller) {
  const found =
    codes(caller.world).find(({ code }) => code === typed.replace(/\s/g, '').toUpperCase()) ??
    refuse('兑换码不存在，请核对后重试')
  if (found.accountId && found.accountId !== caller.user.id) refuse('该兑换码仅限指定用户使用')
  if (!found.left) refuse('该兑换码已被使用')
  const coupon = claim(
    couponOf(caller.world, known => known.id === found.couponId),
    caller,
  )
  found.left--
  return coupon
}

flow('marketing_ExchangeBenefitByCodeFlow', { benefitCode: text, ownerId: id.optional() }, ({ benefitCode }, caller) => {
  const coupon = exchangeCode(benefitCode, caller)
  return { success: true, activityId: coupon.id, desc: notesOf(coupon) }
})

post(
  '/api/promotion/userCoupon/exchange',
  { resourceCode: text },
  ({ resourceCode }, caller) => !!exchangeCode(resourceCode, caller),
)

/** The coupons of a campaign, also for guests. */
flow('marketing_PagingBenefitCampaignLinkBOFlow', paged({ campaign: record({ id: one(id) }) }), (query, { world }) => {
  const { coupons, otherCoupons } = world.campaigns
  const given = [...coupons, ...otherCoupons].filter(coupon => campaignIdOf(coupon) === query.campaign.id)
  return page(
    given.map(coupon => {
      const { id: linkId, tag, name, group, benefitId, startAt, endAt } = coupon
      const couponCondition = { validStartAt: startAt, validEndAt: endAt }
      const benefit = {
        id: benefitId,
        group,
        name: tag,
        description: `${name}，${notesOf(coupon)}`,
        couponCondition,
      }
      return { id: linkId, benefit, campaign: { id: campaignIdOf(coupon) } }
    }),
    query,
  )
})

// The buyer's wallet

const states = ['NOTUSE', 'USE', 'INVALID', 'DISABLE'] as const

/** A buyer's coupons with their status, newest first. */
const getWallet = ({ world, user }: Caller) =>
  claimedCoupons
    .of(world, user)
    .toSorted((a, b) => b.claimedAt - a.claimedAt || b.id - a.id)
    .map(claimed => {
      const coupon = couponOf(world, ({ id: known }) => known === claimed.couponId)
      const { startAt, endAt } = periodOf(coupon, claimed)
      const status: (typeof states)[number] = claimed.isUsed ? 'USE' : endAt < Date.now() ? 'INVALID' : 'NOTUSE'
      return { claimed, coupon, status, isReady: status === 'NOTUSE' && startAt <= Date.now() }
    })

func('b2b_market_QueryOwnerCouponInfoAction', none, (_, caller) => {
  const count = (wanted: (typeof states)[number]) => getWallet(caller).filter(({ status }) => status === wanted).length
  return { availableQty: count('NOTUSE'), usedQty: count('USE'), invalidQty: count('INVALID') }
})

func('b2b_market_PagingOwnerCouponAction', paged({ couponStatus: anyOf(oneOf(...states)) }), (query, caller) => {
  const asked = getWallet(caller).filter(({ status }) => query.couponStatus.includes(status))
  return page(
    asked.map(({ claimed, coupon, status }) => {
      const offer = couponOffer(coupon, claimed)
      return { ...offer, id: claimed.id, coupon: { ...offer.coupon, couponStatus: status } }
    }),
    query,
  )
})

// Coupons for orders

const chosen = record({ campaignId: id, benefitId: id, couponId: id }).nullish()
/** The coupons to apply. The backend picks the best if nothing is specified. */
export const couponChoice = {
  noUsePlatformCoupon: flag.optional(),
  chosenPlatformCoupon: chosen,
  chosenShopCouponList: list(record({ shop: looseRecord({ id }), noUseShopCoupon: flag, chosenBenefit: chosen })).optional(),
}

/** The buyer's coupons for an order. `used` are those that apply. */
export function couponsForOrder(caller: Caller, lines: Priced[], choice: ArgumentOf<typeof couponChoice>) {
  const shopChoice = choice.chosenShopCouponList?.[0]
  const selectCoupons = (group: string, wanted?: { couponId: number } | null, isRefused = false) => {
    const rows = getWallet(caller)
      .filter(({ isReady, coupon }) => isReady && coupon.group === group)
      .map(row => ({ ...row, ...couponDiscountOf(row.coupon, lines) }))
      .filter(({ covered }) => group === 'PLATFORM' || covered.length)
      .toSorted((a, b) => b.offCents - a.offCents)
    const usable = rows.filter(({ offCents }) => offCents > 0)
    const used = isRefused ? undefined : (usable.find(({ claimed }) => claimed.id === wanted?.couponId) ?? usable[0])
    const recordOf = ({ claimed, coupon, errorMsg }: (typeof rows)[number]) => {
      const offer = couponOffer(coupon, claimed)
      const { campaign, benefit, startTime, endTime } = offer.coupon
      const period = { validStartAt: startTime, invalidAt: endTime }
      return { ...offer, ...period, id: claimed.id, campaign, benefit, errorMsg, checked: claimed === used?.claimed }
    }
    return {
      used: used ? [{ claimId: used.claimed.id, coupon: used.coupon }] : [],
      availableList: usable.map(recordOf),
      unavailableList: rows.filter(row => !usable.includes(row)).map(recordOf),
    }
  }
  return {
    shop: selectCoupons('SHOP', shopChoice?.chosenBenefit, shopChoice?.noUseShopCoupon),
    platform: selectCoupons('PLATFORM', choice.chosenPlatformCoupon, choice.noUsePlatformCoupon),
  }
}

export type UsedCoupon = ReturnType<typeof couponsForOrder>['shop']['used'][number]

/** Called when an order is placed, and when it is cancelled. */
export function setUsed(world: World, coupons: UsedCoupon[], isUsed: boolean) {
  for (const claimed of claimedCoupons.all(world)) {
    if (coupons.some(({ claimId }) => claimId === claimed.id)) claimed.isUsed = isUsed
  }
}

// Records

const campaignIdOf = ({ id: own, campaignId }: Coupon) => campaignId ?? own

const notesOf = ({ threshold, countsPieces, shopId }: Coupon) =>
  [
    threshold ? `适用商品满${threshold}${countsPieces ? '件' : '元'}可用` : '无门槛',
    shopId ? '仅限本店铺商品' : '全平台通用',
    '每笔订单限用一张，订单取消后退回账户',
  ].join('，')

const periodOf = ({ startAt, endAt, validDays }: Coupon, claimed?: Pick<Claim, 'claimedAt'>) =>
  claimed && validDays ? { startAt: claimed.claimedAt, endAt: claimed.claimedAt + validDays * day } : { startAt, endAt }

/** A coupon as shown in the cart and in the buyer's wallet. */
export function couponOffer(coupon: Coupon, claimed?: Claim) {
  const { id: couponId, benefitId, group, name, threshold, countsPieces, amount, isRate, validDays } = coupon
  const { startAt, endAt } = periodOf(coupon, claimed)
  const condition = { left: countsPieces ? 'QUANTITY' : 'AMOUNT', right: String(threshold) }
  return {
    coupon: {
      id: couponId,
      couponId,
      couponName: name,
      couponTypeDict: isRate ? 'DISCOUNT' : 'DEDUCTION',
      notes: notesOf(coupon),
      ...(validDays && !claimed
        ? { durationTypeDict: 'FIXDAY', intervalDays: 0, validDays }
        : { durationTypeDict: 'FIXED', couponStartDate: startAt, couponEndDate: endAt }),
      startTime: startAt,
      endTime: endAt,
      campaign: { id: campaignIdOf(coupon), campaignName: name, startTime: startAt, endTime: endAt },
      benefit: { id: benefitId, group, name, couponCondition: { validStartAt: startAt, validEndAt: endAt } },
    },
    discount: {
      discountGroupDict: group,
      discountContents: [
        {
          discount: { fee: { value: { value: amount } } },
          useCondition: JSON.stringify({ operator: 'GE', conditions: [condition] }),
        },
      ],
    },
    promotionCampaignID: campaignIdOf(coupon),
  }
}

/** Every buyer has a used coupon, an expired one, and two that apply to few orders. */
function createClaims(_: Account, { openedAt }: World): ClaimFields[] {
  return [
    { couponId: 3011, claimedAt: openedAt - 80 * day },
    { couponId: 3012, claimedAt: openedAt - 110 * day, isUsed: true },
    { couponId: 3013, claimedAt: openedAt - 5 * day },
    { couponId: 3014, claimedAt: openedAt - 2 * day },
  ]
}
