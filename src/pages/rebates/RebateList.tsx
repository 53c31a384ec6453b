import { NavigationService } from '@/core/navigation'
import { useParams } from '@/shared/page/useParams'
import { RuleListPage } from '@/shared/rules/RuleListPage'
import { REBATE_RULE_TYPE } from '@/vocabulary/rebateRules'
import { getRebateRuleList } from './service'

/** The rebate rules for a dealer. */
export default function RebateList() {
  const { keyword } = useParams('RebateList')
  return (
    <RuleListPage
      title="返利规则"
      emptyLabel="暂无返利规则"
      keyword={keyword}
      search={word => NavigationService.navigate('RebateList', { keyword: word })}
      type={{ label: '返利类型', options: REBATE_RULE_TYPE }}
      getData={getRebateRuleList}
      open={({ id }) => NavigationService.navigate('RebateDetail', { id })}
    />
  )
}
