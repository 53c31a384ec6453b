import { useWords, type Words } from '@/core/intl'
import { Pressable } from '@/kit/Pressable'
import { createStyle } from '@/kit/style'
import { Text } from '@/kit/Text'
import { Icon } from '@/shared/pictures/Icon'
import { type Amount, yuan } from '@/vocabulary/formatPrice'
import { orderStyles } from '../orderStyles'

type Props = {
  label: Words
  amount?: Amount
  /** How many of them the order could use. */
  usable: number
  onPress: () => void
}

/** What something of the buyer's takes off the order, and the way to choose it. */
export function DeductionRow({ label, amount, usable, onPress }: Props) {
  const words = useWords()
  const isUsed = Number(amount) > 0
  return (
    <Pressable style={orderStyles.row} onPress={onPress}>
      <Text style={orderStyles.label}>{words(label)}</Text>
      <Text style={[orderStyles.value, isUsed || usable ? styles.used : styles.none]}>
        {isUsed ? `-${yuan(amount)}` : usable ? `${usable}张可用` : '暂无可用'}
      </Text>
      <Icon type="right" size="xxs" style={styles.arrow} />
    </Pressable>
  )
}

const styles = createStyle({
  used: { color: '$primaryColor' },
  none: { color: '$colorTextNote' },
  arrow: { marginLeft: -8 },
})
