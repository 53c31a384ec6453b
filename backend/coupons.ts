import { type Caller, flow, func, type PageQuery, page, post, records, refuse } from './mall'
import type { World } from './world/world'

type Coupon = World['campaigns']['coupons'][number]

export type ClaimedCoupon = {
  id: number
  accountId: number
  couponId: number
  claimedAt: number
  status: 'NOTUSE' | 'USE' | 'INVALID'
}

export const claimedCoupons = records(createClaims)

type Claim = { couponID?: number; promotionCampaignID?: number }

/** Whichever of the two ids the page knows; the coupon goes to whoever is signed in. */
func('b2b_market_ReceiveCampaignCouponAction', ({ couponID, promotionCampaignID }: Claim, caller) => {
  const asked = [Number(couponID), Number(promotionCampaignID)]
  const coupon = caller.world.campaigns.coupons.find(({ id, benefitId }) => asked.includes(id) || asked.includes(benefitId))
  return claim(coupon ?? refuse('优惠券不存在'), caller)
})

/** The code of a coupon is its id behind a word: COUPON0000003001. */
const byCode = ({ campaigns }: World, code: string) =>
  campaigns.coupons.find(({ id }) => code.trim() === `COUPON${String(id).padStart(10, '0')}`) ?? refuse('兑换码不正确')

flow('marketing_ExchangeBenefitByCodeFlow', ({ benefitCode }: { benefitCode: string }, caller) => {
  const coupon = byCode(caller.world, benefitCode)
  claim(coupon, caller)
  return { success: true, activityId: coupon.id, desc: coupon.tag }
})

post('/api/promotion/userCoupon/exchange', ({ resourceCode }: { resourceCode: string }, caller) =>
  claim(byCode(caller.world, resourceCode), caller),
)

function claim(coupon: Coupon, { world, user }: Caller) {
  const claimed = claimedCoupons(world)
  if (claimed.some(({ accountId, couponId }) => accountId === user.id && couponId === coupon.id)) refuse('您已领取过该优惠券')
  claimed.push({ id: world.newId(), accountId: user.id, couponId: coupon.id, claimedAt: Date.now(), status: 'NOTUSE' })
  return true
}

// The buyer's wallet

const wallet = ({ world, user }: Caller) =>
  claimedCoupons(world)
    .filter(({ accountId }) => accountId === user.id)
    .toSorted((a, b) => b.claimedAt - a.claimedAt)

func('b2b_market_QueryOwnerCouponInfoAction', (_, caller) => {
  const count = (wanted: ClaimedCoupon['status']) => wallet(caller).filter(({ status }) => status === wanted).length
  return { availableQty: count('NOTUSE'), usedQty: count('USE'), invalidQty: count('INVALID') }
})

func('b2b_market_PagingOwnerCouponAction', (query: PageQuery & { couponStatus?: { values: string[] } }, caller) => {
  const { coupons, pastCoupons } = caller.world.campaigns
  const rows = wallet(caller)
    .filter(({ status }) => query.couponStatus?.values.includes(status) ?? true)
    .flatMap(({ id, couponId, status }) => {
      const coupon = [...coupons, ...pastCoupons].find(known => known.id === couponId)
      if (!coupon) return []
      const offer = couponOffer(coupon)
      return [{ ...offer, id, coupon: { ...offer.coupon, couponStatus: status } }]
    })
  return page(rows, query)
})

/** The coupons that a campaign hands out; guests see them too. */
flow(
  'marketing_PagingBenefitCampaignLinkBOFlow',
  (query: PageQuery & { campaign: { id: { value: number } } }, { world: { campaigns } }) =>
    page(
      campaigns.coupons
        .filter(({ id }) => id === Number(query.campaign.id.value))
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
function createClaims({ accounts, campaigns, newId }: World): ClaimedCoupon[] {
  return accounts.flatMap(({ id: accountId }) =>
    campaigns.pastCoupons.map(({ id, startAt }, index) => ({
      id: newId(),
      accountId,
      couponId: id,
      claimedAt: startAt,
      status: index ? 'USE' : 'INVALID',
    })),
  )
}
