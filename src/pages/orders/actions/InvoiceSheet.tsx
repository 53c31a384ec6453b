import { useState } from 'react'
import { useIntl } from '@/core/intl'
import { NavigationService } from '@/core/navigation'
import { requireContent } from '@/core/operations'
import { Loading } from '@/kit/Loading'
import { createStyle } from '@/kit/style'
import { Text } from '@/kit/Text'
import { Toast } from '@/kit/Toast'
import { getNotDealerInvoiceList, type InvoiceInfo } from '@/pages/invoices/service'
import { change } from '@/shared/cards/ActionRow'
import { RadioSelectModal } from '@/shared/dialogs/RadioSelectModal'
import { useAction } from '@/shared/reading/useAction'
import { useCommit } from '@/shared/reading/useCommit'
import { useRecord } from '@/shared/reading/useRecord'
import { labelOf } from '@/vocabulary/dictionary'
import { INVOICE_TYPES_MAP } from '@/vocabulary/invoices'
import { applyInvoice, getOrderDetail, type KnownOrder } from '../service'

type Props = { order: KnownOrder; visible: boolean; onClose: () => void; onChange: () => Promise<unknown> }

/** Requests the invoice of an order. */
export function InvoiceSheet({ order, visible, onClose, onChange }: Props) {
  const { formatMessage } = useIntl()
  const titles = useRecord({ getData: getNotDealerInvoiceList, enabled: visible })
  const [chosen, setChosen] = useState<number>()
  const request = useCommit({
    name: '申请开票',
    send: (title: InvoiceInfo) => applyInvoice(order.id, title),
    find: async () => {
      const now = requireContent(await getOrderDetail(order.tradeOrderCode ?? ''))
      return now.invoiceInfo?.id ? now : undefined
    },
    of: order.id,
  })
  const submit = useAction(async () => {
    const found = titles.data?.find(({ id }) => id === chosen)
    if (!found) return void Toast.info('请先选择一条发票信息')
    await change({ send: () => request(found).then(onClose), done: '成功发起申请', reread: onChange })
  })
  return (
    <>
      <RadioSelectModal
        {...titles}
        visible={visible}
        title="选择开票信息"
        data={titles.data?.map(({ id, invoiceTitle, invoiceKindDict }) => ({
          value: id,
          labelRender: () => (
            <Text style={styles.title}>
              {invoiceTitle} <Text style={styles.kind}>{labelOf(INVOICE_TYPES_MAP, invoiceKindDict, '')}</Text>
            </Text>
          ),
        }))}
        emptyLabel={formatMessage({ id: 'order.invoice.youHaveNotAddInvoiceInfo', defaultMessage: '您暂未添加发票信息~' })}
        emptyAction={{
          label: formatMessage({ id: 'order.create.createNewInvoice', defaultMessage: '新建发票抬头' }),
          press: () => {
            onClose()
            NavigationService.navigate('InvoiceCreate')
          },
        }}
        hasButton={!!titles.data?.length}
        value={chosen}
        onChange={setChosen}
        onClose={onClose}
        onSubmit={() => submit.run()}
      />
      <Loading toast visible={visible && submit.busy} />
    </>
  )
}

const styles = createStyle({
  title: { flex: 1, fontSize: 14, lineHeight: 20, color: '$colorText' },
  kind: { fontSize: 12, color: '$colorTextNote' },
})
