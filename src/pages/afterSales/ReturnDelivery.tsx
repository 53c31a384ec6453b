import { messagesUnder, useIntl } from '@/core/intl'
import { NavigationService } from '@/core/navigation'
import { requireContent } from '@/core/operations'
import type { Id } from '@/core/pages'
import { latinCode } from '@/shared/forms/keyboards'
import { type Entry, RecordForm } from '@/shared/forms/RecordForm'
import { Notice } from '@/shared/page/Notice'
import { PageWrapper } from '@/shared/page/PageWrapper'
import { useLeave } from '@/shared/page/useLeave'
import { useParams } from '@/shared/page/useParams'
import { useCommit } from '@/shared/reading/useCommit'
import { buyerSendBackItems, getAfterSalesDetail, getExpressList } from './service'

const t = messagesUnder('trade.afterSales')

type Shipment = { carrier: number; trackingNumber: string }

/** Tells the merchant the carrier and the tracking number of returned goods. */
export default function ReturnDelivery() {
  const leave = useLeave()
  const { formatMessage } = useIntl()
  const { roid } = useParams('ReturnDelivery')
  const submitShipment = useCommit({
    name: '提交退货信息',
    send: ({ id, carrier, trackingNumber }: Shipment & { id: Id }) => buyerSendBackItems(id, trackingNumber, carrier),
    find: async ({ id }) => {
      const request = requireContent(await getAfterSalesDetail(id))
      return request.reverseTradeOrderStatus === 'WAITING_FOR_BUYER_RETURN' ? undefined : request
    },
    resultPage: '退款/售后',
  })
  const send = async ({ carrier, trackingNumber }: Shipment) => {
    if (!roid) return
    await submitShipment({ id: roid, carrier, trackingNumber })
    leave(() => NavigationService.popTo('AfterSales'))
  }
  return (
    <PageWrapper title={formatMessage(t('returnFlowNumber', '退货物流单号'))}>
      {roid ? (
        <RecordForm entries={entries} submitText={{ id: 'member.comment.submit', defaultMessage: '提交' }} onSubmit={send} />
      ) : (
        <Notice text="没有找到该售后单" />
      )}
    </PageWrapper>
  )
}

const entries: Entry<Shipment>[] = [
  {
    name: 'carrier',
    label: { id: 'common.expressCompany.company', defaultMessage: '物流公司' },
    hint: { id: 'trade.asApply.placeholder', defaultMessage: '请选择' },
    kind: 'choice',
    options: getExpressList,
    searchHint: t('shunfeng', '顺丰'),
    sheetTitle: t('logisticsSelectTitle', '选择退货物流公司'),
    missing: t('pleaseChooseCourierCompany', '请选择快递公司'),
  },
  {
    name: 'trackingNumber',
    label: { id: 'common.expressCompany.trackingCode', defaultMessage: '物流单号' },
    input: latinCode,
    missing: t('pleaseEnterTrackingNumber', '请输入快递单号'),
    wrong: code => !/^[a-zA-Z\d]*$/.test(code) && t('pleaseEnterCorrectTrackingNumber', '请输入正确的快递单号'),
  },
]
