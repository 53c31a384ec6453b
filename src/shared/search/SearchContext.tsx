import { type ReactNode, use, useEffect, useState } from 'react'
import { trackEvent } from '@/core/analytics'
import { commonData } from '@/core/commonData'
import type { Pages } from '@/core/pages'
import { createContext } from '@/kit/createContext'
import { addressSynced } from '@/shared/addresses/deliveryPlace'
import { usePagination } from '@/shared/lists/usePagination'
import { useCurrentUrl } from '@/shared/page/useCurrentUrl'
import { useParams } from '@/shared/page/useParams'
import { useAction } from '@/shared/reading/useAction'
import { useRecord } from '@/shared/reading/useRecord'
import { campaignLineOf, fromRoute, type SearchArgs } from './searchArgs'
import { getCampaignInfo, getDistributionSearchResult, getSearchResult, getShopResult, type SearchRow } from './service'

/** The request for each type of search, and where its response contains the rows. */
const searchType = {
  normal: { getData: getSearchResult, dataPath: 'entities.data', totalPath: 'entities.total' },
  shop: { getData: getShopResult, dataPath: 'data', totalPath: 'total' },
  distribution: {
    getData: getDistributionSearchResult,
    dataPath: 'distributionEntities.data',
    totalPath: 'distributionEntities.total',
  },
} as const

/** Some products only have an item id. */
export const keyOfResult = ({ shopId, id, itemId }: SearchRow) => `${shopId}_${id ?? itemId}`

type Props = { isDistribution?: boolean; children: ReactNode }

/** Runs the search given by the page's parameters. Components inside use it with `useSearch()`. */
export function SearchProvider({ isDistribution = false, children }: Props) {
  const search = useNewSearch(isDistribution)
  return <SearchContext value={search}>{children}</SearchContext>
}

export function useSearch() {
  const search = use(SearchContext)
  if (!search) throw new Error('useSearch needs a SearchProvider above it')
  return search
}

const SearchContext = createContext<ReturnType<typeof useNewSearch> | null>(null)

function useNewSearch(isDistribution: boolean) {
  const params = useParams('Search')
  const [initArgs] = useState(() => fromRoute(params))
  const mode = isDistribution ? 'distribution' : params.itemSearchSortDict === 'shop' ? 'shop' : 'normal'
  const { getData, ...paths } = searchType[mode]
  const list = usePagination({
    ...paths,
    // Prices and stock depend on the delivery address, so a new address refetches the list.
    getData: async (args: SearchArgs) => {
      const addressId = commonData().deliveryAddress?.id
      if (!addressId) await addressSynced()
      return getData({ addressId: addressId ?? 0, ...args })
    },
    initArgs,
    // An affiliate's shop can be changed on the product's page.
    isOnShow: isDistribution,
    keyOf: keyOfResult,
  })
  const more = useAction(list.loadMore)
  const [isCampaignShown, showCampaign] = useState(false)
  const campaign = useRecord({
    getData: getCampaignInfo,
    args: campaignLineOf(params.campaignId, params.optionalParams),
    enabled: isCampaignShown,
  })
  const loadCampaignInfo = () => {
    showCampaign(true)
    void campaign.refresh()
  }
  const [firstCampaign, setFirstCampaign] = useState(campaign.data)
  if (!firstCampaign && campaign.data) setFirstCampaign(campaign.data)
  useSearchTracking(params, list.result)

  return {
    ...list,
    listProps: { ...list.listProps, onEndReached: more.run },
    mode,
    inShop: !!params.shopId,
    /** Loading new results, not just another page. */
    isSearching: list.loading && !more.busy,
    /** The state of the listed campaign in the cart, after `loadCampaignInfo` was called. */
    campaignInfo: campaign.data,
    loadCampaignInfo,
    /** The campaign's products in the cart have changed, so the campaign text from this page's parameters is outdated. */
    isTextOutdated: totalOf(firstCampaign) !== totalOf(campaign.data),
  }
}

const totalOf = (campaign?: Awaited<ReturnType<typeof getCampaignInfo>>) => campaign?.cartSummary?.totalAmt?.value

type Answer = NonNullable<Awaited<ReturnType<typeof getSearchResult>>>

/** Tracks the search once it has been answered. */
function useSearchTracking({ keyword, from }: Pages['Search'], answer?: Answer) {
  const { url } = useCurrentUrl()
  const isAnswered = !!(answer?.attributes || answer?.frontCategories || answer?.brands)
  useEffect(() => {
    if (!isAnswered) return
    const args = {
      Um_Key_SearchKeyword: keyword ?? '',
      Um_Key_SearchPosition: from ?? '其他',
      Um_key_SearchResult: answer?.entities?.data?.length ? '是' : '否',
      Um_Key_Url: url,
    }
    trackEvent({ eventId: 'Um_Event_SerachSuc', args })
  }, [isAnswered])
}
