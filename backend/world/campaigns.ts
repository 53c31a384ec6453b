import type { Item } from './goods'

const day = 86400000

/** Discounts and the goods they apply to. Buyers claim coupons, while promotions apply to dealers automatically. */
export const createCampaigns = (now: number) => {
  const period = { startAt: now - 10 * day, endAt: now + 50 * day }
  return {
    coupons: [
      coupon(3001, { name: '建材焕新季', threshold: 2000, amount: 150, ...period }),
      coupon(3002, { name: '自营店专享', threshold: 800, amount: 60, shopId: 2001, ...period }),
      coupon(3003, { name: '板材门窗满减', threshold: 5000, amount: 400, shopId: 2002, ...period }),
      coupon(3004, { name: '涂料水电满减', threshold: 500, amount: 30, shopId: 2003, ...period }),
    ],
    /** Coupons from codes or a campaign, and those that are only found in wallets. */
    otherCoupons: [
      coupon(3011, { name: '开工季', threshold: 1000, amount: 80, startAt: now - 90 * day, endAt: now - 30 * day }),
      coupon(3012, { name: '新客专享', threshold: 100, amount: 10, startAt: now - 120 * day, endAt: now - 20 * day }),
      coupon(3013, { name: '年中大宗采购节', threshold: 500000, amount: 30000, ...period }),
      coupon(3014, { name: '下月施工季预热', threshold: 3000, amount: 260, startAt: now + 20 * day, endAt: now + 60 * day }),
      coupon(3015, { name: '老客回馈', threshold: 1000, amount: 9.5, isRate: true, ...period }),
      coupon(3016, { name: '开业礼券', threshold: 0, amount: 20, validDays: 7, ...period }),
      ...giveaway.map(([name, threshold, amount, categoryId], index) =>
        coupon(3101 + index, { name, threshold, amount, categoryId, campaignId: 6001, ...period }),
      ),
    ],
    promotions: [
      promotion(4001, 'IMMEDIATELY_REDUCE', '当期立减：每单位立减2元，限时供应', item => item.id % 6 === 0),
      promotion(4002, 'REACH_REDUCE', '达量立减：满100件每件再减1元', item => item.id % 3 !== 2),
      promotion(4003, 'FULL_GIFT', '买赠：每满50件赠同款1件', item => item.id % 4 === 0),
      promotion(4004, 'COMBINATION', '组合优惠：与辅料按比例同购享优惠', item => item.id % 5 === 1),
      promotion(4005, 'PRE_PROMOTION', '预促销：出厂价再优惠3%', item => item.id % 6 === 3),
    ].map(rule => ({ ...rule, ...period })),
    platform: platformCampaigns.map(campaign => ({ ...campaign, ...period })),
  }
}

/**
 * For all buyers, depending on the whole order. `from` is in cents or pieces; a level takes off cents or percent, or offers a
 * number of gifts.
 */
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
  {
    id: 5003,
    name: '满额任选赠品',
    counts: 'AMOUNT',
    takesOff: 'NOTHING',
    levels: [
      { from: 100000, off: 1 },
      { from: 500000, off: 2 },
    ],
    covers: (_: Item) => true,
  },
] as const

/** The gifts to choose from: the first SKU of each of these items. */
export const giftItemIds = [10011, 10018, 10073, 10096, 10113]

/** The coupons of campaign 6001. */
const giveaway: [name: string, threshold: number, amount: number, categoryId?: number][] = [
  ['装修节通用券', 1000, 50],
  ['装修节通用券', 3000, 180],
  ['装修节通用券', 10000, 800],
  ['瓷砖专享券', 600, 40, 101],
  ['瓷砖专享券', 2000, 160, 101],
  ['板材专享券', 800, 50, 102],
  ['板材专享券', 3000, 240, 102],
  ['涂料专享券', 500, 30, 103],
  ['涂料专享券', 1500, 110, 103],
  ['管材专享券', 300, 20, 106],
  ['管材专享券', 1200, 90, 106],
  ['辅料专享券', 200, 10, 104],
]

type Terms = {
  name: string
  /** In yuan, or in pieces if `countsPieces`. */
  threshold: number
  countsPieces?: boolean
  /** In yuan. For a rate, the remaining price in tenths. */
  amount: number
  isRate?: boolean
  startAt: number
  endAt: number
  /** Validity from the day of the claim, instead of fixed dates. */
  validDays?: number
  shopId?: number
  categoryId?: number
  /** The campaign that offers the coupon. */
  campaignId?: number
}

const coupon = (id: number, { shopId, categoryId, ...terms }: Terms) => ({
  id,
  benefitId: id + 100,
  group: shopId ? 'SHOP' : 'PLATFORM',
  tag: `${terms.threshold ? `满${terms.threshold}` : '立'}${terms.isRate ? `享${terms.amount}折` : `减${terms.amount}`}`,
  shopId,
  covers: (item: Item) =>
    (!shopId || shopId === item.shopId) && (!categoryId || String(item.categoryId).startsWith(String(categoryId))),
  ...terms,
})

type PromotionType = 'IMMEDIATELY_REDUCE' | 'REACH_REDUCE' | 'FULL_GIFT' | 'COMBINATION' | 'PRE_PROMOTION'

/** Excludes goods of a few yuan, whose price is too low for a discount. */
const promotion = (id: number, type: PromotionType, tag: string, covers: (item: Item) => boolean) => ({
  id,
  type,
  tag,
  covers: (item: Item) => covers(item) && item.skus.every(({ cents }) => cents >= 1000),
})
