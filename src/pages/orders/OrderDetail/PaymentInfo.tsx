import { View } from 'react-native'
import { createStyle } from '@/kit/style'
import { Text } from '@/kit/Text'
import { Card } from '@/shared/cards/Card'
import { REVERSE_ORDER_MODE_DIC_MAP } from '@/vocabulary/afterSales'
import { formatDate } from '@/vocabulary/dates'
import { labelOf } from '@/vocabulary/dictionary'
import { yuan } from '@/vocabulary/formatPrice'
import type { PayWay } from '../service'

/** When the order was paid, and from which accounts. */
export const PaymentInfo = ({ paidTime, payWays }: { paidTime: number; payWays: readonly PayWay[] }) => (
  <Card
    title="支付信息"
    fields={[
      { label: '支付时间', value: formatDate(paidTime) },
      ...payWays.map(payWay => ({ render: <PayWayItem {...payWay} /> })),
    ]}
  />
)

function PayWayItem({ payWay, displayName = '', payAmt, latestAccountPeriod, isUsedGreat }: PayWay) {
  const isCredit = credits.includes(payWay)
  return (
    <View style={styles.box}>
      <View style={styles.row}>
        <Text style={styles.text}>{labelOf(REVERSE_ORDER_MODE_DIC_MAP, payWay, displayName)}</Text>
        {payWay === 'BUSINESS' && isUsedGreat && <Text style={styles.great}>使用宏</Text>}
        <Text style={[styles.text, styles.amount]}>{yuan(payAmt?.value)}</Text>
      </View>
      {isCredit && !!latestAccountPeriod && <Text style={styles.note}>账期：{formatDate(latestAccountPeriod)}</Text>}
    </View>
  )
}

const credits: PayWay['payWay'][] = ['BUSINESS', 'PROMOTION', 'PROJECT']

const styles = createStyle({
  box: { gap: 4, marginVertical: 4, padding: 8, borderRadius: 4, backgroundColor: '$colorBackground' },
  row: { flexDirection: 'row', alignItems: 'center', gap: 8 },
  text: { fontSize: 14, lineHeight: 20, color: '$colorText' },
  amount: { flex: 1, textAlign: 'right' },
  great: { paddingHorizontal: 4, borderRadius: 4, fontSize: 14, lineHeight: 20, color: '#FEAB00', backgroundColor: '#FEF6E5' },
  note: { fontSize: 12, lineHeight: 18, color: '$colorTextNote' },
})
