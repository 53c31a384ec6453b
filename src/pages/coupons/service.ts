import { flow, func, mapRows, type Paged, type PageQuery, pagedQuery } from '@/core/operations'
import { RequestError } from '@/core/request'
import type { CouponRecord } from '@/vocabulary/coupons'

type CouponCounts = { availableQty?: number; usedQty?: number; invalidQty?: number }

type OwnedCoupon = Pick<CouponRecord, 'discount' | 'promotionCampaignID'> & {
  id: number
  coupon?: CouponRecord['coupon'] & { couponStatus?: CouponRecord['status']; benefit?: CouponRecord['benefit'] }
}

/** Number of the buyer's coupons by status. */
export const getCouponNum = () => func<CouponCounts>('b2b_market_QueryOwnerCouponInfoAction')

export async function getOwnCoupons({ statuses, ...query }: { statuses: readonly string[] } & PageQuery) {
  const argument = pagedQuery({ ...query, couponStatus: { values: statuses } })
  const answer = await func<Paged<OwnedCoupon>>('b2b_market_PagingOwnerCouponAction', argument)
  return mapRows(answer, toCard)
}

const toCard = ({ id, coupon, discount, promotionCampaignID }: OwnedCoupon): CouponRecord => ({
  id,
  coupon,
  discount,
  promotionCampaignID,
  campaign: { id: coupon?.couponId, campaignName: coupon?.couponName },
  benefit: coupon?.benefit,
  validStartAt: coupon?.startTime,
  invalidAt: coupon?.endTime,
  status: coupon?.couponStatus,
})

type Exchange = { benefitCode: string; ownerId?: number }
/** Exchanges a code for a coupon. The response names the campaign, which determines the goods. */
export const exchange = (code: Exchange) =>
  flow<{ success?: boolean; activityId?: number; desc?: string }>('marketing_ExchangeBenefitByCodeFlow', code, { isCommit: true })

type GivenCoupon = {
  id: number
  benefit?: CouponRecord['benefit'] & { name?: string; description?: string }
  campaign?: { id?: number }
}

export async function getCampaignCoupons({ campaignId, ...query }: { campaignId: number | string } & PageQuery) {
  const argument = pagedQuery({ ...query, campaign: { id: { value: campaignId } } }, undefined, givenFields)
  const answer = await flow<Paged<GivenCoupon>>('marketing_PagingBenefitCampaignLinkBOFlow', argument).catch(error => {
    // Shows no coupons to guests if the backend requires a session.
    if (error instanceof RequestError && error.status === 401) return { data: [], total: 0 }
    throw error
  })
  return mapRows(answer, toOffer)
}

const givenFields = [
  'id',
  { name: 'benefit', fields: ['id', 'name', 'description', 'couponCondition'] },
  { name: 'campaign', fields: ['id'] },
]

const toOffer = ({ id, benefit, campaign }: GivenCoupon): CouponRecord => ({
  id,
  campaign,
  benefit,
  coupon: {
    id: benefit?.id,
    couponName: benefit?.name,
    notes: benefit?.description,
    startTime: benefit?.couponCondition?.validStartAt,
    endTime: benefit?.couponCondition?.validEndAt,
  },
  promotionCampaignID: campaign?.id,
})
