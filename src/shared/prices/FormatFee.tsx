import type { ReactNode } from 'react'
import type { StyleProp, TextStyle } from 'react-native'
import { useUser } from '@/core/session'
import { createStyle, themes } from '@/kit/style'
import { Text } from '@/kit/Text'
import { type Amount, splitFee } from '@/vocabulary/formatPrice'
import { NoPrice } from './NoPrice'

type Props = {
  fee?: Amount
  /** Font size of the whole part; the sign and the decimals take `sideSize`. */
  size?: number
  sideSize?: number
  sign?: string
  showSign?: boolean
  precision?: number
  /** Fills the decimals up to two digits. */
  padFloat?: boolean
  color?: string
  style?: StyleProp<TextStyle>
  /** Drawn behind the amount. */
  extraEle?: ReactNode
  /** Stands where there is no amount to show, in place of the usual words. */
  renderInvalidFee?: (text: { size: number }) => ReactNode
}

/** One amount of money. Only a signed-in user sees it. */
export function FormatFee({
  fee,
  size = 16,
  sideSize = 12,
  sign = '￥',
  showSign = true,
  precision = 2,
  padFloat = true,
  color = themes.$priceColor,
  style,
  extraEle,
  renderInvalidFee,
}: Props) {
  const user = useUser()
  const amount = splitFee(fee, precision, padFloat)
  if (!user || !amount) {
    return renderInvalidFee ? (
      renderInvalidFee({ size })
    ) : (
      <NoPrice style={[{ fontSize: size, fontWeight: 500, color: themes.$priceColor }, style]} />
    )
  }
  return (
    <Text numberOfLines={1} style={[styles.fee, { color, fontSize: size }, style]}>
      {showSign && <Text style={{ fontSize: sideSize }}>{sign}</Text>}
      {amount.whole}
      {!!amount.decimals && <Text style={{ fontSize: sideSize }}>.{amount.decimals}</Text>}
      {extraEle}
    </Text>
  )
}

const styles = createStyle({ fee: { fontWeight: '600' } })
