import { View } from 'react-native'
import type { Id } from '@/core/pages'
import { Card, fieldsOf, type Row } from '@/shared/cards/Card'
import { RecordCard } from '@/shared/cards/RecordCard'
import { PagedList } from '@/shared/lists/PagedList'
import { Notice } from '@/shared/page/Notice'
import { PageWrapper } from '@/shared/page/PageWrapper'
import { useParams } from '@/shared/page/useParams'
import { useHandedRow } from '@/shared/reading/handedRow'
import { formatPrice } from '@/vocabulary/formatPrice'
import { getRebateUsageDetail, type RebateUsageLine } from './service'

type Usage = { price: Id; shopName?: string; sourceOrderCode?: string }

declare module '@/shared/reading/handedRow' {
  interface HandedRows {
    /** Passed in memory, since anyone could forge the amount in a URL. */
    RebateUsageDetail: Usage
  }
}

/** The goods for which an order used rebate. */
export default function RebateUsageDetail() {
  const { id } = useParams('RebateUsageDetail')
  const usage = useHandedRow('RebateUsageDetail', id)
  if (!id)
    return (
      <PageWrapper title="产品使用明细">
        <Notice text="没有找到该使用记录" />
      </PageWrapper>
    )
  return (
    <PageWrapper title="产品使用明细">
      <PagedList
        getData={getRebateUsageDetail}
        query={{ rebateRuleOperationBO: { id }, pageSize: 5 }}
        isOnShow={false}
        emptyLabel="暂无产品信息"
        header={
          usage && (
            <View style={{ marginHorizontal: -12 }}>
              <Card title="基本信息" fields={fieldsOf(order, usage)} />
            </View>
          )
        }
        renderItem={line => <RecordCard title="产品信息" record={line} rows={rows} />}
      />
    </PageWrapper>
  )
}

const order: Row<Usage>[] = [
  { label: '订单号', value: ({ sourceOrderCode }) => sourceOrderCode },
  { label: '关联店铺', value: ({ shopName }) => shopName },
  { label: '使用返利', value: ({ price }) => formatPrice({ price }) },
]

const rows: Row<RebateUsageLine>[] = [
  { label: '产品编码', value: ({ skuCode }) => skuCode },
  { label: '产品名称', value: ({ skuName }) => skuName },
  { label: '类目编码', value: ({ categoryCode }) => categoryCode },
  { label: '类目名称', value: ({ categoryName }) => categoryName },
  { label: '销售数量', value: ({ sourceSkuQty = '', sourceSkuUnit }) => `${sourceSkuQty}${sourceSkuUnit?.unitName ?? ''}` },
  { label: '销售金额', value: ({ sourceSkuAmt }) => formatPrice({ price: sourceSkuAmt?.value }) },
  { label: '使用返利', value: ({ changeAmt }) => formatPrice({ price: changeAmt?.value }) },
]
