import { NavigationService } from '@/core/navigation'
import { RecordPage, type RecordSection } from '@/shared/cards/RecordPage'
import { ValueAction } from '@/shared/cards/ValueAction'
import { useParams } from '@/shared/page/useParams'
import { useRecord } from '@/shared/reading/useRecord'
import { operationsOf } from './operations'
import { delivery, saleQuantity } from './sections'
import { type CustomItemApply, getDetailById } from './service'

/** A request for a made-to-measure product, and what the shop has made of it. */
export default function CustomApplyDetail() {
  const { applyId = '' } = useParams('CustomApplyDetail')
  const request = useRecord({ getData: getDetailById, args: applyId, enabled: !!applyId, isOnShow: true })
  return (
    <RecordPage
      title="定制申请单详情"
      of={request}
      emptyLabel="没有找到该申请单"
      sections={sections}
      actions={record => operationsOf(record, request.refresh)}
    />
  )
}

const sections: RecordSection<CustomItemApply>[] = [
  {
    title: '基本信息',
    rows: [
      { label: '定制申请单号', value: ({ applyCode }) => applyCode },
      {
        label: '销售订单号',
        value: ({ tradeOrderCode: orderCode }) =>
          orderCode ? (
            <ValueAction value={orderCode} action="查看" onPress={() => NavigationService.push('OrderDetail', { orderCode })} />
          ) : (
            '暂无'
          ),
      },
      { label: '商家名称', value: ({ merchant }) => merchant?.merchantName },
      { label: '所属店铺', value: ({ shop }) => shop?.shopName },
    ],
  },
  {
    title: '定制需求',
    rows: [
      { label: '商品名称', value: ({ applyLine }) => applyLine?.itemName },
      { label: '定制需求', value: ({ applyLine }) => applyLine?.requirementDesc },
      {
        label: '数量',
        value: ({ applyLine }) => `${applyLine?.salePrcQty ?? 0}${applyLine?.salePrcUnit?.unitName ?? ''}`,
      },
    ],
  },
  {
    title: '关联产品',
    rows: [
      { label: '物料编码', value: ({ customItemRelation: made }) => made?.sku?.outerCode },
      { label: '物料名称', value: ({ customItemRelation: made }) => made?.sku?.outerName },
      { label: '规格型号', value: ({ customItemRelation: made }) => made?.sku?.specification },
      { label: '销售数量', value: saleQuantity },
      {
        label: '销售计价数量',
        value: ({ customItemRelation: made }) => `${made?.salePrcQty ?? 0}${made?.sku?.salePrcUnit?.unitName ?? ''}`,
      },
    ],
  },
  delivery,
  {
    title: '备注',
    when: ({ applyStatus }) => applyStatus === 'AUDIT_REJECT',
    rows: [{ label: '拒绝原因', value: ({ rejectReason }) => rejectReason }],
  },
]
