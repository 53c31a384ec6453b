import type { ReactNode } from 'react'
import type { StyleProp, TextStyle } from 'react-native'
import { useUser } from '@/core/session'
import { createStyle, themes } from '@/kit/style'
import { Text } from '@/kit/Text'
import { type Amount, splitFee } from '@/vocabulary/formatPrice'
import { NoPrice } from './NoPrice'

type Props = {
  fee?: Amount
  /** The font size of the whole part. The currency sign and the decimals use `sideSize`. */
  size?: number
  sideSize?: number
  sign?: string
  showSign?: boolean
  precision?: number
  /** Pads the decimals to two digits. */
  padFloat?: boolean
  color?: string
  style?: StyleProp<TextStyle>
  /** Rendered after the amount. */
  extraEle?: ReactNode
  /** Replaces the text shown if there is no amount. */
  renderInvalidFee?: (text: { size: number }) => ReactNode
}

/** An amount of money. Hidden from guests. */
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
