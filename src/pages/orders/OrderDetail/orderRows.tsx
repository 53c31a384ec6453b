import { FormattedMessage } from '@/core/intl'
import { NavigationService } from '@/core/navigation'
import type { Row } from '@/shared/cards/Card'
import { fieldValue } from '@/shared/cards/FieldRow'
import { ValueAction } from '@/shared/cards/ValueAction'
import { formatDate } from '@/vocabulary/dates'
import { labelOf } from '@/vocabulary/dictionary'
import { ORDER_SOURCE_MAP } from '@/vocabulary/orderTypes'
import { isDistributor, type Role } from '@/vocabulary/roles'
import { isGiftOrder } from '../orderState'
import type { TradeOrder } from '../service'

/** Replaces the page, so that going back leaves both orders. */
const orderLink = (orderCode?: string) => (
  <ValueAction value={orderCode} action="查看" onPress={() => NavigationService.replace('OrderDetail', { orderCode })} />
)
const pageLink = (code: string | undefined, open: () => void) => <ValueAction value={code} action="查看" onPress={open} />

export const orderInfoRows = (role: Role): Row<TradeOrder>[] => [
  {
    label: { id: 'trade.order.orderNumber', defaultMessage: '订单编号' },
    value: order => <ValueAction value={order.tradeOrderCode} />,
  },
  { label: '关联赠品订单号', value: order => orderLink(order.giftOrderCode), when: order => order.giftOrderCode },
  {
    label: '关联订单号',
    value: order => orderLink(order.relatedMainOrder?.tradeOrderCode),
    when: isGiftOrder,
  },
  { label: { id: 'trade.order.createTime', defaultMessage: '创建时间' }, value: order => formatDate(order.createdAt) },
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
  { label: { id: 'order.detail.pickupTime', defaultMessage: '自提时间' }, value: order => order.appointTimeStr },
  { label: { id: 'order.detail.pickupContact', defaultMessage: '预留电话' }, value: order => order.pickupPhone },
]

export const serviceRows: Row<TradeOrder>[] = [
  {
    label: { id: 'order.service.available', defaultMessage: '可用次数' },
    value: order => (
      <FormattedMessage
        id="order.service.remainTimes"
        defaultMessage="剩余 {serviceRemainingTimes} 次"
        values={{ serviceRemainingTimes: order.serviceRemainingTimes ?? 0 }}
        style={fieldValue}
      />
    ),
  },
  { label: { id: 'order.service.expireTime', defaultMessage: '有效期至' }, value: order => formatDate(order.expirationTime) },
]
