type Shared = {
  /** The origin of the mall that the link opens. */
  sharePathPrefix: string
  /** If set, the link opens a group purchase instead of an item. */
  orderId?: number | string
  itemId?: number | string
  skuId?: number | string
  shopId?: number | string
  /** The user who shares the link and gets credit for purchases. */
  userId?: number | string
  categoryId?: number | string
}

/** The link encoded in a share QR code. */
export function getQrUrl({ sharePathPrefix, orderId, itemId, skuId, shopId, userId, categoryId }: Shared) {
  if (orderId) return `${sharePathPrefix}/buyer/group/detail/${encodeURIComponent(orderId)}`
  const query = new URLSearchParams()
  if (skuId) query.set('skuId', String(skuId))
  if (userId) query.set('shareCode', `${userId}:${itemId}`)
  if (userId && categoryId) query.set('categoryId', String(categoryId))
  return `${sharePathPrefix}/items/${shopId}/${itemId}${String(query) && `?${query}`}`
}

type Id = number | string

/** A link to an item that credits purchases to an affiliate. */
export const affiliateItemLink = (
  mall: string,
  { shopId, itemId, distributorId }: Partial<Record<'shopId' | 'itemId' | 'distributorId', Id>>,
) => `${mall}/items/${shopId}/${itemId}${distributorId ? `?dId=${encodeURIComponent(distributorId)}` : ''}`

/** A link to an affiliate's shop. */
export const affiliateShopLink = (mall: string, shopId: Id) =>
  `${mall}/distribution/shop/index?shopId=${encodeURIComponent(shopId)}`

/** An invitation to become an affiliate under the one who shares it. */
export const invitationLink = (mall: string, distributorId: Id = '') =>
  `${mall}/distribution/apply?distributorId=${encodeURIComponent(distributorId)}`
