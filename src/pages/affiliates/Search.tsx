import { useUser } from '@/core/session'
import { Loading } from '@/kit/Loading'
import { AffiliateItem } from '@/shared/affiliates/AffiliateItem'
import { getDistributor } from '@/shared/affiliates/distributor'
import { PageWrapper } from '@/shared/page/PageWrapper'
import { useRecord } from '@/shared/reading/useRecord'
import type { RenderOffer } from '@/shared/search/ItemList'
import { SearchResults } from '@/shared/search/SearchResults'

/** Affiliates search for items to promote, everyone else uses the normal search. */
export default function Search() {
  const user = useUser()
  const distributor = useRecord({ getData: getDistributor, enabled: !!user })
  if (user === undefined || (distributor.loading && !distributor.data)) {
    return (
      <PageWrapper title=" ">
        <Loading />
      </PageWrapper>
    )
  }
  return <SearchResults renderOffer={distributor.data?.distributorId ? renderOffer : undefined} />
}

const renderOffer: RenderOffer = row => <AffiliateItem offer={{ ...row, item: row }} />
