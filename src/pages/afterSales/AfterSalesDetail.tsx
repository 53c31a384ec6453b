import { View } from 'react-native'
import { type MessageDescriptor, messagesUnder, useIntl } from '@/core/intl'
import { NavigationService } from '@/core/navigation'
import { Button } from '@/kit/Button'
import { createStyle, themes } from '@/kit/style'
import { Text } from '@/kit/Text'
import { texts } from '@/kit/texts'
import { Card } from '@/shared/cards/Card'
import { RecordPage, type RecordSection } from '@/shared/cards/RecordPage'
import { TimeLine } from '@/shared/cards/TimeLine'
import { Files } from '@/shared/files/Files'
import { useParams } from '@/shared/page/useParams'
import { FormatFee } from '@/shared/prices/FormatFee'
import { useRecord } from '@/shared/reading/useRecord'
import { REVERSE_ORDER_MODE_DIC_MAP, REVERSE_TRADE_ORDER_TYPES_MAP } from '@/vocabulary/afterSales'
import { formatDate } from '@/vocabulary/dates'
import { labelOf } from '@/vocabulary/dictionary'
import { operationsOf } from './operations'
import { ReverseLine } from './ReverseLine'
import { getAfterSalesDetail, type ReverseStep, type ReverseTradeOrder } from './service'

const t = messagesUnder('trade.afterSales')

export default function AfterSalesDetail() {
  const { formatMessage } = useIntl()
  const { asid = '' } = useParams('ASDetail')
  const request = useRecord({ getData: getAfterSalesDetail, args: asid, enabled: !!asid, isOnShow: true })
  return (
    <RecordPage
      title={formatMessage(t('afterSaleDetails', '售后详情'))}
      of={request}
      emptyLabel="没有找到该售后单"
      header={request.data && <Tracking request={request.data} />}
      sections={sections}
      actions={record => operationsOf(record, request.refresh, true)}
    />
  )
}

const isReturn = ({ reverseTradeOrderType }: ReverseTradeOrder) => reverseTradeOrderType === 'CANCEL_AFTER_DELIVERY'

const sections: RecordSection<ReverseTradeOrder>[] = [
  {
    title: '售后单信息',
    rows: [
      { label: '售后单编号', value: ({ reverseTradeOrderId }) => reverseTradeOrderId },
      { label: '申请类型', value: ({ reverseTradeOrderType }) => labelOf(REVERSE_TRADE_ORDER_TYPES_MAP, reverseTradeOrderType) },
      { label: '申请时间', value: ({ createdAt }) => formatDate(createdAt) },
      { label: '退货说明', value: ({ reverseReason }) => reverseReason, when: isReturn },
      { draw: ({ reverseAttachment }) => <Evidence files={reverseAttachment?.files} />, when: isReturn },
    ],
  },
  { title: '售后商品信息', rows: [{ draw: request => <Goods request={request} /> }] },
  { title: '退款明细', rows: [{ draw: request => <Refund request={request} /> }] },
  {
    title: '备注信息',
    when: ({ remarksList }) => remarksList?.length,
    rows: [{ draw: ({ remarksList = [] }) => <Remarks remarks={remarksList} /> }],
  },
]

const Evidence = ({ files = [] }: { files?: Parameters<typeof Files>[0]['files'] }) => (
  <View>
    <Files title="图片凭证" files={files} />
    <Text style={styles.note}>{`共${files?.length ?? 0}张`}</Text>
  </View>
)

const Goods = ({ request }: { request: ReverseTradeOrder }) => (
  <View style={styles.goods}>
    {request.reverseTradeOrderLineBOList?.map(line => (
      <ReverseLine
        key={line.id}
        line={line}
        request={request}
        onPress={() =>
          NavigationService.push('ItemDetail', {
            itemId: line.skuBO?.item?.id,
            shopId: line.shopBO?.id,
            skuId: line.skuBO?.id,
          })
        }
      />
    ))}
  </View>
)

const Refund = ({ request: { actualRefundAmt, reverseTradeOrderRefundBOList = [] } }: { request: ReverseTradeOrder }) => (
  <View style={styles.refund}>
    <View style={styles.sum}>
      <Text style={styles.label}>申请退款金额</Text>
      <FormatFee fee={actualRefundAmt?.value} size={14} color={themes.$primaryColor} />
    </View>
    {reverseTradeOrderRefundBOList.map(({ reverseOrderModeDict, refundAmt }, index) => (
      <View key={index} style={[styles.sum, styles.account]}>
        <Text style={styles.label}>{labelOf(REVERSE_ORDER_MODE_DIC_MAP, reverseOrderModeDict)}</Text>
        <FormatFee fee={refundAmt?.value} size={14} color={themes.$colorText} />
      </View>
    ))}
  </View>
)

