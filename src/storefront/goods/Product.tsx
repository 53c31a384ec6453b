import { View } from 'react-native'
import { Pressable } from '@/kit/Pressable'
import { createStyle } from '@/kit/style'
import { Text } from '@/kit/Text'
import { openItem } from '@/shared/goods/openItem'
import { itemIdOf, type ProductCardItem } from '@/shared/goods/ProductFrame'
import { ProductImage } from '@/shared/pictures/ProductImage'
import { Price } from '@/shared/prices/Price'
import type { WidgetProps } from '../designTypes'
import { SectionHeader, type SectionHeaderConfig } from '../SectionHeader'
import { Strip } from './Strip'

type Config = SectionHeaderConfig & {
  itemList?: ProductCardItem[]
  showName?: boolean
  showPrice?: boolean
  bgColor?: string
}

/** A horizontal list of products stored in the design. */
export default function Product({ designContext, gotoPage }: WidgetProps<Config>) {
  const { itemList = [], showName, showPrice, bgColor } = designContext
  if (!itemList.length) return null
  return (
    <View style={{ backgroundColor: bgColor }}>
      <SectionHeader {...designContext} gotoPage={gotoPage} />
      <Strip style={styles.strip}>
        {itemList.slice(0, 8).map(item => (
          <Pressable
            key={item.id}
            accessibilityRole="link"
            style={styles.tile}
            onPress={() => openItem({ itemId: itemIdOf(item), shopId: item.shopId }, item)}
          >
            <ProductImage src={item.mainImage} size={104} label={showName ? undefined : item.itemName} />
            <View style={styles.text}>
              {showName && (
                <Text numberOfLines={1} style={styles.name}>
                  {item.itemName}
                </Text>
              )}
              {showPrice && <Price item={item} onlyShowOnePrice />}
            </View>
          </Pressable>
        ))}
      </Strip>
    </View>
  )
}

const styles = createStyle({
  strip: { gap: 8 },
  tile: { width: 104, height: 176, borderRadius: '$radius_common', overflow: 'hidden', backgroundColor: '$white' },
  text: { flex: 1, justifyContent: 'space-evenly', paddingHorizontal: 8, paddingVertical: 4 },
  name: { fontSize: 12, lineHeight: 18, color: '$colorText' },
})
