import { useIntl } from '@/core/intl'
import { CouponItem } from '@/shared/goods/CouponItem'
import { PagedList } from '@/shared/lists/PagedList'
import { Notice } from '@/shared/page/Notice'
import { PageWrapper } from '@/shared/page/PageWrapper'
import { useParams } from '@/shared/page/useParams'
import { getCampaignCoupons } from './service'

/** The coupons of a campaign, also for guests. */
export default function ApplyCoupon() {
  const { formatMessage } = useIntl()
  const { campaignId } = useParams('ApplyCoupon')
  const nothing = formatMessage({ id: 'member.coupon.noCoupon', defaultMessage: '暂无优惠券' })
  return (
    <PageWrapper title={formatMessage({ id: 'member.coupon.applyCoupon', defaultMessage: '领取优惠券' })}>
      {campaignId ? (
        <PagedList
          getData={getCampaignCoupons}
          query={{ campaignId }}
          isOnShow={false}
          renderItem={coupon => <CouponItem data={coupon} needReceive isApply bgType="apply" />}
          emptyLabel={nothing}
        />
      ) : (
        <Notice text={nothing} />
      )}
    </PageWrapper>
  )
}
