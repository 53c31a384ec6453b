import { View } from 'react-native'
import { createStyle } from '@/kit/style'
import { Text } from '@/kit/Text'
import { texts } from '@/kit/texts'
import { ShopTags } from '@/shared/goods/ShopTags'
import { Icon } from '@/shared/pictures/Icon'
import type { TradeOrder } from './service'

/** Whose goods an order holds. */
export function OrderShopName({ order: { shop } }: { order: TradeOrder }) {
  return (
    <View style={styles.shop}>
      <ShopTags shop={shop ?? {}} />
      <Text numberOfLines={1} style={styles.shopName}>
        {shop?.shopName}
      </Text>
      <Icon type="right" size={12} />
    </View>
  )
}

const styles = createStyle({
  shop: { flex: 1, flexDirection: 'row', alignItems: 'center' },
  shopName: { ...texts.strong, flexShrink: 1, marginRight: 4 },
})
