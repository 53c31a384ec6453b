import { type Translatable, useTranslate } from '@/core/intl'
import { Pressable } from '@/kit/Pressable'
import { createStyle } from '@/kit/style'
import { Text } from '@/kit/Text'
import { Icon } from '@/shared/pictures/Icon'
import { type Amount, yuan } from '@/vocabulary/formatPrice'
import { orderStyles } from '../orderStyles'

type Props = {
  label: Translatable
  amount?: Amount
  /** Number of coupons or cards that the order can use. */
  usable: number
  onPress: () => void
}

/** Discount from coupons or gift cards. A press opens the choice. */
export function DeductionRow({ label, amount, usable, onPress }: Props) {
  const translate = useTranslate()
  const isUsed = Number(amount) > 0
  return (
    <Pressable style={orderStyles.row} onPress={onPress}>
      <Text style={orderStyles.label}>{translate(label)}</Text>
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
