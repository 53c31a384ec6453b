/** What product cards show unless their design says otherwise. */
export const defaultPriceOptions = { showLowPrice: true, showHighPrice: true, decimal: 2, formatOptions: {} }
export const defaultImageOptions = { showPromotion: true, cdnOptions: {} }

/** Campaigns that a product card names, with their colour as red, green and blue. */
export const promotionEnum: Record<string, { title: string; color: string }> = {
  presell: { title: '预售中', color: '249, 189, 16' },
  simple: { title: '直降中', color: '126, 77, 191' },
}

type Promoted = { activities?: readonly { code?: string }[] | null } | null

/** The campaign that a product card names. */
export function getItemActivity(item?: Promoted) {
  const activity = item?.activities?.find(({ code }) => code && Object.hasOwn(promotionEnum, code))
  return activity ? { activityType: activity.code } : {}
}

export const getCoupons = (item?: Promoted) => item?.activities?.find(({ code }) => code === 'coupon') ?? []
