import { View } from 'react-native'
import { useIntl } from '@/core/intl'
import { Switch } from '@/kit/Switch'
import { createStyle } from '@/kit/style'
import { Text } from '@/kit/Text'
import { type Money, PRICE_DECIMALS, type PriceFormat, yuan } from '@/vocabulary/formatPrice'
import { isSoldToTrade } from '@/vocabulary/orderTypes'
import { isDistributor, type Role } from '@/vocabulary/roles'
import { orderStyles } from '../orderStyles'
import type { PreOrderData } from '../service'

type Props = {
  order: PreOrderData
  isUseRebate: boolean
  /** The amounts do not reflect the switch yet. */
  isAhead: boolean
  role: Role
  /** Recalculates the order. */
  onChange: (isUseRebate: boolean) => Promise<unknown>
}

/** The campaign discount, and the switch to use rebate. */
export function RebateSection({ order, isUseRebate, isAhead, role, onChange }: Props) {
  const { formatMessage } = useIntl()
  const hasRebate = isSoldToTrade(role, order.tradeType)
  // Without this row the amounts would not add up.
  const hasDiscount = isDistributor(role) || Number(order.discountAmt?.value) > 0
  if (!hasRebate && !hasDiscount) return null

  return (
    <View style={orderStyles.section}>
      {hasDiscount && (
        <View style={[orderStyles.row, hasRebate && orderStyles.line]}>
          <Text style={orderStyles.label}>
            {formatMessage({ id: 'trade.preorder.table.discountTotalLabel', defaultMessage: '活动优惠' })}
          </Text>
          <Text style={orderStyles.value}>
            {formatDiscount(order.discountAmt, { decimal: PRICE_DECIMALS, needComma: false })}
          </Text>
        </View>
      )}
      {hasRebate && (
        <View style={[orderStyles.row, styles.apart]}>
          <Text style={orderStyles.label}>是否使用返利</Text>
          <View>
            <Switch label="是否使用返利" value={isUseRebate} onChange={onChange} />
          </View>
        </View>
      )}
      {isUseRebate && !isAhead && (
        <View style={orderStyles.row}>
          <Text style={orderStyles.label}>返利金额</Text>
          <Text style={orderStyles.value}>{formatDiscount(order.useRebateAmt)}</Text>
        </View>
      )}
    </View>
  )
}

const formatDiscount = (amount: Money, format?: PriceFormat) =>
  (Number(amount?.value) > 0 ? '-' : '') + yuan(amount?.value ?? 0, format)

const styles = createStyle({ apart: { justifyContent: 'space-between' } })
