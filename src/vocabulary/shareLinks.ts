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

/** A link to what somebody shares, as a QR code holds it. */
export function getQrUrl({ sharePathPrefix, orderId, itemId, skuId, shopId, userId, categoryId }: Shared) {
  if (orderId) return `${sharePathPrefix}/buyer/group/detail/${encodeURIComponent(orderId)}`
  const query = new URLSearchParams()
  if (skuId) query.set('skuId', String(skuId))
  if (userId) query.set('shareCode', `${userId}:${itemId}`)
  if (userId && categoryId) query.set('categoryId', String(categoryId))
  return `${sharePathPrefix}/items/${shopId}/${itemId}${String(query) && `?${query}`}`
}

type Id = number | string

/** An item by an affiliate: what is bought through the link counts for him. */
export const affiliateItemLink = (
  mall: string,
  { shopId, itemId, distributorId }: Partial<Record<'shopId' | 'itemId' | 'distributorId', Id>>,
) => `${mall}/items/${shopId}/${itemId}${distributorId ? `?dId=${encodeURIComponent(distributorId)}` : ''}`

/** An affiliate's own shop. */
export const affiliateShopLink = (mall: string, shopId: Id) =>
  `${mall}/distribution/shop/index?shopId=${encodeURIComponent(shopId)}`

/** To become an affiliate under the one who invites. */
export const invitationLink = (mall: string, distributorId: Id = '') =>
  `${mall}/distribution/apply?distributorId=${encodeURIComponent(distributorId)}`