const Remarks = ({ remarks }: { remarks: NonNullable<ReverseTradeOrder['remarksList']> }) => (
  <TimeLine>
    {remarks.map(({ remarks: text, createdAt }, index) => (
      <TimeLine.Item key={index} current={!index} leftSideStyle={styles.noSide} name={text} content={formatDate(createdAt)} />
    ))}
  </TimeLine>
)

/** Steps of the request, newest first. Some link to the tracking of the goods. */
function Tracking({ request }: { request: ReverseTradeOrder }) {
  const { formatMessage } = useIntl()
  const { reverseTradeOrderType = '', fulfillmentProgressList = [], reverseTradeOrderStatusTimeLineBOS = [] } = request
  const shipmentOf = (kind: string) =>
    ['SALE_RETURN', 'SALE_EXCHANGE'].includes(reverseTradeOrderType) &&
    fulfillmentProgressList.find(
      ({ fulfillmentProgressBusinessType, fulfillmentProgressStatus }) =>
        fulfillmentProgressBusinessType === kind && fulfillmentProgressStatus === 'SEND_DELIVERY',
    )
  const shipments: Record<string, { label: MessageDescriptor; of: ReturnType<typeof shipmentOf> } | undefined> = {
    WAITING_FOR_BUYER_RETURN: { label: t('viewReturn', '查看退货'), of: shipmentOf('AFTER_SALE_RETURN') },
    WAITING_FOR_SELLER_SHIP: { label: t('viewReplaceProduct', '查看换货'), of: shipmentOf('AFTER_SALE_SHIPPING') },
  }
  const steps = [...reverseTradeOrderStatusTimeLineBOS].sort((a, b) => b.id - a.id)
  const row = ({ id, currentReverseTradeOrderStatus = '', currentStatus = '', createdAt }: ReverseStep, index: number) => {
    const tip = AS_STATUS_TIPS[currentReverseTradeOrderStatus]
    const { label, of: shipment } = shipments[currentStatus] ?? {}
    return (
      <TimeLine.Item
        key={id}
        current={!index}
        leftSideStyle={styles.noSide}
        name={tip && formatMessage(tip)}
        content={formatDate(createdAt)}
        operation={
          label &&
          shipment && (
            <Button
              rank="line"
              style={styles.follow}
              onPress={() => NavigationService.navigate('OrderLogistics', { sid: shipment.id })}
            >
              {formatMessage(label)}
            </Button>
          )
        }
      />
    )
  }
  return (
    <Card
      title={formatMessage(t('trackingAftersales', '售后跟踪'))}
      fields={[{ render: <TimeLine>{steps.map(row)}</TimeLine> }]}
    />
  )
}

const done = t('tip.aftersalesComplete', '您的售后已完成')

/** Explains each step to the buyer. */
const AS_STATUS_TIPS: Record<string, MessageDescriptor | undefined> = {
  AS_APPLIED: t('tip.submitApplication', '提交售后申请'),
  WAITING_FOR_AUDIT_BY_SELLER: t('tip.pendingMerchantReview', '售后已提交，待商家审核'),
  WAITING_FOR_BUYER_RETURN: t('tip.returned', '商家已同意售后申请，待退回货物'),
  WAITING_FOR_QC_DONE: t('tip.pendingInspection', '商家已收货，等待商家验货'),
  WAITING_FOR_REFUND: t('tip.pendingRefund', '等待商家退款'),
  WAITING_FOR_SELLER_SHIP: t('tip.merchantExchange', '等待商家换货中'),
  WAITING_FOR_BUYER_CONFIRMED: t('tip.buyerConfirm', '商家已将换货商品发出，请确认收货'),
  REFUND_PENDING: t('tip.refundProcessing', '您的退款正在处理中'),
  REFUND_DONE: done,
  REQUEST_DONE: done,
  REVERSE_DONE: done,
  REVERSE_CANCELED: t('tip.afterSaleCancel', '您的售后已取消'),
  REFUND_FAIL: t('tip.refundFailed', '抱歉，退款失败'),
  REVERSE_CLOSE: t('tip.refuseReturn', '商家已拒绝退货，售后取消'),
}

const styles = createStyle({
  note: texts.note,
  goods: { gap: 12, paddingVertical: 6 },
  refund: { gap: 4 },
  sum: { flexDirection: 'row', justifyContent: 'space-between', alignItems: 'center', minHeight: 32 },
  account: { paddingHorizontal: 8, borderRadius: '$radius_sm', backgroundColor: '$colorBackground' },
  label: { ...texts.body, color: '$colorBtnText' },
  noSide: { width: 0, marginRight: 0 },
  follow: { alignSelf: 'flex-start', marginTop: 8 },
})
