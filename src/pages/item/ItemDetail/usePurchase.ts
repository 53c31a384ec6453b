import { Keyboard } from 'react-native'
import { SessionManage, trackEvent } from '@/core/analytics'
import { useIntl } from '@/core/intl'
import { Toast } from '@/kit/Toast'
import { postAddCart, toCartLine } from '@/shared/goods/cartLines'
import { openPreOrder } from '@/shared/goods/preOrder'
import { useAction } from '@/shared/reading/useAction'
import type { ItemDetail } from './useItemDetail'

/** The order buttons of the sheet, for the selected SKU. `close` closes the sheet. */
export function usePurchase(detail: ItemDetail, close: () => void) {
  const { formatMessage } = useIntl()
  const { item, sku, offer, price, quantity, store, address, method } = detail
  const deliveryWay = method?.value

  const addCart = useAction(
    async () => {
      const line = toCartLine({
        shopId: item.shopId,
        shopSkuId: sku?.shopSkuId,
        quantity,
        price,
        deliveryTypeDict: deliveryWay,
        address,
        storeHouseId: store?.storeHouseId,
        saleUnit: offer.saleUnit,
        salePrcUnit: offer.salePrcUnit,
        isAdvance: offer.isAdvance,
      })
      Keyboard.dismiss()
      const lines = await postAddCart([line])
      if (!lines?.length) {
        Toast.fail(formatMessage({ id: 'item.actionBar.addCartFailed', defaultMessage: '加入购物车失败，请重试' }))
        return
      }
      close()
      trackEvent({
        eventId: 'Um_Event_addShoppingCart',
        args: {
          Um_Key_AddQuantity: String(quantity),
          Um_Key_SalePrice: String(sku?.originalPrice ?? ''),
          Um_Key_ActivityPrice: String(price ?? ''),
          Um_Key_SkuID: String(sku?.id ?? ''),
          Um_key_ShopID: String(item.shopId ?? ''),
          Um_Key_GoodsID: String(item.id),
          Um_Key_ElementInfo: SessionManage.element.Um_Key_ElementInfo ?? '',
          Um_Key_ComponentType: SessionManage.element.Um_Key_ComponentType ?? '',
        },
      })
      Toast.success(formatMessage({ id: 'trade.payResult.addShoppingSuccess', defaultMessage: '加入购物车成功' }), 1)
    },
    { isCounted: true },
  )

  const buyNow = useAction(async () => {
    // The quantity beyond the stock needs a separate order.
    const { canSaleQty = 0 } = store ?? {}
    if (offer.storeInfo?.isCanOverSale && canSaleQty > 0 && quantity > canSaleQty) {
      const unit = offer.saleUnit?.unitName ?? ''
      Toast.info(`下单数量${quantity}${unit}，最大库存数${canSaleQty}${unit}，超出部分请分开下单`)
      return
    }
    close()
    await openPreOrder(
      {
        shopId: item.shopId,
        orderCreatedFrom: 'ITEM_DETAIL',
        receiveAddress: address,
        deliveryWayDict: deliveryWay,
        isAdvance: offer.isAdvance ?? false,
        tradeOrderLineList: [
          {
            outLineId: sku?.shopSkuId ?? 0,
            shopSkuId: sku?.shopSkuId,
            skuId: offer.skuId,
            skuPrice: price,
            skuQty: quantity,
            tradeOrderLineBusinessType: 'NORMAL',
            deliverStorehouseId: store?.storeHouseId,
          },
        ],
      },
      'itemDetail',
    )
  })

  return { addCart, buyNow }
}
