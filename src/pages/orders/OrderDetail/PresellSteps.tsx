import { View } from 'react-native'
import { useIntl } from '@/core/intl'
import { createStyle } from '@/kit/style'
import { Steps } from '@/shared/cards/Steps'
import { FORMAT, formatDate } from '@/vocabulary/dates'
import { stagePayment } from '../presale'
import type { TradeOrder } from '../service'

/** Progress of a presale: deposit, final payment, delivery. */
export function PresellSteps({ order }: { order: TradeOrder }) {
  const { formatMessage } = useIntl()
  const { status = 0, shippingAt } = order
  if ([500, 502, 505].includes(status)) return null
  const steps = [
    {
      title: formatMessage({ id: 'trade.order.payDeposit', defaultMessage: '支付订金' }),
      description: timeOf(stagePayment(order, 1)?.payAt),
    },
    {
      title: formatMessage({ id: 'trade.order.PayBalance', defaultMessage: '支付尾款' }),
      description: timeOf(stagePayment(order, 2)?.payAt),
    },
    { title: formatMessage({ id: 'trade.order.MerchantDelivery', defaultMessage: '商家发货' }), description: timeOf(shippingAt) },
  ]
  return (
    <View style={styles.card}>
      <Steps steps={steps} current={currentSteps[status] ?? 0} />
    </View>
  )
}

const currentSteps: Record<number, number> = { 201: 1, 200: 2, 303: 2, 300: 3, 400: 3, 403: 3 }
const timeOf = (time?: number) => formatDate(time, '', FORMAT.tTime)

const styles = createStyle({
  card: {
    marginTop: 8,
    marginHorizontal: 12,
    paddingVertical: 12,
    borderRadius: '$radius_common',
    backgroundColor: '$white',
  },
})
