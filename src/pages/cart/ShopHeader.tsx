import { useState } from 'react'
import { View } from 'react-native'
import { useIntl } from '@/core/intl'
import { NavigationService } from '@/core/navigation'
import { Checkbox } from '@/kit/Checkbox'
import { Pressable } from '@/kit/Pressable'
import { createStyle } from '@/kit/style'
import { Text } from '@/kit/Text'
import { texts } from '@/kit/texts'
import { ShopTags } from '@/shared/goods/ShopTags'
import { Icon } from '@/shared/pictures/Icon'
import { CouponModal } from './CouponModal'
import type { CartGroupNode } from './service'

type Props = {
  group: CartGroupNode
  isValid: boolean
  /** Whether all lines of the shop are selected. */
  checked: boolean
  onCheck: (isOn: boolean) => void
}

export function ShopHeader({ group, isValid, checked, onCheck }: Props) {
  const { formatMessage } = useIntl()
  const [isClaiming, setClaiming] = useState(false)
  const { shop, shopCouponList: coupons = [], isEnable = true } = group
  return (
    <View style={[styles.row, !isValid && styles.invalid]}>
      {isValid && (
        <Checkbox
          checked={checked}
          disabled={!isEnable}
          label={`全选${shop?.shopName ?? ''}`}
          style={styles.box}
          onChange={onCheck}
        />
      )}
      <Pressable
        accessibilityRole="link"
        style={styles.shop}
        onPress={() => NavigationService.navigate({ path: `/shops/${shop?.id}/index` })}
      >
        <ShopTags shop={shop} />
        <Text numberOfLines={1} style={styles.name}>
          {shop?.shopName}
        </Text>
        <Icon type="right" size={14} />
      </Pressable>
      {coupons.length > 0 && (
        <>
          <Pressable style={styles.claim} onPress={() => setClaiming(true)}>
            <Text style={styles.claimText}>{formatMessage({ id: 'trade.cart.table.getCouponBtn', defaultMessage: '领券' })}</Text>
          </Pressable>
          <CouponModal visible={isClaiming} couponList={coupons} handleClose={() => setClaiming(false)} />
        </>
      )}
    </View>
  )
}

const styles = createStyle({
  row: {
    flexDirection: 'row',
    alignItems: 'center',
    height: 46,
    marginTop: 8,
    paddingHorizontal: 12,
    borderBottomWidth: 1,
    borderColor: '$lightGrayBorder',
    borderTopLeftRadius: 8,
    borderTopRightRadius: 8,
    backgroundColor: '$white',
  },
  invalid: { marginTop: 0, borderTopLeftRadius: 0, borderTopRightRadius: 0 },
  box: { width: 34 },
  shop: { flex: 1, flexDirection: 'row', alignItems: 'center', height: 44 },
  name: { ...texts.strong, flexShrink: 1, marginRight: 2 },
  claim: { height: 44, justifyContent: 'center', paddingLeft: 12 },
  claimText: { ...texts.body, color: '$primaryColor' },
})
