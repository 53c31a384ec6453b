import { View } from 'react-native'
import { NavigationService } from '@/core/navigation'
import { createStyle } from '@/kit/style'
import { Text } from '@/kit/Text'
import { texts } from '@/kit/texts'
import type { ReverseTradeOrder } from '@/pages/afterSales/service'
import { fieldsOf, type Row } from '@/shared/cards/Card'
import { OperationList } from '@/shared/cards/OperationList'
import { CANCEL_TYPE_MAP, REVERSE_TRADE_ORDER_TYPES_MAP, REVERSE_TRADE_ORDERS_TATUS_MAP } from '@/vocabulary/afterSales'
import { formatDate } from '@/vocabulary/dates'
import { DELIVERY_SOURCES_MAP } from '@/vocabulary/deliveryTypes'
import { labelOf } from '@/vocabulary/dictionary'

export const ReverseRecords = ({ records }: { records: readonly ReverseTradeOrder[] }) => (
  <View style={styles.block}>
    <Text style={styles.title} accessibilityRole="header">
      售后信息
    </Text>
    {records.map(record => (
      <OperationList
        key={record.id}
        title={record.reverseTradeOrderId || '-'}
        rightContent={labelOf(REVERSE_TRADE_ORDERS_TATUS_MAP, record.reverseTradeOrderStatus, '')}
        style={styles.record}
        titleStyle={styles.code}
        onPress={() => NavigationService.navigate('ASDetail', { asid: record.id })}
      >
        {fieldsOf(rows, record).map(({ label, value }, index) => (
          <OperationList.Item key={index} title={label} value={value} />
        ))}
      </OperationList>
    ))}
  </View>
)

const rows: Row<ReverseTradeOrder>[] = [
  { label: '售后类型', value: record => labelOf(REVERSE_TRADE_ORDER_TYPES_MAP, record.reverseTradeOrderType) },
  { label: '取消类型', value: record => labelOf(CANCEL_TYPE_MAP, record.reverseTradeOrderCancelTypeDict) },
  { label: '售后来源', value: record => labelOf(DELIVERY_SOURCES_MAP, record.reverseTradeSource) },
  { label: '发起时间', value: record => formatDate(record.orderTime, 'day') },
  { label: '订单总金额(元)', value: record => record.paidAmt?.value },
  { label: '应退总金额(元)', value: record => record.applyRefundAmt?.value },
  { label: '实际退款金额(元)', value: record => record.actualRefundAmt?.value },
  { label: '退货原因', value: record => record.reverseReason },
]

const styles = createStyle({
  block: { marginTop: 8, marginHorizontal: 12, padding: 12, borderRadius: '$radius_common', backgroundColor: '$white' },
  title: texts.title,
  record: { marginHorizontal: 0, backgroundColor: '$lightGrayBackground' },
  code: { fontSize: 14 },
})
