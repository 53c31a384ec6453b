import { useWindowDimensions, View } from 'react-native'
import { useCommonData } from '@/core/commonData'
import { createStyle } from '@/kit/style'
import type { ItemPreview } from '@/shared/goods/openItem'
import { moneyValue } from '@/vocabulary/itemArithmetic'
import { isDistributor } from '@/vocabulary/roles'
import { Header, type HeaderActions } from './Header'
import { ItemBaseInfo } from './ItemBaseInfo'
import { ItemPicture } from './ItemPicture'

/** Skeleton of the page in its final layout. Shows the data that the list already has. */
export function ItemDetailSkeleton({ item, ...ways }: HeaderActions & { item?: ItemPreview }) {
  const { role } = useCommonData()
  const { width } = useWindowDimensions()
  return (
    <View style={styles.page}>
      <Header {...ways} />
      <View style={[styles.picture, { height: width }]}>{item && <ItemPicture src={item.mainImage} size={width} />}</View>
      {item?.lowPrc ? (
        // The page opens with the cheapest SKU.
        <ItemBaseInfo item={item} price={moneyValue(item.lowPrc)} />
      ) : (
        <View style={styles.block}>
          <View style={[styles.bar, { width: '35%', height: 28 }]} />
          <View style={[styles.bar, { width: '90%' }]} />
          <View style={[styles.bar, { width: '60%', height: 16 }]} />
        </View>
      )}
      <View style={styles.rows} role="progressbar" aria-label="加载中">
        {[0, 1, 2, 3, 4, 5].map(row => (
          <View key={row} style={styles.row}>
            <View style={[styles.bar, { width: 32, height: 16 }]} />
            <View style={[styles.bar, { flex: 1, height: 16 }]} />
          </View>
        ))}
      </View>
      <View style={styles.actions}>
        <View style={styles.action} />
        <View style={styles.action} />
        {isDistributor(role) && <View style={styles.action} />}
      </View>
    </View>
  )
}

const styles = createStyle({
  page: { flex: 1, overflow: 'hidden', backgroundColor: '$colorBackground' },
  bar: { height: 20, borderRadius: 4, backgroundColor: '$lightGrayBackground' },
  picture: { backgroundColor: '$white' },
  block: { gap: 10, padding: 12, backgroundColor: '$white' },
  rows: { flex: 1, marginTop: 8, overflow: 'hidden' },
  row: { flexDirection: 'row', alignItems: 'center', gap: 20, height: 44, paddingHorizontal: 12, backgroundColor: '$white' },
  actions: { flexDirection: 'row', alignItems: 'center', gap: 8, height: 50, paddingHorizontal: 12, backgroundColor: '$white' },
  action: { flex: 1, height: 40, borderRadius: 20, backgroundColor: '$lightGrayBackground' },
})
