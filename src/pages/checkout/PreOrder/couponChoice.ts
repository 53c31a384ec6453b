import type { CouponRecord } from '@/vocabulary/coupons'
import type { CouponIds, CouponParams } from '../service'

/** What the buyer has said: one of his coupons, or none. Where he has said nothing, the mall takes the best. */
export type CouponChoices = { shop?: CouponIds | 'none'; platform?: CouponIds | 'none' }

export const couponIds = ({ id, campaign, benefit }: CouponRecord): CouponIds => ({
  campaignId: campaign?.id,
  benefitId: benefit?.id,
  couponId: id,
})

export function couponParams({ shop, platform }: CouponChoices, shopId?: number): CouponParams {
  const chosen = (choice: CouponIds | 'none') => (choice === 'none' ? null : choice)
  return {
    ...(platform && { noUsePlatformCoupon: platform === 'none', chosenPlatformCoupon: chosen(platform) }),
    ...(shop && {
      chosenShopCouponList: [{ shop: { id: shopId }, noUseShopCoupon: shop === 'none', chosenBenefit: chosen(shop) }],
    }),
  }
}
