import type { ReactNode } from 'react'
import { View } from 'react-native'
import { NavigationService } from '@/core/navigation'
import { contentVisibilityAuto } from '@/kit/contentVisibilityAuto'
import { createStyle } from '@/kit/style'
import { Text } from '@/kit/Text'
import { texts } from '@/kit/texts'
import { ValueAction } from '@/shared/cards/ValueAction'
import type { DistrictEntry } from '@/vocabulary/addresses'
import { labelOf } from '@/vocabulary/dictionary'
import { orderCodeOf } from './pickUp'
import type { DeliveryOrderLine } from './service'
import { DELIVERY_MODEL_DICT } from './words'

type Props = {
  line: DeliveryOrderLine
  /** entering: quantity and destination are being edited; instant: the goods are taken as ordered. */
  mode?: 'entering' | 'instant'
  /** Inputs below the details. */
  children?: ReactNode
}

/** Goods of a sales order that are picked up. */
export function DeliveryLineCard({ line, mode, children }: Props) {
  const { skuInfo, tradeOrder } = line
  const attributes = line.attributes ?? skuInfo?.attributes?.map(({ attrKey, attrVal }) => `${attrKey}:${attrVal}`).join('  ')
  const orderCode = orderCodeOf(line)
  const way = line.deliveryModeName ?? labelOf(DELIVERY_MODEL_DICT, tradeOrder?.deliveryModeDict)
  const facts = [
    attributes,
    `销售订单行: ${line.tradeOrderLineNo ?? line.tradeOrderLine?.tradeOrderLineCode ?? '-'}`,
    `提货方式: ${way}`,
    mode === 'instant' ? `应提数量: ${line.orderNum ?? '-'} ${unitOf(line)}` : formatQuantity(line),
    mode === 'entering' && `申请中数量: ${line.applyingDeliveryNum ?? 0} ${unitOf(line)}`,
    `发货地区: ${formatRegion((line.deliveryAddress ?? line.storeHouseAddress)?.districtList)}`,
    `收货地区: ${formatDestination(line)}`,
    mode && `收货详细地址: ${line.fullReceivingAddress ?? ''}`,
  ]
  return (
    <View style={[styles.line, mode && contentVisibilityAuto]}>
      <Text style={styles.name}>{line.skuName ?? skuInfo?.skuName ?? '-'}</Text>
      <ValueAction
        value={`销售订单: ${orderCode ?? '-'}`}
        action="查看"
        onPress={() => orderCode && NavigationService.push('OrderDetail', { orderCode })}
      />
      {facts.filter(Boolean).map(fact => (
        <Text key={String(fact)} style={styles.fact}>
          {fact}
        </Text>
      ))}
      {children}
    </View>
  )
}

const unitOf = ({ stockUnitName, deliveryStockUnit }: DeliveryOrderLine) => stockUnitName ?? deliveryStockUnit?.categoryName ?? ''

function formatQuantity(line: DeliveryOrderLine) {
  const { toDeliveryNum, deliveryStockNum } = line
  return `${toDeliveryNum ? '剩余待提: ' : '本次提货数量: '} ${toDeliveryNum ?? deliveryStockNum ?? '-'} ${unitOf(line)}`
}

const formatRegion = (districts: readonly DistrictEntry[] = []) =>
  [1, 2, 3].map(level => districts.find(({ districtLevel }) => districtLevel === level)?.districtName ?? '').join('')

/** The user may have selected another county for this pick-up. */
function formatDestination({ receivingAddress, tradeOrder, ...line }: DeliveryOrderLine) {
  const known = receivingAddress?.districtList ?? tradeOrder?.receiveAddress?.districtList ?? []
  const nameAt = (level: number) => known.find(({ districtLevel }) => districtLevel === level)?.districtName ?? ''
  const { receivingProvince, receivingCity, receivingArea } = line
  return [
    nameAt(1) || receivingProvince?.districtName,
    nameAt(2) || receivingCity?.districtName,
    receivingArea?.districtName || nameAt(3),
  ].join('')
}

const styles = createStyle({
  line: { gap: 4, paddingVertical: 12, borderBottomWidth: 1, borderColor: '$lightGrayBorder' },
  name: texts.strong,
  fact: texts.detail,
})
