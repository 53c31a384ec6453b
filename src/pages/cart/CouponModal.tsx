import { View } from 'react-native'
import { useIntl } from '@/core/intl'
import { createStyle } from '@/kit/style'
import { CommonModal } from '@/shared/dialogs/CommonModal'
import { CouponItem } from '@/shared/goods/CouponItem'
import type { CartCouponEntry } from './service'

type Props = { visible: boolean; couponList: CartCouponEntry[]; handleClose: () => void }

/** Coupons to claim, from a shop or from the whole mall. */
export function CouponModal({ visible, couponList, handleClose }: Props) {
  const { formatMessage } = useIntl()
  return (
    <CommonModal
      visible={visible}
      title={formatMessage({ id: 'trade.cart.couponModal.title', defaultMessage: '优惠券' })}
      onClose={handleClose}
    >
      <View style={styles.list}>
        {couponList.map(({ coupon, discount, promotionCampaignID }, index) => (
          <CouponItem
            key={coupon?.id ?? index}
            data={{
              coupon,
              discount,
              promotionCampaignID,
              campaign: coupon?.campaign,
              benefit: coupon?.benefit,
              validStartAt: coupon?.campaign?.startTime,
              invalidAt: coupon?.campaign?.endTime,
            }}
            needReceive
            bgType="normal"
          />
        ))}
      </View>
    </CommonModal>
  )
}

const styles = createStyle({ list: { paddingBottom: 16 } })
