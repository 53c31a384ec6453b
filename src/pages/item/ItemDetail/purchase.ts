import { defineMessage, type Words } from '@/core/intl'

export type Obstacle = 'gift' | 'auction' | 'forbidden' | 'loading' | 'failed' | 'address' | 'price' | 'soldOut' | 'tooLittle'

/** What keeps the marked SKU from being ordered, in words for the buyer. */
export const obstacles: Record<Obstacle, Words> = {
  gift: defineMessage({
    id: 'item.actionBar.productIsGiftCantPurchased',
    defaultMessage: '当前商品为赠品，无法单独购买',
  }),
  auction: '商品正在竞价，不能直接购买',
  forbidden: defineMessage({ id: 'item.actionBar.notCantBuy', defaultMessage: '不支持购买操作' }),
  loading: defineMessage({ id: 'common.list.loading', defaultMessage: '正在加载...' }),
  failed: defineMessage({ id: 'common.list.retry', defaultMessage: '加载失败，点击重试' }),
  address: '请选择收货地址',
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

type Facts = {
  isGift: boolean
  isInAuction: boolean
  /** Somebody of this role orders in the mall. */
  isBuyer: boolean
  /** What the page knows is about the marked SKU at the current address. */
  isCurrent: boolean
  hasFailed: boolean
  hasAddress: boolean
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
export function obstacleTo(facts: Facts): Obstacle | undefined {
  const { isGift, isInAuction, isBuyer, isCurrent, hasFailed, hasAddress, isAuthPass, price, hasStore, stock, hasStock, step } =
    facts
  if (isGift) return 'gift'
  if (!isBuyer && !isInAuction) return 'forbidden'
  if (!isCurrent) return hasFailed ? 'failed' : 'loading'
  if (isInAuction) return 'auction'
  if (!hasAddress) return 'address'
  if (!isAuthPass) return 'forbidden'
  if (!price) return 'price'
  if (!hasStore || stock <= 0) return 'soldOut'
  return hasStock && stock >= step ? undefined : 'tooLittle'
}
