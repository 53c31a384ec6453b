import { useState } from 'react'
import { useIntl } from '@/core/intl'
import { Loading } from '@/kit/Loading'
import { WhileNear } from '@/kit/layers/WhileNear'
import { PageWrapper } from '@/shared/page/PageWrapper'
import { ActivityText } from './ActivityText'
import { FilterSort } from './FilterSort'
import { ItemList } from './ItemList'
import { SearchBottom } from './SearchBottom'
import { SearchProvider, useSearch } from './SearchContext'
import { SearchHeader } from './SearchHeader'

/** The page of what a search has found; for affiliates, with what they earn by it. */
export function SearchResults({ isDistribution }: { isDistribution?: boolean }) {
  return (
    <SearchProvider isDistribution={isDistribution}>
      <SearchLayout />
    </SearchProvider>
  )
}

function SearchLayout() {
  const { formatMessage } = useIntl()
  const { args, mode, isSearching, rows } = useSearch()
  const [chosenCols, setItemCols] = useState(2)
  const itemCols = mode === 'distribution' ? 1 : chosenCols
  return (
    <PageWrapper
      trackTitle={formatMessage({ id: 'member.search.trackTitle', defaultMessage: '搜索' })}
      forceInset={{ bottom: 'never' }}
    >
      <WhileNear>
        <SearchHeader />
        <FilterSort itemCols={itemCols} changeItemCols={() => setItemCols(itemCols === 1 ? 2 : 1)} />
      </WhileNear>
      <ActivityText />
      <ItemList itemCols={itemCols} />
      {!!args.campaignId && <SearchBottom />}
      {/* Before there are any results, their outline says that they are coming. */}
      <Loading toast visible={isSearching && rows.length > 0} />
    </PageWrapper>
  )
}
