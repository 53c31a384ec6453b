import { type ReactNode, use, useEffect, useState } from 'react'
import { trackEvent } from '@/core/analytics'
import { commonData } from '@/core/commonData'
import type { Pages } from '@/core/pages'
import { createContext } from '@/kit/createContext'
import { addressTold } from '@/shared/addresses/deliveryPlace'
import { usePagination } from '@/shared/lists/usePagination'
import { useCurrentUrl } from '@/shared/page/useCurrentUrl'
import { useParams } from '@/shared/page/useParams'
import { useAction } from '@/shared/reading/useAction'
import { useRecord } from '@/shared/reading/useRecord'
import { campaignLineOf, fromRoute, type SearchArgs } from './searchArgs'
import { getCampaignInfo, getDistributionSearchResult, getSearchResult, getShopResult, type SearchRow } from './service'

/** What can be searched for: who answers, and where an answer holds its rows. */
const searchType = {
  normal: { getData: getSearchResult, dataPath: 'entities.data', totalPath: 'entities.total' },
  shop: { getData: getShopResult, dataPath: 'data', totalPath: 'total' },
  distribution: {
    getData: getDistributionSearchResult,
    dataPath: 'distributionEntities.data',
    totalPath: 'distributionEntities.total',
  },
} as const

/** Products come with the id of their item, and not always with one of their own. */
export const keyOfResult = ({ shopId, id, itemId }: SearchRow) => `${shopId}_${id ?? itemId}`

type Props = { isDistribution?: boolean; children: ReactNode }

/** The search that the page's parameters ask for, for everything inside: `useSearch()`. */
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
    // Prices and stock are those of the place that the mall delivers to now: another one reads the list anew.
    getData: async (args: SearchArgs) => {
      const addressId = commonData().deliveryAddress?.id
      if (!addressId) await addressTold()
      return getData({ addressId: addressId ?? 0, ...args })
    },
    initArgs,
    // What an affiliate has in his shop changes on its page, too.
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
  const [hasAdded, setAdded] = useState(false)
  useSearchTracking(params, list.result)

  return {
    ...list,
    listProps: { ...list.listProps, onEndReached: more.run },
    mode,
    inShop: !!params.shopId,
    /** Other results are on their way, not only further ones. */
    isSearching: list.loading && !more.busy,
    /** What the cart holds of the campaign whose products are listed, once somebody has asked for it. */
    campaignInfo: campaign.data,
    loadCampaignInfo,
    /** The buyer has put products of the campaign into the cart from here: what the page was told of it is over. */
    hasAdded,
    tellOfAdding: () => {
      setAdded(true)
      loadCampaignInfo()
    },
  }
}

type Answer = NonNullable<Awaited<ReturnType<typeof getSearchResult>>>

/** Tells once what was searched for, and whether anything was found. */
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
