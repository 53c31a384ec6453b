import { useState } from 'react'
import { View } from 'react-native'
import { useIntl } from '@/core/intl'
import { createStyle } from '@/kit/style'
import { Text } from '@/kit/Text'
import { Wrapper } from '@/kit/Wrapper'
import { CommonModal } from '@/shared/dialogs/CommonModal'
import { CouponItem } from '@/shared/goods/CouponItem'
import type { CouponRecord } from '@/vocabulary/coupons'
import type { ItemCoupon } from '../service'
import { BarRow } from './BarRow'

/** The coupons that can be claimed for the SKU. */
export function CouponBar({ coupons }: { coupons?: ItemCoupon[] }) {
  const { formatMessage } = useIntl()
  const [isOpen, setOpen] = useState(false)
  const links = claimable(coupons)
  if (!links.length) return null
  return (
    <>
      <BarRow label={formatMessage({ id: 'trade.itemDetail.couponTag', defaultMessage: '领券' })} onPress={() => setOpen(true)}>
        <View style={styles.chips}>
          {links.slice(0, 3).map(({ benefitCampaignLink: link }) => (
            <Wrapper key={link?.benefit?.id} start="#FF473D" end="#FF7331" style={styles.chip}>
              <Text numberOfLines={1} style={styles.chipText}>
                {link?.playTags || link?.campaign?.campaignName}
              </Text>
            </Wrapper>
          ))}
        </View>
      </BarRow>
      <CommonModal
        visible={isOpen}
        title={formatMessage({ id: 'trade.itemDetail.promotion.getCoupon', defaultMessage: '领取优惠券' })}
        bodyStyle={styles.list}
        onClose={() => setOpen(false)}
      >
        {links.map(coupon => (
          <CouponItem key={coupon.benefitCampaignLink?.benefit?.id} data={toRecord(coupon)} needReceive bgType="normal" />
        ))}
      </CommonModal>
    </>
  )
}

export const claimable = (coupons: ItemCoupon[] = []) =>
  coupons.filter(({ benefitCampaignLink }) => benefitCampaignLink?.benefit?.id)

/** The item page learns less of a coupon than the wallet does; the ticket needs its amount, its condition and its id. */
function toRecord({ benefitCampaignLink: link, display }: ItemCoupon): CouponRecord {
  const { fee, needFee = 0 } = display?.details ?? {}
  const condition = { conditions: [{ left: 'AMOUNT', right: String(needFee) }] }
  return {
    campaign: link?.campaign,
    coupon: {
      couponId: link?.benefit?.id,
      notes: link?.playDescription,
      startTime: link?.playStartTime,
      endTime: link?.playEndTime,
    },
    discount: {
      discountGroupDict: link?.benefit?.group,
      discountContents: [{ discount: { fee: { value: { value: fee } } }, useCondition: JSON.stringify(condition) }],
    },
    promotionCampaignID: link?.campaign?.id,
    validStartAt: link?.playStartTime,
    invalidAt: link?.playEndTime,
  }
}

const styles = createStyle({
  chips: { flexDirection: 'row', gap: 6, overflow: 'hidden' },
  chip: { flexShrink: 1, height: 20, paddingHorizontal: 6, borderRadius: 3 },
  chipText: { fontSize: 12, lineHeight: 20, color: '$white' },
  list: { paddingBottom: 12 },
})
