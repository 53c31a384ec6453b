import { defineMessage, type Words } from '@/core/intl'
import { isUsable } from '@/shared/addresses/bookCalls'
import type { DeliveryPlace } from '@/shared/addresses/deliveryPlace'
import { getDeliveryTypesByRole } from '@/vocabulary/deliveryTypes'
import {
  alignQuantity,
  getCanSaleQty,
  getPriceByDeliveryType,
  hasStockFor,
  numberIn,
  orderLimits,
} from '@/vocabulary/itemArithmetic'
import { SKU_STATUS_TYPE } from '@/vocabulary/items'
import { isBuyer, type Role } from '@/vocabulary/roles'
import { type AuctionPhase, auctionPhase } from './auctionPhase'
import type { ItemDynamicData } from './itemSkus'
import { canSend, type SaleStockEntry } from './saleStock'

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

/** What keeps a SKU from being ordered, in words for the buyer. */
export const obstacles: Record<Obstacle, Words> = {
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

export type Wish = {
  item?: { itemTypeDict?: string; itemStatusDict?: string }
  sku?: { skuStatusDict?: string }
  /** On what terms the SKU is sold at the address. */
  offer: ItemDynamicData
  /** They are those of this SKU at this address. */
  isCurrent: boolean
  hasFailed: boolean
  role: Role | undefined
  address: DeliveryPlace
  now: number
  /** What the buyer has chosen himself: how it is delivered, from where, and how many. */
  way?: string
  storeId?: number
  asked?: number
}

/** Whether a SKU may be ordered, and if not, why; how, from where, how many and for how much. Whatever sells or offers asks here. */
export function termsOf({ item, sku, offer, role, address, now, way, storeId, asked, ...state }: Wish) {
  const ways = getDeliveryTypesByRole(role)
  const method = ways.find(({ value }) => value === way) ?? ways[0]
  const phase = auctionPhase(offer.auctionActivityBO, now)
  // An offer binds to the sale price, however it is delivered.
  const price = phase ? numberIn(offer.skuPrc?.salePrc) : getPriceByDeliveryType(offer.skuPrc, method?.value)

  const { stock, ...supply } = supplyOf(offer, item?.itemStatusDict === 'FROZEN', storeId, asked)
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
 * From where a SKU comes, and how many. Who has not chosen a warehouse may order what the fullest has, and gets it from the
 * first that has as many.
 */
function supplyOf(offer: ItemDynamicData, isFrozen: boolean, storeId?: number, asked = 0) {
  const stores = offer.storeInfo?.saleStockList ?? []
  const chosen = stores.find(({ storeHouseId }) => storeHouseId && storeHouseId === storeId)
  const able = chosen ? [chosen] : stores.some(canSend) ? stores.filter(canSend) : stores
  const [fullest] = [...able].sort((a, b) => heldBy(b) - heldBy(a))
  /** How many may be ordered: more than there are where the warehouse allows it. */
  const stock = isFrozen ? 0 : getCanSaleQty(offer, fullest?.storeHouseId)
  const hasStock = hasStockFor(offer, stock)
  const limits = orderLimits(offer, stock)
  const quantity = alignQuantity(asked, limits)
  const hasAll = (held: number) => hasStockFor(offer, held) && orderLimits(offer, held).max >= quantity
  const store = able.find(entry => hasAll(heldBy(entry))) ?? fullest
  return { stores, store, stock, inStock: Math.min(stock, heldBy(fullest)), hasStock, limits, quantity }
}

const heldBy = ({ canSaleQty = 0 }: SaleStockEntry = {}) => canSaleQty

type Facts = {
  isGift: boolean
  phase?: AuctionPhase['kind']
  /** Somebody of this role orders in the mall. */
  isBuyer: boolean
  /** What is known is about the marked SKU at the current address. */
  isCurrent: boolean
  hasFailed: boolean
  isOffSale: boolean
  hasAddress: boolean
  isUnderAudit: boolean
  /** The mall sells it to this buyer, there. */
  isAuthPass: boolean
  price?: number
  /** There is a warehouse to send it from. */
  hasStore: boolean
  stock: number
  /** It covers the smallest order. */
  hasStock: boolean
  step: number
}

/** The first thing in the way of an order; nothing when the SKU may be ordered. */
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
