import { useState } from 'react'
import { View } from 'react-native'
import { useIntl } from '@/core/intl'
import { createStyle } from '@/kit/style'
import { Text } from '@/kit/Text'
import { Wrapper } from '@/kit/Wrapper'
import { lazySheet } from '@/shared/dialogs/lazySheet'
import type { ItemCoupon } from '@/shared/goods/itemSkus'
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
      <CouponSheet visible={isOpen} coupons={links} onClose={() => setOpen(false)} />
    </>
  )
}

export const claimable = (coupons: ItemCoupon[] = []) =>
  coupons.filter(({ benefitCampaignLink }) => benefitCampaignLink?.benefit?.id)

const CouponSheet = lazySheet(() => import('./CouponSheet').then(part => part.CouponSheet))

const styles = createStyle({
  chips: { flexDirection: 'row', gap: 6, overflow: 'hidden' },
  chip: { flexShrink: 1, height: 20, paddingHorizontal: 6, borderRadius: 3 },
  chipText: { fontSize: 12, lineHeight: 20, color: '$white' },
})
