import { refetch } from '@/core/commonData'
import { request } from '@/core/request'
import type { MallAddress } from '@/shared/addresses/bookCalls'
import { trackChange } from '@/shared/reading/useServerRender'
import type { Unit } from '@/vocabulary/itemArithmetic'
import { forgetCartOrder } from './preOrder'

declare module '@/core/commonData' {
  interface CommonDataEntries {
    /** Number of changes on the cart page. They may finish after the user has left it. */
    cartChanges: number
  }
}

export type CartLineInput = {
  shop: { id?: number }
  shopSku: { id?: number }
  /** In sale units. */
  skuQty: number
  /** The price per sale unit when it was added. */
  snapshotPrc: { value?: number }
  deliveryTypeDict?: string
  address?: Partial<MallAddress>
  storeHouseId?: number
  saleUnit: Unit
  salePrcUnit: Unit
  isAdvance?: boolean
}

type Purchase = Partial<Omit<CartLineInput, 'shop' | 'shopSku' | 'skuQty' | 'snapshotPrc'>> & {
  shopId?: number
  shopSkuId?: number
  quantity: number
  price?: number
}

export const toCartLine = ({ shopId, shopSkuId, quantity, price, saleUnit, salePrcUnit, ...rest }: Purchase): CartLineInput => ({
  shop: { id: shopId },
  shopSku: { id: shopSkuId },
  skuQty: quantity,
  snapshotPrc: { value: price },
  saleUnit: saleUnit ?? {},
  salePrcUnit: salePrcUnit ?? {},
  ...rest,
})

/** Resolves to the new lines, or to none if nothing was added. */
export const postAddCart = (lines: CartLineInput[]) => createCartLines('domain_trade2b_BatchCreateCartLinesFlow', lines)

export function createCartLines(operation: string, lines: object[]) {
  // Not after the response: on a slow network the buyer may already be confirming the next order.
  forgetCartOrder()
  // The lines may have been created even if the request has failed.
  return trackChange(request<{ id: number }[]>(`/api/orvane/flow/${operation}`, { method: 'POST', data: lines })).finally(
    () => void refetch(['cartCount']),
  )
}
