import { defineMessage, type Translatable } from '@/core/intl'
import { isUsable } from '@/shared/addresses/bookCalls'
import type { DeliveryPlace } from '@/shared/addresses/deliveryPlace'
import { getDeliveryTypesByRole } from '@/vocabulary/deliveryTypes'
import {
  alignQuantity,
  getCanSaleQty,
  getPriceByDeliveryType,
  hasStockFor,
  moneyValue,
  orderLimits,
} from '@/vocabulary/itemArithmetic'
import { SKU_STATUS_TYPE } from '@/vocabulary/items'
import { isBuyer, type Role } from '@/vocabulary/roles'
import { type AuctionPhase, auctionPhase } from './auctionPhase'
import type { ItemDynamicData } from './itemSkus'
import { canShip, type SaleStockEntry } from './saleStock'

type Obstacle =
  | 'gift'
  | 'auction'
  | 'preheating'
  | 'forbidden'
  | 'offSale'
  | 'loading'
  | 'failed'
  | 'address'
  | 'audit'
  | 'price'
  | 'soldOut'
  | 'tooLittle'

/** The buyer's message for each reason why a SKU cannot be ordered. */
export const obstacleTexts: Record<Obstacle, Translatable> = {
  gift: defineMessage({
    id: 'item.actionBar.productIsGiftCantPurchased',
    defaultMessage: '当前商品为赠品，无法单独购买',
  }),
  auction: '商品正在竞价，不能直接购买',
  preheating: '商品即将竞价，不能直接购买',
  forbidden: defineMessage({ id: 'item.actionBar.notCantBuy', defaultMessage: '不支持购买操作' }),
  offSale: '该规格暂不可售，请选择其他规格',
  loading: defineMessage({ id: 'common.list.loading', defaultMessage: '正在加载...' }),
  failed: defineMessage({ id: 'common.list.retry', defaultMessage: '加载失败，点击重试' }),
  address: '请选择收货地址',
  audit: '收货地址审核中，请更换收货地址',
  price: defineMessage({ id: 'trade.itemDetail.invalid.price', defaultMessage: '价格不可见' }),
  soldOut: defineMessage({
    id: 'item.actionBar.soldOutCantBuy',
    defaultMessage: '当前地区该商品已售罄，请选择其他规格',
  }),
  tooLittle: defineMessage({
    id: 'item.actionBar.stockOutCantBuy',
    defaultMessage: '当前地区该商品库存不足，请选择其他规格',
  }),
}

export type PurchaseRequest = {
  item?: { itemTypeDict?: string; itemStatusDict?: string }
  sku?: { skuStatusDict?: string }
  /** Price and stock at the address. */
  offer: ItemDynamicData
  /** `offer` belongs to the selected SKU and address, not to the previous ones. */
  isCurrent: boolean
  hasFailed: boolean
  role: Role | undefined
  address: DeliveryPlace
  now: number
  /** The buyer's own choices: delivery type, warehouse and quantity. */
  way?: string
  storeId?: number
  asked?: number
}

/**
 * Whether a SKU can be ordered, and if not, why. Also returns its delivery types, warehouses, quantity limits and price.
 * Everything that sells goods uses this.
 */
export function purchaseTermsOf({ item, sku, offer, role, address, now, way, storeId, asked, ...state }: PurchaseRequest) {
  const ways = getDeliveryTypesByRole(role)
  const method = ways.find(({ value }) => value === way) ?? ways[0]
  const phase = auctionPhase(offer.auctionActivityBO, now)
  // Auctions always use the sale price, whatever the delivery type.
  const price = phase ? moneyValue(offer.skuPrc?.salePrc) : getPriceByDeliveryType(offer.skuPrc, method?.value)

  const { stock, ...supply } = supplyOf(offer, item?.itemStatusDict === 'FROZEN', state.isCurrent, storeId, asked)
  const obstacle = obstacleTo({
    isGift: item?.itemTypeDict === 'GIFT',
    phase: phase?.kind,
    isBuyer: !role || isBuyer(role),
    ...state,
    isOffSale: [sku?.skuStatusDict, offer.skuStatusDict].includes(SKU_STATUS_TYPE.DISABLED),
    hasAddress: !!address.id,
    isUnderAudit: !isUsable(address),
    isAuthPass: !!offer.isAuthPass,
    price,
    hasStore: !!supply.store?.storeHouseId,
    stock,
    hasStock: supply.hasStock,
    step: supply.limits.step,
  })
  return { obstacle, phase, ways, method, price, ...supply }
}

/**
 * Selects the warehouse and the quantity. Without a chosen warehouse, the largest stock sets the limit, and the first
 * warehouse with enough stock ships.
 */
function supplyOf(offer: ItemDynamicData, isFrozen: boolean, isCurrent: boolean, storeId?: number, asked = 0) {
  const stores = offer.storeInfo?.saleStockList ?? []
  const chosen = stores.find(({ storeHouseId }) => storeHouseId && storeHouseId === storeId)
  const candidates = chosen ? [chosen] : stores.some(canShip) ? stores.filter(canShip) : stores
  const [fullest] = [...candidates].sort((a, b) => stockIn(b) - stockIn(a))
  /** The quantity that can be ordered. Exceeds the stock if the warehouse allows it. */
  const stock = isFrozen ? 0 : getCanSaleQty(offer, fullest?.storeHouseId)
  const hasStock = hasStockFor(offer, stock)
  // The stock of the previous SKU or address must not limit a quantity that is entered while the new one loads.
  const limits = orderLimits(offer, isCurrent ? stock : Number.MAX_SAFE_INTEGER)
  const quantity = alignQuantity(asked, limits)
  const hasEnough = (held: number) => hasStockFor(offer, held) && orderLimits(offer, held).max >= quantity
  const store = candidates.find(entry => hasEnough(stockIn(entry))) ?? fullest
  return { stores, store, stock, inStock: Math.min(stock, stockIn(fullest)), hasStock, limits, quantity }
}

const stockIn = ({ canSaleQty = 0 }: SaleStockEntry = {}) => canSaleQty

type Facts = {
  isGift: boolean
  phase?: AuctionPhase['kind']
  /** The buyer's role may order. */
  isBuyer: boolean
  /** The data belongs to the selected SKU and address. */
  isCurrent: boolean
  hasFailed: boolean
  isOffSale: boolean
  hasAddress: boolean
  isUnderAudit: boolean
  /** The backend allows this buyer to purchase it at this address. */
  isAuthPass: boolean
  price?: number
  /** A warehouse can ship it. */
  hasStore: boolean
  stock: number
  /** The stock covers the minimum order. */
  hasStock: boolean
  step: number
}

/** The first reason why the SKU cannot be ordered; undefined if it can. */
export function obstacleTo({ phase, price, stock, step, ...is }: Facts): Obstacle | undefined {
  if (is.isGift) return 'gift'
  if (!is.isBuyer && !phase) return 'forbidden'
  if (!is.isCurrent) return is.hasFailed ? 'failed' : 'loading'
  if (phase) return phase === 'preheating' ? 'preheating' : 'auction'
  if (is.isOffSale) return 'offSale'
  if (!is.hasAddress) return 'address'
  if (!is.isAuthPass) return is.isUnderAudit ? 'audit' : 'forbidden'
  if (!price) return 'price'
  if (!is.hasStore || stock <= 0) return 'soldOut'
  return is.hasStock && stock >= step ? undefined : 'tooLittle'
}
