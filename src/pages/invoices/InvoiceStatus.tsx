import { ScrollView, View } from 'react-native'
import { useIntl } from '@/core/intl'
import { toWebUrl } from '@/core/links'
import { createStyle } from '@/kit/style'
import { Text } from '@/kit/Text'
import { Wrapper } from '@/kit/Wrapper'
import { getOrderDetail } from '@/pages/orders/service'
import { Card, fieldsOf, type Row } from '@/shared/cards/Card'
import { ValueAction } from '@/shared/cards/ValueAction'
import { downloadAndOpen } from '@/shared/files/downloadAndOpen'
import { Answer } from '@/shared/page/Answer'
import { PageWrapper } from '@/shared/page/PageWrapper'
import { useParams } from '@/shared/page/useParams'
import { Icon } from '@/shared/pictures/Icon'
import { useHandedRow } from '@/shared/reading/handedRow'
import { useRecord } from '@/shared/reading/useRecord'
import { labelOf } from '@/vocabulary/dictionary'
import { INVOICE_STATUS_MAP, INVOICE_TYPES_MAP } from '@/vocabulary/invoices'
import type { InvoiceInfo, InvoiceLine } from './service'

/** Invoicing progress of an order. */
export default function InvoiceStatus() {
  const { formatMessage } = useIntl()
  const { orderCode = '' } = useParams('InvoiceStatus')
  const opened = useHandedRow('InvoiceStatus', orderCode)
  const order = useRecord({ getData: getOrderDetail, args: orderCode, enabled: !!orderCode, isOnShow: true, first: opened })
  return (
    <PageWrapper title={formatMessage({ id: 'invoice.invoiceStatus.title', defaultMessage: '开票进度' })}>
      <Answer of={order} emptyLabel="没有找到开票信息">
        {({ invoiceStatus, invoiceInfo = {}, invoiceLineList = [] }) => (
          <ScrollView contentContainerStyle={styles.content}>
            <Banner status={invoiceStatus} />
            <Card title="开票信息" rightNumberOfLines={3} fields={fieldsOf(rows, { ...invoiceInfo, invoiceStatus })} />
            {invoiceLineList.map((line, index) => (
              <Card key={index} showLine={false} rightNumberOfLines={3} fields={fieldsOf(lineRows, line)} />
            ))}
          </ScrollView>
        )}
      </Answer>
    </PageWrapper>
  )
}

type Status = InvoiceLine['invoiceStatusDict']
const Banner = ({ status }: { status?: Status }) => (
  <Wrapper start="#CC342C" end="#E07670" style={styles.banner}>
    <View style={styles.words}>
      <Text style={styles.status}>{labelOf(INVOICE_STATUS_MAP, status)}</Text>
      <Text style={styles.tip}>{labelOf(tips, status)}</Text>
    </View>
    <View style={styles.disc}>
      <Icon type={status === 'INVOICED' ? 'finish' : 'timer'} size={40} color="#ffffff" />
    </View>
  </Wrapper>
)

const tips: { [Code in NonNullable<Status>]?: string } = {
  WAIT_INVOICING: '等待商家处理，如有疑问请咨询商家',
  INVOICED_PENDING: '商家正在处理中，如有疑问请咨询商家',
  PART_INVOICED: '商家已完成部分开票，如有疑问请咨询商家',
  INVOICED: '处理完成，如有疑问请咨询商家',
}

const rows: Row<Partial<InvoiceInfo> & { invoiceStatus?: Status }>[] = [
  { label: '发票状态', value: ({ invoiceStatus }) => labelOf(INVOICE_STATUS_MAP, invoiceStatus) },
  { label: '发票类型', value: ({ invoiceKindDict }) => labelOf(INVOICE_TYPES_MAP, invoiceKindDict) },
  { label: '公司税号', value: ({ taxpayersNum }) => taxpayersNum },
  { label: '注册地址', value: ({ enterpriseAddress }) => enterpriseAddress },
  { label: '注册电话', value: ({ phone }) => phone },
  { label: '开户银行', value: ({ bankName }) => bankName },
  { label: '银行账号', value: ({ bankAccount }) => bankAccount },
]

const lineRows: Row<InvoiceLine>[] = [
  { label: '发票代码', value: ({ invoiceCode }) => invoiceCode },
  { label: '发票号码', value: ({ invoiceNum }) => invoiceNum },
  { label: '开票金额', value: ({ invoiceAmt }) => invoiceAmt?.value ?? 0 },
  { label: '状态', value: ({ invoiceStatusDict }) => labelOf(INVOICE_STATUS_MAP, invoiceStatusDict) },
  { label: '邮寄单号', value: ({ expressCode }) => expressCode && <ValueAction value={expressCode} /> },
  { label: '备注', value: ({ remark }) => remark },
  {
    label: '发票文件',
    value: ({ attachment }) => {
      const url = attachment?.files?.[0]?.url ?? ''
      return !!toWebUrl(url) && <ValueAction value="电子发票" action="查看" onPress={() => downloadAndOpen(url)} />
    },
  },
]

const styles = createStyle({
  content: { paddingBottom: 12 },
  banner: {
    minHeight: 112,
    flexDirection: 'row',
    alignItems: 'center',
    marginTop: 12,
    marginHorizontal: 12,
    paddingHorizontal: 12,
    borderRadius: '$radius_common',
    overflow: 'hidden',
  },
  words: { flex: 1, gap: 2 },
  status: { fontSize: 16, lineHeight: 24, fontWeight: '600', color: '$white' },
  tip: { fontSize: 12, lineHeight: 16, color: 'rgba(255, 255, 255, .7)' },
  disc: {
    width: 72,
    height: 72,
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: 36,
    backgroundColor: 'rgba(255, 255, 255, .18)',
  },
})
