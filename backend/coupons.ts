import { func, records, refuse } from './mall'
import type { World } from './world/world'

export type ClaimedCoupon = {
  id: number
  accountId: number
  couponId: number
  claimedAt: number
  status: 'NOTUSE' | 'USE' | 'INVALID'
}

export const claimedCoupons = records((): ClaimedCoupon[] => [])

type Claim = { couponID?: number; promotionCampaignID?: number }

/** Whichever of the two ids the page knows; the coupon goes to whoever is signed in. */
func('b2b_market_ReceiveCampaignCouponAction', ({ couponID, promotionCampaignID }: Claim, { world, user }) => {
  const asked = [Number(couponID), Number(promotionCampaignID)]
  const coupon =
    world.campaigns.coupons.find(({ id, benefitId }) => asked.includes(id) || asked.includes(benefitId)) ?? refuse('优惠券不存在')
  const claimed = claimedCoupons(world)
  if (claimed.some(({ accountId, couponId }) => accountId === user.id && couponId === coupon.id)) refuse('您已领取过该优惠券')
  claimed.push({ id: world.newId(), accountId: user.id, couponId: coupon.id, claimedAt: Date.now(), status: 'NOTUSE' })
  return true
})

/** A coupon as the cart offers it and as the buyer's wallet holds it. */
export function couponOffer({
  id,
  benefitId,
  group,
  name,
  threshold,
  amount,
  startAt,
  endAt,
}: World['campaigns']['coupons'][number]) {
  const benefit = { id: benefitId, group, name, couponCondition: { validStartAt: startAt, validEndAt: endAt } }
  return {
    coupon: {
      id,
      couponId: id,
      couponName: name,
      couponTypeDict: 'DEDUCTION',
      notes: `满${threshold}元可用`,
      durationTypeDict: 'FIXDAY',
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
