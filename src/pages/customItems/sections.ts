import type { RecordSection } from '@/shared/cards/RecordPage'
import { districtText } from '@/vocabulary/addresses'
import { DELIVERY_SEC_TYPES_MAP } from '@/vocabulary/deliveryTypes'
import { labelOf } from '@/vocabulary/dictionary'
import type { CustomItemApply } from './service'

// Shared by the pages of a request.

export const saleQuantity = ({ customItemRelation: made = {} }: CustomItemApply) =>
  `${made.saleQty ?? 0}${made.sku?.saleUnit?.unitName ?? ''}`

export const delivery: RecordSection<CustomItemApply> = {
  title: '配送信息',
  rows: [
    { label: '配送方式', value: ({ deliveryType }) => labelOf(DELIVERY_SEC_TYPES_MAP, deliveryType) },
    { label: '收货人姓名', value: ({ receiveAddress }) => receiveAddress?.personName },
    { label: '收货人手机号', value: ({ receiveAddress }) => receiveAddress?.personPhone },
    { label: '收货地区', value: ({ receiveAddress }) => districtText(receiveAddress?.districtList, '/', 4) },
  ],
}
