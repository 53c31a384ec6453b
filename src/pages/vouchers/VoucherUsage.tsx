import { View } from 'react-native'
import { messagesUnder, useIntl } from '@/core/intl'
import { createStyle } from '@/kit/style'
import { Text } from '@/kit/Text'
import { texts } from '@/kit/texts'
import { formatDate } from '@/vocabulary/dates'
import { CodeList } from './CodeList'

const message = messagesUnder('order.service')

/** The used voucher codes of an order, with the time of use. */
export default function VoucherUsage() {
  const { formatMessage } = useIntl()
  return (
    <CodeList
      title={formatMessage(message('voucherUsage', '使用记录'))}
      heading={formatMessage(message('usedVouchers', '已使用券码'))}
      nothing={formatMessage({ id: 'trade.service.noUsedVouchers', defaultMessage: '尚未使用任何券码...' })}
      keep={({ usedStatus }) => usedStatus === 'USED'}
      renderCode={({ couponCode, useTime }, idx) => (
        <View style={styles.code}>
          <View style={styles.row}>
            <Text style={styles.label}>{formatMessage(message('voucherTitle', '券码{idx}'), { idx })}</Text>
            <Text numberOfLines={1} style={styles.value}>
              {couponCode}
            </Text>
          </View>
          <Text style={texts.note}>{formatDate(useTime)} 已使用</Text>
        </View>
      )}
    />
  )
}

const styles = createStyle({
  code: { gap: 4, paddingVertical: 12 },
  row: { flexDirection: 'row', justifyContent: 'space-between', gap: 12 },
  label: { ...texts.body, flexShrink: 0 },
  value: { ...texts.body, flexShrink: 1 },
})
