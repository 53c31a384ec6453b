import { refetch, refresh, useCommonData } from '@/core/commonData'
import { currentUser, isSameUser } from '@/core/session'
import { placeKey } from '@/shared/addresses/deliveryPlace'
import type { SkuRecord } from '@/shared/goods/itemSkus'
import { forgetCartOrder } from '@/shared/goods/preOrder'
import { useServerRender } from '@/shared/reading/useServerRender'
import type { SkuPromotionCampaign } from '@/vocabulary/linePromotions'
import { selectedLines, validLines, withLines } from './cartRows'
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

type Rendered = ReturnType<typeof useServerRender<CartRenderData>>
type Change = Parameters<Rendered['change']>[0]

/** A cart and its actions. Changes are optimistic, and resolve to whether they succeeded. */
export type CartSource = Omit<Rendered, 'change'> & {
  businessType: string
  select: (lines: CartLine[], isSelected: boolean) => Promise<boolean>
  setQuantity: (line: CartLine, quantity: number) => Promise<boolean>
  setStorehouse: (line: CartLine, storeHouseId?: number) => Promise<boolean>
  setPromotion: (line: CartLine, chosen: SkuPromotionCampaign) => Promise<boolean>
  /** Only for the buyer's own cart. */
  setSku?: (line: CartLine, sku: Pick<SkuRecord, 'id' | 'attributes'>) => Promise<boolean>
  remove?: (lines: CartLine[]) => Promise<boolean>
  clearInvalid?: (lines: CartLine[]) => Promise<boolean>
}

/** The buyer's cart, or only the goods of one shop. */
export function useCart({ shopId, businessType }: { shopId?: number | string; businessType: string }): CartSource {
  const { deliveryAddress } = useCommonData()
  const load = async () => {
    const cart = await getCartRenderData({ shop: shopId ? { id: Number(shopId) } : undefined })
    // An empty cart may be a guest's: the backend does not report that a session has ended.
    if (currentUser() && !cart.cartGroup?.totalLineCnt) void isSameUser()
    return cart
  }
  const { change: changeRender, ...cart } = useServerRender({
    load,
    loadKey: placeKey(deliveryAddress),
    isStored: true,
  })

  const change = async ({ send, ...options }: Change & { send: NonNullable<Change['send']> }) => {
    forgetCartOrder()
    const hasSucceeded = await changeRender({
      ...options,
      // The response contains the goods of all shops.
      send: async shown => {
        const answer = await send(shown)
        return answer && shopId ? load() : answer
      },
    })
    void refresh('cartChanges', (count = 0) => count + 1)
    return hasSucceeded
  }

  const removeLines = async (send: typeof deleteProducts, lines: CartLine[]) => {
    const hasSucceeded = await change({ send: () => send({ businessType, cartLineList: lines.map(({ id }) => ({ id })) }) })
    if (hasSucceeded) void refetch(['cartCount'])
    return hasSucceeded
  }

  return {
    ...cart,
    businessType,
    // The backend expects all valid lines, and drops chosen gifts that are not sent along.
    select: (lines, isSelected) => {
      const ids = lines.map(({ id }) => id)
      return change({
        key: `select ${ids}`,
        preview: cart => countSelected(withLines(cart, ids, { isSelected })),
        send: cart => updateCheckStatus({ businessType, cartLineList: validLines(cart).map(choiceOf) }),
      })
    },
    setPromotion: ({ id }, chosen) =>
      change({
        key: `promotion ${id}`,
        preview: cart => withLines(cart, [id], { selectShopCampaign: chosen }),
        send: cart => {
          const lines = validLines(cart).filter(line => line.id === id || hasChosenGifts(line))
          return updateCheckStatus({
            businessType,
            cartLineList: lines.map(line => ({ ...choiceOf(line), selectShopCampaign: line.selectShopCampaign })),
          })
        },
      }),
    setQuantity: ({ id }, skuQty) =>
      change({
        key: `quantity ${id}`,
        delay: 500,
        preview: cart => withLines(cart, [id], { skuQty, isAhead: true }),
        send: () => updateCartLineQuantity({ cartLineList: [{ skuQty, id }] }),
      }),
    setStorehouse: ({ id }, storeHouseId) =>
      change({ key: `storehouse ${id}`, send: () => updateCartLineStore({ cartLineList: [{ storeHouseId, id }] }) }),
    setSku: ({ id, skuJson }, { id: skuId, attributes }) =>
      change({
        key: `sku ${id}`,
        preview: cart => withLines(cart, [id], { sku: { id: skuId }, skuJson: { ...skuJson, attributes }, isAhead: true }),
        send: () => changeProductSku({ businessType, cartLineList: [{ id, sku: { id: skuId } }] }),
      }),
    remove: lines => removeLines(deleteProducts, lines),
    clearInvalid: lines => removeLines(clearInvalidProducts, lines),
  }
}

/** Updates the number of selected lines without a request. */
export const countSelected = (cart: CartRenderData): CartRenderData => ({
  ...cart,
  cartSummary: { ...cart.cartSummary, selectedItemQty: selectedLines(cart).length },
})

const hasChosenGifts = ({ selectShopCampaign }: CartLine) => !!selectShopCampaign?.changeGiftList
const choiceOf = (line: CartLine) => ({
  id: line.id,
  isSelected: !!line.isSelected,
  selectShopCampaign: hasChosenGifts(line) ? line.selectShopCampaign : undefined,
})
