import { View } from 'react-native'
import { Dimmable } from '@/kit/Dimmable'
import { createStyle } from '@/kit/style'
import { Text } from '@/kit/Text'
import type { ItemPreview } from '@/shared/goods/openItem'
import { Retry } from '@/shared/page/Retry'
import { FormatFee } from '@/shared/prices/FormatFee'
import { formatPrice, PRICE_DECIMALS, yuan } from '@/vocabulary/formatPrice'
import { moneyValue } from '@/vocabulary/itemArithmetic'

type Props = {
  item: ItemPreview
  /** Price of the selected SKU with the selected delivery method. */
  price?: number
  /** Price before discounts. */
  original?: number
  unit?: string
  /** The price still belongs to the previous SKU or address. */
  isStale?: boolean
  /** Given when the price failed to load. */
  onRetry?: () => void
}

export const ItemBaseInfo = ({ item, price, original, unit, isStale, onRetry }: Props) => (
  <View style={styles.block}>
    <Dimmable isDimmed={isStale && !onRetry} style={styles.prices}>
      {onRetry ? (
        <Retry onPress={onRetry} />
      ) : (
        <>
          <ItemPrice price={price} low={moneyValue(item.lowPrc)} high={moneyValue(item.highPrc)} />
          {!!unit && <Text style={styles.unit}>/{unit}</Text>}
          {!!original && price !== undefined && price < original && (
            <Text style={styles.original}>{yuan(original, { decimal: PRICE_DECIMALS })}</Text>
          )}
        </>
      )}
    </Dimmable>
    <Text numberOfLines={2} accessibilityRole="header" style={styles.name}>
      {item.itemName}
    </Text>
    {!!item.advertise && (
      <Text numberOfLines={3} style={styles.advertise}>
        {item.advertise}
      </Text>
    )}
  </View>
)

/** Price of the SKU, or the price range of the item. */
function ItemPrice({ price, low, high }: Record<'price' | 'low' | 'high', number | undefined>) {
  const format = (amount: number) => formatPrice({ price: amount, decimal: PRICE_DECIMALS })
  if (price === undefined && low !== undefined && high !== undefined && low !== high) {
    return (
      <>
        <FormatFee fee={format(high)} precision={PRICE_DECIMALS} />
        <FormatFee fee={format(low)} precision={PRICE_DECIMALS} sign={to} />
      </>
    )
  }
  const only = price ?? (low === high ? low : undefined)
  if (only === undefined) return <FormatFee size={20} />
  return <FormatFee fee={format(only)} size={20} sideSize={16} precision={PRICE_DECIMALS} />
}

// Browsers drop a plain space at the start of a line.
const to = '\u00A0~\u00A0'

const styles = createStyle({
  block: { padding: 12, backgroundColor: '$white' },
  prices: { flexDirection: 'row', alignItems: 'baseline', minHeight: 32 },
  unit: { fontSize: 12, color: '$lightGray' },
  original: { marginLeft: 8, fontSize: 12, textDecorationLine: 'line-through', color: '$colorTextNote' },
  name: { marginTop: 4, fontSize: 18, lineHeight: 24, fontWeight: '500', color: '$colorTextBase' },
  advertise: { marginTop: 4, fontSize: 14, lineHeight: 22, color: '$colorTextNote' },
})
