import { NavigationService } from '@/core/navigation'
import { themes } from '@/kit/style'
import { Text } from '@/kit/Text'
import { Card } from '@/shared/cards/Card'
import { INVOICE_STATUS_MAP } from '@/vocabulary/invoices'
import type { TradeOrder } from '../service'

/** On whom the order is invoiced; a press leads to how far that has come. */
export function InvoiceDetail({ order: { invoiceInfo, invoiceStatus, invoiceLineList } }: { order: TradeOrder }) {
  const invoiceInfoJson = JSON.stringify({ invoiceInfo, invoiceStatus, invoiceLineList })
  const status = INVOICE_STATUS_MAP[invoiceStatus ?? '']
  return (
    <Card
      title="发票信息"
      fields={[
        { label: '发票抬头', value: invoiceInfo?.invoiceTitle || '-' },
        ...(status ? [{ label: '开票状态', value: <Text style={{ color: themes.$statusBasic }}>{status}</Text> }] : []),
      ]}
      onPress={() => NavigationService.navigate('InvoiceStatus', { invoiceInfoJson })}
    />
  )
}
