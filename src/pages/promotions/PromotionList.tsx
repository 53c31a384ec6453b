import { NavigationService } from '@/core/navigation'
import { useParams } from '@/shared/page/useParams'
import { RuleListPage } from '@/shared/rules/RuleListPage'
import { PROMOTION_CAMPAIGN_TYPE } from '@/vocabulary/promotionRules'
import { getPromotionRuleList } from './service'

/** The campaigns for a dealer. */
export default function PromotionList() {
  const { keyword } = useParams('PromotionList')
  return (
    <RuleListPage
      title="促销规则"
      emptyLabel="暂无促销规则"
      keyword={keyword}
      search={word => NavigationService.navigate('PromotionList', { keyword: word })}
      type={{ label: '活动类型', options: PROMOTION_CAMPAIGN_TYPE }}
      getData={getPromotionRuleList}
      open={({ id }) => NavigationService.navigate('PromotionDetail', { id })}
    />
  )
}
