import { useState } from 'react'
import { Toast } from '@/kit/Toast'
import { RecordPage, type RecordSection } from '@/shared/cards/RecordPage'
import { openPreOrder } from '@/shared/goods/preOrder'
import { SelectWarehouse } from '@/shared/goods/SelectWarehouse'
import type { SaleStockEntry } from '@/shared/goods/saleStock'
import { useParams } from '@/shared/page/useParams'
import { useAction } from '@/shared/reading/useAction'
import { useRecord } from '@/shared/reading/useRecord'
import { delivery, saleQuantity } from './sections'
import { type CustomItemApply, getDetailById } from './service'

/** Orders a made-to-measure product in the quantity in which it was made. */
export default function CustomApplyOrder() {
  const { applyId = '' } = useParams('CustomApplyOrder')
  const [place, setPlace] = useState<SaleStockEntry>({})
  const request = useRecord({
    getData: async (id: typeof applyId) => {
      const found = await getDetailById(id)
      return found?.applyStatus === 'TO_TRADE' && found.customItemRelation?.shopSku?.id ? found : null
    },
    args: applyId,
    enabled: !!applyId,
    // It may have been ordered in the meantime.
    isOnShow: true,
  })
  const placeOrder = useAction(async ({ shop, receiveAddress, deliveryType, customItemRelation = {} }: CustomItemApply) => {
    if (!place.storeHouseId) return Toast.info('请选择发货地址')
    const line = {
      outLineId: Number(applyId),
      skuId: customItemRelation.sku?.id,
      shopSkuId: customItemRelation.shopSku?.id,
      skuQty: customItemRelation.saleQty ?? 0,
      tradeOrderLineBusinessType: 'NORMAL' as const,
      deliverStorehouseId: place.storeHouseId,
    }
    await openPreOrder(
      {
        customItemApplyOrderId: applyId,
        shopId: shop?.id,
        tradeType: 'DSM_CUSTOM_ITEM',
        orderCreatedFrom: 'ITEM_DETAIL',
        receiveAddress,
        deliveryWayDict: deliveryType,
        isAdvance: false,
        tradeOrderLineList: [line],
      },
      'customItem',
    )
  })
  const sections: RecordSection<CustomItemApply>[] = [
    {
      title: '关联产品',
      rows: [
        { label: '物料名称', value: ({ customItemRelation }) => customItemRelation?.sku?.outerName },
        { label: '数量', value: saleQuantity },
      ],
    },
    {
      ...delivery,
      rows: [
        ...delivery.rows,
        {
          label: '发货地区',
          value: ({ customItemRelation, receiveAddress }) => (
            <SelectWarehouse
              inForm
              shopSkuId={customItemRelation?.shopSku?.id}
              address={receiveAddress}
              storeInfo={place}
              updateWarehouse={setPlace}
              style={{ minHeight: 20 }}
            />
          ),
        },
      ],
    },
  ]
  return (
    <RecordPage
      title={{ id: 'user.customApply.order', defaultMessage: '定制申请单下单' }}
      of={request}
      emptyLabel="该申请单暂不能下单"
      sections={sections}
      foot={known => ({ label: '确定', busy: placeOrder.busy, press: () => placeOrder.run(known) })}
    />
  )
}
