import { useParams } from '@/shared/page/useParams'
import { type RuleGroup, RuleLinePage } from '@/shared/rules/RuleLinePage'
import { useRule } from '@/shared/rules/useRule'
import type { GoodsKind } from '@/vocabulary/promotionRules'
import { campaignCards } from './campaignCards'
import { type CampaignTerms, getPromotionDetail, type PromotionCampaign, type PromotionItemGroup } from './service'

/** What a campaign gives to some of those whom it is for. */
export default function PromotionDetailLine() {
  const { id, line = 0 } = useParams('PromotionDetailLine')
  return (
    <RuleLinePage
      of={useRule('PromotionDetail', id, getPromotionDetail)}
      groups={campaign => groupsOf(campaign, Number(line))}
      cards={({ promotionCampaignType = '' }) => campaignCards[promotionCampaignType]}
    />
  )
}

const groupsOf = (campaign: PromotionCampaign, line: number): RuleGroup<CampaignTerms>[] =>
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
        campaign.promotionCampaignType === 'COMBINATION'
          ? {
              kind: boundKind,
              entries: entriesOf(boundKind, group.bindItemAssemble),
              excluded: group.bindBlackItemAssemble?.skuList,
            }
          : undefined,
      terms: termsOf(campaign, group) ?? {},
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

function termsOf({ promotionCampaignType }: PromotionCampaign, { promotionCampaignCalculateRule: rules }: PromotionItemGroup) {
  switch (promotionCampaignType) {
    case 'IMMEDIATELY_REDUCE':
      return rules?.immediatelyReduceRule
    case 'REACH_REDUCE':
      return rules?.reachReduceRule
    case 'FULL_GIFT':
      return rules?.giftRule
    case 'COMBINATION':
      return rules?.combinationRule
    case 'PRE_PROMOTION':
      return rules?.prePromotionRule
  }
}
