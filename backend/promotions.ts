import { startOfDay } from 'date-fns/startOfDay'
import type { PromotionCampaign } from '@/pages/promotions/service'
import { id, oneOf, paged, period, text } from './arguments'
import { type Caller, type FieldsReadOf, func, page, records, refuse } from './mall'
import { giftsOf } from './pricing'
import { dealers, excludedItems, matches, placesOf, type ScopeKind, scopesOf } from './ruleScopes'
import type { Item } from './world/goods'
import type { World } from './world/world'

const day = 86400000
const types = ['IMMEDIATELY_REDUCE', 'REACH_REDUCE', 'FULL_GIFT', 'COMBINATION', 'PRE_PROMOTION'] as const
type Type = (typeof types)[number]

const fixed = { matchRuleType: 'MATCH_BY_SINGLE_LINE', discountType: 'FIX_AMOUNT_DISCOUNT', unit: { unitName: '件' } }
const percent = { ...fixed, discountType: 'PERCENT_DISCOUNT', campaignPriceType: 'FACTORY_PRICE' }
const ofTotal = { ...fixed, matchRuleType: 'MATCH_BY_GROUP', discountType: 'TOTAL_SALES_DISCOUNT' }
const ladderRuleList = [
  { ladderBeginCount: 0, ladderEndCount: 100, ladderDiscountQuota: 2 },
  { ladderBeginCount: 100, ladderEndCount: 500, ladderDiscountQuota: 3.5 },
  { ladderBeginCount: 500, ladderEndCount: 5000, ladderDiscountQuota: 5 },
]

/** Terms of the current promotions, matching the calculated prices. */
export const termsNow = {
  IMMEDIATELY_REDUCE: { immediatelyReduceRule: { ...fixed, ruleType: 'ONCE', discountQuota: 2 } },
  REACH_REDUCE: {
    reachReduceRule: { ...fixed, assessType: 'SALES_VOLUME_ASSESS', ruleType: 'ONCE', reachSalesCount: 100, discountQuota: 1 },
  },
  FULL_GIFT: {
    giftRule: {
      ...fixed,
      giftConditionType: 'SALES_VOLUME_ASSESS',
      ruleType: 'CYCLE',
      reachSalesCount: 50,
      giftIsMain: true,
      giveSkuCount: 1,
      giftDeliveryWay: 'PS_BIG_CAR',
    },
  },
  COMBINATION: {
    combinationRule: {
      ...fixed,
      bundlingRatio: '2:1',
      mainSkuDiscountAmount: 3,
      bindSkuDiscountAmount: 1,
      bindUnit: { unitName: '袋' },
    },
  },
  PRE_PROMOTION: {
    prePromotionRule: {
      ...percent,
      discountReachType: 'SALES_VOLUME_STATISTICS',
      discountReachCondition: 1000,
      clientStatisticType: 'SINGLE',
      discountQuota: 3,
    },
  },
}

/** Terms of past promotions, one of each type. */
function otherTerms(world: World): [name: string, type: Type, terms: object][] {
  const gifts = world.items.slice(70, 74).map((item, index) => giftOf(item, index + 1))
  const gift = {
    ...fixed,
    giftConditionType: 'SALES_DELIVERY_ASSESS',
    isLimitOrderDate: true,
    orderStartDate: world.openedAt - 80 * day,
    orderEndDate: world.openedAt - 20 * day,
    giftDeliveryWay: 'PS_SMALL_CAR',
    reachSalesCount: 200,
    giftIsMain: false,
  }
  const limited = {
    joinCampaignCondition: 'TOTAL_DISCOUNT_AMOUNT_LIMIT',
    joinCampaign: 500000,
    restrictedCondition: 'TOTAL_DISCOUNT_COUNT_LIMIT',
    singleUpperLimit: 200,
    countLimitUnit: { unitName: '件' },
  }
  return [
    [
      '工程备货限量立减',
      'IMMEDIATELY_REDUCE',
      { immediatelyReduceRule: { ...percent, ...limited, ruleType: 'ONCE', discountQuota: 15 } },
    ],
    ['整单阶梯立减', 'IMMEDIATELY_REDUCE', { immediatelyReduceRule: { ...ofTotal, ruleType: 'STAIR', ladderRuleList } }],
    [
      '板材达量阶梯立减',
      'REACH_REDUCE',
      { reachReduceRule: { ...percent, assessType: 'SALES_AMOUNT_ASSESS', ruleType: 'STAIR', ladderRuleList } },
    ],
    [
      '瓷砖阶梯买赠',
      'FULL_GIFT',
      {
        giftRule: {
          ...gift,
          ruleType: 'STAIR',
          ladderRuleList,
          giftItemList: gifts,
          giftAssembleTO: {
            data: [
              { desc: '满100件', stage: gifts.slice(0, 1) },
              { desc: '满500件', stage: gifts.slice(1, 4) },
            ],
          },
        },
      },
    ],
    [
      '同款阶梯加赠',
      'FULL_GIFT',
      { giftRule: { ...gift, isLimitOrderDate: false, giftIsMain: true, ruleType: 'STAIR', ladderRuleList } },
    ],
    ['开工大吉买赠', 'FULL_GIFT', { giftRule: { ...gift, ruleType: 'ONCE', giftItemList: gifts.slice(0, 2) } }],
    [
      '瓷砖与瓷砖胶组合优惠',
      'COMBINATION',
      {
        combinationRule: {
          ...percent,
          bundlingRatio: 12,
          mainSkuDiscountAmount: 5,
          bindSkuDiscountAmount: 8,
          bindUnit: { unitName: '袋' },
        },
      },
    ],
    [
      '区域联动提前优惠',
      'PRE_PROMOTION',
      {
        prePromotionRule: {
          ...fixed,
          discountReachType: 'SALES_AMOUNT_STATISTICS',
          discountReachCondition: 300000,
          clientStatisticType: 'AREA',
          deductDealer: dealers.slice(0, 2).map(entityName => ({ entityName })),
          discountQuota: 4,
        },
      },
    ],
  ]
}

