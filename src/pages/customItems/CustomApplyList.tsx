import { useCommonData } from '@/core/commonData'
import { NavigationService } from '@/core/navigation'
import type { Row } from '@/shared/cards/Card'
import { StatusText } from '@/shared/cards/StatusText'
import type { ListHandle } from '@/shared/lists/PagedList'
import { RecordListPage } from '@/shared/lists/RecordListPage'
import { useParams } from '@/shared/page/useParams'
import { ORDER_CUSTOM_APPLY_STATUS, ORDER_CUSTOM_APPLY_STATUS_MAP } from '@/vocabulary/customItems'
import { formatDate } from '@/vocabulary/dates'
import { getDeliveryTypesMapByParams } from '@/vocabulary/deliveryTypes'
import { labelOf } from '@/vocabulary/dictionary'
import { operationsOf } from './operations'
import { type CustomItemApply, getDataList } from './service'

/** The dealer's requests for made-to-measure products. */
export default function CustomApplyList() {
  const { role } = useCommonData()
  const { tab } = useParams('CustomApplyList')
  const ways = getDeliveryTypesMapByParams(role)
  const rows: Row<CustomItemApply>[] = [
    { label: '所属店铺', value: ({ shop }) => shop?.shopName },
    { label: '销售订单号', value: ({ tradeOrderCode }) => tradeOrderCode || '暂无' },
    { label: '交货方式', value: ({ deliveryType }) => labelOf(ways, deliveryType, deliveryType) },
    { label: '收货详细地址', value: ({ receiveDistrict }) => receiveDistrict },
    { label: '商品名称', value: ({ itemName }) => itemName },
    {
      label: '数量',
      value: ({ applyLine }) => applyLine?.salePrcQty && `${applyLine.salePrcQty}${applyLine.salePrcUnit?.unitName ?? ''}`,
    },
    { label: '创建时间', value: ({ createdAt }) => formatDate(createdAt, 'day') },
  ]
  return (
    <RecordListPage
      title="定制申请单"
      tabs={tabs}
      tab={tabs.find(({ key }) => key === tab)?.key}
      getData={getDataList}
      query={{}}
      emptyLabel="暂无定制申请单"
      card={(request, list) => ({
        title: `定制申请单号 ${request.applyCode ?? ''}`,
        state: <StatusText states={ORDER_CUSTOM_APPLY_STATUS_MAP} code={request.applyStatus} />,
        rows,
        actions: operationsOf(request, () => refetchRequest(request.id, list)),
        onPress: () => NavigationService.navigate('CustomApplyDetail', { applyId: request.id }),
      })}
    />
  )
}

const refetchRequest = (id: number, list: ListHandle<CustomItemApply>) =>
  list.refetchRows(async () => (await getDataList({ id, pageSize: 1 }))?.data ?? [])

const tabs = [
  { key: '', title: '全部' },
  ...ORDER_CUSTOM_APPLY_STATUS.map(({ value, label }) => ({ key: value, title: label, query: { applyStatus: value } })),
]
