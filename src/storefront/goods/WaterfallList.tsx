import { type ReactNode, useState } from 'react'
import { type StyleProp, View, type ViewStyle } from 'react-native'
import { createStyle } from '@/kit/style'
import { VirtualSection } from '../VirtualSection'

type Tile = {
  /** The height of the picture in design units. It differs between the columns, so that they do not end at the same height. */
  height: number
  isLeft: boolean
}

type Props<Row> = {
  rows: readonly Row[]
  keyOf: (row: Row, index: number) => string
  renderTile: (row: Row, tile: Tile) => ReactNode
  style?: StyleProp<ViewStyle>
}

/** A masonry layout with two columns. Each tile is added to the shorter one. */
export function WaterfallList<Row>({ rows, keyOf, renderTile, style }: Props<Row>) {
  /** The measured heights of the tiles. Changing the map does not re-render, so that tiles do not jump. */
  const [heights] = useState(() => new Map<string, number>())
  const columns = dealOut(rows, (row, index) => heights.get(keyOf(row, index)))
  return (
    <View style={[styles.columns, style]}>
      {columns.map((column, side) => (
        <View key={side} style={styles.column}>
          {groupsOf(column, 5).map((group, number) => (
            <VirtualSection key={number}>
              {group.map(({ row, index }) => {
                const key = keyOf(row, index)
                return (
                  <View key={key} style={styles.tile} onLayout={({ nativeEvent }) => heights.set(key, nativeEvent.layout.height)}>
                    {renderTile(row, { height: side ? 160 : 150, isLeft: side === 0 })}
                  </View>
                )
              })}
            </VirtualSection>
          ))}
        </View>
      ))}
    </View>
  )
}

/** Distributes rows in order, each to the column that is shorter so far. A tie goes to the left column. */
export function dealOut<Row>(rows: readonly Row[], heightOf: (row: Row, index: number) => number | undefined) {
  const columns: { row: Row; index: number }[][] = [[], []]
  const sums = [0, 0]
  rows.forEach((row, index) => {
    const side = (sums[0] ?? 0) <= (sums[1] ?? 0) ? 0 : 1
    columns[side]?.push({ row, index })
    sums[side] = (sums[side] ?? 0) + (heightOf(row, index) || USUAL_HEIGHT)
  })
  return columns
}

const USUAL_HEIGHT = 240

const groupsOf = <T,>(all: readonly T[], size: number) =>
  Array.from({ length: Math.ceil(all.length / size) }, (_, index) => all.slice(index * size, (index + 1) * size))

const styles = createStyle({
  columns: { flexDirection: 'row', gap: 8, paddingHorizontal: 12 },
  column: { flex: 1 },
  tile: { paddingBottom: 8 },
})
