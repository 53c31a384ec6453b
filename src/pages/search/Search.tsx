import { useState } from 'react'
import { useIntl } from '@/core/intl'
import { Loading } from '@/kit/Loading'
import { PageWrapper } from '@/shared/page/PageWrapper'
import { ActivityText } from '@/shared/search/ActivityText'
import { FilterSort } from '@/shared/search/FilterSort'
import { ItemList } from '@/shared/search/ItemList'
import { SearchBottom } from '@/shared/search/SearchBottom'
import { SearchProvider, useSearch } from '@/shared/search/SearchContext'
import { SearchHeader } from './SearchHeader'

/** What a search has found. */
export default function Search() {
  return (
    <SearchProvider>
      <SearchLayout />
    </SearchProvider>
  )
}

function SearchLayout() {
  const { formatMessage } = useIntl()
  const { args, isSearching, rows } = useSearch()
  const [itemCols, setItemCols] = useState(2)
  return (
    <PageWrapper
      trackTitle={formatMessage({ id: 'member.search.trackTitle', defaultMessage: '搜索' })}
      forceInset={{ bottom: 'never' }}
    >
      <SearchHeader />
      <FilterSort itemCols={itemCols} changeItemCols={() => setItemCols(itemCols === 1 ? 2 : 1)} />
      <ActivityText />
      <ItemList itemCols={itemCols} />
      {!!args.campaignId && <SearchBottom />}
      {/* Before there are any results, their outline says that they are coming. */}
      <Loading toast visible={isSearching && rows.length > 0} />
    </PageWrapper>
  )
}
