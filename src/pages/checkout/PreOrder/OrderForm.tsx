import { View } from 'react-native'
import { Input } from '@/kit/Input/Input'
import { Switch } from '@/kit/Switch'
import { createStyle } from '@/kit/style'
import { Text } from '@/kit/Text'
import { orderStyles } from '../orderStyles'
import { InvoiceSelect } from './InvoiceSelect'
import type { useOrderForm } from './useOrderForm'

export function OrderForm({ isObligatory, needInvoice, titles, invoiceInfo, remark, change }: ReturnType<typeof useOrderForm>) {
  return (
    <View style={styles.form}>
      {!isObligatory && (
        <View style={[orderStyles.row, styles.apart]}>
          <Text style={orderStyles.label}>是否开具发票</Text>
          <View>
            <Switch label="是否开具发票" value={needInvoice} onChange={needInvoice => change({ needInvoice })} />
          </View>
        </View>
      )}
      {needInvoice && <InvoiceSelect titles={titles} value={invoiceInfo} onChange={titleId => change({ titleId })} />}
      <View style={orderStyles.row}>
        <Text style={orderStyles.label}>备注</Text>
        <Input
          accessibilityLabel="备注"
          placeholder="请输入"
          value={remark}
          style={styles.remark}
          onChange={remark => change({ remark })}
        />
      </View>
    </View>
  )
}

const styles = createStyle({
  form: { borderTopWidth: 1, borderColor: '$lightGrayBorder' },
  apart: { justifyContent: 'space-between' },
  remark: { flex: 1, minHeight: 44, padding: 0 },
})
