import type { Item } from './goods'

const day = 86400000

/** What the mall takes off, and from which goods. Coupons are claimed by a buyer, promotions apply by themselves to dealers. */
export const createCampaigns = (now: number) => {
  const period = { startAt: now - 10 * day, endAt: now + 50 * day }
  return {
    coupons: [
      {
        id: 3001,
        benefitId: 3101,
        group: 'PLATFORM',
        name: '建材焕新季',
        threshold: 2000,
        amount: 150,
        shopId: undefined,
        ...period,
      },
      {
        id: 3002,
        benefitId: 3102,
        group: 'SHOP',
        name: '自营店专享',
        threshold: 800,
        amount: 60,
        shopId: 2001,
        ...period,
      },
      {
        id: 3003,
        benefitId: 3103,
        group: 'SHOP',
        name: '板材门窗满减',
        threshold: 5000,
        amount: 400,
        shopId: 2002,
        ...period,
      },
      {
        id: 3004,
        benefitId: 3104,
        group: 'SHOP',
        name: '涂料水电满减',
        threshold: 500,
        amount: 30,
        shopId: 2003,
        ...period,
      },
    ].map(coupon => ({
      ...coupon,
      tag: `满${coupon.threshold}减${coupon.amount}`,
      covers: (item: Item) => !coupon.shopId || coupon.shopId === item.shopId,
    })),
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

type PromotionType = 'IMMEDIATELY_REDUCE' | 'REACH_REDUCE' | 'FULL_GIFT' | 'COMBINATION' | 'PRE_PROMOTION'

/** Goods of a few yuan take no part: the price would not bear it. */
const promotion = (id: number, type: PromotionType, tag: string, covers: (item: Item) => boolean) => ({
  id,
  type,
  tag,
  covers: (item: Item) => covers(item) && item.skus.every(({ cents }) => cents >= 1000),
})