const giftOf = ({ name, skus, saleUnit }: Item, giveSkuCount: number) => ({
  name,
  giveSkuCount,
  giftUnit: saleUnit,
  giveSkuBO: {
    skuCode: String(skus[0]?.skuId),
    name,
    outerCode: `WL${skus[0]?.skuId}`,
    outerName: `${name}（赠品装）`,
    saleUnit,
    salePrcUnit: saleUnit,
  },
})

type Campaign = {
  id: number
  name: string
  remark: string
  type: Type
  terms: object
  items: Item[]
  startAt: number
  endAt: number
  /** Otherwise only for dealers. */
  isForAll?: boolean
}

/** The newest first. */
const rounds = ['第三期', '第二期', '第一期']

const campaigns = records((world): Campaign[] =>
  [...campaignsNow(world), ...platformCampaigns(world), ...pastCampaigns(world)].map(campaign => ({
    ...campaign,
    startAt: startOfDay(campaign.startAt).getTime(),
  })),
)

const campaignsNow = (world: World) =>
  world.campaigns.promotions.map(({ tag, covers, ...promotion }) => {
    const [name = '', remark = ''] = tag.split('：')
    return { ...promotion, name, remark, terms: termsNow[promotion.type], items: world.items.filter(covers) }
  })

/** Discounts and gifts for the whole order, depending on its value or number of pieces. */
const platformCampaigns = (world: World) =>
  world.campaigns.platform.map(({ id: campaignId, name, counts, takesOff, levels, covers, startAt, endAt }) => {
    const isByWorth = counts === 'AMOUNT'
    const inUnits = (count?: number) => (count && isByWorth ? count / 100 : count)
    const rule = {
      ...(takesOff === 'PERCENT' ? ofTotal : fixed),
      matchRuleType: 'MATCH_BY_GROUP',
      unit: { unitName: '单' },
      ruleType: 'STAIR',
      ladderRuleList: levels.map(({ from, off }, index) => ({
        ladderBeginCount: inUnits(from),
        ladderEndCount: inUnits(levels[index + 1]?.from),
        ladderDiscountQuota: takesOff === 'CENTS' ? off / 100 : off,
      })),
    }
    const condition = isByWorth ? 'SALES_AMOUNT_ASSESS' : 'SALES_VOLUME_ASSESS'
    const gifts = giftsOf(world).map(({ item }) => giftOf(item, 1))
    const data = levels.map(({ from, off }) => ({ desc: `满${inUnits(from)}元任选${off}件`, stage: gifts }))
    const isGift = takesOff === 'NOTHING'
    return {
      id: campaignId,
      name,
      remark: '',
      type: isGift ? ('FULL_GIFT' as const) : ('REACH_REDUCE' as const),
      terms: isGift
        ? {
            giftRule: { ...rule, giftConditionType: condition, giftIsMain: false, giftAssembleTO: { data }, giftItemList: gifts },
          }
        : { reachReduceRule: { ...rule, assessType: condition } },
      items: world.items.filter(covers),
      startAt,
      endAt,
      isForAll: true,
    }
  })

const pastCampaigns = (world: World) =>
  rounds.flatMap((round, past) =>
    otherTerms(world).map(([name, type, terms], index) => ({
      id: 4101 + past * 20 + index,
      name: `${round}${name}`,
      remark: index % 2 ? '' : '活动期内下单并完成付款方可享受，退货部分不计入。',
      type,
      terms,
      items: world.items.slice(index * 8, index * 8 + 3 + index * 2),
      startAt: world.openedAt - (150 + past * 90) * day,
      endAt: world.openedAt - (70 + past * 90) * day,
    })),
  )

const ownCampaigns = ({ world, user }: Caller) => campaigns(world).filter(({ isForAll }) => isForAll || user.role === 'DEALER')

/** Created three days before the start, in the afternoon. */
const createdOf = (startAt: number) => startAt - 2.4 * day

