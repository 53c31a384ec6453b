import { useIntl } from '@/core/intl'
import { NavigationService } from '@/core/navigation'
import { createStyle } from '@/kit/style'
import { Text } from '@/kit/Text'
import { Card } from '@/shared/cards/Card'
import { handRow } from '@/shared/reading/handedRow'
import { labelOf } from '@/vocabulary/dictionary'
import { INVOICE_STATUS_MAP } from '@/vocabulary/invoices'
import type { TradeOrder } from '../service'

/** The invoice title of the order. A press opens the invoice status. */
export function InvoiceDetail({ order }: { order: TradeOrder }) {
  const { formatMessage } = useIntl()
  const { invoiceInfo, invoiceStatus } = order
  const open = () => {
    handRow('InvoiceStatus', order.tradeOrderCode, order)
    NavigationService.navigate('InvoiceStatus', { orderCode: order.tradeOrderCode })
  }
  return (
    <Card
      title={formatMessage({ id: 'order.invoice.invoiceInfo', defaultMessage: '发票信息' })}
      state={<Text style={styles.state}>{labelOf(INVOICE_STATUS_MAP, invoiceStatus, '')}</Text>}
      fields={[
        {
          label: formatMessage({ id: 'trade.order.HeadUp', defaultMessage: '发票抬头' }),
          value: invoiceInfo?.invoiceTitle || '-',
        },
      ]}
      onPress={open}
    />
  )
}

const styles = createStyle({ state: { fontSize: 14, lineHeight: 20, color: '$statusBasic' } })
