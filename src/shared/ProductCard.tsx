import { type StyleProp, View, type ViewStyle } from 'react-native'
import { FormattedMessage } from '@/core/intl'
import { createStyle } from '@/kit/style'
import { Text } from '@/kit/Text'
import { Price } from '@/vocabulary/Price'
import { scaleColSize } from '@/vocabulary/screen'
import { Icon } from './Icon'
import { type CardTracking, type ProductCardItem, ProductFrame } from './ProductFrame'
import { ProductImage } from './ProductImage'
import { SkuCart } from './SkuCart'

type Props = CardTracking & {
  item: ProductCardItem
  nameLines?: number
  /** In the list of a campaign its products can be put into the cart from here. */
  campaignId?: number | string
  /** After something has been put into the cart. */
  reloadData?: () => void
  wrapStyle?: StyleProp<ViewStyle>
}

/** Two of them fill a row between gutters of 12, with 8 between them. */
export const cardWidth = scaleColSize(2, 32)

/** A product in a list of two columns. */
export function ProductCard({ item, nameLines = 1, campaignId, reloadData, wrapStyle, ...tracking }: Props) {
  return (
    <ProductFrame {...tracking} item={item} style={[styles.card, wrapStyle]}>
      <ProductImage item={item} width={cardWidth} />
      <View style={styles.text}>
        <Text numberOfLines={nameLines} style={styles.name}>
          {item.name ?? item.itemName}
        </Text>
        {!!item.advertise && (
          <Text numberOfLines={2} style={styles.note}>
            {item.advertise}
          </Text>
        )}
        <View style={styles.foot}>
          <View style={styles.row}>
            <Price item={item} />
            <InitPurchase count={item.initPurchase} />
            {!!campaignId && <SkuCart item={item} campaignId={campaignId} reloadData={reloadData} />}
          </View>
          <ShopLine name={item.shopName} />
        </View>
      </View>
    </ProductFrame>
  )
}

/** From how many on a product can be ordered, where that is not from one on. */
export const InitPurchase = ({ count }: { count?: number }) =>
  typeof count === 'number' && count !== 0 ? (
    <FormattedMessage
      id="common.product.initPurchase"
      defaultMessage="{initPurchase}个起订"
      values={{ initPurchase: count }}
      style={styles.note}
    />
  ) : null

export const ShopLine = ({ name }: { name?: string }) =>
  name ? (
    <View style={styles.shop}>
      <Icon type="icon-outlet-fill" size={12} style={styles.shopIcon} />
      <Text numberOfLines={1} style={[styles.note, styles.shopName]}>
        {name}
      </Text>
    </View>
  ) : null

const styles = createStyle({
  card: { width: cardWidth, borderRadius: '$radius_common', overflow: 'hidden', backgroundColor: '$white' },
  text: { flexGrow: 1, padding: 8, gap: 4 },
  name: { fontSize: 14, lineHeight: 20, color: '$colorText' },
  note: { fontSize: 12, lineHeight: 16, color: '$colorTextNote' },
  // Prices of cards beside each other stand in one line.
  foot: { marginTop: 'auto', gap: 4 },
  row: { flexDirection: 'row', flexWrap: 'wrap', alignItems: 'center', justifyContent: 'space-between', columnGap: 4 },
  shop: { flexDirection: 'row', alignItems: 'center', gap: 4 },
  shopIcon: { color: '$lightGray' },
  shopName: { flexShrink: 1 },
})
