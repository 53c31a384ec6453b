import { defineMessage } from '@/core/intl'
import type { CouponRecord } from '@/vocabulary/coupons'
import type { PreOrderData } from '../service'
import { CouponSection } from './CouponSection'
import type { CouponChoices } from './couponChoice'
import { DeductionRow } from './DeductionRow'

type Props = {
  order: PreOrderData
  onChoose: (kind: keyof CouponChoices, coupon?: CouponRecord) => void
  reload: () => Promise<unknown>
  chooseCards: () => void
}

/** Coupons and gift cards for the order. */
export function Deductions({ order, onChoose, reload, chooseCards }: Props) {
  const { visibleTO, shopCouponInfo: ofShop, platformCouponInfo: ofMall = {}, benefitInfo, cardAmt } = order
  const cards = benefitInfo?.availableList ?? []
  return (
    <>
      {visibleTO?.couponInfoIsVisible && (
        <>
          {(!!ofShop?.availableList?.length || !!ofShop?.unavailableList?.length) && (
            <CouponSection coupons={ofShop} onChoose={coupon => onChoose('shop', coupon)} onExchanged={reload} />
          )}
          <CouponSection isPlatform coupons={ofMall} onChoose={coupon => onChoose('platform', coupon)} onExchanged={reload} />
        </>
      )}
      {benefitInfo && <DeductionRow label={cardLabel} amount={cardAmt?.value} usable={cards.length} onPress={chooseCards} />}
    </>
  )
}

const cardLabel = defineMessage({ id: 'trade.preorder.table.cardLabel', defaultMessage: '礼品卡' })
