import { commonData } from '@/core/commonData'
import {
  commitOptions,
  controller,
  type Field,
  func,
  newestFirst,
  type Paged,
  type PageQuery,
  pagedQuery,
  rowsOf,
  selectFields,
} from '@/core/operations'
import type { Id } from '@/core/pages'
import type { CodeOf } from '@/vocabulary/dictionary'
import type { Money } from '@/vocabulary/formatPrice'
import type { ACTIVITY_STATES, AuctionTypeDict, BID_STATES, INQUIRY_STATES, InquiryActionDict } from './words'

// Negotiable prices: a buyer negotiates an enquiry with a shop, or bids against others in an auction.

// Enquiries

export type Enquiry = {
  id: number
  inquiryDetailCode?: string
  inquiryDetailStatus?: CodeOf<typeof INQUIRY_STATES>
  item?: { itemName?: string }
  sku?: {
    skuCode?: string
    attributes?: { attrKey?: string; attrVal?: string }[]
    salePrc?: Money
    excludeTaxSalePrc?: Money
  }
  shop?: { siteName?: string; siteCode?: string }
  purchaser?: { entityName?: string; entityCode?: string }
  newestOfferAmt?: number
  newestOfferQty?: number
  inquiryRule?: {
    code?: string
    /** What an agreement becomes. */
    action?: keyof typeof InquiryActionDict
    effectStartAt?: string | number
    effectEndAt?: string | number
  }
  /** Offers of both sides. */
  inquiryOfferList?: EnquiryOffer[]
}

export type EnquiryOffer = {
  id?: number
  createdAt?: number
  offerMan?: { username?: string }
  offerAmt?: number
  offerQty?: number
  /** Who made the offer, as text. */
  inquiryType?: string
}

const whole = { curPage: 1, pageSize: 650 }
const unit = { name: 'marketingUnit', fields: ['id', 'unitName'] }
const enquiryController = 'b2b_campaign_InquiryOfferController'

export const getEnquiries = (query: PageQuery) =>
  controller<Paged<Enquiry>>(
    enquiryController,
    'pagingInquiryDetailListForPurchaser',
    pagedQuery(query, newestFirst, [
      'id',
      { name: 'item', fields: ['id', 'itemName'] },
      { name: 'sku', fields: ['id', 'name', 'skuCode', unit, 'attributes'] },
      { name: 'shop', fields: ['id', 'siteName'] },
      'inquiryDetailCode',
      'newestOfferAmt',
      'newestOfferQty',
      'inquiryDetailStatus',
      'inquiryOrderCode',
      'createdAt',
      { name: 'inquiryOfferList', fields: ['id', 'createdAt'], page: whole },
    ]),
  )

const enquiryFields: Field[] = [
  'id',
  { name: 'item', fields: ['id', 'itemName', { name: 'category', fields: ['id', 'categoryName'] }] },
  { name: 'sku', fields: ['id', 'name', 'skuCode', 'attributes', unit, 'salePrc', 'excludeTaxSalePrc'] },
  'inquiryDetailCode',
  { name: 'shop', fields: ['id', 'siteName', 'siteCode'] },
  'inquiryDetailStatus',
  { name: 'purchaser', fields: ['id', 'entityName', 'entityCode'] },
  { name: 'inquiryRule', fields: ['id', 'code', 'action', 'effectTypeDict', 'effectStartAt', 'effectEndAt'] },
  {
    name: 'inquiryOfferList',
    fields: ['id', 'createdAt', { name: 'offerMan', fields: ['id', 'username'] }, 'offerAmt', 'offerQty', 'inquiryType'],
    page: whole,
  },
]

export const getEnquiryDetail = (id: Id) =>
  controller<Enquiry>(enquiryController, 'findOneInquiryDetail', selectFields(enquiryFields, { id }))

type Newest = { amt?: number; qty?: number }
/** The latest offer of either side; empty if there is none. */
export const getNewsInquiry = async (query: { inquiryDetailId?: Id; skuId?: Id }): Promise<Newest> =>
  (await func<Newest>('b2b_campaign_QueryNewestInquiryOfferFunc', query)) ?? {}

export const inquiryAccept = (inquiryDetailId: Id) => func('b2b_campaign_InquiryPurchaserAcceptFunc', { inquiryDetailId })

/** Price and quantity as entered. */
export type OfferInput = { qty?: string; amt?: string }

