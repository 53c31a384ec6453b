import { isValidElement, type ReactElement, useState } from 'react'
import { type Translatable, useTranslate } from '@/core/intl'
import { RecordCard, type RecordCardProps } from '@/shared/cards/RecordCard'
import { PageWrapper, type PageWrapperProps } from '@/shared/page/PageWrapper'
import type { FilterField } from './filterFields'
import { KeyTabs } from './KeyTabs'
import { type ListHandle, PagedList, type PagedListProps } from './PagedList'
import { SearchFilterBar } from './SearchFilterBar'

type Tab<Row, Query> = {
  key: string
  title: Translatable
  /** Query conditions of this tab, in addition to the page's. */
  query?: Partial<Query>
  keep?: PagedListProps<Row, Query>['keep']
}

type Props<Row, Query extends object> = Pick<PageWrapperProps, 'foot' | 'rightContent' | 'trackTitle'> &
  Omit<PagedListProps<Row, Query>, 'filter' | 'renderItem'> & {
    /** An element replaces the header's text, for example with a selection. */
    title: Translatable | ReactElement
    tabs?: readonly Tab<Row, Query>[]
    /** The initial tab; the first by default. */
    tab?: string
    /** The condition to search by and the field's placeholder. With `run`, the page keeps the keyword in its address. */
    search?: { key: keyof Query & string; hint: string; keyword?: string; run?: (keyword: string) => void }
    fields?: readonly FilterField<Query>[]
    /** The content of a record's card. */
    card: (record: Row, list: ListHandle<Row>, tab: string) => Omit<RecordCardProps<Row>, 'record'>
  }

/**
 * A page that lists records as cards, optionally with tabs, a search and filters:
 *
 *     <RecordListPage title="我的合同" tabs={tabs} getData={getContracts} query={{}} card={contract => ({ … })} emptyLabel="…" />
 */
export function RecordListPage<Row, Query extends object>(props: Props<Row, Query>) {
  const { title, tabs = [], search, fields, card, foot, rightContent, trackTitle, query, ...list } = props
  const translate = useTranslate()
  const [tab, setTab] = useState(props.tab ?? tabs[0]?.key ?? '')
  const [typed, setTyped] = useState(search?.keyword ?? '')
  const keyword = search?.run ? (search.keyword ?? '') : typed
  const [filter, setFilter] = useState<Partial<Query>>({})
  const shown = tabs.find(({ key }) => key === tab)
  const showAll = () => {
    setTyped('')
    setFilter({})
  }
  return (
    <PageWrapper
      title={isValidElement(title) ? title : translate(title)}
      titleType={isValidElement(title) ? 'element' : undefined}
      {...{ foot, rightContent, trackTitle }}
    >
      {tabs.length > 0 && <KeyTabs tabs={tabs} value={tab} onChange={setTab} />}
      {(search || fields) && (
        <SearchFilterBar<Query>
          search={search && { hint: search.hint, keyword, run: search.run ?? setTyped }}
          filter={fields && { fields, by: filter, change: setFilter, reset: search?.run ? undefined : showAll }}
        />
      )}
      <PagedList
        // Two tabs may have the same query but different `keep` filters.
        key={tab}
        {...list}
        keep={shown?.keep ?? list.keep}
        query={{ ...query, ...shown?.query }}
        filter={search && keyword ? { ...filter, [search.key]: keyword } : filter}
        renderItem={(record, handle) => <RecordCard record={record} {...card(record, handle, tab)} />}
      />
    </PageWrapper>
  )
}
