import { View } from 'react-native'
import { useIntl } from '@/core/intl'
import { Button } from '@/kit/Button'
import { Dimmable } from '@/kit/Dimmable'
import { createStyle, themes } from '@/kit/style'
import { Text } from '@/kit/Text'
import { texts } from '@/kit/texts'
import { FooterBackground } from '@/shared/page/FooterBackground'
import { Sending } from '@/shared/page/Sending'
import { FormatFee } from '@/shared/prices/FormatFee'
import { formatPrice } from '@/vocabulary/formatPrice'
import { orderStyles } from '../orderStyles'
import type { PreOrderData } from '../service'
import { isBalanceDue, isDepositDue } from './orderParams'

type Props = {
  order: PreOrderData
  /** The amount does not reflect the latest change yet. */
  isAhead: boolean
  disabled: boolean
  /** A part of the order is still loading, so it cannot be placed yet. */
  loading: boolean
  /** The order is being placed. */
  busy: boolean
  onSubmit: () => void
}

/** The amount due, and the button that places the order. */
export function Footer({ order, isAhead, disabled, loading, busy, onSubmit }: Props) {
  const { formatMessage } = useIntl()
  const { needPayAmt, tradeOrderLineList = [] } = order
  return (
    <View style={orderStyles.footer}>
      <FooterBackground mustRead />
      <View>
        <Dimmable isDimmed={isAhead} style={styles.amount}>
          <Text style={styles.label}>{formatMessage({ id: 'trade.preorder.footer.payableText', defaultMessage: '应付' })}: </Text>
          <FormatFee fee={formatPrice({ price: needPayAmt?.value })} size={18} color={themes.$colorText} />
        </Dimmable>
        <Text style={styles.note}>
          {formatMessage(
            { id: 'trade.preorder.footer.skuNumLabel', defaultMessage: '共{skuNum}件' },
            { skuNum: tradeOrderLineList.length },
          )}
          {isDepositDue(order) && '，本次只付定金'}
        </Text>
      </View>
      <Button
        type="primary"
        rank="page"
        disabled={disabled || loading}
        loading={loading}
        style={styles.button}
        onPress={onSubmit}
      >
        {isBalanceDue(order)
          ? formatMessage({ id: 'trade.preorder.footer.payBalanceBtn', defaultMessage: '支付尾款' })
          : formatMessage({ id: 'trade.preorder.footer.submitOrderBtn', defaultMessage: '提交订单' })}
      </Button>
      <Sending visible={busy} hasSpinner />
    </View>
  )
}

const styles = createStyle({
  amount: { flexDirection: 'row', alignItems: 'baseline' },
  label: texts.body,
  note: texts.note,
  button: { minWidth: 112 },
})
