import { useState } from 'react'
import { View } from 'react-native'
import { defineMessage, useIntl } from '@/core/intl'
import { Checkbox } from '@/kit/Checkbox'
import { Loading } from '@/kit/Loading'
import { createStyle } from '@/kit/style'
import { change } from '@/shared/cards/ActionRow'
import { CommonModal } from '@/shared/dialogs/CommonModal'
import { CouponItem } from '@/shared/goods/CouponItem'
import { ExchangeInput } from '@/shared/goods/ExchangeInput'
import { KeyTabs } from '@/shared/lists/KeyTabs'
import { Notice } from '@/shared/page/Notice'
import { useAction } from '@/shared/reading/useAction'
import type { CouponRecord } from '@/vocabulary/coupons'
import type { CouponSectionData } from '../service'
import { DeductionRow } from './DeductionRow'

type Props = {
  /** Coupons of the whole mall instead of the shop. */
  isPlatform?: boolean
  coupons: CouponSectionData
  /** `undefined` applies no coupon. */
  onChoose: (coupon?: CouponRecord) => void
  /** Called after exchanging a code, which may add a coupon to the wallet. */
  onExchanged: () => Promise<unknown>
}

/** The coupon applied to the order, and the sheet to choose another one. */
export function CouponSection({ isPlatform, coupons, onChoose, onExchanged }: Props) {
  const { formatMessage } = useIntl()
  const [isOpen, setOpen] = useState(false)
  const [tab, setTab] = useState('valid')
  const { availableList = [], unavailableList = [], discountValue } = coupons
  const isValid = tab === 'valid'
  const list = isValid ? availableList : unavailableList

  const exchange = useAction((send: () => Promise<unknown>) =>
    change({
      send: () => send().then(() => setOpen(false)),
      done: formatMessage({ id: 'trade.preorder.couponSelectModal.exchangeSuccessful', defaultMessage: '兑换成功' }),
      reread: onExchanged,
    }),
  )
  const choose = (coupon: CouponRecord) => {
    setOpen(false)
    onChoose(coupon.checked ? undefined : coupon)
  }

  return (
    <>
      <DeductionRow
        label={isPlatform ? platformLabel : shopLabel}
        amount={discountValue}
        usable={availableList.length}
        onPress={() => setOpen(true)}
      />
      <CommonModal
        visible={isOpen}
        title={formatMessage({ id: 'trade.preorder.couponSelectModal.title', defaultMessage: '选择优惠券' })}
        style={styles.sheet}
        onClose={() => setOpen(false)}
      >
        <ExchangeInput onExchange={exchange.run} />
        <KeyTabs tabs={tabs} value={tab} onChange={setTab} />
        {list.map(coupon => (
          <View key={coupon.id}>
            <CouponItem data={{ ...coupon, status: undefined }} bgType="normal" showReason={!isValid} />
            {isValid && (
              <Checkbox
                checked={!!coupon.checked}
                label={coupon.campaign?.campaignName}
                style={styles.box}
                onChange={() => choose(coupon)}
              />
            )}
          </View>
        ))}
        {!list.length && (
          <Notice text={formatMessage({ id: 'trade.preorder.couponSelectModal.noCouponTip', defaultMessage: '暂无优惠券' })} />
        )}
        <Loading toast visible={exchange.busy} />
      </CommonModal>
    </>
  )
}

const platformLabel = defineMessage({ id: 'trade.preorder.table.platformCouponLabel', defaultMessage: '平台优惠券' })
const shopLabel = defineMessage({ id: 'trade.preorder.table.shopCouponLabel', defaultMessage: '店铺优惠券' })

const tabs = [
  { key: 'valid', title: defineMessage({ id: 'trade.preorder.couponSelectModal.tab.canUse', defaultMessage: '可使用' }) },
  {
    key: 'invalid',
    title: defineMessage({ id: 'trade.preorder.couponSelectModal.tab.unsatified', defaultMessage: '未满足要求' }),
  },
]

const styles = createStyle({
  sheet: { height: '75%' },
  // Covers the whole ticket, so that a press anywhere selects it. Only the notes below expand on their own.
  box: { position: 'absolute', top: 8, left: 0, right: 0, height: 100, justifyContent: 'flex-end', paddingRight: 16 },
})
