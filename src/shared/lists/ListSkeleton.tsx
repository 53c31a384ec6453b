import { View } from 'react-native'
import { createStyle } from '@/kit/style'

type Props = {
  hasPictures?: boolean
  /** Adds margins, for use outside a list. */
  onPage?: boolean
}

/** A skeleton shown while the first page of a list is loading. */
export const ListSkeleton = ({ hasPictures, onPage }: Props) => (
  <View style={[styles.list, onPage && styles.onPage]} role="progressbar" aria-label="加载中">
    {[0, 1, 2, 3].map(card => (
      <View key={card} style={styles.card}>
        <View style={[styles.bar, { width: '45%' }]} />
        <View style={styles.row}>
          {hasPictures && <View style={styles.picture} />}
          <View style={styles.lines}>
            <View style={[styles.bar, { width: '90%' }]} />
            <View style={[styles.bar, { width: '60%' }]} />
            <View style={[styles.bar, { width: '35%' }]} />
          </View>
        </View>
      </View>
    ))}
  </View>
)

const styles = createStyle({
  list: { flex: 1, overflow: 'hidden' },
  onPage: { paddingHorizontal: 12 },
  card: { gap: 12, marginTop: 8, padding: 12, borderRadius: '$radius_common', backgroundColor: '$white' },
  row: { flexDirection: 'row', gap: 10 },
  picture: { width: 88, height: 88, borderRadius: '$radius_sm', backgroundColor: '$lightGrayBackground' },
  lines: { flex: 1, gap: 12, paddingTop: 4 },
  bar: { height: 14, borderRadius: '$radius_sm', backgroundColor: '$lightGrayBackground' },
})
