import { type StyleProp, View, type ViewStyle } from 'react-native'
import { createStyle } from '@/kit/style'
import { Text } from '@/kit/Text'
import { Price } from '@/vocabulary/Price'
import { InitPurchase, ShopLine } from './ProductCard'
import { type CardTracking, type ProductCardItem, ProductFrame } from './ProductFrame'
import { ProductImage } from './ProductImage'
import { SkuCart } from './SkuCart'

type Props = CardTracking & {
  item: ProductCardItem
  /** In place of opening the product. */
  onPress?: () => void
  nameLines?: number
  imageSize?: number
  /** In the list of a campaign its products can be put into the cart from here. */
  campaignId?: number | string
  /** After something has been put into the cart. */
  reloadData?: () => void
  wrapStyle?: StyleProp<ViewStyle>
}

/** A product in a list of one column: the picture, and the text beside it. */
export function ProductHorizontal({ item, nameLines = 1, imageSize = 140, campaignId, reloadData, wrapStyle, ...frame }: Props) {
  const isGone = item.inStock === 0
  return (
    <ProductFrame {...frame} item={item} style={[styles.card, wrapStyle]}>
      <View style={styles.row}>
        <ProductImage item={item} width={imageSize} />
        <View style={styles.text}>
          <Text numberOfLines={nameLines} style={[styles.name, isGone && styles.gone]}>
            {item.name ?? item.itemName}
          </Text>
          {!!item.advertise && (
            <Text numberOfLines={1} style={[styles.note, isGone && styles.gone]}>
              {item.advertise}
            </Text>
          )}
          <View style={styles.foot}>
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

const styles = createStyle({
  card: { borderRadius: '$radius_common', overflow: 'hidden', backgroundColor: '$white' },
  row: { flexDirection: 'row' },
  text: { flex: 1, padding: 8, gap: 4 },
  name: { fontSize: 14, lineHeight: 18, color: '$colorText' },
  note: { fontSize: 12, lineHeight: 16, color: '$colorTextNote' },
  gone: { color: '$colorBtnBorder' },
  foot: {
    flexDirection: 'row',
    flexWrap: 'wrap',
    alignItems: 'center',
    justifyContent: 'space-between',
    columnGap: 4,
    marginTop: 'auto',
  },
})
