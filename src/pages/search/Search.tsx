import { SearchResults } from '@/shared/search/SearchResults'

export default () => <SearchResults />
