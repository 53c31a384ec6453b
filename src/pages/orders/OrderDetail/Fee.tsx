import type { ReactNode } from 'react'
import { View } from 'react-native'
import { type Translatable, useTranslate } from '@/core/intl'
import { createStyle } from '@/kit/style'
import { Text } from '@/kit/Text'
import { type Amount, yuan } from '@/vocabulary/formatPrice'

type Props = {
  name: Translatable
  amount?: Amount
  decimals?: number
  /** Subtracted from the price. */
  isOff?: boolean
  isHighlighted?: boolean
  /** Explanation next to the name. */
  children?: ReactNode
}

/** A row of the price breakdown. */
export function Fee({ name, amount, decimals = 2, isOff, isHighlighted, children }: Props) {
  const translate = useTranslate()
  return (
    <View style={styles.row}>
      <Text style={styles.name}>{translate(name)}</Text>
      {children}
      <Text style={[styles.amount, isHighlighted && styles.highlighted]}>
        {isOff && '-'}
        {yuan(amount ?? 0, { decimal: decimals })}
      </Text>
    </View>
  )
}

const styles = createStyle({
  row: { flexDirection: 'row', alignItems: 'center', gap: 4, minHeight: 28 },
  name: { fontSize: 12, lineHeight: 18, color: '$colorTextNote' },
  amount: { flex: 1, textAlign: 'right', fontSize: 12, lineHeight: 18, color: '$colorText' },
  highlighted: { color: '$primaryColor' },
})
