import { use } from 'react'
import type { StyleProp, ViewStyle } from 'react-native'
import { NavigationService } from '@/core/navigation'
import { CommonImage } from '@/kit/CommonImage'
import { Pressable } from '@/kit/Pressable'
import { ScreenWidth, scaleColSize } from '@/kit/screen'
import { createStyle } from '@/kit/style'
import { Text } from '@/kit/Text'
import type { ShopRow } from './service'

type Props = { item: ShopRow; style?: StyleProp<ViewStyle> }

/** A shop card for lists with two columns. */
export const ShopCard = ({ item, style }: Props) => (
  <Pressable
    accessibilityRole="link"
    style={[styles.card, { width: scaleColSize(2, 32, use(ScreenWidth)) }, style]}
    onPress={() => open(item)}
  >
    <CommonImage source={{ uri: item.logo }} style={styles.logo} />
    <Text numberOfLines={2} style={styles.name}>
      {nameOf(item)}
    </Text>
  </Pressable>
)

/** A shop card for lists with one column. */
export const ShopHorizontal = ({ item, style }: Props) => (
  <Pressable accessibilityRole="link" style={[styles.row, style]} onPress={() => open(item)}>
    <CommonImage source={{ uri: item.logo }} style={styles.smallLogo} />
    <Text numberOfLines={2} style={styles.rowName}>
      {nameOf(item)}
    </Text>
  </Pressable>
)

const nameOf = ({ siteName, shopName }: ShopRow) => siteName || shopName
const open = ({ shopId, id }: ShopRow) => NavigationService.push('ShopHome', { shopId: shopId ?? id })

const styles = createStyle({
  card: {
    alignItems: 'center',
    padding: 12,
    borderRadius: '$radius_common',
    backgroundColor: '$white',
  },
  logo: { width: 96, height: 96, borderRadius: 8 },
  name: { marginTop: 8, fontSize: 14, lineHeight: 20, textAlign: 'center', color: '$colorText' },
  row: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 12,
    padding: 12,
    borderRadius: '$radius_common',
    backgroundColor: '$white',
  },
  smallLogo: { width: 50, height: 50, borderRadius: 8 },
  rowName: { flex: 1, fontSize: 16, lineHeight: 22, color: '$colorText' },
})
