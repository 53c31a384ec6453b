import { SearchResults } from '@/shared/search/SearchResults'

/** What a search has found, in the mall or in one shop. */
export default () => <SearchResults />
