import { useWindowDimensions, View } from 'react-native'
import { useCommonData } from '@/core/commonData'
import { useIntl } from '@/core/intl'
import { NavigationService } from '@/core/navigation'
import { Pressable } from '@/kit/Pressable'
import { createStyle, themes } from '@/kit/style'
import { useInsets } from '@/kit/useInsets'
import { Icon } from '@/shared/pictures/Icon'
import { isDistributor } from '@/vocabulary/roles'
import { HEADER_HEIGHT } from './Header'

/** The page in outline, every part where it will be; on a slow line one can turn back already. */
export function ItemDetailSkeleton() {
  const { formatMessage } = useIntl()
  const { role } = useCommonData()
  const { width } = useWindowDimensions()
  const { top } = useInsets()
  return (
    <View style={styles.page}>
      <View style={[styles.header, { height: HEADER_HEIGHT + top, paddingTop: top }]}>
        <Pressable
          label={formatMessage({ id: 'common.header.back', defaultMessage: '返回' })}
          style={[styles.back, { top }]}
          onPress={() => NavigationService.pop()}
        >
          <Icon type="left" size={24} color={themes.$colorBtnText} />
        </Pressable>
        <View style={[styles.bar, styles.search]} role="progressbar" aria-label="加载中" />
      </View>
      <View style={[styles.picture, { height: width }]} />
      <View style={styles.block}>
        <View style={[styles.bar, { width: '35%', height: 28 }]} />
        <View style={[styles.bar, { width: '90%' }]} />
        <View style={[styles.bar, { width: '60%', height: 16 }]} />
      </View>
      <View style={styles.rows}>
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
  header: { justifyContent: 'center', paddingHorizontal: 48 },
  back: {
    position: 'absolute',
    left: 4,
    width: 40,
    height: HEADER_HEIGHT,
    alignItems: 'center',
    justifyContent: 'center',
  },
  search: { height: 32, borderRadius: 16, backgroundColor: '$white' },
  bar: { height: 20, borderRadius: 4, backgroundColor: '$lightGrayBackground' },
  picture: { backgroundColor: '$white' },
  block: { gap: 10, padding: 12, backgroundColor: '$white' },
  rows: { flex: 1, marginTop: 8, overflow: 'hidden' },
  row: { flexDirection: 'row', alignItems: 'center', gap: 20, height: 48, paddingHorizontal: 12, backgroundColor: '$white' },
  actions: { flexDirection: 'row', alignItems: 'center', gap: 8, height: 54, paddingHorizontal: 12, backgroundColor: '$white' },
  action: { flex: 1, height: 40, borderRadius: 20, backgroundColor: '$lightGrayBackground' },
})
