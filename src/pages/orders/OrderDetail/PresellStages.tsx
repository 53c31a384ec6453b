import { View } from 'react-native'
import { messagesUnder, useIntl } from '@/core/intl'
import { createStyle, themes } from '@/kit/style'
import { Text } from '@/kit/Text'
import { FormatFee } from '@/shared/prices/FormatFee'
import { stagePayment } from '../presale'
import type { TradeOrder } from '../service'

const message = messagesUnder('trade.order')

/** The amounts of a presale's two payments. Highlights the one that is due. */
export function PresellStages({ order }: { order: TradeOrder }) {
  const { formatMessage } = useIntl()
  const stages = [
    {
      name: message('presaleStage1Tip', '阶段1: 订金'),
      amount: stagePayment(order, 1)?.paymentAmount,
      isDue: order.status === 100,
    },
    {
      name: message('presaleStage2Tip', '阶段2: 尾款'),
      amount: stagePayment(order, 2)?.paymentAmount,
      isDue: order.status === 201,
    },
  ].filter(({ amount }) => amount)
  if (!stages.length) return null
  return (
    <View style={styles.stages}>
      {stages.map(({ name, amount, isDue }) => {
        const color = isDue ? themes.$primaryColor : themes.$colorText
        return (
          <View key={name.id} style={styles.stage}>
            <Text style={[styles.name, { color }]}>{formatMessage(name)}</Text>
            <FormatFee fee={amount} size={14} color={color} />
          </View>
        )
      })}
    </View>
  )
}

const styles = createStyle({
  stages: { marginTop: 4, paddingTop: 8, borderTopWidth: 1, borderColor: '$colorBorder' },
  stage: { flexDirection: 'row', alignItems: 'center', justifyContent: 'space-between', minHeight: 32 },
  name: { fontSize: 14, lineHeight: 20 },
})
