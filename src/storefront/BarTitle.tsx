import { View } from 'react-native'
import { UnmountWhenFar } from '@/kit/layers/UnmountWhenFar'
import { createStyle } from '@/kit/style'
import { Text } from '@/kit/Text'

/** A centred title with decorative bars on both sides. */
export const BarTitle = ({ text = '', color }: { text?: string; color?: string }) => (
  <UnmountWhenFar>
    <View style={styles.row}>
      <Bars heights={[2, 8, 12]} />
      <Text accessibilityRole="header" numberOfLines={1} style={[styles.text, !!color && { color }]}>
        {text}
      </Text>
      <Bars heights={[12, 8, 2]} />
    </View>
  </UnmountWhenFar>
)

const Bars = ({ heights }: { heights: number[] }) => (
  <View style={styles.bars}>
    {heights.map(height => (
      <View key={height} style={[styles.bar, { height }]} />
    ))}
  </View>
)

const styles = createStyle({
  row: { flexDirection: 'row', alignItems: 'center', justifyContent: 'center', gap: 12, padding: 12 },
  bars: { flexDirection: 'row', alignItems: 'center', gap: 3 },
  bar: { width: 2, backgroundColor: '$primaryColor' },
  text: { flexShrink: 1, fontSize: 14, lineHeight: 20, fontWeight: '700', color: '$colorText' },
})