type CounterOffer = OfferInput & {
  shopId?: Id
  inquiryRuleId?: Id
  skuId?: Id
  itemId?: Id
  inquiryDetailId?: Id
  supplierId?: Id
}
export const inquiryOffer = (offer: CounterOffer) => func('b2b_campaign_InquiryPurchaserOfferFunc', offer, commitOptions)

// Auctions

export type Auction = {
  id: number
  activityCode?: string
  activityName?: string
  auctionTypeDict?: keyof typeof AuctionTypeDict
  activityStatusDict?: CodeOf<typeof ACTIVITY_STATES>
  /** What a winning bid becomes. */
  actionDict?: keyof typeof InquiryActionDict
  activityStartTime?: number
  activityEndTime?: number
  applicantsNum?: number
  activityDescription?: string
  item?: { itemName?: string; itemCode?: string }
  auctionSkuList?: Lot[]
}
/** A SKU that is auctioned. */
export type Lot = { id: number; skuCode?: string; saleAttributionStr?: string; sku?: { name?: string } }

export type Bid = {
  id?: number
  createdAt?: number
  entity?: { id?: number; entityName?: string }
  auctionSkuBO?: Lot
  amt?: number
  qty?: number
  /** Quantity that the bidder would get. */
  actualQty?: number
  auctionStatusDict?: CodeOf<typeof BID_STATES>
}

const auctionController = 'b2b_campaign_AuctionActivityController'

export const getAuctions = (query: PageQuery) =>
  controller<Paged<Auction>>(
    auctionController,
    'purchaserPagingList',
    pagedQuery(query, newestFirst, [
      'id',
      'activityCode',
      'activityName',
      'auctionTypeDict',
      'activityStartTime',
      'activityEndTime',
      'actionDict',
      'actualEndTime',
      'activityStatusDict',
      'depositAmt',
      'applicantsNum',
      'activityDescription',
      { name: 'item', fields: ['id', 'itemName'] },
      { name: 'auctionSkuList', fields: ['id', { name: 'sku', fields: ['id', 'name'] }], page: whole },
    ]),
  )

const auctionFields: Field[] = [
  'id',
  'activityCode',
  'auctionTypeDict',
  'activityStatusDict',
  'enableDict',
  'depositAmt',
  'actionDict',
  'activityStartTime',
  'activityEndTime',
  { name: 'item', fields: ['id', 'itemName', 'itemCode', 'prcRange'] },
  { name: 'auctionSkuList', fields: ['id', 'skuCode', 'saleAttributionStr', 'priceIncreaseRange'], page: whole },
]

export const getBiddingDetail = (id: Id) =>
  controller<Auction>(auctionController, 'findAuctionDetail', selectFields(auctionFields, { id }))

/** The latest bids for all lots of an auction. */
export const getOfferPagingList = (activityId?: Id) =>
  controller<Paged<Bid>>(
    auctionController,
    'purchaserOfferPagingList',
    pagedQuery({ activityId, pageSize: 20 }, newestFirst, [
      'id',
      'createdAt',
      { name: 'entity', fields: ['id', 'entityName'] },
      { name: 'auctionSkuBO', fields: ['id', 'skuCode', 'saleAttributionStr'] },
      'amt',
      'qty',
      'actualQty',
      'auctionStatusDict',
    ]),
  )

type OfLot = { auctionType?: string; activityId?: Id; auctionSkuBO: { id?: Id; sku: { id?: Id } } }

/** What bidders need to know about a lot. */
export type Quote = {
  depositAmt?: number
  priceIncreaseRange?: number
  startingPrice?: number
  lastAmt?: number
  lastQty?: number
  auctionOfferDetailVOList?: Bid[]
}
export const getAuctionDetail = (lot: OfLot) => func<Quote>('b2b_campaign_QueryAuctionDetailBeforeOfferFunc', lot)

type NewBid = OfLot & { auctionStatusDict?: string; amt?: number | string; qty?: number | string }
export const acutionPurchaserOffer = (bid: NewBid) => func('b2b_campaign_AuctionPurchaserOfferFunc', bid, commitOptions)

/** Finds the company's own bid. The same bid cannot be made twice, and one that was outbid does not count. */
export async function findBid({ activityId, auctionSkuBO, amt, qty }: NewBid) {
  const own = commonData().userIdentity?.entity?.entityName
  const bids = rowsOf(await getOfferPagingList(activityId))
  return bids.find(
    bid =>
      bid.entity?.entityName === own &&
      bid.auctionSkuBO?.id === Number(auctionSkuBO.id) &&
      bid.amt === Number(amt) &&
      bid.qty === Number(qty) &&
      bid.auctionStatusDict !== 'ELIMINATE',
  )
}
