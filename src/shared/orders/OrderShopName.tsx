import { View } from 'react-native'
import { createStyle } from '@/kit/style'
import { Text } from '@/kit/Text'
import { texts } from '@/kit/texts'
import { type ShopKind, ShopTags } from '@/shared/goods/ShopTags'
import { Icon } from '@/shared/pictures/Icon'

/** A shop as orders contain it. */
export type OrderShop = ShopKind & {
  id?: number
  shopName?: string
  siteName?: string
  siteAddress?: string
  contactNumber?: string
}

export const OrderShopName = ({ shop = {} }: { shop?: OrderShop }) => (
  <View style={styles.shop}>
    <ShopTags shop={shop} />
    <Text numberOfLines={1} style={styles.name}>
      {shop.shopName}
    </Text>
    <Icon type="right" size={12} />
  </View>
)

const styles = createStyle({
  shop: { flex: 1, flexDirection: 'row', alignItems: 'center' },
  name: { ...texts.strong, flexShrink: 1, marginRight: 4 },
})
