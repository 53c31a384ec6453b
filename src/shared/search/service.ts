import { flow, func, type Paged } from '@/core/operations'
import { deliveryRegion } from '@/shared/addresses/deliveryPlace'
import type { AffiliateOffer } from '@/shared/affiliates/AffiliateItem'
import type { ProductCardItem } from '@/shared/goods/ProductFrame'
import type { HitCampaign } from './campaignHint'
import { type campaignLineOf, type SearchArgs, toServiceArgs } from './searchArgs'

/** A result of a shop search. */
export type ShopRow = { id?: number; shopId?: number; siteName?: string; shopName?: string; logo?: string }
/** A result of any search; the type of search determines which fields are set. */
export type SearchRow = ProductCardItem & ShopRow & Omit<AffiliateOffer, 'item'>

export type Facet = { key: string | number; name: string }
export type Facets = {
  brands?: Facet[]
  frontCategories?: Facet[]
  attributes?: { group: string; nameAndCounts?: { name: string }[] }[]
  /** Dimensions that can be filtered by range. */
  spec?: { name: string }[]
  /** The active filters. `type`: 1 brand, 2 attribute value (`key` is the attribute), 3 category. */
  chosen?: { type: number; key: string | number; name: string }[]
}
/** The rows are in a different field for each type of search. */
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

/** The total of a campaign's products in the cart, and the progress towards its reward. */
export const getCampaignInfo = async ({ businessType, campaign }: ReturnType<typeof campaignLineOf>) =>
  flow<CampaignInfo>('b2b_trade_PartiallyRenderCartFlow', {
    receiveLocation: await deliveryRegion(),
    businessType,
    cartLineList: [campaign],
  })
