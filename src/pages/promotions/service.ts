import { func, mapRows, type Paged, pagedQuery } from '@/core/operations'
import type { Id } from '@/core/pages'
import type { RuleQuery } from '@/shared/rules/RuleListPage'
import type { ScopeEntry } from '@/shared/rules/ScopeCard'
import type { Unit } from '@/shared/rules/terms'
import type * as rules from '@/vocabulary/promotionRules'
import type * as words from './words'

/** Discounts and gifts for purchases. */
export type PromotionCampaign = {
  id: number
  promotionCampaignName?: string
  promotionCampaignType?: rules.CampaignType
  createdAt?: number
  effectiveTime?: number
  promotionCampaignStartTime?: number
  promotionCampaignEndTime?: number
  /** The business plate that runs it. */
  applyPlate?: { bizGroupName?: string }
  applyShopList?: { shopName?: string }[]
  applyFlowAreaType?: keyof typeof rules.APPLY_AREA_TYPE_MAP
  applyFlowAreaShowList?: { districtName?: string }[]
  applyCustomerGroupType?: keyof typeof rules.APPLY_CUSTOMER_GROUP_TYPE_MAP
  applyCustomerGroupList?: { name?: string }[]
  deliveryWay?: string[]
  examineScope?: keyof typeof words.EXAMINE_SCOPE_TYPE_DICT
  giftType?: keyof typeof words.GIFT_TYPE_DICT
  giftRuleType?: keyof typeof words.GIFT_RULE_TYPE_DICT
  campaignRemark?: string
  /** Can be combined with other campaigns. */
  isSuperposition?: boolean
  figureInMonthRebate?: boolean
  isStatisticsDiscountCount?: boolean
  promotionRuleAssembleTOList?: PromotionRuleLine[]
}

/** A target group of a campaign, and its terms. */
export type PromotionRuleLine = {
  clientType?: keyof typeof rules.CLIENT_TYPE_MAP
  objAssembleTOList?: { name?: string }[]
  blackEntityList?: { entityName?: string }[]
  promotionRuleItemGroupList?: PromotionItemGroup[]
}

type Assemble = { skuList?: ScopeEntry[]; categoryList?: ScopeEntry[]; tagList?: ScopeEntry[] }

export type PromotionItemGroup = {
  groupTag?: string
  campaignItemRule?: rules.GoodsKind
  whiteItemAssemble?: Assemble
  blackItemAssemble?: Assemble
  bindCampaignItemRuleTO?: { bindCampaignItemRule?: rules.GoodsKind }
  bindItemAssemble?: Assemble
  bindBlackItemAssemble?: Assemble
  promotionCampaignCalculateRule?: {
    immediatelyReduceRule?: CampaignTerms
    reachReduceRule?: CampaignTerms
    giftRule?: CampaignTerms
    combinationRule?: CampaignTerms
    prePromotionRule?: CampaignTerms
  }
}

/** Terms of a campaign. Each type uses a part of these fields. */
export type CampaignTerms = {
  matchRuleType?: keyof typeof words.MATCH_RULE_TYPE_DICT
  discountType?: keyof typeof rules.DISCOUNT_TYPE_DICT
  campaignPriceType?: keyof typeof rules.CAMPAIGN_PRICE_TYPE_DICT
  unit?: Unit
  ruleType?: keyof typeof rules.RULE_TYPE_DICT
  discountQuota?: number
  reachSalesCount?: number
  ladderRuleList?: { ladderBeginCount?: number; ladderEndCount?: number; ladderDiscountQuota?: number }[]
  // Immediate discounts: limits for the whole campaign, and for an order
  joinCampaignCondition?: string
  joinCampaign?: number
  restrictedCondition?: string
  singleUpperLimit?: number
  countLimitUnit?: Unit
  // Discounts from a minimum quantity
  assessType?: keyof typeof words.ASSESS_TYPE_DICT
  // Gifts
  giftConditionType?: keyof typeof words.ASSESS_TYPE_DICT
  isLimitOrderDate?: boolean
  orderStartDate?: number
  orderEndDate?: number
  /** The gift is more of the purchased item. */
  giftIsMain?: boolean
  giveSkuCount?: number
  giftDeliveryWay?: string
  giftAssembleTO?: { data?: { desc?: string; stage?: Gift[] }[] }
  giftItemList?: Gift[]
  // Combinations
  bundlingRatio?: number | string
  mainSkuDiscountAmount?: number
  bindSkuDiscountAmount?: number
  bindUnit?: Unit
  // Discounts in advance, for a target that is reached later
  discountReachType?: keyof typeof words.DISCOUNT_REACH_TYPE_DICT
  discountReachCondition?: number
  clientStatisticType?: keyof typeof words.CLIENT_STATISTIC_TYPE_DICT
  deductDealer?: { entityName?: string }[]
}

export type Gift = { name?: string; giveSkuCount?: number; giftUnit?: Unit; giveSkuBO?: GiftSku }
export type GiftSku = {
  skuCode?: string
  name?: string
  outerCode?: string
  outerName?: string
  saleUnit?: Unit
  salePrcUnit?: Unit
}

export async function getPromotionRuleList({ name, type, ...query }: RuleQuery) {
  const answer = await func<Paged<PromotionCampaign>>(
    'b2b_promotion_campaign_PagingPromotionCampaignFunc',
    pagedQuery({ ...query, promotionCampaignName: name, promotionCampaignType: type }),
  )
  return mapRows(answer, campaign => ({
    ...campaign,
    name: campaign.promotionCampaignName,
    type: campaign.promotionCampaignType,
  }))
}

export const getPromotionDetail = (id: Id) =>
  func<PromotionCampaign>('b2b_promotion_campaign_QueryPromotionCampaignDetailV2Func', { id })
