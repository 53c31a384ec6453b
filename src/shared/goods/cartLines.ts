import { refresh } from '@/core/commonData'
import { request } from '@/core/request'
import type { MallAddress } from '@/shared/addresses/bookCalls'
import type { Unit } from '@/vocabulary/itemArithmetic'
import { forgetCartOrder } from './preOrder'

/** One SKU on its way into the cart. */
export type CartLineInput = {
  shop: { id?: number }
  shopSku: { id?: number }
  /** In sale units. */
  skuQty: number
  /** What one sale unit cost when the buyer put it in. */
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

/** Gives the lines that they became; none when nothing was put in. */
export const postAddCart = (lines: CartLineInput[]) =>
  request<{ id: number }[]>('/api/orvane/flow/domain_trade2b_BatchCreateCartLinesFlow', { method: 'POST', data: lines }).finally(
    cartGrew,
  )

/** After something has been put into the cart, or may have been: where the answer is lost, the number beside the cart tells. */
export function cartGrew() {
  void refresh('cartCount')
  forgetCartOrder()
}
