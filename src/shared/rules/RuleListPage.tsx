import type { ReactElement } from 'react'
import type { between, Paged, PageQuery } from '@/core/operations'
import type { Row } from '@/shared/cards/Card'
import { closedDayRange, type FilterField } from '@/shared/lists/filterFields'
import { RecordListPage } from '@/shared/lists/RecordListPage'
import { formatDate } from '@/vocabulary/dates'
import { type DictOption, formatOptions2Map, labelOf } from '@/vocabulary/dictionary'

/** The common fields of promotion and rebate rules in lists. */
type ListedRule = {
  id: number
  name?: string
  type?: string
  createdAt?: number
  effectiveTime?: number
  updatedAt?: number
}

type Period = ReturnType<typeof between>
export type RuleQuery = PageQuery & {
  name?: string
  type?: string
  createdAt?: Period
  effectiveTime?: Period
  updatedAt?: Period
}

type Props<Rule> = {
  title: string
  emptyLabel: string
  /** The current keyword, and a callback for searching. */
  keyword?: string
  search: (keyword: string) => void
  type: { label: string; options: DictOption[] }
  /** A second date to filter by, besides the creation date. */
  moment?: { key: 'effectiveTime' | 'updatedAt'; label: string }
  getData: (query: RuleQuery) => Promise<Paged<Rule> | undefined>
  open: (rule: Rule) => void
  /** Rows between the type and the dates. */
  rows?: readonly Row<Rule>[]
  header?: ReactElement
}

/** A list of rules or their results, with a search by name and filters by type and date. */
export function RuleListPage<Rule extends ListedRule>({
  keyword,
  search,
  type,
  moment = { key: 'effectiveTime', label: '生效时间' },
  open,
  rows = [],
  ...list
}: Props<Rule>) {
  const days = { kind: 'days', as: closedDayRange, hints: ['开始日期', '截止日期'] } as const
  const fields: FilterField<RuleQuery>[] = [
    { key: 'type', ...type },
    { key: 'createdAt', label: '创建时间', ...days },
    { ...moment, ...days },
  ]
  const words = formatOptions2Map(type.options)
  const shown: Row<Rule>[] = [
    { label: type.label, value: rule => labelOf(words, rule.type) },
    ...rows,
    { label: '创建时间', value: ({ createdAt }) => formatDate(createdAt) },
    { label: moment.label, value: rule => formatDate(rule[moment.key]) },
  ]
  return (
    <RecordListPage<Rule, RuleQuery>
      {...list}
      search={{ key: 'name', hint: '请输入名称', keyword, run: search }}
      fields={fields}
      query={{}}
      isOnShow={false}
      card={rule => ({ title: rule.name || '-', rows: shown, onPress: () => open(rule) })}
    />
  )
}
