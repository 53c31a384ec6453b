import { type ComponentProps, useState } from 'react'
import { ScrollView } from 'react-native'
import { RecordCards, type RecordSection } from '@/shared/cards/RecordPage'
import { KeyTabs } from '@/shared/lists/KeyTabs'
import { Answer } from '@/shared/page/Answer'
import { PageWrapper } from '@/shared/page/PageWrapper'
import { labelOf } from '@/vocabulary/dictionary'
import { type GoodsKind, RULE_CONFIG_TYPE_MAP } from '@/vocabulary/promotionRules'
import { ScopeCard, type ScopeEntry } from './ScopeCard'

/** Products with the same terms in a rule. */
export type RuleGroup<Terms> = {
  name?: string
  goods: Scope
  /** Products that must be bought together with them. */
  bound?: Scope
  terms: Terms
}
type Scope = { kind?: GoodsKind; entries?: readonly ScopeEntry[]; excluded?: readonly ScopeEntry[] }

type Props<Rule, Terms> = {
  of: ComponentProps<typeof Answer<Rule>>['of']
  groups: (rule: Rule) => readonly RuleGroup<Terms>[]
  /** The cards that show the terms, depending on the type of rule. */
  cards: (rule: Rule) => readonly RecordSection<Terms>[] | undefined
}

/** The terms of a rule for one group of customers, with a tab for each group of products. */
export function RuleLinePage<Rule extends object, Terms>({ of: rule, groups: groupsOf, cards }: Props<Rule, Terms>) {
  const [tab, setTab] = useState('0')
  const groups = rule.data ? groupsOf(rule.data) : []
  return (
    <PageWrapper title="规则详情">
      <Answer of={{ ...rule, data: groups[Number(tab)] }} emptyLabel="暂无可查看的规则">
        {({ goods, bound, terms }) => (
          <>
            <KeyTabs
              tabs={groups.map(({ name }, index) => ({ key: String(index), title: name || '-' }))}
              value={tab}
              onChange={setTab}
            />
            <ScrollView key={tab} tabIndex={0} contentContainerStyle={{ paddingBottom: 12 }}>
              <Scopes title={labelOf(RULE_CONFIG_TYPE_MAP, goods.kind)} excludedTitle="排除商品" scope={goods} />
              {bound && <Scopes title="捆绑商品" excludedTitle="捆绑排除商品" scope={bound} />}
              <RecordCards of={(rule.data && cards(rule.data)) ?? []} record={terms} />
            </ScrollView>
          </>
        )}
      </Answer>
    </PageWrapper>
  )
}

const Scopes = ({ title, excludedTitle, scope }: { title: string; excludedTitle: string; scope: Scope }) => (
  <>
    <ScopeCard title={title} kind={scope.kind} entries={scope.entries ?? []} />
    {!!scope.excluded?.length && <ScopeCard title={excludedTitle} entries={scope.excluded} />}
  </>
)
