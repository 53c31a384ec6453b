import { View } from 'react-native'
import { FormattedMessage } from '@/core/intl'
import { createStyle } from '@/kit/style'
import { Text } from '@/kit/Text'
import { CardPicture } from '@/shared/goods/CardPicture'
import { type CardTracking, type ProductCardItem, ProductFrame } from '@/shared/goods/ProductFrame'
import { ShopLine } from '@/shared/goods/ProductText'
import { Price } from '@/shared/prices/Price'
import { CornerMark, type Mark } from './CornerMark'

/** The appearance of a card in a layout. */
export type Look = {
  width: number
  picture: { width: number; height: number }
  nameLines?: number
  /** Puts the picture beside the text. */
  isRow?: boolean
  /** Small texts, and one price instead of a range. */
  isSmall?: boolean
}

export type GoodsCardProps = CardTracking & {
  item: ProductCardItem & { inventory?: number }
  look: Look
  /** The elements selected by the page designer, such as "showName". */
  shown: ReadonlySet<string>
  mark?: Mark
  radius: number
}

export function GoodsCard({ item, look, shown, mark, radius, ...tracking }: GoodsCardProps) {
  const { width, picture, nameLines = 1, isRow, isSmall } = look
  const isLittle = isSmall || isRow
  return (
    <ProductFrame {...tracking} item={item} style={[styles.card, { width, borderRadius: radius }]}>
      <View style={[styles.content, isRow && styles.row]}>
        <CardPicture
          {...picture}
          item={item}
          watermarkSize={isLittle ? 48 : 64}
          otherElement={
            <>
              {shown.has('showGroupedTag') && (
                <Text style={[styles.joined, isSmall && styles.smallJoined]} numberOfLines={1}>
                  已团3人
                </Text>
              )}
              {mark && <CornerMark mark={mark} isSmall={isLittle} />}
            </>
          }
        />
        <View style={texts.some(text => shown.has(text)) && [styles.text, isRow && styles.beside]}>
          {shown.has('showName') && (
            <Text numberOfLines={nameLines} style={[styles.name, isSmall && styles.smallName]}>
              {item.itemName}
            </Text>
          )}
          {shown.has('showGroupingTag') && <Text style={styles.group}>3人团</Text>}
          {shown.has('showInventory') && !!item.inventory && (
            <FormattedMessage
              id="design.product.inventory"
              defaultMessage="仅剩{inventory}件"
              values={{ inventory: item.inventory }}
              numberOfLines={1}
              style={styles.note}
            />
          )}
          {(shown.has('showLowPrice') || shown.has('showHighPrice')) && (
            <Price item={item} onlyShowOnePrice={isSmall} wrapStyle={styles.price} />
          )}
          {shown.has('shopName') && <ShopLine name={item.shopName} />}
        </View>
      </View>
    </ProductFrame>
  )
}

const texts = ['showName', 'showGroupingTag', 'showInventory', 'showLowPrice', 'showHighPrice', 'shopName']

const styles = createStyle({
  card: { overflow: 'hidden', backgroundColor: '$white' },
  content: { flexGrow: 1 },
  row: { flexDirection: 'row', padding: 8 },
  text: { flexGrow: 1, padding: 8, gap: 4 },
  beside: { flexShrink: 1, flexBasis: 0, paddingVertical: 0, paddingRight: 0, paddingLeft: 12 },
  name: { fontSize: 14, lineHeight: 20, color: '$colorTextBase' },
  smallName: { fontSize: 12, lineHeight: 18 },
  note: { fontSize: 12, lineHeight: 16, color: '$colorTextNote' },
  price: { marginTop: 'auto' },
  group: {
    width: 40,
    borderRadius: '$radius_sm',
    overflow: 'hidden',
    textAlign: 'center',
    fontSize: 12,
    lineHeight: 16,
    color: '$white',
    backgroundColor: '#ff3868',
  },
  joined: {
    position: 'absolute',
    left: 0,
    bottom: 0,
    width: 64,
    borderTopRightRadius: 100,
    borderBottomRightRadius: 100,
    overflow: 'hidden',
    textAlign: 'center',
    fontSize: 12,
    lineHeight: 24,
    color: '$white',
    backgroundColor: 'rgba(255, 56, 104, .8)',
  },
  smallJoined: { width: 56, fontSize: 10, lineHeight: 20 },
})
