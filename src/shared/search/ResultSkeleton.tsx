import { View } from 'react-native'
import { createStyle } from '@/kit/style'

export const ResultSkeleton = ({ columns }: { columns: number }) => (
  <View style={styles.list} role="progressbar" aria-label="加载中">
    {[0, 1, 2, 3, 4, 5].map(card => (
      <View key={card} style={columns === 1 ? styles.row : styles.card}>
        <View style={columns === 1 ? styles.side : styles.top} />
        <View style={styles.text}>
          <View style={[styles.bar, { width: '90%' }]} />
          <View style={[styles.bar, { width: '60%' }]} />
          <View style={[styles.bar, { width: '40%' }]} />
        </View>
      </View>
    ))}
  </View>
)

const styles = createStyle({
  list: { flexDirection: 'row', flexWrap: 'wrap', gap: 8 },
  card: { flexGrow: 1, flexBasis: '40%', borderRadius: '$radius_common', overflow: 'hidden', backgroundColor: '$white' },
  row: { flexDirection: 'row', width: '100%', borderRadius: '$radius_common', overflow: 'hidden', backgroundColor: '$white' },
  // White like the card, because the placeholder's grey is also the page's background.
  top: { aspectRatio: 1 },
  side: { width: 140, height: 140, backgroundColor: '$lightGrayBackground' },
  text: { flex: 1, gap: 12, padding: 8, paddingBottom: 24 },
  bar: { height: 14, borderRadius: '$radius_sm', backgroundColor: '$lightGrayBackground' },
})
