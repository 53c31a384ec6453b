import { func, records, refuse } from './mall'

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
