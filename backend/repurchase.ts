import { renderCart } from './cart'
import { func } from './mall'
import { findOrder } from './orderBook'
import type { PromotionChoice } from './pricing'

type LineState = {
  id: number
  isSelected?: boolean
  storeHouseId?: number
  skuQty?: number
  selectShopCampaign?: PromotionChoice
}

/** The goods of an old order as a cart of their own: the page sends the state of every line, nothing is kept. */
func(
  'domain_trade2b_RepurchaseTradeOrderFunc',
  ({ tradeOrderCode, cartLineList }: { tradeOrderCode: string; cartLineList?: LineState[] }, caller) => {
    const order = findOrder(caller, tradeOrderCode)
    const lines = order.lines
      .filter(({ kind }) => kind === 'NORMAL')
      .map(({ id, item, sku, quantity, storeHouseId }) => {
        const state = cartLineList?.find(line => Number(line.id) === id)
        return {
          id,
          item,
          sku,
          accountId: caller.user.id,
          skuId: sku.id,
          quantity: Number(state?.skuQty ?? quantity),
          storeHouseId: Number(state?.storeHouseId ?? storeHouseId),
          deliveryType: order.deliveryWay,
          addressId: order.address?.id,
          isSelected: state?.isSelected ?? true,
          choice: state?.selectShopCampaign,
        }
      })
    return renderCart(lines, caller)
  },
)
