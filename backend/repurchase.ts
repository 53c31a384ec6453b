import { flag, id, list, number, record, text } from './arguments'
import { renderCart } from './cartRecord'
import { func } from './mall'
import { findOrder } from './orders/orderBook'
import { promotionChoice } from './pricing'
import { canChooseWarehouse } from './stock'

const state = record({
  id,
  isSelected: flag,
  storeHouseId: id.optional(),
  skuQty: number,
  selectShopCampaign: promotionChoice.optional(),
})

/** The goods of a past order as a separate cart. The page sends the state of every line, so nothing is stored. */
func(
  'domain_trade2b_RepurchaseTradeOrderFunc',
  { tradeOrderCode: text, cartLineList: list(state).optional() },
  ({ tradeOrderCode, cartLineList = [] }, caller) => {
    const order = findOrder(caller, tradeOrderCode)
    const lines = order.lines
      .filter(({ kind }) => kind === 'NORMAL')
      .map(line => {
        const shown = cartLineList.find(known => known.id === line.id)
        return {
          id: line.id,
          item: line.item,
          sku: line.sku,
          ownerId: caller.user.id,
          skuId: line.sku.id,
          quantity: shown?.skuQty ?? line.quantity,
          storeHouseId: canChooseWarehouse(caller.user) ? (shown?.storeHouseId ?? line.storeHouseId) : undefined,
          deliveryType: order.deliveryWay,
          addressId: order.address?.id,
          isSelected: shown?.isSelected ?? true,
          choice: shown?.selectShopCampaign,
        }
      })
    return renderCart(lines, caller)
  },
)
