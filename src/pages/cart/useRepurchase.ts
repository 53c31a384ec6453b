import { forgetCartOrder } from '@/shared/goods/preOrder'
import { useServerRender } from '@/shared/reading/useServerRender'
import { SHOP_TYPE } from '@/vocabulary/shops'
import { validLines, withLines } from './cartRows'
import { type CartLine, type CartRenderData, getRepurchase } from './service'
import { type CartSource, countSelected } from './useCart'

/** The goods of a past order. The backend stores no changes, so each request sends the state of every line. */
export function useRepurchase(tradeOrderCode: string): CartSource {
  const { change, ...cart } = useServerRender<CartRenderData>({
    load: shown => getRepurchase({ tradeOrderCode, cartLineList: shown && validLines(shown).map(stateOf) }),
  })
  const changeLines = (key: string, lines: CartLine[], changes: Partial<CartLine>, delay?: number) => {
    const ids = lines.map(({ id }) => id)
    forgetCartOrder()
    return change({ key: `${key} ${ids}`, delay, preview: cart => countSelected(withLines(cart, ids, changes)) })
  }
  return {
    ...cart,
    businessType: SHOP_TYPE.b2b,
    select: (lines, isSelected) => changeLines('select', lines, { isSelected }),
    setQuantity: (line, skuQty) => changeLines('quantity', [line], { skuQty, isAhead: true }, 500),
    setStorehouse: (line, storeHouseId) => changeLines('storehouse', [line], { storeHouseId }),
    setPromotion: (line, selectShopCampaign) => changeLines('promotion', [line], { selectShopCampaign }),
  }
}

const stateOf = ({ id, isSelected, storeHouseId, skuQty, selectShopCampaign: chosen }: CartLine) => ({
  id,
  isSelected: !!isSelected,
  storeHouseId,
  skuQty,
  selectShopCampaign: chosen && Object.keys(chosen).length ? chosen : undefined,
})
