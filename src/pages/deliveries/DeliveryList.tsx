import { useState } from 'react'
import { View } from 'react-native'
import { NavigationService } from '@/core/navigation'
import { createStyle } from '@/kit/style'
import { Text } from '@/kit/Text'
import { texts } from '@/kit/texts'
import type { Row } from '@/shared/cards/Card'
import { StatusText } from '@/shared/cards/StatusText'
import { ValueAction } from '@/shared/cards/ValueAction'
import { CommonModal } from '@/shared/dialogs/CommonModal'
import { type FilterField, midnightRange } from '@/shared/lists/filterFields'
import { getShopOptions } from '@/shared/lists/mallOptions'
import { RecordListPage } from '@/shared/lists/RecordListPage'
import { formatDate } from '@/vocabulary/dates'
import { operationsOf } from './operations'
import { type DeliveryConditions, type DeliveryOrder, getDeliveryOrderList } from './service'
import { DELIVERY_ORDER_STATUS, DELIVERY_ORDER_STATUS_MAP, DISTRIBUTE_VEHICLE_TYPE } from './words'

export default function DeliveryList() {
  return (
    <RecordListPage
      title="提货清单"
      tabs={tabs}
      search={{ key: 'deliveryOrderNo', hint: '请输入提货单号' }}
      fields={fields}
      getData={getDeliveryOrderList}
      query={{}}
      emptyLabel="暂无提货单信息"
      foot={{ label: '新增提货', press: () => NavigationService.navigate('DeliveryOrderCreate') }}
      card={(order, { refresh }) => ({
        title: order.deliveryOrderNo || '-',
        state: <StatusText states={DELIVERY_ORDER_STATUS_MAP} code={order.deliveryStatus} />,
        rows,
        actions: operationsOf(order, refresh),
        onPress: () => NavigationService.navigate('DeliveryOrderDetail', { deliveryOrderId: order.id }),
      })}
    />
  )
}

const tabs = [
  { key: '', title: '全部' },
  ...DELIVERY_ORDER_STATUS.map(({ value, label }) => ({ key: value, title: label, query: { deliveryStatus: value } })),
]

const fields: FilterField<DeliveryConditions>[] = [
  { key: 'tradeOrderCode', label: '订单编号', kind: 'text', hint: '请输入' },
  { key: 'shop', label: '所属店铺', kind: 'choice', options: getShopOptions },
  { key: 'deliveryMode', label: '配车方', options: DISTRIBUTE_VEHICLE_TYPE },
  { key: 'createdAt', label: '创建时间', kind: 'days', hints: ['开始时间', '结束时间'], as: midnightRange },
]

const rows: Row<DeliveryOrder>[] = [
  { label: '所属店铺', value: ({ shop }) => shop?.shopName },
  { label: '配车方', value: ({ distributeVehicleTypeName }) => distributeVehicleTypeName },
  { label: '交货方式', value: ({ deliveryModeName }) => deliveryModeName },
  { label: '期望到货日期', value: ({ expectedDeliveryDate }) => formatDate(expectedDeliveryDate, 'day') },
  { label: '创建时间', value: ({ createdAt }) => formatDate(createdAt, 'day') },
  {
    label: '订单编号',
    value: ({ deliveryOrderLineList = [] }) => {
      const codes = new Set(deliveryOrderLineList.flatMap(({ tradeOrder }) => tradeOrder?.tradeOrderCode ?? []))
      return codes.size ? <OrderCodes codes={[...codes]} /> : undefined
    },
  },
]

/** Links to the sales orders of the goods. Shows the first three, and the rest on request. */
function OrderCodes({ codes }: { codes: readonly string[] }) {
  const [showsAll, setShowsAll] = useState(false)
  if (codes.length <= 3) {
    return (
      <View style={styles.linked}>
        {codes.map(orderCode => (
          <ValueAction
            key={orderCode}
            value={orderCode}
            action="查看"
            onPress={() => NavigationService.navigate('OrderDetail', { orderCode })}
          />
        ))}
      </View>
    )
  }
  const [last = '', ...before] = codes.slice(0, 3).reverse()
  return (
    <View style={styles.codes}>
      {before.reverse().map(code => (
        <Text key={code} style={styles.code}>
          {code}
        </Text>
      ))}
      <ValueAction value={last} action="查看全部" onPress={() => setShowsAll(true)} />
      <CommonModal title="订单编号" visible={showsAll} footerProps={undefined} onClose={() => setShowsAll(false)}>
        {codes.map(code => (
          <Text key={code} style={styles.listed}>
            {code}
          </Text>
        ))}
      </CommonModal>
    </View>
  )
}

const styles = createStyle({
  linked: { alignItems: 'flex-end', gap: 4 },
  codes: { alignItems: 'flex-end' },
  code: texts.body,
  listed: { ...texts.body, paddingVertical: 12, textAlign: 'center', borderBottomWidth: 1, borderColor: '$lightGrayBorder' },
})
