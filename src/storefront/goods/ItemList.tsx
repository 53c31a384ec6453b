import { use } from 'react'
import { View } from 'react-native'
import { ScreenWidth } from '@/kit/screen'
import { createStyle } from '@/kit/style'
import { itemIdOf } from '@/shared/goods/ProductFrame'
import { GoodsCard, type GoodsCardProps, type Look } from './GoodsCard'
import { Strip } from './Strip'
import type { ProductRow } from './service'

type Props = Omit<GoodsCardProps, 'item' | 'look'> & {
  /** Undefined while loading. */
  rows?: ProductRow[]
  /** The number of placeholders while loading. */
  expected: number
  /** One of the layouts below. */
  itemListType?: string
  /** Two columns of cards with different heights. */
  isWaterfall?: boolean
}

/** The products of a widget in one of several layouts. */
export function ItemList({ rows, expected, itemListType = '', isWaterfall, ...card }: Props) {
  const layouts = layoutsOn(use(ScreenWidth))
  const lookAt = layouts[itemListType] ?? layouts.oneInLine
  const cells = rows
    ? rows.map((row, index) => {
        const item = toItem(row)
        return <GoodsCard key={itemIdOf(item)} {...card} item={item} look={lookAt(index)} />
      })
    : Array.from({ length: expected }, (_, index) => <Room key={String(index)} look={lookAt(index)} radius={card.radius} />)

  if (itemListType === 'horizontalScroll') return <Strip style={styles.strip}>{cells}</Strip>
  if (itemListType === 'twoInLine' && isWaterfall) {
    return (
      <View style={styles.grid}>
        {[0, 1].map(column => (
          <View key={column} style={styles.column}>
            {cells.filter((_, index) => index % 2 === column)}
          </View>
        ))}
      </View>
    )
  }
  return <View style={styles.grid}>{cells}</View>
}

const GUTTER = 12
const GAP = 8
/** The width of a card in a grid with this many columns. */
export const widthOf = (columns: number, screen: number) => Math.floor((screen - 2 * GUTTER - GAP * (columns - 1)) / columns)
const upright = (width: number, height = width): Look => ({ width, picture: { width, height } })

/** The layouts: functions from a card's index to its look. */
function layoutsOn(screen: number): Record<string, (index: number) => Look> & { oneInLine: (index: number) => Look } {
  const whole = upright(widthOf(1, screen), 198)
  const half = upright(widthOf(2, screen))
  return {
    oneInLine: () => whole,
    twoInLine: () => half,
    threeInLine: () => ({ ...upright(widthOf(3, screen)), isSmall: true }),
    itemDetail: () => ({ width: widthOf(1, screen), picture: { width: 96, height: 96 }, nameLines: 2, isRow: true }),
    horizontalScroll: () => ({ ...upright(108), isSmall: true }),
    /** One large card followed by two small ones. */
    hybridLine: index => (index % 3 ? half : whole),
  }
}

/** A placeholder for a card. */
const Room = ({ look, radius }: { look: Look; radius: number }) => (
  <View
    style={[styles.room, { width: look.width, height: look.picture.height + (look.isRow ? 16 : 58), borderRadius: radius }]}
  />
)

const toItem = (row: ProductRow) => ({ ...row, ...row.item, shopId: row.site?.id ?? row.shopId })

const styles = createStyle({
  grid: { flexDirection: 'row', flexWrap: 'wrap', gap: GAP, paddingHorizontal: GUTTER, paddingBottom: GAP },
  column: { gap: GAP },
  strip: { gap: GAP, paddingHorizontal: GUTTER, paddingBottom: GAP },
  room: { backgroundColor: '$white' },
})
