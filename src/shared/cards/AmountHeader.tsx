import type { ReactNode } from 'react'
import { type StyleProp, View, type ViewStyle } from 'react-native'
import { Pressable } from '@/kit/Pressable'
import { createStyle } from '@/kit/style'
import { Text } from '@/kit/Text'
import { Wrapper } from '@/kit/Wrapper'
import { Icon } from '@/shared/pictures/Icon'

type Tile = { label: string; value?: string | number | null }

type Props = {
  tiles: readonly Tile[]
  /** Shown above the tiles, which then share one row. */
  total?: Tile
  /** The business unit; pressing it opens a selection. */
  plate?: string
  onChoose?: () => void
  /** flow: the blue variant for a single account, with all amounts in one row. */
  look?: keyof typeof grounds
  /** Below the sums. */
  children?: ReactNode
}

/** Account balances on a coloured background, two in a row. */
export function AmountHeader({ tiles, total, plate, onChoose, look = 'plate', children }: Props) {
  const isRow = look === 'flow' || !!total
  // Amounts in the millions must fit into a third of the narrowest screen.
  const isTight = isRow && tiles.some(({ value }) => String(value).length > 10)
  return (
    <Wrapper {...grounds[look]} style={styles.card}>
      {onChoose && (
        <Pressable label={plate && `所属板块：${plate}`} style={styles.plate} onPress={() => onChoose()}>
          <Text numberOfLines={1} style={styles.name}>
            {plate ?? '选择所属板块'}
          </Text>
          <Icon type="down-fills" size={10} color="#ffffff" />
        </Pressable>
      )}
      {total && <Sum tile={total} style={styles.total} />}
      <View style={[styles.tiles, !isRow && styles.rows]}>
        {tiles.map(tile => (
          <Sum key={tile.label} tile={tile} style={isRow && styles.inRow} isTight={isTight} />
        ))}
      </View>
      {children}
    </Wrapper>
  )
}

type SumProps = { tile: Tile; isTight?: boolean; style?: StyleProp<ViewStyle> }

const Sum = ({ tile: { label, value }, isTight, style }: SumProps) => (
  <View style={[styles.tile, style]}>
    <Text style={styles.label}>{label}</Text>
    <Text style={[styles.value, isTight && styles.tight]}>{value ?? '-'}</Text>
  </View>
)

const grounds = {
  plate: { start: 'rgb(254, 171, 0)', end: 'rgb(255, 127, 109)' },
  flow: { start: '#0073FF', end: '#5DA6FF' },
}

const styles = createStyle({
  card: { marginTop: 8, marginHorizontal: 12, paddingVertical: 8, borderRadius: '$radius_common', overflow: 'hidden' },
  plate: { flexDirection: 'row', alignItems: 'center', gap: 6, height: 44, paddingHorizontal: 12 },
  name: { flexShrink: 1, fontSize: 16, lineHeight: 22, fontWeight: '600', color: '$white' },
  tiles: { flexDirection: 'row', flexWrap: 'wrap' },
  rows: { minHeight: 128 },
  tile: { width: '50%', height: 64, alignItems: 'center', justifyContent: 'center', gap: 2 },
  total: { width: '100%' },
  inRow: { width: undefined, flex: 1 },
  label: { fontSize: 12, lineHeight: 18, color: '$white' },
  value: { fontSize: 18, lineHeight: 26, fontWeight: '600', color: '$white' },
  tight: { fontSize: 13 },
})
