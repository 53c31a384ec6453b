import type { CouponRecord } from '@/vocabulary/coupons'
import type { CouponIds, CouponParams, PreOrderData } from '../service'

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

/** The coupons that make up the price shown: an order uses these, or is refused. */
export function couponsInUse({ visibleTO, shop, shopCouponInfo, platformCouponInfo }: PreOrderData): CouponParams {
  if (!visibleTO?.couponInfoIsVisible) return {}
  const inUse = (list: CouponRecord[] = []) => {
    const used = list.find(({ checked }) => checked)
    return used ? couponIds(used) : 'none'
  }
  return couponParams(
    { shop: inUse(shopCouponInfo?.availableList), platform: inUse(platformCouponInfo?.availableList) },
    shop?.id,
  )
}
