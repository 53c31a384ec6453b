import { NavigationService } from '@/core/navigation'
import type { Row } from '@/shared/cards/Card'
import { ValueAction } from '@/shared/cards/ValueAction'
import { formatDate } from '@/vocabulary/dates'
import { labelOf } from '@/vocabulary/dictionary'
import { ORDER_SOURCE_MAP } from '@/vocabulary/orderTypes'
import { isDistributor, type Role } from '@/vocabulary/roles'
import type { TradeOrder } from '../service'

/** Another order takes the place of this one, so that going back leads out of both. */
const orderLink = (orderCode?: string) => (
  <ValueAction value={orderCode} action="查看" onPress={() => NavigationService.replace('OrderDetail', { orderCode })} />
)
const pageLink = (code: string | undefined, open: () => void) => <ValueAction value={code} action="查看" onPress={open} />

export const orderInfoRows = (role: Role): Row<TradeOrder>[] => [
  { label: '订单编号', value: order => <ValueAction value={order.tradeOrderCode} /> },
  { label: '关联赠品订单号', value: order => orderLink(order.giftOrderCode), when: order => order.giftOrderCode },
  {
    label: '关联订单号',
    value: order => orderLink(order.relatedMainOrder?.tradeOrderCode),
    when: order => order.businessModeDict === 'F2B_GIFT',
  },
  { label: '创建时间', value: order => formatDate(order.createdAt) },
  { label: '所属板块', value: order => order.merchant?.merchantName, when: () => isDistributor(role) },
  { label: '下单方式', value: order => labelOf(ORDER_SOURCE_MAP, order.orderCreatedFrom) },
  {
    label: '关联合同',
    value: ({ tradeContract }) =>
      pageLink(tradeContract?.contractCode, () => NavigationService.push('ContractDetail', { contractId: tradeContract?.id })),
    when: order => order.orderCreatedFrom === 'CONTRACT',
  },
  {
    label: '关联定制申请单号',
    value: ({ customItemApplyOrder }) =>
      pageLink(customItemApplyOrder?.applyCode, () =>
        NavigationService.push('CustomApplyDetail', { applyId: customItemApplyOrder?.id }),
      ),
    when: order => order.tradeViewType === 'DEALER_CUSTOM_ITEM',
  },
]

export const pickUpRows: Row<TradeOrder>[] = [
  { label: '自提时间', value: order => order.appointTimeStr },
  { label: '预留电话', value: order => order.pickupPhone },
]

export const serviceRows: Row<TradeOrder>[] = [
  { label: '可用次数', value: order => `剩余 ${order.serviceRemainingTimes ?? 0} 次` },
  { label: '有效期至', value: order => formatDate(order.expirationTime) },
]
