type Shared = {
  /** The address of the mall that the link is for. */
  sharePathPrefix: string
  /** With it the link is for a group purchase, otherwise for an item. */
  orderId?: number | string
  itemId?: number | string
  skuId?: number | string
  shopId?: number | string
  /** Who shares: purchases through the link count for them. */
  userId?: number | string
  categoryId?: number | string
}

export function getQrUrl({ sharePathPrefix, orderId, itemId, skuId, shopId, userId, categoryId }: Shared) {
  if (orderId) return `${sharePathPrefix}/buyer/group/detail/${orderId}`
  const sharer = userId ? `?shareCode=${userId}:${itemId}${categoryId ? `&categoryId=${categoryId}` : ''}` : ''
  return `${sharePathPrefix}/items/${itemId}/${skuId}/${shopId}${sharer}`
}
