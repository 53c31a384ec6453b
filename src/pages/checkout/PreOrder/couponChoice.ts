import type { CouponRecord } from '@/vocabulary/coupons'
import type { CouponIds, CouponParams } from '../service'

/** The buyer's explicit choice, which can be no coupon. `undefined` lets the backend pick the best one. */
export type CouponChoices = { shop?: CouponIds | 'none'; platform?: CouponIds | 'none' }

export const couponIds = ({ id, campaign, benefit }: CouponRecord): CouponIds => ({
  campaignId: campaign?.id,
  benefitId: benefit?.id,
  couponId: id,
})

export function couponParams({ shop, platform }: CouponChoices, shopId?: number): CouponParams {
  const toChosenCoupon = (choice: CouponIds | 'none') => (choice === 'none' ? null : choice)
  return {
    ...(platform && { noUsePlatformCoupon: platform === 'none', chosenPlatformCoupon: toChosenCoupon(platform) }),
    ...(shop && {
      chosenShopCouponList: [{ shop: { id: shopId }, noUseShopCoupon: shop === 'none', chosenBenefit: toChosenCoupon(shop) }],
    }),
  }
}
