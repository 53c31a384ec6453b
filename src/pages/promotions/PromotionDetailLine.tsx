import { useParams } from '@/shared/page/useParams'
import { type RuleGroup, RuleLinePage } from '@/shared/rules/RuleLinePage'
import { useRule } from '@/shared/rules/useRule'
import type { CampaignType, GoodsKind } from '@/vocabulary/promotionRules'
import { campaignCards } from './campaignCards'
import { type CampaignTerms, getPromotionDetail, type PromotionCampaign, type PromotionItemGroup } from './service'

/** What a campaign offers to one of its target groups. */
export default function PromotionDetailLine() {
  const { id, line = 0 } = useParams('PromotionDetailLine')
  return (
    <RuleLinePage
      of={useRule('PromotionDetail', id, getPromotionDetail)}
      groups={campaign => groupsOf(campaign, Number(line))}
      cards={({ promotionCampaignType: type }) => type && campaignCards[type]}
    />
  )
}

const groupsOf = ({ promotionCampaignType: type, ...campaign }: PromotionCampaign, line: number): RuleGroup<CampaignTerms>[] =>
  (campaign.promotionRuleAssembleTOList?.[line]?.promotionRuleItemGroupList ?? []).map(group => {
    const kind = group.campaignItemRule
    const boundKind = group.bindCampaignItemRuleTO?.bindCampaignItemRule
    return {
      name: group.groupTag,
      goods: {
        kind,
        entries: entriesOf(kind, group.whiteItemAssemble),
        excluded: kind === 'ON_PART_SKU' ? [] : group.blackItemAssemble?.skuList,
      },
      bound:
        type === 'COMBINATION'
          ? {
              kind: boundKind,
              entries: entriesOf(boundKind, group.bindItemAssemble),
              excluded: group.bindBlackItemAssemble?.skuList,
            }
          : undefined,
      terms: (type && group.promotionCampaignCalculateRule?.[termsOf[type]]) ?? {},
    }
  })

function entriesOf(kind?: GoodsKind, { skuList, categoryList, tagList }: PromotionItemGroup['whiteItemAssemble'] = {}) {
  switch (kind) {
    case 'ON_PART_SKU':
      return skuList
    case 'ON_CATEGORY':
      return categoryList
    case 'ON_TAG':
      return tagList
  }
}

/** The field with the terms, by type of campaign. */
const termsOf = {
  IMMEDIATELY_REDUCE: 'immediatelyReduceRule',
  REACH_REDUCE: 'reachReduceRule',
  FULL_GIFT: 'giftRule',
  COMBINATION: 'combinationRule',
  PRE_PROMOTION: 'prePromotionRule',
} as const satisfies Record<CampaignType, string>
