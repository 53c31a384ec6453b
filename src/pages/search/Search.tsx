import { useState } from 'react'
import { useIntl } from '@/core/intl'
import { Loading } from '@/kit/Loading'
import { PageWrapper } from '@/shared/page/PageWrapper'
import { ActivityText } from './ActivityText'
import { FilterSort } from './FilterSort'
import { ItemList } from './ItemList'
import { SearchProvider, useSearch } from './SearchContext'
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
  const { isSearching, rows } = useSearch()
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
      {/* Before there are any results, their outline says that they are coming. */}
      <Loading toast visible={isSearching && rows.length > 0} />
    </PageWrapper>
  )
}
