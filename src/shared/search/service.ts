import { flow, func, type Paged } from '@/core/operations'
import { deliveryRegion } from '@/shared/addresses/deliveryPlace'
import type { AffiliateOffer } from '@/shared/affiliates/AffiliateItem'
import type { ProductCardItem } from '@/shared/goods/ProductFrame'
import type { HitCampaign } from './campaignHint'
import { type campaignLineOf, type SearchArgs, toServiceArgs } from './searchArgs'

/** A shop as the search for shops answers it. */
export type ShopRow = { id?: number; shopId?: number; siteName?: string; shopName?: string; logo?: string }
/** What a result may hold; which part of it does follows from what was searched for. */
export type SearchRow = ProductCardItem & ShopRow & Omit<AffiliateOffer, 'item'>

export type Facet = { key: string | number; name: string }
export type Facets = {
  brands?: Facet[]
  frontCategories?: Facet[]
  attributes?: { group: string; nameAndCounts?: { name: string }[] }[]
  /** Measures that can be limited. */
  spec?: { name: string }[]
  /** The filters that were applied: 1 a brand, 2 a value of an attribute (`key` is its group), 3 a category. */
  chosen?: { type: number; key: string | number; name: string }[]
}
/** Each search has its rows in a place of its own. */
type SearchAnswer = Facets & {
  entities?: Paged<SearchRow>
  distributionEntities?: Paged<SearchRow>
  data?: SearchRow[]
  total?: number
}

export const getSearchResult = (args: SearchArgs) => flow<SearchAnswer>('b2b_item_ItemPrimaryAggSearchFlow', toServiceArgs(args))

export const getDistributionSearchResult = (args: SearchArgs) =>
  flow<SearchAnswer>('bbc_item_QueryPrimarySearchDistributionItemsFlow', toServiceArgs(args))

export const getShopResult = ({ keyword, pageNo, pageSize, itemSearchSortDict, ...args }: SearchArgs) =>
  func<SearchAnswer>('b2b_item_FrontShopSearchFunc', { ...args, shopName: keyword, page: { no: pageNo, size: pageSize } })

export type Suggestion = { id?: number; itemName: string }

export const getSearchTip = (text: string) =>
  func<{ data?: Suggestion[] }>('item2b_PagingSearchItemSuggestSOFunc', {
    itemName: { value: text },
    queryParams: { page: { no: 0, size: 10 } },
  })

type CampaignInfo = {
  cartGroup?: { selectHitCampaign?: HitCampaign }
  cartSummary?: { totalAmt?: { value?: number } }
}

/** What the cart holds of a campaign's products, and how far that reaches. */
export const getCampaignInfo = async ({ businessType, campaign }: ReturnType<typeof campaignLineOf>) =>
  flow<CampaignInfo>('b2b_trade_PartiallyRenderCartFlow', {
    receiveLocation: await deliveryRegion(),
    businessType,
    cartLineList: [campaign],
  })
