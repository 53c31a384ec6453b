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
  /** Shows only the lower end of a range. */
  onlyShowOnePrice?: boolean
  wrapStyle?: StyleProp<ViewStyle>
}

/** The price of a product, or its price range. */
export function Price({ item, options, onlyShowOnePrice = false, wrapStyle }: Props) {
  const user = useUser()
  const low = item?.lowPrc?.value
  const high = item?.highPrc?.value
  // Guests see a single text instead of a range.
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

// Browsers trim a normal space at the start of a line.
const to = '\u00A0~\u00A0'

const styles = StyleSheet.create({
  // Wraps in narrow cards.
  row: { flexDirection: 'row', flexWrap: 'wrap', alignItems: 'center', maxWidth: '100%' },
  from: { marginLeft: 5, fontSize: 12 },
})
