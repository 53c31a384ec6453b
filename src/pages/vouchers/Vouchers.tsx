import { View } from 'react-native'
import { messagesUnder, useIntl } from '@/core/intl'
import { createStyle } from '@/kit/style'
import { Text } from '@/kit/Text'
import { texts } from '@/kit/texts'
import { FieldRow } from '@/shared/cards/FieldRow'
import { ValueAction } from '@/shared/cards/ValueAction'
import { CodeList } from './CodeList'

const message = messagesUnder('order.service')

/** The voucher codes of an order, with buttons to copy them. */
export default function Vouchers() {
  const { formatMessage } = useIntl()
  return (
    <CodeList
      title={formatMessage(message('viewVouchers', '查看券码'))}
      heading={formatMessage(message('unusedVouchers', '可使用券码'))}
      nothing={formatMessage({ id: 'trade.order.noAvailableVouchers', defaultMessage: '没有可使用的券码...' })}
      renderCode={({ couponCode, couponsPassword }, idx) => (
        <View style={styles.code}>
          <Text style={texts.strong}>{formatMessage(message('voucherTitle', '券码{idx}'), { idx })}</Text>
          <FieldRow
            labelWidth={80}
            label={formatMessage(message('voucherCode', '序列号'))}
            value={<ValueAction value={couponCode} />}
          />
          <FieldRow
            labelWidth={80}
            label={formatMessage(message('voucherSecret', '卡密'))}
            value={<ValueAction value={couponsPassword} />}
          />
        </View>
      )}
    />
  )
}

const styles = createStyle({ code: { paddingVertical: 12 } })
