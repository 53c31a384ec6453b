import { use } from 'react'
import { View } from 'react-native'
import { flow } from '@/core/operations'
import { HorizontalScrollView } from '@/kit/HorizontalScrollView'
import { Image } from '@/kit/Image'
import { Pressable } from '@/kit/Pressable'
import { ScreenWidth } from '@/kit/screen'
import { createStyle } from '@/kit/style'
import { Text } from '@/kit/Text'
import { texts } from '@/kit/texts'
import { openItem } from '@/shared/goods/openItem'
import { Retry } from '@/shared/page/Retry'
import { FormatFee } from '@/shared/prices/FormatFee'
import { useRecord } from '@/shared/reading/useRecord'
import type { Money } from '@/vocabulary/formatPrice'
import { cdnPath } from '@/vocabulary/pictures'
import type { WidgetProps } from '../designTypes'
import { widthOf } from './ItemList'

export const SHOP_GOODS_DISPLAY_TYPE_MAP = {
  oneInLine: 'oneInLine',
  twoInLine: 'twoInLine',
  threeInLine: 'threeInLine',
  itemDetail: 'itemDetail',
  horizontalScroll: 'horizontalScroll',
  hybridLine: 'hybridLine',
} as const
export const BORDER_TYPE_MAP = { rightAngle: '0', roundedCorners: '1' } as const

type Product = {
  id: number
  itemId?: number
  shopId?: number
  mainImage?: string
  name?: string
  itemName?: string
  salePrc?: Money
}
type Config = { ids?: string; itemListType?: string; borderType?: string }

const getProductList = async (itemIds: string[]) =>
  (await flow<{ entities?: { data?: Product[] } }>('b2b_item_ItemPrimaryAggSearchFlow', { itemIds }))?.entities?.data ?? []

/** Products selected by a shop for its own pages. */
export default function ShopGoods({ designContext }: WidgetProps<Config>) {
  const { ids = '', itemListType = '', borderType } = designContext
  const itemIds = ids.split(',').filter(Boolean)
  const products = useRecord({ getData: getProductList, args: itemIds, enabled: itemIds.length > 0 })
  const lookAt = layoutsOn(use(ScreenWidth))[itemListType]
  if (!lookAt) return null
  if (products.failed) return <Retry style={styles.retry} onPress={products.refresh} />
  const radius = borderType === BORDER_TYPE_MAP.roundedCorners ? 8 : 0
  const cards = products.data
    ? products.data.map((product, index) => <Card key={product.id} product={product} look={lookAt(index)} radius={radius} />)
    : itemIds.map((id, index) => <Room key={id} look={lookAt(index)} radius={radius} />)
  return itemListType === SHOP_GOODS_DISPLAY_TYPE_MAP.horizontalScroll ? (
    <HorizontalScrollView contentContainerStyle={styles.strip}>{cards}</HorizontalScrollView>
  ) : (
    <View style={styles.grid}>{cards}</View>
  )
}

type Look = { width: number; picture: number; isSmall?: boolean; isRow?: boolean }

/** The layouts: functions from a card's index to its look. */
function layoutsOn(screen: number): Record<string, (index: number) => Look> {
  const third = widthOf(3, screen)
  const whole = { width: widthOf(1, screen), picture: 198 }
  const half = { width: widthOf(2, screen), picture: widthOf(2, screen) }
  return {
    oneInLine: () => whole,
    twoInLine: () => half,
    threeInLine: () => ({ width: third, picture: third, isSmall: true }),
    hybridLine: index => (index % 3 ? half : whole),
    horizontalScroll: () => ({ width: 104, picture: 104, isSmall: true }),
    itemDetail: () => ({ ...whole, picture: 96, isRow: true }),
  }
}

/** A placeholder that reserves the space of a card. */
function Room({ look: { width, picture, isSmall, isRow }, radius }: { look: Look; radius: number }) {
  const height = picture + (isRow ? 16 : isSmall ? 58 : 64)
  return <View style={[styles.card, { width, height, borderRadius: radius }]} />
}

function Card({ product, look, radius }: { product: Product; look: Look; radius: number }) {
  const { itemId, shopId, mainImage, name, itemName = '', salePrc } = product
  const title = name || itemName
  const { width, picture, isSmall, isRow } = look
  const source = { uri: cdnPath({ src: mainImage, width: picture, height: picture }) }
  return (
    <Pressable
      accessibilityRole="link"
      style={[styles.card, isRow && styles.row, { width, borderRadius: radius }]}
      onPress={() => openItem({ itemId, shopId }, { itemName: title, mainImage, lowPrc: salePrc })}
    >
      {picture < width && !isRow && (
        <Image resizeMode="cover" source={source} style={[styles.backdrop, { width, height: picture }]} />
      )}
      <Image source={source} style={isRow ? styles.beside : { width: '100%', height: picture }} />
      <View style={[styles.facts, isRow && styles.wide]}>
        <Text numberOfLines={isRow ? 2 : 1} style={isSmall ? styles.small : texts.body}>
          {title}
        </Text>
        <FormatFee fee={salePrc?.value} size={isSmall ? 14 : 16} sideSize={isSmall ? 10 : 12} />
      </View>
    </Pressable>
  )
}

const styles = createStyle({
  retry: { padding: 12, textAlign: 'center' },
  grid: { flexDirection: 'row', flexWrap: 'wrap', gap: 8, padding: 12 },
  strip: { gap: 8, padding: 12 },
  card: { overflow: 'hidden', backgroundColor: '$white' },
  row: { flexDirection: 'row', padding: 8 },
  /** Fills the box around a narrower picture with the picture's background, by enlarging its corner. */
  backdrop: { position: 'absolute', transform: [{ scale: 8 }], transformOrigin: 'top left' },
  beside: { width: 96, height: 96, borderRadius: 8 },
  facts: { justifyContent: 'space-between', gap: 4, padding: 8, backgroundColor: '$white' },
  wide: { flex: 1, paddingLeft: 12 },
  small: { fontSize: 12, lineHeight: 18, color: '$colorText' },
})
