import type { Item } from './goods'

const day = 86400000

/** What the mall takes off, and from which goods. Coupons are claimed by a buyer, promotions apply by themselves to dealers. */
export const createCampaigns = (now: number) => {
  const period = { startAt: now - 10 * day, endAt: now + 50 * day }
  return {
    coupons: [
      coupon(3001, '建材焕新季', 2000, 150, period),
      coupon(3002, '自营店专享', 800, 60, period, 2001),
      coupon(3003, '板材门窗满减', 5000, 400, period, 2002),
      coupon(3004, '涂料水电满减', 500, 30, period, 2003),
    ],
    /** Only found in the wallets of those who claimed them in time. */
    pastCoupons: [
      coupon(3011, '开工季', 1000, 80, { startAt: now - 90 * day, endAt: now - 30 * day }),
      coupon(3012, '新客专享', 100, 10, { startAt: now - 120 * day, endAt: now - 20 * day }),
    ],
    promotions: [
      promotion(4001, 'IMMEDIATELY_REDUCE', '当期立减：每单位立减2元，限时供应', item => item.id % 3 === 0),
      promotion(4002, 'REACH_REDUCE', '达量立减：满100件每件再减1元', item => item.id % 3 !== 2),
      promotion(4003, 'FULL_GIFT', '买赠：每满50件赠同款1件', item => item.id % 4 === 0),
      promotion(4004, 'COMBINATION', '组合优惠：与辅料按比例同购享优惠', item => item.id % 5 === 1),
      promotion(4005, 'PRE_PROMOTION', '预促销：出厂价再优惠3%', item => item.id % 6 === 3),
    ].map(rule => ({ ...rule, ...period })),
    platform: platformCampaigns.map(campaign => ({ ...campaign, ...period })),
  }
}

/** For everybody, by what is ordered together. A level begins at so many cents or pieces and takes off cents or percents. */
const platformCampaigns = [
  {
    id: 5001,
    name: '建材满额立减',
    counts: 'AMOUNT',
    takesOff: 'CENTS',
    levels: [
      { from: 200000, off: 3000 },
      { from: 500000, off: 10000 },
      { from: 2000000, off: 50000 },
    ],
    covers: (_: Item) => true,
  },
  {
    id: 5002,
    name: '瓷砖满件折扣',
    counts: 'PIECES',
    takesOff: 'PERCENT',
    levels: [
      { from: 100, off: 2 },
      { from: 300, off: 5 },
    ],
    covers: (item: Item) => String(item.categoryId).startsWith('101'),
  },
] as const

type Period = { startAt: number; endAt: number }

const coupon = (id: number, name: string, threshold: number, amount: number, period: Period, shopId?: number) => ({
  id,
  benefitId: id + 100,
  group: shopId ? 'SHOP' : 'PLATFORM',
  name,
  threshold,
  amount,
  tag: `满${threshold}减${amount}`,
  shopId,
  covers: (item: Item) => !shopId || shopId === item.shopId,
  ...period,
})

type PromotionType = 'IMMEDIATELY_REDUCE' | 'REACH_REDUCE' | 'FULL_GIFT' | 'COMBINATION' | 'PRE_PROMOTION'

/** Goods of a few yuan take no part: the price would not bear it. */
const promotion = (id: number, type: PromotionType, tag: string, covers: (item: Item) => boolean) => ({
  id,
  type,
  tag,
  covers: (item: Item) => covers(item) && item.skus.every(({ cents }) => cents >= 1000),
})
