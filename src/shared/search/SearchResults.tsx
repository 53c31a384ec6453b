import { useState } from 'react'
import { useIntl } from '@/core/intl'
import { UnmountWhenFar } from '@/kit/layers/UnmountWhenFar'
import { PageSpinner } from '@/shared/page/PageSpinner'
import { PageWrapper } from '@/shared/page/PageWrapper'
import { ActivityText } from './ActivityText'
import { FilterSort } from './FilterSort'
import { ItemList, type RenderOffer } from './ItemList'
import { SearchBottom } from './SearchBottom'
import { SearchProvider, useSearch } from './SearchContext'
import { SearchHeader } from './SearchHeader'

/** The search results page. With `renderOffer` it searches the products that affiliates can promote. */
export function SearchResults({ renderOffer }: { renderOffer?: RenderOffer }) {
  return (
    <SearchProvider isDistribution={!!renderOffer}>
      <SearchLayout renderOffer={renderOffer} />
    </SearchProvider>
  )
}

function SearchLayout({ renderOffer }: { renderOffer?: RenderOffer }) {
  const { formatMessage } = useIntl()
  const { args, mode, isSearching, rows } = useSearch()
  const [chosenCols, setItemCols] = useState(2)
  const itemCols = mode === 'distribution' ? 1 : chosenCols
  return (
    <PageWrapper
      trackTitle={formatMessage({ id: 'member.search.trackTitle', defaultMessage: '搜索' })}
      forceInset={{ bottom: 'never' }}
    >
      <UnmountWhenFar>
        <SearchHeader />
        <FilterSort itemCols={itemCols} changeItemCols={() => setItemCols(itemCols === 1 ? 2 : 1)} />
      </UnmountWhenFar>
      <ActivityText />
      <ItemList itemCols={itemCols} renderOffer={renderOffer} />
      {!!args.campaignId && <SearchBottom />}
      {/* While there are no results, a skeleton is shown instead. */}
      <PageSpinner visible={isSearching && rows.length > 0} />
    </PageWrapper>
  )
}
