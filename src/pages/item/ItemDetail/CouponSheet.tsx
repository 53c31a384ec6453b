import { useIntl } from '@/core/intl'
import { createStyle } from '@/kit/style'
import { CommonModal } from '@/shared/dialogs/CommonModal'
import { CouponItem } from '@/shared/goods/CouponItem'
import type { ItemCoupon } from '@/shared/goods/itemSkus'
import type { CouponRecord } from '@/vocabulary/coupons'

type Props = { visible: boolean; coupons: ItemCoupon[]; onClose: () => void }

export function CouponSheet({ visible, coupons, onClose }: Props) {
  const { formatMessage } = useIntl()
  return (
    <CommonModal
      visible={visible}
      title={formatMessage({ id: 'trade.itemDetail.promotion.getCoupon', defaultMessage: '领取优惠券' })}
      bodyStyle={styles.list}
      onClose={onClose}
    >
      {coupons.map(coupon => (
        <CouponItem key={coupon.benefitCampaignLink?.benefit?.id} data={toRecord(coupon)} needReceive bgType="normal" />
      ))}
    </CommonModal>
  )
}

/** Maps the item's coupon data, which is less complete than the wallet's, to what the ticket needs. */
function toRecord({ benefitCampaignLink: link, display }: ItemCoupon): CouponRecord {
  const { fee, needFee } = display?.details ?? {}
  const conditions = [{ left: 'AMOUNT', right: String(needFee) }]
  const useCondition = needFee === undefined ? undefined : JSON.stringify({ conditions })
  return {
    campaign: link?.campaign,
    coupon: {
      couponId: link?.benefit?.id,
      // Shown when the item has no amount for the coupon.
      couponName: link?.playTags,
      notes: link?.playDescription,
      startTime: link?.playStartTime,
      endTime: link?.playEndTime,
    },
    discount: {
      discountGroupDict: link?.benefit?.group,
      discountContents: [{ discount: { fee: { value: { value: fee } } }, useCondition }],
    },
    promotionCampaignID: link?.campaign?.id,
    validStartAt: link?.playStartTime,
    invalidAt: link?.playEndTime,
  }
}

const styles = createStyle({ list: { paddingBottom: 12 } })