const conditions = {
  promotionCampaignName: text.optional(),
  promotionCampaignType: oneOf(...types).optional(),
  createdAt: period.optional(),
  effectiveTime: period.optional(),
}

func('b2b_promotion_campaign_PagingPromotionCampaignFunc', paged(conditions), (query, caller) =>
  page(
    ownCampaigns(caller)
      .map(({ id: campaignId, name, type, startAt }) => ({
        id: campaignId,
        promotionCampaignName: name,
        promotionCampaignType: type,
        createdAt: createdOf(startAt),
        effectiveTime: startAt,
      }))
      .filter(
        rule =>
          matches(rule.promotionCampaignName, query.promotionCampaignName) &&
          (!query.promotionCampaignType || rule.promotionCampaignType === query.promotionCampaignType) &&
          query.createdAt?.includes(rule.createdAt) !== false &&
          query.effectiveTime?.includes(rule.effectiveTime) !== false,
      ),
    query,
  ),
)

func('b2b_promotion_campaign_QueryPromotionCampaignDetailV2Func', { id }, (asked, caller) => {
  const campaign = ownCampaigns(caller).find(known => known.id === asked.id) ?? refuse('促销规则不存在')
  const { type, terms } = campaign
  const places = placesOf(caller, campaign.id % 2 === 1)
  const groups = groupsOf(campaign, caller.world)
  return {
    id: campaign.id,
    promotionCampaignName: campaign.name,
    promotionCampaignType: type,
    createdAt: createdOf(campaign.startAt),
    effectiveTime: campaign.startAt,
    promotionCampaignStartTime: campaign.startAt,
    promotionCampaignEndTime: campaign.endAt,
    applyPlate: { bizGroupName: '板材板块' },
    applyShopList: places.shops,
    applyFlowAreaType: places.areaType,
    applyFlowAreaShowList: places.areas,
    applyCustomerGroupType: places.customerGroupType,
    applyCustomerGroupList: places.customerGroups,
    deliveryWay: places.deliveryWays,
    examineScope: type === 'REACH_REDUCE' ? 'ON_SINGLE_ORDER' : undefined,
    giftType: type === 'FULL_GIFT' ? 'ITEM' : undefined,
    giftRuleType: type === 'FULL_GIFT' ? 'SINGLE_ORDER_REACH' : undefined,
    campaignRemark: campaign.remark,
    isSuperposition: type !== 'COMBINATION',
    figureInMonthRebate: true,
    isStatisticsDiscountCount: JSON.stringify(terms).includes('STAIR'),
    promotionRuleAssembleTOList: campaign.isForAll
      ? [
          {
            clientType: 'TAG',
            objAssembleTOList: [{ name: '全部客户' }],
            blackEntityList: [],
            promotionRuleItemGroupList: groups.slice(1, 2),
          },
        ]
      : [
          {
            clientType: 'ENTITY',
            objAssembleTOList: [caller.user.entity.entityName, ...dealers].map(name => ({ name })),
            blackEntityList: [],
            promotionRuleItemGroupList: groups,
          },
          {
            clientType: 'LEVEL',
            objAssembleTOList: [{ name: '一级' }, { name: '二级A' }],
            blackEntityList: dealers.slice(2).map(entityName => ({ entityName })),
            promotionRuleItemGroupList: groups.slice(0, 1),
          },
          {
            clientType: 'TAG',
            objAssembleTOList: [{ name: '战略伙伴' }],
            blackEntityList: [],
            promotionRuleItemGroupList: groups.slice(1),
          },
        ],
  } satisfies FieldsReadOf<PromotionCampaign>
})

/** The goods of a campaign: by name, by category with exceptions, by tag, and individually. */
function groupsOf({ items, terms }: Campaign, world: World) {
  const kinds: [ScopeKind, string][] = [
    ['ON_PART_SKU', '指定商品'],
    ['ON_CATEGORY', '整类商品'],
    ['ON_TAG', '标签商品'],
    ['ON_SINGLE_SKU', '单品'],
  ]
  const bound = world.items.filter(({ name }) => name.includes('瓷砖胶'))
  return kinds.map(([kind, groupTag]) => ({
    groupTag,
    campaignItemRule: kind,
    whiteItemAssemble: scopesOf(world, items),
    blackItemAssemble: { skuList: scopesOf(world, excludedItems(world, items)).skuList },
    bindCampaignItemRuleTO: { bindCampaignItemRule: 'ON_CATEGORY' },
    bindItemAssemble: scopesOf(world, bound),
    bindBlackItemAssemble: { skuList: scopesOf(world, bound.slice(0, 1)).skuList },
    promotionCampaignCalculateRule: terms,
  }))
}

/** Returns a filter for the goods of a campaign. */
export const campaignCovers = ({ world }: Caller, campaignId: number) => {
  const campaign = campaigns(world).find(known => known.id === campaignId)
  return (item: Item) => !!campaign?.items.includes(item)
}
