import { useParams } from '@/shared/page/useParams'
import { type RuleGroup, RuleLinePage } from '@/shared/rules/RuleLinePage'
import { useRule } from '@/shared/rules/useRule'
import type { GoodsKind } from '@/vocabulary/promotionRules'
import { rebateCards } from './rebateCards'
import { getRebateDetail, type RebateRule, type RebateRuleConfig, type RebateTerms } from './service'

/** What a rebate rule pays to one of its target groups. */
export default function RebateDetailLine() {
  const { id, line = 0 } = useParams('RebateDetailLine')
  return (
    <RuleLinePage
      of={useRule('RebateDetail', id, getRebateDetail)}
      groups={rule => groupsOf(rule, Number(line))}
      cards={({ rebateRuleType = '' }) => rebateCards[rebateRuleType]}
    />
  )
}

function groupsOf({ rebateRuleType, clientWayList }: RebateRule, position: number): RuleGroup<RebateTerms>[] {
  const { clientType = 'ENTITY', clientConfigList = [] } = clientWayList?.[position] ?? {}
  return clientConfigList.map(config => {
    const { ruleConfigName, ruleConfigType, ruleConfigTO = {} } = config
    const { bindConfigType } = ruleConfigTO
    return {
      name: ruleConfigName,
      goods: scopeOf(config, ruleConfigType, 'WHITE', 'BLACK'),
      bound: rebateRuleType === 'BIND_REACH' ? scopeOf(config, bindConfigType, 'BIND_WHITE', 'BIND_BLACK') : undefined,
      terms: { ...ruleConfigTO, clientType },
    }
  })
}

type Use = NonNullable<RebateRuleConfig['configScopeList']>[number]['clientUseType']

function scopeOf({ configScopeList = [] }: RebateRuleConfig, kind: GoodsKind | undefined, included: Use, excluded: Use) {
  const entries = (use: Use) =>
    configScopeList
      .filter(({ clientUseType }) => clientUseType === use)
      .map(({ skuJson, categoryJson, ...entry }) => ({ ...entry, ...skuJson, ...categoryJson }))
  return { kind, entries: entries(included), excluded: kind === 'ON_PART_SKU' ? [] : entries(excluded) }
}
