import { addDays } from 'date-fns/addDays'
import { parseISO } from 'date-fns/parseISO'
import { View } from 'react-native'
import { createStyle } from '@/kit/style'
import { Text } from '@/kit/Text'
import { texts } from '@/kit/texts'
import { RecordPage, type RecordSection } from '@/shared/cards/RecordPage'
import { StatusText } from '@/shared/cards/StatusText'
import { useParams } from '@/shared/page/useParams'
import { Icon } from '@/shared/pictures/Icon'
import { useCountDown } from '@/shared/reading/useCountDown'
import { useRecord } from '@/shared/reading/useRecord'
import { formatDate, splitDuration } from '@/vocabulary/dates'
import { DeliveryLineCard } from './DeliveryLineCard'
import { LoadSummary } from './LoadSummary'
import { operationsOf } from './operations'
import { type DeliveryOrder, getDeliveryOrderDetail } from './service'
import { DELIVERY_ORDER_STATUS_MAP } from './words'

/** Details of a pick-up order: goods, truck and progress. */
export default function DeliveryOrderDetail() {
  const { deliveryOrderId = '' } = useParams('DeliveryOrderDetail')
  const order = useRecord({
    getData: getDeliveryOrderDetail,
    args: deliveryOrderId,
    enabled: !!deliveryOrderId,
    isOnShow: true,
  })
  const { deliveryStatus, arrivalDate } = order.data ?? {}
  return (
    <RecordPage
      title="提货清单详情"
      of={order}
      emptyLabel="没有找到该提货单"
      header={deliveryStatus === 'ARRIVAL' && arrivalDate && <AutoSigning arrivedAt={arrivalDate} />}
      sections={sections}
      actions={record => operationsOf(record, order.refresh)}
    >
      {order.data && (
        <View style={styles.card}>
          <Text accessibilityRole="header" style={styles.title}>
            产品信息
          </Text>
          <LoadSummary {...order.data} />
          {order.data.deliveryOrderLineList?.map((line, index) => (
            <DeliveryLineCard key={line.id ?? index} line={line} />
          ))}
        </View>
      )}
    </RecordPage>
  )
}

/** Orders are signed automatically a week after the arrival. */
function AutoSigning({ arrivedAt }: { arrivedAt: number | string }) {
  const moment = typeof arrivedAt === 'string' ? parseISO(arrivedAt) : arrivedAt
  const { leftTime } = useCountDown(addDays(moment, 7).getTime())
  if (leftTime < 1000) return null
  const { days, hours, minutes, seconds } = splitDuration(leftTime)
  return (
    <View style={styles.notice}>
      <Icon type="alert" size={16} color="#FEAB00" />
      <Text style={styles.noticeText}>{`距离自动签收还剩${days}天${hours}小时${minutes}分${seconds}秒`}</Text>
    </View>
  )
}

const sections: RecordSection<DeliveryOrder>[] = [
  {
    title: '基本信息',
    rows: [
      { label: '提货单号', value: ({ deliveryOrderNo }) => deliveryOrderNo },
      { label: '提货店铺', value: ({ shop }) => shop?.shopName },
      { label: '配车方', value: ({ distributeVehicleTypeName }) => distributeVehicleTypeName },
      { label: '期望到达日期', value: ({ expectedDeliveryDate }) => formatDate(expectedDeliveryDate) },
      { label: '提货联系人', value: ({ contactName }) => contactName },
      { label: '联系方式', value: ({ contactMode }) => contactMode },
      { label: '创建时间', value: ({ createdAt }) => formatDate(createdAt) },
      {
        label: '提货单状态',
        value: ({ deliveryStatus }) => <StatusText states={DELIVERY_ORDER_STATUS_MAP} code={deliveryStatus} />,
      },
    ],
  },
  {
    title: '承运信息',
    rows: [
      { label: '承运商', value: ({ vehicleTransportation: truck }) => truck?.carrier },
      { label: '承运车型', value: ({ vehicleTransportation: truck }) => truck?.vehicleType },
      { label: '车牌号码', value: ({ vehicleTransportation: truck }) => truck?.vehicleNo },
      { label: '承运司机', value: ({ vehicleTransportation: truck }) => truck?.driverName },
      { label: '联系方式', value: ({ vehicleTransportation: truck }) => truck?.driverContactPhone },
      { label: '车辆载重(t)', value: ({ vehicleTransportation: truck }) => truck?.loadCapacity },
      { label: '车辆体积(m³)', value: ({ vehicleTransportation: truck }) => truck?.fullVolume },
    ],
  },
]

const styles = createStyle({
  notice: {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'center',
    gap: 4,
    height: 36,
    backgroundColor: '#FEF6E5',
  },
  noticeText: { ...texts.detail, color: '#8A5B00' },
  card: { marginTop: 8, marginHorizontal: 12, padding: 12, borderRadius: '$radius_common', backgroundColor: '$white' },
  title: texts.title,
})
