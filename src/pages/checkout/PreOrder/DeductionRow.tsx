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
  /** Said while nothing is taken off. */
  hint: string
  onPress: () => void
}

/** What something of the buyer's takes off the order, and the way to choose it. */
export function DeductionRow({ label, amount, hint, onPress }: Props) {
  const words = useWords()
  const isUsed = Number(amount) > 0
  return (
    <Pressable style={orderStyles.row} onPress={onPress}>
      <Text style={orderStyles.label}>{words(label)}</Text>
      <Text style={[orderStyles.value, isUsed ? styles.used : styles.hint]}>{isUsed ? `-${yuan(amount)}` : hint}</Text>
      <Icon type="right" size="xxs" style={styles.arrow} />
    </Pressable>
  )
}

const styles = createStyle({
  used: { color: '$primaryColor' },
  hint: { color: '$colorTextNote' },
  arrow: { marginLeft: -8 },
})
