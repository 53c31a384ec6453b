import { use } from 'react'
import { View } from 'react-native'
import { FormattedMessage } from '@/core/intl'
import { CommonImage } from '@/kit/CommonImage'
import { Pressable } from '@/kit/Pressable'
import { ScreenWidth, scaleSize } from '@/kit/screen'
import { createStyle } from '@/kit/style'
import { Text } from '@/kit/Text'
import { texts } from '@/kit/texts'
import { openItem } from '@/shared/goods/openItem'
import { ProductCard } from '@/shared/goods/ProductCard'
import type { ProductCardItem } from '@/shared/goods/ProductFrame'
import { FormatFee } from '@/shared/prices/FormatFee'
import { cdnPath } from '@/vocabulary/pictures'
import { BarTitle } from '../BarTitle'
import type { WidgetProps } from '../designTypes'
import { WaterfallList } from './WaterfallList'

type Row = { item: ProductCardItem; shop?: { id?: number; shopName?: string } }
type Config = {
  headerType?: string
  sectionTitle?: { src?: string; width?: number; height?: number }
  titleText?: string
  titleColor?: string
  isEqualHigh?: boolean
  /** Products selected by the designer, used if the backend returns none. */
  itemList?: Row[]
}

/** A titled list of products in two columns, as a grid or a masonry layout. */
export default function WaterFlow({ designContext, serviceDatas }: WidgetProps<Config, Row[]>) {
  const { isEqualHigh, itemList = [] } = designContext
  const screen = use(ScreenWidth)
  const rows = serviceDatas._DATA_?.length ? serviceDatas._DATA_ : itemList
  if (!rows.length) return <View style={styles.nothing} />
  return (
    <View>
      <Title {...designContext} />
      {isEqualHigh ? (
        <View style={styles.grid}>
          {rows.map(({ item, shop }, index) => (
            <ProductCard
              key={`${item.id}/${index}`}
              item={{ ...item, itemId: item.id, shopName: shop?.shopName, shopId: shop?.id }}
            />
          ))}
        </View>
      ) : (
        <WaterfallList
          rows={rows}
          keyOf={({ item }, index) => `${item.id}/${index}`}
          renderTile={({ item, shop }, { height }) => (
            <Pressable
              accessibilityRole="link"
              style={styles.tile}
              onPress={() => openItem({ itemId: item.id, shopId: shop?.id }, item)}
            >
              <CommonImage
                source={{ uri: cdnPath({ src: item.mainImage, width: scaleSize(161, screen), height: scaleSize(156, screen) }) }}
                resizeMode="cover"
                style={{ width: '100%', height: scaleSize(height, screen) }}
              />
              <View style={styles.facts}>
                <Text numberOfLines={1} style={texts.body}>
                  {item.itemName}
                </Text>
                <FormatFee fee={item.lowPrc?.value} />
              </View>
            </Pressable>
          )}
        />
      )}
      <FormattedMessage id="distribution.order.inTheEnd" defaultMessage="到底了" style={styles.end} />
    </View>
  )
}

function Title({ headerType, sectionTitle = {}, titleText, titleColor }: Config) {
  if (headerType !== 'image') return <BarTitle text={titleText} color={titleColor} />
  const size = { width: sectionTitle.width || 68, height: sectionTitle.height || 20 }
  return (
    <CommonImage source={{ uri: cdnPath({ src: sectionTitle.src, ...size }) }} label={titleText} style={[styles.picture, size]} />
  )
}

const styles = createStyle({
  nothing: { height: 40 },
  grid: { flexDirection: 'row', flexWrap: 'wrap', justifyContent: 'space-between', rowGap: 8, paddingHorizontal: 12 },
  tile: { borderRadius: '$radius_common', overflow: 'hidden', backgroundColor: '$white' },
  facts: { gap: 4, padding: 8 },
  picture: { alignSelf: 'center', marginVertical: 12 },
  end: { ...texts.note, paddingVertical: 12, textAlign: 'center' },
})
