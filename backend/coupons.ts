import { anyOf, id, none, one, oneOf, paged, record, text } from './arguments'
import { type Caller, flow, func, page, personalRecords, post, refuse } from './mall'
import type { Account, World } from './world/world'

type Coupon = World['campaigns']['coupons'][number]
type ClaimFields = { couponId: number; claimedAt: number; status: (typeof states)[number] }

const states = ['NOTUSE', 'USE', 'INVALID', 'DISABLE'] as const

export const claimedCoupons = personalRecords('优惠券', createClaims)

/** Whichever of the two ids the page knows; the coupon goes to whoever is signed in. */
func(
  'b2b_market_ReceiveCampaignCouponAction',
  { couponID: id.optional(), promotionCampaignID: id.optional(), userID: id.optional() },
  ({ couponID, promotionCampaignID }, caller) => {
    const asked = [couponID, promotionCampaignID]
    const coupon = caller.world.campaigns.coupons.find(known => asked.includes(known.id) || asked.includes(known.benefitId))
    return claim(coupon ?? refuse('优惠券不存在'), caller)
  },
)

/** The code of a coupon is its id behind a word: COUPON0000003001. */
const byCode = ({ campaigns }: World, code: string) =>
  campaigns.coupons.find(coupon => code.trim() === `COUPON${String(coupon.id).padStart(10, '0')}`) ?? refuse('兑换码不正确')

flow('marketing_ExchangeBenefitByCodeFlow', { benefitCode: text, ownerId: id }, ({ benefitCode }, caller) => {
  const coupon = byCode(caller.world, benefitCode)
  claim(coupon, caller)
  return { success: true, activityId: coupon.id, desc: coupon.tag }
})

post('/api/promotion/userCoupon/exchange', { resourceCode: text }, ({ resourceCode }, caller) =>
  claim(byCode(caller.world, resourceCode), caller),
)

function claim(coupon: Coupon, caller: Caller) {
  if (claimedCoupons.own(caller).some(({ couponId }) => couponId === coupon.id)) refuse('您已领取过该优惠券')
  claimedCoupons.add(caller, { couponId: coupon.id, claimedAt: Date.now(), status: 'NOTUSE' })
  return true
}

// The buyer's wallet

const wallet = (caller: Caller) => claimedCoupons.own(caller).toSorted((a, b) => b.claimedAt - a.claimedAt)

func('b2b_market_QueryOwnerCouponInfoAction', none, (_, caller) => {
  const count = (wanted: ClaimFields['status']) => wallet(caller).filter(({ status }) => status === wanted).length
  return { availableQty: count('NOTUSE'), usedQty: count('USE'), invalidQty: count('INVALID') }
})

func('b2b_market_PagingOwnerCouponAction', paged({ couponStatus: anyOf(oneOf(...states)) }), (query, caller) => {
  const { coupons, pastCoupons } = caller.world.campaigns
  const rows = wallet(caller)
    .filter(({ status }) => query.couponStatus.includes(status))
    .flatMap(claimed => {
      const coupon = [...coupons, ...pastCoupons].find(known => known.id === claimed.couponId)
      if (!coupon) return []
      const offer = couponOffer(coupon)
      return [{ ...offer, id: claimed.id, coupon: { ...offer.coupon, couponStatus: claimed.status } }]
    })
  return page(rows, query)
})

/** The coupons that a campaign hands out; guests see them too. */
flow(
  'marketing_PagingBenefitCampaignLinkBOFlow',
  paged({ campaign: record({ id: one(id) }) }),
  (query, { world: { campaigns } }) =>
    page(
      campaigns.coupons
        .filter(coupon => coupon.id === query.campaign.id)
        .map(coupon => {
          const { campaign, benefit } = couponOffer(coupon).coupon
          return { id: coupon.id, benefit: { ...benefit, description: `${coupon.tag}，领取后可在有效期内使用` }, campaign }
        }),
      query,
    ),
)

/** A coupon as the cart offers it and as the buyer's wallet holds it. */
export function couponOffer({ id, benefitId, group, name, threshold, amount, startAt, endAt }: Coupon) {
  const benefit = { id: benefitId, group, name, couponCondition: { validStartAt: startAt, validEndAt: endAt } }
  return {
    coupon: {
      id,
      couponId: id,
      couponName: name,
      couponTypeDict: 'DEDUCTION',
      notes: `满${threshold}元可用`,
      durationTypeDict: 'FIXED',
      couponStartDate: startAt,
      couponEndDate: endAt,
      startTime: startAt,
      endTime: endAt,
      campaign: { id, campaignName: name, startTime: startAt, endTime: endAt },
      benefit,
    },
    discount: {
      discountGroupDict: group,
      discountContents: [
        {
          discount: { fee: { value: { value: amount } } },
          useCondition: JSON.stringify({ operator: 'GE', conditions: [{ left: 'AMOUNT', right: String(threshold) }] }),
        },
      ],
    },
    promotionCampaignID: id,
  }
}

/** Everybody has used one coupon and let another one expire. */
function createClaims(_: Account, { campaigns }: World): ClaimFields[] {
  return campaigns.pastCoupons.map((coupon, index) => ({
    couponId: coupon.id,
    claimedAt: coupon.startAt,
    status: index ? 'USE' : 'INVALID',
  }))
}
