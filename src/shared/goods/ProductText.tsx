import { View } from 'react-native'
import { FormattedMessage } from '@/core/intl'
import { createStyle } from '@/kit/style'
import { Text } from '@/kit/Text'
import { Icon } from '@/shared/pictures/Icon'
import { Price } from '@/shared/prices/Price'
import type { ProductCardItem } from './ProductFrame'
import { SkuCart } from './SkuCart'

export type ProductTextProps = {
  item: ProductCardItem
  nameLines?: number
  /** If set, the card has a button that adds the product to the cart under this campaign. */
  campaignId?: number | string
  /** Called after the product was added to the cart. */
  reloadData?: () => void
}

/** The text of a product card, below or beside the picture. */
export function ProductText({
  item,
  nameLines = 1,
  campaignId,
  reloadData,
  isBeside,
}: ProductTextProps & { isBeside?: boolean }) {
  const hasCartBelow = !!campaignId && !isBeside
  const gone = isBeside && item.inStock === 0 && styles.gone
  return (
    <View style={[styles.text, isBeside && styles.beside]}>
      <Text numberOfLines={nameLines} style={[styles.name, isBeside && styles.nameBeside, gone]}>
        {item.name ?? item.itemName}
      </Text>
      {!!item.advertise && (
        <Text numberOfLines={isBeside ? 1 : 2} style={[styles.note, gone]}>
          {item.advertise}
        </Text>
      )}
      <View style={[styles.price, hasCartBelow && styles.overCart]}>
        <Price item={item} wrapStyle={hasCartBelow && styles.wholeLine} />
        {!!item.initPurchase && (
          <FormattedMessage
            id="common.product.initPurchase"
            defaultMessage="{initPurchase}个起订"
            values={{ initPurchase: item.initPurchase }}
            style={styles.note}
          />
        )}
        {!!campaignId && <SkuCart item={item} campaignId={campaignId} reloadData={reloadData} />}
      </View>
      <ShopLine name={item.shopName} />
    </View>
  )
}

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
  text: { flexGrow: 1, padding: 8, gap: 4 },
  beside: { flexShrink: 1, flexBasis: 0 },
  name: { fontSize: 14, lineHeight: 20, color: '$colorText' },
  nameBeside: { lineHeight: 18 },
  note: { fontSize: 12, lineHeight: 16, color: '$colorTextNote' },
  gone: { color: '$colorBtnBorder' },
  price: {
    flexDirection: 'row',
    // Wraps above the price, so that the prices of adjacent cards stay aligned.
    flexWrap: 'wrap-reverse',
    alignItems: 'center',
    justifyContent: 'space-between',
    columnGap: 4,
    marginTop: 'auto',
  },
  overCart: { flexWrap: 'wrap' },
  wholeLine: { width: '100%' },
  shop: { flexDirection: 'row', alignItems: 'center', gap: 4 },
  shopIcon: { color: '$lightGray' },
  shopName: { flexShrink: 1 },
})
