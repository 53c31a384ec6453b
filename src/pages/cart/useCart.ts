import { refresh } from '@/core/commonData'
import { useCommonPosition } from '@/shared/addresses/useCommonPosition'
import { useServerRender } from '@/shared/reading/useServerRender'
import type { SkuPromotionCampaign } from '@/vocabulary/linePromotions'
import { cartRows, linesOf } from './cartRows'
import {
  type CartLine,
  type CartRenderData,
  changeProductSku,
  clearInvalidProducts,
  deleteProducts,
  getCartRenderData,
  updateCartLineQuantity,
  updateCartLineStore,
  updateCheckStatus,
} from './service'

/** A cart and what can be done to it. Each change tells whether it worked. */
export type CartSource = Pick<ReturnType<typeof useServerRender<CartRenderData>>, 'state' | 'settled' | 'latest'> & {
  businessType: string
  select: (lines: CartLine[], isSelected: boolean) => Promise<boolean>
  setQuantity: (line: CartLine, quantity: number) => Promise<boolean>
  setStorehouse: (line: CartLine, storeHouseId?: number) => Promise<boolean>
  setPromotion: (line: CartLine, chosen: SkuPromotionCampaign) => Promise<boolean>
  /** Only where the cart is the buyer's own. */
  setSku?: (line: CartLine, skuId: number) => Promise<boolean>
  remove?: (lines: CartLine[]) => Promise<boolean>
  clearInvalid?: (lines: CartLine[]) => Promise<boolean>
}

/** The buyer's own cart, or what it holds of one shop. */
export function useCart({ shopId, businessType }: { shopId?: number | string; businessType: string }) {
  const { autoPosition } = useCommonPosition()
  const shop = shopId ? { id: Number(shopId) } : undefined
  const cart = useServerRender({
    load: () => getCartRenderData({ shop }),
    loadKey: `${autoPosition?.latitude},${autoPosition?.longitude}`,
    isStored: true,
  })

  const change: typeof cart.change = (send, key) => {
    // Who goes forward in the browser must not order the cart as it was.
    void refresh('preOrderCommonData', {})
    return cart.change(send, key)
  }

  const without = async (send: typeof deleteProducts, lines: CartLine[]) => {
    const worked = await change(() => send({ shop, businessType, cartLineList: lines.map(({ id }) => ({ id })) }))
    if (worked) void refresh('cartCount')
    return worked
  }

  const actions: Omit<CartSource, 'state' | 'settled' | 'latest'> = {
    businessType,
    // The backend expects all valid lines, and drops chosen gifts that are not sent along.
    select: (lines, isSelected) => {
      const ids = lines.map(({ id }) => id)
      return change(
        held =>
          updateCheckStatus({
            shop,
            businessType,
            cartLineList: validLines(held).map(line => ({
              id: line.id,
              isSelected: ids.includes(line.id) ? isSelected : !!line.isSelected,
              selectShopCampaign: hasChosenGifts(line) ? line.selectShopCampaign : undefined,
            })),
          }),
        `select ${ids}`,
      )
    },
    setPromotion: ({ id }, chosen) =>
      change(
        held =>
          updateCheckStatus({
            shop,
            businessType,
            cartLineList: validLines(held)
              .map(line => (line.id === id ? { ...line, selectShopCampaign: chosen } : line))
              .filter(line => line.id === id || hasChosenGifts(line))
              .map(line => ({ id: line.id, selectShopCampaign: line.selectShopCampaign, isSelected: !!line.isSelected })),
          }),
        `promotion ${id}`,
      ),
    setQuantity: ({ id }, skuQty) =>
      change(() => updateCartLineQuantity({ shop, cartLineList: [{ skuQty, id }] }), `quantity ${id}`),
    setStorehouse: ({ id }, storeHouseId) =>
      change(() => updateCartLineStore({ shop, cartLineList: [{ storeHouseId, id }] }), `storehouse ${id}`),
    setSku: ({ id }, skuId) =>
      change(() => changeProductSku({ shop, businessType, cartLineList: [{ id, sku: { id: skuId } }] }), `sku ${id}`),
    remove: lines => without(deleteProducts, lines),
    clearInvalid: lines => without(clearInvalidProducts, lines),
  }
  return { ...cart, ...actions }
}

const validLines = (cart?: CartRenderData) => linesOf(cartRows(cart), true)
const hasChosenGifts = ({ selectShopCampaign }: CartLine) => !!selectShopCampaign?.changeGiftList
