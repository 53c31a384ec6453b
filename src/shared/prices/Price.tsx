import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native'
import { FormattedMessage } from '@/core/intl'
import { useUser } from '@/core/session'
import { type Amount, type FormatPriceOptions, formatPrice, type Money } from '@/vocabulary/formatPrice'
import { FormatFee } from './FormatFee'

type PriceOptions = {
  decimal?: number
  formatOptions?: FormatPriceOptions
}

type Props = {
  item?: { lowPrc?: Money; highPrc?: Money }
  options?: PriceOptions
  /** Of a range, shows only where it begins. */
  onlyShowOnePrice?: boolean
  wrapStyle?: StyleProp<ViewStyle>
}

/** What a product costs, or from where to where. */
export function Price({ item, options, onlyShowOnePrice = false, wrapStyle }: Props) {
  const user = useUser()
  const low = item?.lowPrc?.value
  const high = item?.highPrc?.value
  // One word is enough for a guest, who sees neither end of a range.
  const isRange = !!user && low != null && Number(low) < Number(high)
  const format = (price: Amount) => formatPrice({ price, decimal: options?.decimal, ...options?.formatOptions })
  return (
    <View style={[styles.row, wrapStyle]}>
      <FormatFee
        fee={format(low)}
        extraEle={
          isRange && onlyShowOnePrice && <FormattedMessage id="common.product.lowPrice" defaultMessage="起" style={styles.from} />
        }
      />
      {isRange && !onlyShowOnePrice && <FormatFee sign={to} fee={format(high)} />}
    </View>
  )
}

// Browsers drop a plain space at the start of a line.
const to = '\u00A0~\u00A0'

const styles = StyleSheet.create({
  // Where a card is too narrow for a range, it ends in a second line.
  row: { flexDirection: 'row', flexWrap: 'wrap', alignItems: 'center', maxWidth: '100%' },
  from: { marginLeft: 5, fontSize: 12 },
})
